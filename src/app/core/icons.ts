type Drawings = Record<string, string>;

let loading: Promise<void> | undefined;
let come: (drawings: Drawings) => void;
const drawn = new Promise<Drawings>((resolve) => (come = resolve));

/**
 * An icon of the app as markup that styles can colour; null when there is none. While they cannot be read, offline say,
 * each icon that is asked for tries again, and all wait for the first try that works.
 */
export async function icon(name: string): Promise<SVGElement | null> {
  loading ??= load().then((drawings) => {
    if (drawings) come(drawings);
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

/** All of them in one file; undefined when it cannot be read, offline say. */
async function load(): Promise<Drawings | undefined> {
  try {
    // Another version of the app has others by the same name.
    const reply = await fetch('assets/icons.json', { cache: 'no-cache' });
    return reply.ok ? ((await reply.json()) as Drawings) : undefined;
  } catch {
    return undefined;
  }
}
