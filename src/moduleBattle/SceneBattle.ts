import { clock, guarded } from '../engine';
import { settled } from '../framework/base/result';
import { FW } from '../framework/FW';
import type { CmdBattleWrap } from '../netProto/messages';
import { AppGamePanel } from '../script/base/AppGamePanel';
import { SoldierFace } from '../script/controller/SoldierFace/SoldierFace';
import { Game } from '../script/Game';
import { BATTLE_PACKAGES } from '../script/utils/preloadOrder';
import { watchDeparture } from '../script/stay/leaving';
import { Battle } from './battle/Battle';
import type { BattleStart } from './battle/Battle';

/** Without these nothing can be seen. */
const NEEDED = ['battle', 'battleMapBg'];
/** What flashes and flies; there are simpler pictures for what is missing. */
const WANTED = BATTLE_PACKAGES.filter((name) => !NEEDED.includes(name));

/** Milliseconds for which a fight waits for them before it begins, or is given up. */
const NEEDED_TIME = 30_000;
const WANTED_TIME = 5000;

/** Shows a fight over the scene from which it was opened, which rests meanwhile. */
export class SceneBattle extends AppGamePanel {
  static override readonly __cname: string = 'SceneBattle';
  override notLoadCom = true;
  override hasBackground = false;
  override isFull = true;

  /** Once it is ready. */
  private battle: Battle | undefined;
  private isInTutorial = false;

  getComUrl(): undefined {
    return undefined;
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  override async initAsync(start: BattleStart): Promise<void> {
    this.isInTutorial = Game.CtrlMgr.CtrlGuide.isGuideRunning;
    const isLeft = watchDeparture();
    await loadPackages(start.cmdBattleWrap, isLeft);
    if (isLeft()) return;
    const battle = Battle.getOrCreate();
    await battle.initOnce();
    await battle.init(start);
    this.battle = battle;
    const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
    guarded(CtrlBattle.skills.loadBattleSkillRes, CtrlBattle.skills, start.cmdBattleWrap);
  }

  init(_start: BattleStart): void {
    if (!this.battle) return;
    this.battle.addToParent(this.container);
    FW.GameSceneMgr.getRunningGameScene()?.setVisible(false);
    this.startFrameLoop();
    Game.stopMusicBg();
    Game.CtrlMgr.CtrlMusic.playMusic('zhandouyinyue');
    Game.CtrlMgr.CtrlUI.closeChangeLoadingAni();
  }

  override updateFrameLoop(): void {
    const battle = this.battle!;
    if (!battle.isNeedExit) return battle.updateFrameLoop();
    this.stopFrameLoop();
    battle.exitBattle();
    void this.closePanel();
  }

  override async closePanel(): Promise<void> {
    void FW.GamePanelMgr.removeGamePanelByName('PanelItemInfo');
    await super.closePanel();
  }

  /** Also when it hasn't come to a fight. */
  override async releaseAsync(): Promise<void> {
    const { CtrlScene, CtrlUI } = Game.CtrlMgr;
    this.container.visible = false;
    CtrlScene.adjustUIVisible();
    // Not awaited: parts of the HUD that are missing are made on the queue on which this runs
    if (Game.onWorld) void CtrlUI.setWorldUI();
    else if (this.isInTutorial) void CtrlUI.resetUI();
    else void CtrlUI.setMainCityUI();
    if (!FW.GamePanelMgr.getGamePanelByClassName('PanelBaseMassMarch')) Game.playMusicBg();
    if (this.battle) await this.battle.releaseToPool();
    else Battle.destroyBattle();
  }
}

async function loadPackages(report: CmdBattleWrap, isLeft: () => boolean): Promise<void> {
  const load = (names: readonly string[]) => Promise.all(names.map((name) => FW.PackageMgr.addUIPackage(name)));
  const skills = Game.CtrlMgr.CtrlBattle!.skills.loadBattleSkillResNeedBefore(report);
  const [isReady] = await Promise.all([
    within(NEEDED_TIME, load(NEEDED), isLeft),
    within(WANTED_TIME, Promise.all([load(WANTED), load(soldiersOf(report)), skills]), isLeft),
  ]);
  if (!isReady && !isLeft()) throw new Error('The pictures of battles are missing');
}

/** The packages that show how all who fight stand. */
function soldiersOf({ cmdBattleField }: CmdBattleWrap): string[] {
  const kinds = cmdBattleField.tlCmdBattlePlayer.flatMap(({ tlCmdBattleArmy }) =>
    tlCmdBattleArmy.map((army) => army.soldierRefId),
  );
  const standing = (refId: number) => SoldierFace.getActionNameByActionType(SoldierFace.getBattleStandActionType(refId));
  return [...new Set(kinds)].map((refId) => SoldierFace.getPkgName(refId, standing(refId)));
}

/** Waits for something, but not for ever. Answers whether it has ended. */
async function within(milliseconds: number, work: Promise<unknown>, isGivenUp: () => boolean): Promise<boolean> {
  const end = clock.unscaledNow + milliseconds;
  let isDone = false;
  void settled(() => work).then(() => (isDone = true));
  await FW.Task.waitUntil(() => isDone || clock.unscaledNow > end || isGivenUp());
  return isDone;
}
