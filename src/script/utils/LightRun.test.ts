/*
 * Runs LightRun frame by frame on the engine's clock and checks which places it lights, when it
 * ends, and that stop() cuts it short on its target.
 */
import { expect, it } from 'vitest';
import { clock } from '../../engine';
import { LightRun } from './LightRun';

const FRAME = 16;

/** Runs a light and answers when each place was lit, by the milliseconds since its start. */
async function lights(places: number, start: number, target: number, until = Infinity) {
  const lit: [place: number, time: number][] = [];
  const begun = clock.now;
  const light = new LightRun(places, (place, isLit) => isLit && lit.push([place, clock.now - begun]));
  // The callback runs only at the await below, but the loop leaves the clock standing where the
  // light ended, so the time is right.
  const run = light.run(target, start).then(() => clock.now - begun);
  while (light.isRunning && clock.now - begun < until) clock.advance(FRAME);
  light.stop();
  return { lit, ended: await run };
}

it.each([8, 10])('turns at least three times before it rests on any of %i places, from any other', async (places) => {
  for (let start = 1; start <= places; start++)
    for (let target = 1; target <= places; target++) {
      const { ended, lit } = await lights(places, start, target);
      // From 8 to 3 of 10 places this is 5, so 3 * 10 + 5 + 1 = 36 lights; from a place to itself
      // it is a whole turn.
      const distance = (target - start + places) % places || places;
      expect(lit.map(([place]) => place)).toEqual(
        Array.from({ length: 3 * places + distance + 1 }, (_, i) => ((start - 1 + i) % places) + 1),
      );
      // The last step comes late, and then the end
      expect([lit.at(-1)![1], ended].map((time) => Math.floor(time / 100))).toEqual([29, 31]);
    }
});

it('rests on its target and ends at once when nobody waits for it', async () => {
  const { ended, lit } = await lights(10, 8, 3, 500);
  // The loop ends at 512, when the even run has only come to place 6, so it is stop() that lights
  // 3.
  expect([lit.at(-1)![0], Math.floor(ended / 100)]).toEqual([3, 5]);
  const { length } = lit;
  clock.advance(1000);
  expect(lit.length).toBe(length);
});
