let last = 0;

/** An element id of its own for each use: pages below stay in the document, and a page can stand on the stack twice. */
export const uniqueId = (name: string) => `${name}-${++last}`;
