import { expect, onTestFailed, onTestFinished } from 'vitest';
import { startFramework } from '../../boot/framework/start';
import { clock, faults, loader, reportFault, runningTweens } from '../../src/engine';
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { logSink } from '../../src/framework/base/log';
import { FW } from '../../src/framework/FW';
import type { Given } from '../../src/framework/gsm/classes';
import type { GamePanel } from '../../src/framework/gsm/GamePanel';
import type { PanelClass } from '../../src/framework/gsm/GamePanelMgr';
import { TaskQueue } from '../../src/framework/task/TaskQueue';
import { Root, services } from '../../src/uikit';
import { keyboard } from './keyboard';
import { lift, nextFrame } from './player';
import { listen, stopListening } from './reports';
import { hearers, lateHearers, leftovers } from './traces';

// Milliseconds of the clock: for a panel to open, and for what never stands still
const PATIENCE = 5000;
const MOVING = 1000;
/** Of the log, told when a test fails. */
const LAST_LINES = 40;

/** Starts the framework anew for a test, with the packages of the built client. */
export async function freshFramework(): Promise<void> {
  tidyUp();
  await startFramework(new TaskQueue());
}

/**
 * Has the end of the test close whatever is open by then, after `leave` and before `forget`. It fails for what is left, and for
 * reports that it didn't expect. Errors in the log are such.
 */
export function tidyUp(leave?: () => Promise<void>, forget?: () => void): void {
  // Made once and for all
  FW.topStage.visible = false;
  const before = leftovers();
  const there = new Set(hearers());
  const formerServices = { ...services };
  listen();
  const { write } = logSink;
  const said: unknown[][] = [];
  logSink.write = (level, ...parts) => {
    if (level === 'error') faults.complain(parts.join(' '));
    if (said.push([clock.now, ...parts]) > 2 * LAST_LINES) said.splice(0, LAST_LINES);
  };
  let last: unknown[][] = [];
  // What fails once in a hundred runs can't be asked again
  onTestFailed(() => console.log(['The client said last:', ...last.map((parts) => parts.join(' '))].join('\n')));
  onTestFinished(async () => {
    last = said.slice(-LAST_LINES);
    lift();
    keyboard.close();
    // Whatever fails must not spoil the next test
    await leave?.().catch(reportFault);
    await FW.GamePanelMgr.removeAllGamePanel();
    await FW.GameUIMgr.removeAllGameUI();
    await FW.GameSceneMgr.destroyGameScene();
    const late = lateHearers(there);
    for (const manager of [FW.GameSceneMgr, FW.GamePanelMgr, FW.GameUIMgr]) manager.destroy();
    Root.instance.dispose();
    forget?.();
    await nextFrame();
    logSink.write = write;
    // Some channels turn it off
    BaseImpl.showLog = true;
    Object.assign(services, formerServices);
    expect(stopListening(), 'Reports that the test did not expect').toEqual([]);
    expect(late, 'Who still listens once all screens are closed').toEqual([]);
    expect(leftovers(), 'What the views have left behind').toEqual(before);
  });
}

/** Opens a panel and waits until a player could use it. */
export async function open<T extends GamePanel>(panelClass: PanelClass<T>, ...given: Given<T>): Promise<T> {
  const opened = await FW.GamePanelMgr.addGamePanel(panelClass, ...given);
  if (!opened) throw new Error(`${panelClass.__cname} doesn't open`);
  await settled();
  return opened;
}

/** The panel that something has opened or is about to open, once a player could use it. Those of other bundles go by name. */
export async function panel<T extends GamePanel>(wanted: PanelClass<T> | string): Promise<T> {
  const name = typeof wanted === 'string' ? wanted : wanted.__cname;
  const end = clock.now + PATIENCE;
  for (;;) {
    await settled();
    const found = FW.GamePanelMgr.getGamePanelByClassName(name);
    if (found) return found as T;
    const open = FW.GamePanelMgr.getAllRunningGamePanel().map(({ className }) => className);
    if (clock.now > end) throw new Error(`${name} doesn't open. Open are: ${open.join(', ') || 'none'}`);
  }
}

/** Waits until no view comes, goes, moves or changes any more, and everything on the stage is loaded and in its place. */
export async function settled(): Promise<void> {
  const end = clock.now + MOVING;
  do await nextFrame();
  while (FW.GamePanelMgr.isWorking() || loader.running || (runningTweens() && clock.now < end));
}
