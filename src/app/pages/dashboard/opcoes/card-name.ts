/** How a name is printed on a card: the first and the last whole, initials between them. Empty for what does not fit. */
export function cardName(fullName: string): string {
  const [first, ...others] = fullName.trim().split(' ');
  const last = others.pop();
  const name = [first, ...others.map((word) => word.charAt(0).toUpperCase()), last].join(' ');
  return last && name.length >= 3 && name.length <= 20 ? name : '';
}
