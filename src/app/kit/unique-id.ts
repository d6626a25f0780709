let last = 0;

/** A new element id for each call: covered pages stay in the document, and the same page can be on the stack twice. */
export const uniqueId = (name: string) => `${name}-${++last}`;
