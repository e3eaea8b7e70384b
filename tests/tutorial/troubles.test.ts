import { onTestFinished, it } from 'vitest';
import { Refusal } from '../../localserver/game/requests';
import { learnAll } from '../browser/lessons';

/** Milliseconds. */
const CUT = 20_000;

/** Without these nobody comes in. */
const ENTRY = /Login|Wait|Regist|SyncTime/;

it('finds its way on when one answer in ten is refused', () =>
  learnAll(({ game }) => {
    let count = 0;
    const { answers } = game;
    for (const [name, answer] of Object.entries(answers) as [string, (...asked: unknown[]) => unknown][]) {
      if (ENTRY.test(name)) continue;
      const moody = (...asked: unknown[]): unknown => {
        if (++count % 10 === 0) throw new Refusal('Not now');
        return answer(...asked);
      };
      Object.assign(answers, { [name]: moody });
    }
  }));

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
