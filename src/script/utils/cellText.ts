/** A cell of the map, as players read it. */
export const cellText = (x: number, y: number): string => `X:${x} Y:${y}`;
