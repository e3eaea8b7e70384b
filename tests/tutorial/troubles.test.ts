import { expect, it, onTestFinished } from 'vitest';
import { Refusal } from '../../localserver/game/requests';
import { learnAll } from '../browser/lessons';

/** Milliseconds in which the pupil does what takes others 20 seconds. */
const CUT = 1500;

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
  await learnAll(({ game }) => {
    const cut = (): void => {
      cuts += game.sessions.size;
      for (const { socket } of game.sessions) socket.terminate();
    };
    const timer = setInterval(cut, CUT);
    onTestFinished(() => clearInterval(timer));
  }, /重连失败|WebSocket/);
  expect(cuts).toBeGreaterThan(5);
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
