import { only } from '../../../../framework/base/only';

/** What the tools of testers remember until the client ends. */
export class TestState {
  static get instance(): TestState {
    return only(TestState);
  }

  /** The last lines that the server has taken, from the console and from its buttons. */
  consoleLine = 'add';
  buttonLine = 'add';
  /** The cells of the world tell their places. */
  showsCells = false;
  /** When the systems were last begun to be timed, by the clock of `performance`. */
  timedSince = 0;
}
