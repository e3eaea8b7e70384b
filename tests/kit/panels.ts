import { onTestFinished } from 'vitest';
import { EventCenter } from '../../src/script/controller/EventCenter';
import { Game } from '../../src/script/Game';
import { freshFramework } from './framework';

/** Starts the framework anew, with what panels of the game ask of it. Answers the sounds that they play. */
export async function freshPanels(): Promise<string[]> {
  const { CtrlMgr, EventCenter: former } = Game;
  const sounds: string[] = [];
  Object.assign(Game, {
    CtrlMgr: { CtrlMusic: { playSound: (key: string) => sounds.push(key) } },
    EventCenter: new EventCenter(),
  });
  // Runs after the framework has closed what is open
  onTestFinished(() => void Object.assign(Game, { CtrlMgr, EventCenter: former }));
  await freshFramework();
  return sounds;
}
