import { expect, onTestFinished } from 'vitest';
import { startFramework } from '../../boot/framework/start';
import { faults, loader } from '../../src/engine';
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
import { leftovers } from './traces';

/**
 * Starts the framework anew for a test, with the packages of the built client, and closes whatever the test has opened.
 * Errors in the log count as reports.
 */
export async function freshFramework(): Promise<void> {
  // Made once and for all
  FW.topStage.visible = false;
  const before = leftovers();
  const formerServices = { ...services };
  listen();
  BaseImpl.showLog = false;
  const { write } = logSink;
  logSink.write = (level, ...parts) => (level === 'error' ? faults.complain(parts.join(' ')) : undefined);
  await startFramework(new TaskQueue());
  onTestFinished(async () => {
    lift();
    keyboard.close();
    await FW.GamePanelMgr.removeAllGamePanel();
    await FW.GameUIMgr.removeAllGameUI();
    await FW.GameSceneMgr.destroyGameScene();
    for (const manager of [FW.GameSceneMgr, FW.GamePanelMgr, FW.GameUIMgr]) manager.destroy();
    Root.instance.dispose();
    await nextFrame();
    BaseImpl.showLog = true;
    logSink.write = write;
    Object.assign(services, formerServices);
    expect(stopListening(), 'Reports that the test did not expect').toEqual([]);
    expect(leftovers(), 'What the views have left behind').toEqual(before);
  });
}

/** Opens a panel and waits until a player could use it. */
export async function open<T extends GamePanel>(panelClass: PanelClass<T>, ...given: Given<T>): Promise<T> {
  const panel = await FW.GamePanelMgr.addGamePanel(panelClass, ...given);
  if (!panel) throw new Error(`${panelClass.__cname} doesn't open`);
  await settled();
  return panel;
}

/** Waits until no view comes, goes or changes any more, and everything on the stage is loaded and in its place. */
export async function settled(): Promise<void> {
  do await nextFrame();
  while (FW.GamePanelMgr.isWorking() || loader.running);
}
