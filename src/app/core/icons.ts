let loading: Promise<Record<string, string> | undefined> | undefined;

/** An icon of the app as markup that styles can colour; null when there is none. */
export async function icon(name: string): Promise<SVGElement | null> {
  const drawings = await (loading ??= load());
  // Asked for again next time.
  if (!drawings) loading = undefined;
  else if (!Object.hasOwn(drawings, name)) console.warn(`There is no icon "${name}".`);
  else {
    const { documentElement } = new DOMParser().parseFromString(drawings[name], 'image/svg+xml');
    return documentElement as unknown as SVGElement;
  }
  return null;
}

/** All of them in one file; undefined when it cannot be read, offline say. */
async function load() {
  try {
    // Another version of the app has others by the same name.
    const reply = await fetch('assets/icons.json', { cache: 'no-cache' });
    return reply.ok ? ((await reply.json()) as Record<string, string>) : undefined;
  } catch {
    return undefined;
  }
}
