import { Endpoint } from '../../endpoint';

/** The partner, its features and settings, and the lists behind pickers. */
export class PlatformActions extends Endpoint {
  /** How long the review of a new account takes at most. */
  action__GetAdhesionValidationProcessDeadline() {
    return this.send<{ quantity: number; unit: string }>({
      path: 'userdata/adhesion-validation-process-deadline',
      auth: 'partner',
      untyped: true,
    });
  }
}
