import { beforeEach, expect, it } from 'vitest';
import { startGame } from '../../tests/kit/game';
import { clock } from '../engine';
import { FW } from '../framework/FW';
import { EventCenterEventType } from '../script/controller/EventCenter';
import { Game } from '../script/Game';
import type { Component } from '../uikit';
import { Level } from './Level';

/** Milliseconds after which nothing happens any more. */
const LONGEST = 40_000;

beforeEach(async () => {
  await startGame();
  await FW.PackageMgr.addUIPackage('newGame');
});

interface Try {
  /** In the order of the level's own solution if there are none. */
  pins?: readonly number[];
  /** Milliseconds. */
  frame?: number;
  /** Between two pins. */
  pause?: number;
  /** Changes the data of each piece. */
  write?: (data: string) => string;
}

/** Draws pins one after the other, and answers how the level ends. */
async function play(id: number, { pins, frame = 1000 / 30, pause = 2000, write }: Try): Promise<string | undefined> {
  const view: Component = (await FW.PackageMgr.createObject(`ui://newGamePassLevel${id}/组件_关卡`))!;
  const left = [...(pins ?? view.getBaseUserJsonData<{ solution: number[] }>()!.solution)];
  for (const child of write ? view.children : []) if (typeof child.data === 'string') child.data = write!(child.data);
  const ends: string[] = [];
  const witness = {};
  Game.addListener(EventCenterEventType.newGameWin, witness, () => void ends.push('won'));
  Game.addListener(EventCenterEventType.newGameFail, witness, (danger) => void ends.push(danger));
  const level = new Level(view);
  for (let time = 0, next = 0; time < LONGEST && !ends.length; time += frame) {
    if (left.length && time >= next) {
      view.getChild(`body_rect_switch${left.shift()}`)!.emit('click', undefined as never);
      next = time + pause;
    }
    clock.advance(frame);
  }
  level.dispose();
  view.dispose();
  Game.removeCallerListener(witness);
  return ends[0];
}

const DEVICES = [1000 / 60, 1000 / 30, 70];

it.each([1, 2, 3, 4, 5, 6, 7])(
  'wins level %i by its solution on fast and slow devices, for the hasty and the thoughtful',
  async (id) => {
    for (const frame of DEVICES)
      for (const pause of [250, 5000]) expect([frame, pause, await play(id, { frame, pause })]).toEqual([frame, pause, 'won']);
  },
);

it.each([
  { id: 2, pins: [1], end: 'fire' },
  { id: 3, pins: [1, 2], end: 'monster' },
  { id: 4, pins: [2, 1, 3], end: 'fire' },
  { id: 4, pins: [4, 2], end: 'rock' },
  { id: 5, pins: [3, 1], end: 'monster' },
  { id: 6, pins: [3, 2], end: 'rock' },
  { id: 7, pins: [3, 4, 1], end: 'trap' },
  { id: 7, pins: [2, 1, 4], end: 'fire' },
])('ends level $id with "$end" after the pins $pins', async ({ id, pins, end }) => {
  for (const frame of DEVICES) expect(await play(id, { pins, frame })).toBe(end);
});

/** The same data with the flags and numbers that some levels write. */
const otherwise = (data: string): string =>
  data
    .replace(/"isStatic": ?0/, '"isStatic": false')
    .replace(/"static": ?1/, '"static": false')
    .replaceAll(/"listenEvent": ?(\d+)/g, '"listenEvent": "$1"');

it('reads levels that write their flags and numbers otherwise', async () => {
  for (const id of [2, 5]) expect(await play(id, { write: otherwise })).toBe('won');
});
