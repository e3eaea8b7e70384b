import { onTestFinished, it } from 'vitest';
import { Refusal } from '../../localserver/game/requests';
import { learnAll } from '../browser/lessons';

/** Milliseconds in which the pupil does what takes others 20 seconds. */
const CUT = 3000;

/** Without these nobody comes in. */
const ENTRY = /Login|Wait|Regist|SyncTime/;

it.each([0, 3, 6])('finds its way on when one answer in ten is refused, from the tenth but %i on', (start) =>
  learnAll(({ game }) => {
    let count = start;
    const { answers } = game;
    for (const [name, answer] of Object.entries(answers) as [string, (...asked: unknown[]) => unknown][]) {
      if (ENTRY.test(name)) continue;
      const moody = (...asked: unknown[]): unknown => {
        if (++count % 10 === 0) throw new Refusal('Not now');
        return answer(...asked);
      };
      Object.assign(answers, { [name]: moody });
    }
  }),
);

it('finds its way on when the connection is lost every 20 seconds', () =>
  learnAll(({ game }) => {
    const cut = setInterval(() => game.sessions.forEach(({ socket }) => socket.terminate()), CUT);
    onTestFinished(() => clearInterval(cut));
  }, /重连失败|WebSocket/));

it('finds its way on when the page is loaded anew in the middle of each part', () =>
  learnAll(({ pupil, visitor }) => {
    pupil.onLesson = async () => {
      await visitor.page.reload();
      await visitor.logIn('Mira');
      await visitor.enter();
      return true;
    };
  }));
