import { FW } from '../../../../framework/FW';
import type { GameActivity } from '../../../../framework/gsm/GameActivity';
import { Game } from '../../../Game';
import type { GuideCommand } from '../../../ref/rows/guide';
import type { GoodsList } from '../../../ref/rows/goods';
import type { PanelExplorer } from '../../explorer/PanelExplorer';
import { noPanel, onScene } from '../conditions';
import type { PlaceParams } from '../conditions';
import type { Commands, Run, Steps } from '../Run';
import { isOpen, isSettled, named, pause, result, timeNow, until } from '../waits';

/** What screens offer to the tutorial. */
interface Guided {
  selectGuideCom?(params: object): unknown;
  /** False: the player can't do it there. */
  checkGuideData?(params: object): boolean;
}

const guided: (name: string) => (GameActivity & Guided) | undefined = named;

/** Milliseconds until clouds have closed. */
const CLOSING = 600;

interface PanelParams {
  readonly cname: string;
  /** 1: waits until it is open, else until it has closed. */
  readonly isOpen?: number;
  readonly time?: number;
}
interface OfPanel {
  readonly panelName: string;
}
interface OfClass {
  readonly className: string;
}

/** Panels, the HUD, the way between city and world, music. */
export const commands = {
  // ---- Panels ----

  *closePanel({ cname = '', isAll }: { readonly cname?: string; readonly isAll?: number }): Steps {
    if (isAll === 1) void FW.GamePanelMgr.removeAllGamePanel();
    else void FW.GamePanelMgr.removeGamePanelByName(cname);
    yield* until(() => !isOpen(cname));
  },

  /** After `time` milliseconds it goes on without the panel: an answer may have been refused. */
  *waitPanel({ cname, isOpen: opens, time = Infinity }: PanelParams): Steps {
    const end = timeNow() + time;
    yield* until(() => (opens === 1 ? isSettled(cname) : !isOpen(cname)) || timeNow() >= end);
  },

  *waitNoPanel(): Steps {
    yield* until(() => noPanel());
  },

  *waitScene(params: PlaceParams): Steps {
    yield* until(() => onScene(params));
  },

  /** Has a panel choose what the lesson is about. */
  *panelOperation(params: OfPanel): Steps {
    yield* until(() => isSettled(params.panelName));
    guided(params.panelName)?.selectGuideCom?.(params);
  },

  *checkGuideData(params: OfPanel, run: Run): Steps {
    yield* until(() => isSettled(params.panelName));
    if (guided(params.panelName)?.checkGuideData?.(params) !== false) return;
    void FW.GamePanelMgr.removeAllGamePanel();
    run.hasGivenUp = true;
  },

  *showReward({ reward }: { readonly reward: GoodsList }): Steps {
    yield* result(Game.CtrlMgr.CtrlTip.showPanelShowReward(reward));
  },

  /** The dialog lets touches through: this waits until it has gone. */
  *waitLongTouch({ className }: OfClass, { layer }: Run): Steps {
    if (layer) layer.visible = false;
    try {
      yield* until(() => !isOpen(className));
    } finally {
      if (layer && !layer.destroyed) layer.visible = true;
    }
  },

  /** A treasure box has shown what it holds. */
  *waitBoxFinish(_params: object, run: Run): Steps {
    const box = FW.GamePanelMgr.getRunningGamePanelByClassName('PanelBox') as { isFinishAnimation(): boolean } | undefined;
    if (box) yield* until(() => !isOpen('PanelBox') || box.isFinishAnimation());
    else run.hasGivenUp = true;
  },

  hidePanelLeagueMoveCtiyTipsDelayShow(): void {
    void Game.CtrlMgr.getCtrlLeague().then((league) => league?.hidePanelLeagueMoveCtiyTipsDelayShow());
  },

  // ---- HUD and scenes ----

  setWorldUIVisible: ({ isShow }: { readonly isShow?: number }): void => void Game.CtrlMgr.CtrlUI.setWorldUIVisible(isShow === 1),

  refrshFunctionState: ({ isOpen = 1, key }: { readonly isOpen?: number; readonly key: string }): void =>
    Game.ModelMgr.ModelFunctionLimit.refrshFunctionState(key, isOpen === 1),

  *sceneChange({ isOpen }: { readonly isOpen?: number }): Steps {
    const clouds = yield* result(Game.CtrlMgr.CtrlUI.showPanelMainWorldChange());
    if (isOpen === 0) {
      void clouds?.playClose();
      yield* pause(CLOSING);
    } else clouds?.playOpen();
  },

  changeScene(_params: object, _run: Run, { params, sceneName }: GuideCommand): void {
    const target = params && sceneName;
    if (FW.GameSceneMgr.getRunningGameScene()?.className === target) return;
    if (target === 'SceneMainCity') void Game.CtrlMgr.CtrlUI.worldToMainCity();
    else void Game.CtrlMgr.getCtrlWorld().then((world) => world?.checkLoadSceneGoWorld());
  },

  // ---- The explorer, for sections that a task has started ----

  explorerEnemy(_params: object, run: Run): void {
    const explorer = explorerOf(run);
    const wanted = run.way?.condition?.subType ?? 0;
    const { level = 0 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
    const most = level + (Game.RefMgr.RefJungleConfig.setting('attackNpcAddLevel') ?? 0);
    if (explorer && wanted) explorer.explorerEnemy(Math.min(wanted, most));
  },

  explorerResource: (_params: object, run: Run): void => explorerOf(run)?.explorerResource(run.way?.type),

  // ---- Sounds ----

  playSound: ({ count, key }: { readonly key: string; readonly count?: number }): void =>
    void Game.CtrlMgr.CtrlMusic.playSound(key, count),
  stopSound: ({ key }: { readonly key: string }): void => Game.CtrlMgr.CtrlMusic.stopSound(key),
  stopMusic: (): void => Game.stopMusicBg(),
  playMusic: ({ key }: { readonly key: string }): void => Game.CtrlMgr.CtrlMusic.playMusic(key),
  playMusicBg: (): void => Game.playMusicBg(),
} satisfies Commands;

/** Gives up where it isn't open. */
function explorerOf(run: Run): PanelExplorer | undefined {
  const explorer = FW.GamePanelMgr.getGamePanelByClassName('PanelExplorer') as PanelExplorer | undefined;
  if (!explorer || !run.way) run.hasGivenUp = true;
  return explorer;
}
