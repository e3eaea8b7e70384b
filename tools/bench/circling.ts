/** Sets things off, each on a way of its own around the middle of the screen. */
export function circling(things: readonly { x: number; y: number }[]): () => void {
  let time = 0;
  return () => {
    time++;
    for (let i = 0; i < things.length; i++) {
      const thing = things[i]!;
      thing.x = 320 + Math.cos(i + time / 50) * (i % 300);
      thing.y = 568 + Math.sin(i + time / 50) * (i % 500);
    }
  };
}
