const isFirstHalf = (text: string): boolean => /[\uD800-\uDBFF]$/.test(text);

/** The first characters of a text, which are counted as servers do. An emoji counts as two, and comes whole or not at all. */
export function cutText(text: string, most: number): string {
  const cut = text.slice(0, most);
  return isFirstHalf(cut) ? cut.slice(0, -1) : cut;
}
