import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FWEventCenterEventType } from '../../framework/event/FWEventCenter';
import { FW } from '../../framework/FW';
import { isServed } from '../../framework/utils/isServed';
import { Game } from '../Game';

const TIP = 'ui://common/组件_新版本提示';

/** The player has heard of them, and may have wanted to stay. */
const told = new Set<string>();
let isOpen = false;

/** Files of a release may go when the next one comes: offers to load the game anew to whoever needs one. */
export function watchForNewRelease(): void {
  FW.EventCenter.eventProxy.addFunctionListener(FWEventCenterEventType.fileGone, offer);
  // Mini games have theirs in their packages
  if (!EngineUtil.onMiniGame) watchScripts();
}

/** A page doesn't hear why a script hasn't come. */
function watchScripts(): void {
  const { loadLib } = boot;
  const asked = new Set<string>();
  const load = async (file: string): Promise<void> => {
    const isAgain = asked.has(file);
    asked.add(file);
    if (!isAgain || (await isServed(file))) loadLib?.(file);
  };
  // Those that fail come through here again, by the page's own retries
  boot.loadLib = (file) => void load(file);
}

/** Where it lies, neither a veil nor a panel that waits for the file covers it. */
function offer(file: string): void {
  const isRefused = told.has(file) && !Game.CtrlMgr.CtrlLoading.isHolding;
  if (isOpen || isRefused || !FW.PackageMgr.isPackageLoaded('common')) return;
  const tip = FW.PackageMgr.createCom2(TIP);
  if (!tip) return;
  isOpen = true;
  told.add(file);
  const close = (): void => {
    isOpen = false;
    tip.dispose();
  };
  tip.toCenterParent(FW.GameSceneMgr.netTipRoot);
  tip.tm('按钮_更新').setClick(tip, loadAnew);
  tip.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').setClick(tip, close);
}

function loadAnew(): void {
  const { AppSdk } = Game;
  if (AppSdk.isCanReloadGame()) AppSdk.reloadGame();
  else if (AppSdk.isCanRestartApp()) AppSdk.restartApp();
  else AppSdk.exitApp();
}
