import type { Transition } from '../../uikit';

/** Plays a move to its end; never completes if its view goes meanwhile. */
export const played = (move: Transition): Promise<void> =>
  new Promise((done) => {
    move.play(done);
  });
