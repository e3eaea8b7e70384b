import { settled } from '../../framework/base/result';
import { FW } from '../../framework/FW';
import { veiled } from '../controller/loading/veiled';
import { LoginUtil } from '../controller/login/LoginUtil';
import { Game } from '../Game';
import type { GameUtil } from '../GameUtil';
import { closeSockets, lastSteps } from './ending';

export const exitToLogin = (game: GameUtil, entersAgain: boolean): Promise<void> => leave(game, 'exitGameToLogin', entersAgain);

export async function enterNewRole(game: GameUtil): Promise<void> {
  const { ModelServer } = Game.ModelMgr;
  if (!ModelServer.selectServerId) {
    Game.showTip(FW.G_W('请选择服务器'));
    return;
  }
  ModelServer.setLastSelectServerId(ModelServer.selectServerId);
  game.isNeedShowNotice = true;
  await leave(game, 'exitGameAndEnterNewRole', true);
}

/** How often the player has begun to leave. */
let departures = 0;

/** Tells whether he has begun to leave since. Then nothing of what was begun before may go on. */
export function watchDeparture(): () => boolean {
  const before = departures;
  return () => departures !== before;
}

/** Whoever isn't in the game afterwards is on the login scene, also when a step on the way out has thrown. */
async function leave(game: GameUtil, key: string, entersAgain: boolean): Promise<void> {
  departures++;
  // Then the later way out leads on
  const isOvertaken = watchDeparture();
  const goOut = async (): Promise<void> => {
    for (const step of stepsOut(game)) await settled(step);
    if (entersAgain && (await enterAgain(game))) return;
    if (isOvertaken()) return;
    game.isNeedShowNotice = true;
    await Game.CtrlMgr.CtrlLogin.loadSceneLogin();
  };
  try {
    await veiled(key, goOut);
  } finally {
    if (!isOvertaken()) {
      Game.CtrlMgr.CtrlUI.closeChangeLoadingAni();
      Game.CtrlMgr.CtrlLoading.removeLoadingAll();
    }
  }
}

const stepsOut = (game: GameUtil): (() => unknown)[] => [
  // It would start as soon as the popups are closed that hold it back
  () => game.guildeStartRetain(),
  closeSockets,
  () => FW.GamePanelMgr.removeGamePanelByName('PanelPlayer'),
  () => FW.GamePanelMgr.removeAllGamePanel(),
  () => Game.CtrlMgr.CtrlUI.showChangeLoadingAni(),
  ...lastSteps(game),
  () => Game.ModelMgr.ModelPoolCache.clearUnusedResourcesTex(),
];

async function enterAgain(game: GameUtil): Promise<boolean> {
  const failure = await settled(async () => {
    const entry = (await LoginUtil.instance.userLogin()) ? await game.enterGameAfterLogin() : 'fail, UserLogin';
    if (!entry) await game.enterMainCity();
    return entry;
  });
  if (failure) game.error(failure);
  return !failure;
}
