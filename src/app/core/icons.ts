const icons = new Map<string, Promise<SVGElement | null>>();

/** An icon of the app as markup that styles can colour, fetched once; null when there is none. */
export async function icon(path: string): Promise<SVGElement | null> {
  let loading = icons.get(path);
  if (!loading) {
    loading = load(path);
    icons.set(path, loading);
    // One that could not be read (offline, say) is asked for again next time.
    void loading.then((found) => found ?? icons.delete(path));
  }
  return ((await loading)?.cloneNode(true) as SVGElement | undefined) ?? null;
}

async function load(path: string): Promise<SVGElement | null> {
  try {
    const reply = await fetch(`assets/icon/${path}.svg`);
    if (!reply.ok) return null;
    const { documentElement } = new DOMParser().parseFromString(await reply.text(), 'image/svg+xml');
    return documentElement.localName === 'svg' ? (documentElement as unknown as SVGElement) : null;
  } catch {
    return null;
  }
}
