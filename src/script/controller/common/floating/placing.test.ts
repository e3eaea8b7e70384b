/*
 * Feeds plain rectangles to `placeBeside` and `placeOver` and compares the coordinates that come
 * back with fixed numbers. Both functions take sizes and edges alone, so no view has to be built.
 * The cases go through the choice of a side, the limits of the screen, the notch, and a body that
 * has to cover its target.
 */
import { describe, expect, it } from 'vitest';
import { placeBeside, placeOver } from './placing';

const SCREEN = { width: 640, height: 1136, top: 0 };
const AREA = { width: 200, height: 100 };

/** 100 pixels wide and high. */
const at = (minX: number, minY: number) => ({ minX, minY, maxX: minX + 100, maxY: minY + 100 });

describe('a window that points at something', () => {
  // With its `ROOM` the body takes 216 by 125. In the first row x is 320 - 108 = 212, y is 800 -
  // 125 = 675, and the pointer is at 320 - 15 = 305.
  it.each([
    { where: 'above what lies low', target: at(270, 800), body: [212, 675], pointer: [305, 775, 0] },
    { where: 'above what rises there', target: { ...at(270, 800), rise: 150 }, body: [212, 525], pointer: [305, 625, 0] },
    { where: 'below what lies high', target: at(270, 200), body: [212, 300], pointer: [305, 275, 180] },
    { where: 'within the left edge', target: at(10, 800), body: [0, 675], pointer: [45, 775, 0] },
    { where: 'within the right edge', target: at(530, 800), body: [424, 675], pointer: [565, 775, 0] },
    { where: 'left of what touches the right edge', target: at(540, 800), body: [324, 787.5], pointer: [505, 800, 270] },
    { where: 'right of what touches the left edge', target: at(0, 800), body: [100, 787.5], pointer: [50, 800, 90] },
    { where: 'on the screen beside a corner', target: at(0, -50), body: [100, 0], pointer: [50, -50, 90] },
  ])('stands $where', ({ target, body, pointer }) => {
    const placed = placeBeside(target, AREA, SCREEN, 30);
    expect([placed.body, placed.pointer]).toEqual([
      { x: body[0], y: body[1] },
      { x: pointer[0], y: pointer[1], rotation: pointer[2] },
    ]);
  });

  // Above y 600 a height of 725 would begin at -125, so the body goes beside the target, at 650 -
  // 362.5 = 287.5. For the wide target x is held at 640 - 216 = 424, which covers part of it.
  it.each([
    { where: 'right of it', target: at(100, 600), height: 700, body: { x: 200, y: 287.5 } },
    { where: 'left of it', target: at(500, 600), height: 700, body: { x: 284, y: 287.5 } },
    { where: 'over it', target: { minX: 20, maxX: 620, minY: 600, maxY: 700 }, height: 700, body: { x: 424, y: 287.5 } },
    { where: 'above it, where it has room', target: at(270, 800), height: 700, body: { x: 212, y: 75 } },
  ])('stands $where if it is too high and stays inside', ({ target, height, body }) => {
    expect(placeBeside(target, { width: 200, height }, SCREEN, 30, true).body).toEqual(body);
  });

  it('leaves the notch free, over what is high and beside what lies high', () => {
    const screen = { ...SCREEN, top: 54 };
    // Of the rise of 560 just 600 - 125 - 54 = 421 fits, which puts the body at 54 exactly.
    const tower = { ...at(270, 600), rise: 560 };
    const places = [tower, at(0, 0)].map((target) => placeBeside(target, AREA, screen, 30).body.y);
    expect([...places, placeOver(at(270, 80), AREA, screen, 24).pointer.rotation]).toEqual([54, 54, 180]);
  });

  it('points at nothing where it covers its target for lack of room', () => {
    const target = { minX: 200, maxX: 440, minY: 500, maxY: 600 };
    const card = { width: 340, height: 700 };
    // The first card fits neither above nor below, and at either side it would cover more than
    // half of the target, so y is held at 1136 - 725 = 411. The second one has room above, from
    // 75.
    const [covers, above] = [target, { ...target, minY: 800, maxY: 900 }].map((each) =>
      placeBeside(each, card, SCREEN, 30, true),
    );
    expect([covers!.body.y, covers!.pointer.isCovered, above!.pointer.isCovered]).toEqual([411, true, undefined]);
  });

  it.each([
    { target: at(270, 500), body: { x: 220, y: 426 }, rotation: 0 },
    { target: at(270, -20), body: { x: 220, y: 54 }, rotation: 180 },
    { target: at(0, 500), body: { x: 0, y: 426 }, rotation: 0 },
    { target: at(560, 500), body: { x: 440, y: 426 }, rotation: 0 },
  ])('may cover it: $body', ({ target, body, rotation }) => {
    // The pointer is 24 high: the first row gives 550 - 100 - 24 = 426. The second would come to
    // -94 and goes below instead, to 30 + 24 = 54.
    const { body: placed, pointer } = placeOver(target, AREA, SCREEN, 24);
    expect([placed, pointer.rotation]).toEqual([body, rotation]);
  });
});
