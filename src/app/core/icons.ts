type Drawings = Record<string, string>;

let loading: Promise<void> | undefined;
let resolveDrawings: (drawings: Drawings) => void;
const drawn = new Promise<Drawings>((resolve) => (resolveDrawings = resolve));

/**
 * An icon as an SVG element that styles can colour; null if there is none of this name. While the icons cannot be
 * loaded, each call tries again, and all calls wait for the first success.
 */
export async function icon(name: string): Promise<SVGElement | null> {
  loading ??= load().then((drawings) => {
    if (drawings) resolveDrawings(drawings);
    else loading = undefined;
  });
  const drawings = await drawn;
  if (!Object.hasOwn(drawings, name)) {
    console.warn(`There is no icon "${name}".`);
    return null;
  }
  const { documentElement } = new DOMParser().parseFromString(drawings[name], 'image/svg+xml');
  return documentElement as unknown as SVGElement;
}

/** Loads the file that holds all icons; undefined if that fails, as it does offline. */
async function load(): Promise<Drawings | undefined> {
  try {
    // Another version of the app has different icons at the same address.
    const reply = await fetch('assets/icons.json', { cache: 'no-cache' });
    return reply.ok ? ((await reply.json()) as Drawings) : undefined;
  } catch {
    return undefined;
  }
}
