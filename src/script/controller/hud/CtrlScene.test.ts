import { expect, it, onTestFinished } from 'vitest';
import { freshFramework, open, settled } from '../../../../tests/kit/framework';
import { FW } from '../../../framework/FW';
import { GamePanel } from '../../../framework/gsm/GamePanel';
import { GameScene } from '../../../framework/gsm/GameScene';
import { CtrlScene } from './CtrlScene';

class SceneField extends GameScene {
  static override readonly __cname: string = 'SceneField';
  init(): void {}
}
class PanelFull extends GamePanel {
  static override readonly __cname: string = 'PanelFull';
  override notLoadCom = true;
  override isFull = true;
  getComUrl(): undefined {}
  init(): void {}
}
class PanelSmall extends PanelFull {
  static override readonly __cname: string = 'PanelSmall';
  override isFull = false;
}
class SceneBattle extends PanelSmall {
  static override readonly __cname: string = 'SceneBattle';
}

it('hides the scene beneath full-screen panels, but leaves it to a battle that is shown', async () => {
  await freshFramework();
  const ctrl = new CtrlScene();
  onTestFinished(() => ctrl.destroy());
  const scene = (await FW.GameSceneMgr.loadGameScene(SceneField))!;
  const isVisibleAfter = async (change: Promise<unknown>): Promise<boolean> => {
    await change;
    await settled();
    return scene.isVisible();
  };
  expect(await isVisibleAfter(open(PanelSmall))).toBe(true);
  expect(await isVisibleAfter(open(PanelFull))).toBe(false);
  expect(await isVisibleAfter(FW.GamePanelMgr.removeGamePanelByClass(PanelFull))).toBe(true);
  await open(SceneBattle);
  expect(ctrl.onBattle).toBe(true);
  expect(await isVisibleAfter(open(PanelFull))).toBe(true);
  expect(await isVisibleAfter(FW.GamePanelMgr.removeGamePanelByClass(SceneBattle))).toBe(false);
});
