/*
 * Drives a camera with simulated fingers and checks the map's place and scale as well as what its
 * callbacks are told. Before each test a map of 1200 by 2200 pixels gets a fresh camera, whose
 * callbacks write their name and arguments, without the event, into `calls`. Tests then move
 * fingers or call the camera directly, and usually run `update`, which plays the owner's loop,
 * before they read the map. The expected numbers rest on a stage of 640 by 1136 pixels.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { listen, stopListening } from '../../../tests/kit/reports';
import { Sprite, stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { Component, Root } from '../../uikit';
import { FW } from '../FW';
import type { ScaleLimits } from './MapCamera';
import { NodeMoveScale } from './NodeMoveScale';

const { fingers } = stage;
/** The usable area is the middle of the map, which has a margin of 100 pixels around it. */
const AREA = { width: 1000, height: 2000 };
const MARGIN = 100;

let map: Component;
let camera: NodeMoveScale;
let calls: unknown[][];

beforeEach(() => {
  listen();
  map = new Component();
  // The size has to be set before `setComNode`, which works out the pivot's offset from the width
  // and height it finds.
  map.setSize(AREA.width + 2 * MARGIN, AREA.height + 2 * MARGIN);
  map.opaque = true;
  map.toParent(Root.instance);
  camera = new NodeMoveScale();
  camera.setComNode(map);
  start();
  calls = [];
  const log =
    (name: string) =>
    (_event: StageEvent, ...rest: unknown[]) =>
      void calls.push([name, ...rest]);
  const owner = {};
  camera.setMouseDownCallback(log('press'), owner);
  camera.setMouseMoveCallback(log('move'), owner);
  camera.setMouseUpCallback(log('release'), owner);
  camera.setMouseClickCallback(log('click'), owner);
  camera.setMouseOutCallback(log('out'), owner);
  camera.setMouseEndCallback(log('end'), owner);
});

afterEach(() => {
  for (const key of [0, 1, 2]) fingers.lose(key);
  // Ends a running gesture as well. The capturing camera is kept in a variable of the module, so
  // it would otherwise outlast the test.
  camera.destroy();
  Root.instance.dispose();
  expect([FW.topStage.visible, FW.topStage.events.hearsAny]).toEqual([false, false]);
  expect(stopListening()).toEqual([]);
});

function start(limits?: ScaleLimits): void {
  camera.init(true, true, stage.width, stage.height, AREA.width, AREA.height, map.width, map.height, 0, 0, undefined, limits);
  // The middle of the map, so there is room to move in each direction.
  camera.cameraAt(600, 1100);
  camera.updateToNode();
}

/** As the owner does it in each of its updates. */
function update(times = 1): void {
  for (let i = 0; i < times; i++)
    if (camera.update()) camera.updateToNode();
    else camera.reset();
}

const place = () => ({ x: map.x, y: map.y });

/** How far the usable area's edges lie outside the screen. */
function spare(): number[] {
  // The area begins 100 map pixels inside the map, and that margin grows and shrinks with the
  // scale. A negative number in the result means a gap on that side.
  const left = map.x + MARGIN * map.scaleX;
  const top = map.y + MARGIN * map.scaleY;
  const right = left + AREA.width * map.scaleX - stage.width;
  const bottom = top + AREA.height * map.scaleY - stage.height;
  // Adding 0 turns -0 into 0, which `toEqual` tells apart; an edge exactly on the screen's left
  // gives -0 here.
  return [-left, -top, right, bottom].map((each) => Math.round(each * 1000) / 1000 + 0);
}

describe('a pinch', () => {
  beforeEach(() => {
    fingers.press(200, 500, 0);
    // The first press has put the layer over the stage, so this one arrives there and starts the
    // pinch with a distance of 200.
    fingers.press(400, 500, 1);
  });

  it.each([
    { name: 'first', one: { key: 0, x: 200 }, other: { key: 1, x: 600 } },
    { name: 'second', one: { key: 1, x: 600 }, other: { key: 0, x: 200 } },
  ])('whose $name finger lifts springs back once the other one does too, and is no tap', ({ one, other }) => {
    // The distance grows from 200 to 400, and 200 pixels at 0.001 each add 0.2 to the scale.
    fingers.move(600, 500, 1);
    update();
    expect(map.scaleX).toBeCloseTo(1.2);
    fingers.release(one.x, 500, one.key);
    // The first release hides the layer but leaves `isScale` set, so the scale holds. The second
    // one reaches the map itself, where `onRelease` clears it.
    update(3);
    expect(map.scaleX).toBeCloseTo(1.2);
    fingers.release(other.x, 500, other.key);
    update();
    expect(map.scaleX).toBeCloseTo(1.18);
    update(20);
    expect(map.scaleX).toBe(1);
    // Both fingers lift, yet `isClicked` lets one click through for the whole gesture. It is no
    // tap because the second press has cleared `isDownClick`.
    expect(calls.filter(([name]) => name === 'click')).toEqual([['click', 2, false]]);
    expect(calls.flat()).not.toContain(true);
  });

  it('keeps in place what lies between the fingers, and stays within the limits', () => {
    // The middle of the two presses, (200 + 400) / 2 = 300, is the point that the scaling must
    // hold still.
    const before = map.globalToLocal(300, 500);
    fingers.move(500, 500, 1);
    update(3);
    expect(map.scaleX).toBeCloseTo(1.1);
    expect(map.globalToLocal(300, 500).x).toBeCloseTo(before.x);
    expect(map.globalToLocal(300, 500).y).toBeCloseTo(before.y);
    expect(calls.at(-1)).toEqual(['move', 2, undefined, undefined, 100]);
    fingers.move(5, 500, 0);
    // The fingers are now 630 apart, which would give 1 + 430 * 0.001 = 1.43 without the limit of
    // 1.2.
    fingers.move(635, 500, 1);
    expect(camera.getRealScale()).toBe(1.2);
  });

  it.each([
    { second: 'the map', at: 300 },
    { second: 'another button', at: 150 },
  ])('may begin on a button, with the other finger on $second', ({ at }) => {
    // Ends the pinch from `beforeEach` and lets the scale settle, so that this one starts with no
    // finger down.
    for (const key of [0, 1]) fingers.release(at, 500, key);
    update(30);
    let taps = 0;
    for (const x of [0, 100]) {
      const button = new Component();
      button.setSize(100, 100);
      button.setXY(x, 0);
      button.toParent(Root.instance);
      button.on('click', null, () => (taps += 1));
    }
    camera.watchAround(Root.instance);
    fingers.press(50, 50, 0);
    fingers.press(at, 50, 1);
    const scale = camera.getRealScale();
    for (let x = at; x <= at + 200; x += 10) fingers.move(x, 50, 1);
    fingers.move(20, 50, 0);
    expect(camera.getRealScale()).toBeGreaterThan(scale + 0.15);
    // The first finger lifts over the button it came down on, so a click that was not cancelled
    // would show in `taps`.
    fingers.release(at + 200, 50, 1);
    fingers.release(50, 50, 0);
    expect(taps).toBe(0);
  });

  it('goes on with the last two when a third finger comes', () => {
    fingers.press(400, 1000, 2);
    // The last two fingers are 500 apart at the third press and 510 now, which adds 0.01. Had the
    // distance of 200 been kept from the first two, the scale would jump to its limit.
    fingers.move(400, 1010, 2);
    expect(camera.getRealScale()).toBeCloseTo(1.01);
  });
});

describe('one finger', () => {
  it.each([
    { distance: 19, isTap: true },
    { distance: 20, isTap: false },
  ])('that goes $distance pixels taps: $isTap', ({ distance, isTap }) => {
    const told = [
      ['press', 1],
      ['move', 1, distance, 0],
      ['click', 1, isTap],
    ];
    // The second round shows that each press starts afresh, with nothing left over from the
    // gesture before.
    for (let i = 0; i < 2; i++) {
      fingers.press(300, 500);
      fingers.move(300 + distance, 500);
      fingers.release(300 + distance, 500);
    }
    expect(calls).toEqual([...told, ...told]);
  });

  it('moves the map only after its first 20 pixels, where that is set', () => {
    // Set after `start`, since `init` clears it.
    camera.moveMinDistance = 20;
    const { x, y } = place();
    fingers.press(300, 500);
    // At 319 the finger has gone 19 pixels, too few. At 325 the pan starts, but that step only
    // becomes the new starting point, so the next move counts from there: 332 - 325 = 7.
    for (const at of [319, 325]) fingers.move(at, 500);
    update();
    expect([place(), calls]).toEqual([{ x, y }, [['press', 1]]]);
    fingers.move(332, 505);
    update();
    expect(place()).toEqual({ x: x + 7, y: y + 5 });
  });

  it('is followed over what lies above the map, until it leaves the screen', () => {
    const { x, y } = place();
    const button = new Component();
    button.setSize(100, 100);
    button.opaque = true;
    button.setXY(200, 400);
    button.toParent(Root.instance);
    fingers.press(350, 520);
    fingers.move(250, 450);
    update();
    expect(place()).toEqual({ x: x - 100, y: y - 70 });
    // Leaving the screen ends the gesture and takes the layer away, so the move after it changes
    // nothing.
    fingers.move(-10, 450);
    expect(calls.slice(-2)).toEqual([['out', true], ['end']]);
    fingers.move(300, 500);
    update();
    expect(place()).toEqual({ x: x - 100, y: y - 70 });
  });

  it('moves the map from a button above it, which only takes taps', () => {
    const button = new Component();
    button.setSize(100, 100);
    button.toParent(Root.instance);
    camera.watchAround(Root.instance);
    let taps = 0;
    button.on('click', null, () => (taps += 1));
    // The first way stays under 20 pixels and is left to the button, so the camera tells nothing.
    // On the second the camera takes over at 70, 20 pixels from the press, and cancels the click.
    for (const way of [5, 60]) {
      fingers.press(50, 50);
      for (let x = 0; x <= way; x += 5) fingers.move(50 + x, 50);
      fingers.release(50 + way, 50);
    }
    expect([taps, calls.at(0), calls.at(-1)]).toEqual([1, ['press', 1], ['click', 1, false]]);
  });

  it('moves the map alone while another one rests on a button', () => {
    camera.setNodeScaleIsCan(false);
    const { x, y } = place();
    const button = new Component();
    button.setSize(100, 100);
    button.opaque = true;
    button.toParent(Root.instance);
    fingers.press(50, 50, 1);
    fingers.press(300, 500, 0);
    fingers.move(310, 500, 0);
    // Counted as part of the pan, this finger would drag the map by 52 - 310 = -258 pixels.
    fingers.move(52, 50, 1);
    update();
    expect(place()).toEqual({ x: x + 10, y });
  });

  it('that is told twice scales nothing', () => {
    // Both places come to 300, 500 once their fractions are cut off, so they count as one finger
    // and the gesture ends.
    fingers.press(300.2, 500.9, 0);
    fingers.press(300.7, 500.1, 1);
    fingers.move(400, 500, 1);
    expect([camera.getRealScale(), FW.topStage.visible]).toEqual([1, false]);
  });
});

it('fills the screen with the usable area on every path', () => {
  const far = 5000;
  const paths: Record<string, () => void> = {
    // Each drag goes 638 by 1134 pixels, more than the 360 by 864 there are to spare, so the map
    // is pushed against opposite corners in turn.
    pan: () => {
      fingers.press(1, 1);
      fingers.move(639, 1135);
      fingers.move(1, 1);
      fingers.move(639, 1135);
      fingers.release(639, 1135);
    },
    cameraAt: () => camera.cameraAt(-far, -far),
    setToMapPos: () => camera.setToMapPos(-far, -far),
    addPos: () => expect(camera.addPos(far, far)).not.toEqual({ x: far, y: far }),
    animated: () => {
      camera.cameraAtMapPos(-far, -far, true);
      update(20);
    },
  };
  for (const [name, move] of Object.entries(paths)) {
    camera.cameraAt(600, 1100);
    camera.updateToNode();
    move();
    update();
    expect(spare(), name).toEqual([0, 0, 360, 864]);
  }
  // In the far corner, where a smaller map would leave a gap
  camera.cameraAt(far, far);
  update();
  camera.setNodeScale(0.8);
  update();
  // At 0.8 the area is 800 by 1600, which leaves 800 - 640 = 160 and 1600 - 1136 = 464, all on the
  // left and top.
  expect(spare()).toEqual([160, 464, 0, 0]);
});

it('glides half of the way in each update, also while the scale springs back', () => {
  const { x } = place();
  camera.cameraAtMapPos(700, 1100, true);
  update();
  expect([map.x, camera.isMoveing()]).toEqual([x - 50, true]);
  // Halving alone would still leave 100 / 2^7, about 0.8 pixels, after seven updates; the map must
  // stand exactly on its target.
  update(6);
  expect([map.x, camera.isMoveFinish()]).toEqual([x - 100, true]);

  camera.setNodeScale(1.2, true);
  // The area shrinks from 1200 to 1000 pixels in width during the glide, so the furthest place
  // allowed on the right keeps changing.
  camera.cameraAtMapPos(5000, 1100, true);
  update(30);
  expect([map.scaleX, spare()[2]]).toEqual([1, 0]);
});

it('leaves no gap when its owner has refused some updates while the scale springs back', () => {
  camera.setNodeScale(1.2, true);
  update();
  camera.cameraAt(5000, 5000);
  camera.updateToNode();
  // An owner that refuses: it asks for the update but calls `reset` instead of putting the result
  // on the map.
  camera.update();
  camera.reset();
  update();
  expect(spare().slice(2)).toEqual([0, 0]);
});

it('takes a wide enough scale from the size of the area', () => {
  camera.setNodeScale(0.1, true);
  // The width needs 640 / 1000 = 0.64 and the height only 1136 / 2000 = 0.568, so the larger one
  // is the floor. From there the scale springs back to 0.7.
  expect(map.scaleX).toBe(0.64);
  update();
  expect(map.scaleX).toBeCloseTo(0.643);
  update(30);
  expect(map.scaleX).toBe(0.7);

  start({ minCanScale: 0.9, maxCanScale: 1.7, minScale: 1, maxScale: 1.6 });
  camera.setNodeScale(9);
  expect(camera.getRealScale()).toBe(1.7);
  camera.setNodeScale(NaN);
  expect(camera.getRealScale()).toBe(1.7);
  camera.setNodeScaleAni(2);
  update(40);
  expect(map.scaleX).toBeCloseTo(1.91, 1);
  // 1.5 lies between `minScale` and `maxScale`, so nothing springs back.
  camera.setNodeScale(1.5, true);
  update(3);
  expect(map.scaleX).toBe(1.5);
});

it('is scaled by the wheel only while it is pressed', () => {
  fingers.wheel(300, 500, 1);
  expect(camera.getRealScale()).toBe(1);
  fingers.press(300, 500);
  fingers.wheel(300, 500, 1);
  expect(camera.getRealScale()).toBeCloseTo(1.05);
  // Twenty notches of 0.05 would take 1.05 down to 0.05, so the floor of 0.64 holds.
  for (let i = 0; i < 20; i++) fingers.wheel(300, 500, -1);
  expect(camera.getRealScale()).toBe(0.64);
});

it('leaves the gesture of another camera alone, and calls nobody who is gone', () => {
  const above = new Sprite();
  above.setSize(100, 100);
  stage.addLayer(above, 1000);
  const second = new NodeMoveScale();
  second.setSpriteNode(above);
  const owner = { destroyed: false };
  second.setMouseDownCallback(() => calls.push(['second']), owner);
  fingers.press(50, 50);
  // The second camera has the gesture, so `letGo` of this one must leave the layer alone.
  camera.destroy();
  expect([calls, FW.topStage.visible]).toEqual([[['second']], true]);
  fingers.release(50, 50);
  owner.destroyed = true;
  fingers.press(50, 50);
  expect(calls).toHaveLength(1);
  second.destroy();
  above.destroy();
});
