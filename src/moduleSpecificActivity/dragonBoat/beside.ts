interface Size {
  readonly width: number;
  readonly height: number;
}

/** How far something lies from the boat that it belongs to. Stage pixels. */
interface Gap {
  readonly x: number;
  readonly y: number;
}

const clamp = (value: number, half: number, whole: number): number => Math.min(Math.max(value, half), whole - half);

/**
 * The middle of something that lies beside a boat, towards the inside of the map. Sides of the course are counted clockwise
 * from the upper one.
 */
export function beside(
  leg: number,
  boat: { readonly stageX: number; readonly stageY: number },
  size: Size,
  gap: Gap,
  screen: Size,
) {
  const [halfWidth, halfHeight] = [size.width / 2, size.height / 2];
  const x = clamp(boat.stageX, halfWidth, screen.width);
  const y = clamp(boat.stageY, halfHeight, screen.height);
  if (leg === 0) return { x, y: boat.stageY + halfHeight + gap.y };
  if (leg === 1) return { x: boat.stageX - halfWidth - gap.x, y };
  if (leg === 2) return { x, y: boat.stageY - halfHeight - gap.y };
  return { x: boat.stageX + halfWidth + gap.x, y };
}
