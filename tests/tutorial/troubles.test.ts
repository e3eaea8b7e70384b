import { expect, it } from 'vitest';
import { Refusal } from '../../localserver/game/requests';
import { learnAll } from '../browser/lessons';

/** In the page. */
declare const cut: () => void;

/** Without these nobody comes in. */
const ENTRY = /Login|Wait|Regist|SyncTime/;

// Between them, each answer is refused once
it.each([0, 1, 2, 3, 4, 5, 6, 7, 8, 9])(
  'finds its way on when one answer in ten is refused, but for the first %i',
  async (start) => {
    let count = -start;
    await learnAll(({ game }) => {
      const { answers } = game;
      for (const [name, answer] of Object.entries(answers) as [string, (...asked: unknown[]) => unknown][]) {
        if (ENTRY.test(name)) continue;
        const moody = (...asked: unknown[]): unknown => {
          if (count++ % 10 === 0) throw new Refusal('Not now');
          return answer(...asked);
        };
        Object.assign(answers, { [name]: moody });
      }
    });
    expect(count).toBeGreaterThan(40);
  },
);

it('finds its way on when the connection is lost every 20 seconds', async () => {
  let cuts = 0;
  await learnAll(async ({ game, visitor: { page } }) => {
    await page.exposeFunction('cut', () => {
      cuts += game.sessions.size;
      for (const { socket } of game.sessions) socket.terminate();
    });
    // By the game's own time, which passes as fast as the machine allows
    await page.evaluate(() => ENGINE.clock.loop(20_000, null, cut));
  }, /重连失败|WebSocket/);
  expect(cuts).toBeGreaterThan(1);
});

it('finds its way on when the page is loaded anew in the middle of each part', () =>
  learnAll(({ pupil, visitor }) => {
    pupil.onLesson = async () => {
      await visitor.page.reload();
      await visitor.logIn('Mira');
      await visitor.enter();
      return true;
    };
  }));
