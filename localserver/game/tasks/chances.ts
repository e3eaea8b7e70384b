/** One of some numbers, by how likely each is. */
export function drawFrom(chances: Readonly<Record<number, number>>): number {
  const all = Object.entries(chances);
  let left = Math.random() * all.reduce((sum, [, chance]) => sum + chance, 0);
  return Number(all.find(([, chance]) => (left -= chance) < 0)![0]);
}
