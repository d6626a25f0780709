import { Endpoint, type EndpointClient } from '../endpoint';

type Group = new (ctrl: EndpointClient) => Endpoint;
type AllOf<G extends Group[]> = G extends [infer First extends Group, ...infer Rest extends Group[]]
  ? InstanceType<First> & AllOf<Rest>
  : unknown;

/** Combines the actions of several classes into one endpoint class. */
export function join<G extends Group[]>(...groups: G) {
  class Joined extends Endpoint {}
  for (const { prototype } of groups) {
    const { constructor: _, ...actions } = Object.getOwnPropertyDescriptors(prototype);
    Object.defineProperties(Joined.prototype, actions);
  }
  return Joined as unknown as new (ctrl: EndpointClient) => AllOf<G>;
}
