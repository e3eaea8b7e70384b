/*
 * Wires the lower bar of the city: its buttons open the building panel or lead into the world, and
 * its controllers follow what the player may use and build. Changes of the base, a new level and a
 * new state of functions each have the matching display worked out afresh from the models, so
 * nothing is remembered here. The guide to a first league hangs on a state kept in ModelPlayer,
 * which a server message renews.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { NetSocket } from '../../../../framework/net/NetSocket';
import type { CmdLeagueFirstTipsBroMsg } from '../../../../netProto/messages';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { Offer } from '../../../ref/goodsTypes';
import type { BaseBuildingType } from '../../../ref/rows/town';
import { isOpen } from '../../building/entries';
import { EventCenterEventType } from '../../EventCenter';
import { veiled } from '../../loading/veiled';

/** Whether a player is to be led to his first league; in any other state all stays as it is. */
const LEAD = 1;
const DONE = 2;

/** Leads from the city to its buildings and into the world. */
export class UIMainBottomMainCity extends AppGameUI {
  static override readonly __cname: string = 'UIMainBottomMainCity';

  getComUrl() {
    return 'ui://main/组件_下UI_主城' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    com.tm('按钮_建造').setClick(this, () => Game.CtrlMgr.CtrlBuildingBuild.showPanelBuildingBuild());
    com.tm('按钮_世界').setClick(this, this.enterWorld);
    // The arrow function drops whatever the event passes, which would otherwise land in
    // `announces`.
    GameCacheMgr.instance.getCache('CmdBase').eventProxy.addListener(EventType.onChange, this, () => this.showNewBuilding());
    Game.addListener(EventCenterEventType.playerLvUp, this, () => this.showNewBuilding(true));
    Game.addListener(EventCenterEventType.refrshFunctionState, this, this.showFunctions);
    NetSocket.msgEventProxy.addListener('CmdLeagueFirstTipsBroMsg', this, this.onLeagueTips);
    // Listeners hear only of later changes, so the present state is shown once by hand.
    this.showFunctions();
    this.showNewBuilding();
    this.leadToLeague();
  }

  private showFunctions(): void {
    const { ModelFunctionLimit } = Game.ModelMgr;
    // Whatever the name suggests, true means that the function may be used: here it switches
    // things on, and in enterWorld it lets the player pass.
    this.com.tmc('显示操作').isOn = ModelFunctionLimit.isFunctionLimitByKey('mainCityDownFuncion');
    this.com.tm('按钮_建造').visible = ModelFunctionLimit.isFunctionLimitByKey('mainCityDownFuncion_task');
  }

  /** After a new level it is also announced, if it came with that. */
  private showNewBuilding(announces = false): void {
    const kind = findNewBuilding();
    this.com.tmc('解锁新建筑').isOn = !!kind;
    // Only the first condition is compared, and only for equality: a kind that needs level 15 is
    // announced on reaching 15, not again at 16. Without a kind and a player both sides are
    // undefined and equal, hence the check of `kind` below.
    const isReached = kind?.condition[0]?.number === GameCacheMgr.instance.get('CmdPlayer')?.level;
    if (kind && announces && isReached) Game.CtrlMgr.CtrlUI.showPanelOpenNewBuilding(kind.id);
  }

  private async enterWorld(): Promise<void> {
    const { ModelFunctionLimit, ModelPlayer } = Game.ModelMgr;
    if (!ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
    // Both must hold for the choice of a flag to come first. That call then takes the place of the
    // way into the world; it doesn't go on there afterwards.
    if (ModelPlayer.changeFlagTimes < 1 && !ModelPlayer.checkPlayerHaveInWorld())
      await Game.CtrlMgr.CtrlPlayerInfo.showPanelFlagSelect(true);
    else await veiled('ui_onClickWorld', () => Game.CtrlMgr.CtrlUI.goToWorld());
  }

  private onLeagueTips({ status }: CmdLeagueFirstTipsBroMsg): void {
    // Stored first, because leadToLeague reads the state from the model, as it does at the start
    // when no message has come.
    Game.ModelMgr.ModelPlayer.firstLeagueHelpState = status;
    this.leadToLeague();
  }

  private leadToLeague(): void {
    const state = Game.ModelMgr.ModelPlayer.firstLeagueHelpState;
    if (state === LEAD) void Game.CtrlMgr.CtrlTip.showPanelLeagueGuide();
    else if (state === DONE) void Game.CtrlMgr.CtrlTip.hidePanelLeagueGuide();
  }
}

/** The first kind that the player can build and hasn't been told of. */
function findNewBuilding(): BaseBuildingType | undefined {
  const { ModelBaseBuilding, ModelBaseMass, ModelItem } = Game.ModelMgr;
  const { RefBaseBuildingType, RefItem } = Game.RefMgr;
  const told = ModelBaseMass.getTlUnlockBaseBuildingRefId();
  const hasItem = ({ id }: BaseBuildingType): boolean =>
    RefItem.getTlBuildRefItem(id).some((item) => ModelItem.getCountByRefId(item.id) > 0);
  // The items are looked up last, and only for kinds that are offered from items; the others need
  // none. A kind without conditions never counts as new.
  const isNew = (kind: BaseBuildingType): boolean =>
    !!kind.showTips &&
    !!kind.buildListShowType &&
    kind.condition.length > 0 &&
    !told.includes(kind.id) &&
    isOpen(kind) &&
    ModelBaseBuilding.isCanBuildByRef(kind) &&
    (kind.buildListShowType !== Offer.fromItems || hasItem(kind));
  const kinds = RefBaseBuildingType.getTlRef().map(({ data }) => data);
  // The lowest id wins, whatever the order of the table, and the result is undefined if nothing is
  // new. Sorting leaves the table alone, as map and filter have made new arrays.
  return kinds.filter(isNew).sort((a, b) => a.id - b.id)[0];
}
