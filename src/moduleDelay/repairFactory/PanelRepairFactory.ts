/*
 * Shows soldiers who are being repaired or wait for it, and sends the requests that start or
 * shorten repairs. updateView rebuilds the places from the models and settles which one is chosen,
 * then showPlaces draws both lists from that state. A tap on a place changes only the choice, so
 * it goes straight to showPlaces. In between, updateTime refreshes just the bars and the
 * countdown. Opening, coming back to the top, a change in the soldier cache and a new place all
 * pass through updateView.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { CmdSoldier } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { speedUpAll } from '../../script/controller/hud/speedUp/speedUpAll';
import { Game } from '../../script/Game';
import { SpeedUpType } from '../../script/model/ModelSpeedUp';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { buttonsFor, RepairButtonType, RepairSlotStatus } from './buttons';

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    /** Whether the repair works look busy. */
    [EventCenterEventType.updateBuildingEffect]: [on: boolean];
  }
}

/** Items that make repairs shorter. */
const SPEED_UPS = [500_301, 500_302, 500_303, 500_304, 500_305];

/**
 * Keyed by the member names of RepairSlotStatus, which renderListItem gets back from the number by
 * the enum's reverse mapping. The cast there hides a mismatch from the type checker, so a renamed
 * member must be renamed here too.
 */
const PAGES = { IDLE: '空', WAITTING_REPAIR: '物品', REPAIRING: '维修中', LOCKED: '锁' } as const;

type Slot = ViewAt<'ui://repairFactory/组件_修理工厂_车间'>;

/**
 * A soldier is there exactly when the status is WAITTING_REPAIR or REPAIRING. updateTime counts on
 * this when it reads him without a check.
 */
interface Place {
  readonly status: RepairSlotStatus;
  readonly soldier?: CmdSoldier;
}

/** Seconds. */
interface Repair {
  readonly total: number;
  readonly left: number;
}

/** Soldiers who recover in the works, each in a place of his own. */
export class PanelRepairFactory extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRepairFactory';

  /** The last one is still to be bought. */
  private places: readonly Place[] = [];
  private showSlots!: ShowRows<Place>;
  private showButtons!: ShowRows<RepairButtonType>;
  /**
   * An index into places, not a soldier's id, so it has to be worked out again whenever the order
   * changes. It may also point at an empty place or the locked one; undefined means that nothing
   * is chosen.
   */
  private chosen: number | undefined;

  getPoolUrl() {
    return 'ui://repairFactory/组件_修理工厂_主界面' as const;
  }

  init(soldierId?: number): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    const factory = this.factory;
    if (factory) com.tm('组件_通用_建筑').updateByRefId(factory.refId, factory.level);
    com.tm('按钮_帮助').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['xiuligongchang']);
    this.showSlots = com
      .tm('list')
      .initVirtualList(this, this.renderListItem, this.onClickItem)
      .keyedBy(({ soldier }) => soldier?.id);
    this.showButtons = com
      .tm('list2')
      .initVirtualList(this, this.renderListBtn)
      .keyedBy((type) => type);
    // The arrow function drops whatever the event passes along, which updateView would otherwise
    // take for a soldierId.
    GameCacheMgr.instance.getCache('CmdSoldier').eventProxy.addListener(EventType.onChange, this, () => this.updateView());
    this.updateView(soldierId);
  }

  /**
   * On opening, init has already drawn the view. Later calls draw it again, and a soldierId given
   * then moves the choice to him.
   */
  override becomeTop(opened: boolean, soldierId?: number): void {
    if (!opened) this.updateView(soldierId);
  }

  /** One place more has come before the chosen one, which was still to be bought. */
  AddSelectIndex(): void {
    // With two places the locked one has index 2; once there are three it has index 3, and the
    // choice follows it. The old places end at index 2, so chosenSoldier finds nobody at 3 and
    // updateView leaves the index alone.
    if (this.chosen !== undefined) this.chosen++;
    this.updateView();
  }

  private get factory() {
    return Game.ModelMgr.ModelBaseBuilding.getMaintenanceFactoryCmdBaseBuilding();
  }

  // ---- Places ----

  private updateView(soldierId?: number): void {
    const { com } = this;
    const { num = 0, tlSoldierId = [] } = Game.ModelMgr.ModelBaseBuilding.getCmdMaintenanceFactoryInfo() ?? {};
    // Soldiers beyond the number of places are cut off. With num 0 none are left and only the
    // locked place is shown.
    const soldiers = soldiersToRepair().slice(0, num);
    // Must be read before places is replaced below, because chosen still refers to the old order.
    const former = this.chosenSoldier?.id;
    // A soldierId that was passed wins over the former choice. If he moved from index 0 to 1,
    // chosen becomes 1; if he is gone, it becomes undefined. With neither id the search gives -1
    // and chosen stays, which keeps an empty or locked place selected.
    const index = soldiers.findIndex(({ id }) => id === (soldierId ?? former));
    // The next one in his place isn't chosen with it
    if (index >= 0 || former !== undefined) this.chosen = index < 0 ? undefined : index;
    // There are num + 1 places in the end. For num 2 and one waiting soldier they are
    // WAITTING_REPAIR, IDLE and LOCKED.
    const places = Array.from({ length: num }, (_, i) => placeOf(soldiers[i]));
    this.places = [...places, { status: RepairSlotStatus.LOCKED }];
    com.tm('文本_已用数量').text = tlSoldierId.length;
    com.tm('文本_总数量').text = `/${num}`;
    this.showPlaces();
  }

  /**
   * Undefined also for an empty or locked place and for an index past the end, so a result means
   * that there is a soldier to act on.
   */
  private get chosenSoldier(): CmdSoldier | undefined {
    return this.chosen === undefined ? undefined : this.places[this.chosen]?.soldier;
  }

  private showPlaces(): void {
    const { places, chosen } = this;
    const statuses = places.map(({ status }) => status);
    this.showSlots(places);
    this.showButtons(buttonsFor(statuses, chosen));
    this.updateTime();
    // The latest end of all, so the ticks go on for the longest repair. The leading 0 keeps
    // Math.max from giving -Infinity when no place has a soldier.
    const until = Math.max(0, ...places.map(({ soldier }) => soldier?.fixTime ?? 0));
    countdown(this, { until: () => until, tick: this.updateTime });
  }

  private renderListItem(index: number, item: Slot, { status, soldier }: Place): void {
    item.tmc('状态').selectedPage = PAGES[RepairSlotStatus[status] as keyof typeof PAGES];
    item.tmc('进度条').isOn = status === RepairSlotStatus.REPAIRING;
    item.tmc('选中').isOn = index === this.chosen;
    if (!soldier) return;
    item.tm('组件_通用_士兵').updateAniByRefId(soldier.refId);
    item.tm('文本_等级').fill({ level: soldier.level });
    showProgress(item.tm('进度条_修理进度'), repairOf(soldier));
  }

  /**
   * A second tap on the same place changes nothing, so the choice can't be taken back by tapping.
   */
  private onClickItem(_item: object, index: number): void {
    if (index === this.chosen) return;
    this.chosen = index;
    this.showPlaces();
  }

  /** Of the chosen soldier, else of the one who takes longest. */
  private updateTime(): void {
    const { com, places, chosen } = this;
    const list = com.tm('list');
    // Keeps one entry per place, undefined where nothing is being repaired, so that an index fits
    // places, the rows of the list and chosen alike.
    const repairs = places.map(({ status, soldier }) => (status === RepairSlotStatus.REPAIRING ? repairOf(soldier!) : undefined));
    for (const [i, repair] of repairs.entries()) {
      // A virtual list may have no row for an index that is out of sight, so such a bar is
      // skipped.
      const item = repair && (list.itemAt(i) as Slot | undefined);
      if (item) showProgress(item.tm('进度条_修理进度'), repair);
    }
    // Repairs with no time left are dropped, so that the longest one is always still running.
    const running = repairs.filter((repair) => repair !== undefined).filter(({ left }) => left > 0);
    // Most time left comes first, and among equals the shorter total: of 100 left from 600 and 100
    // left from 300 the second is taken. With nothing running the zeros stand in.
    const [longest = { total: 0, left: 0 }] = sortBy(running, ({ left, total }) => [-left, total]);
    // A chosen place without a repair has undefined here and falls back to the longest. A chosen
    // repair that is over is still an object, so it is shown with 0 left and the countdown is
    // hidden.
    const shown = (chosen !== undefined && repairs[chosen]) || longest;
    showProgress(com.tm('进度条_修理进度'), shown);
    com.tmc('显示倒计时').isOn = !!shown.left;
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(shown.left);
  }

  // ---- Buttons ----

  private renderListBtn(_index: number, item: ViewAt<'ui://repairFactory/组件_修理工厂_按钮'>, type: RepairButtonType): void {
    // Read when the row is drawn and kept by the handlers for one soldier, which act on him even
    // if the choice changes before the tap is handled.
    const soldier = this.chosenSoldier;
    const show = (
      page: '全修改' | '加速' | '普通',
      name: '按钮1' | '按钮2' | '按钮3',
      tap: () => unknown,
      words?: string,
    ): void => {
      item.tmc('状态').selectedPage = page;
      const button = item.tm(name);
      if (words) button.text = words;
      button.setClick(this, tap);
    };
    // start and speedUp are wrapped because an argument from the click would be taken for a
    // soldier. extend has no parameters and is passed as it is.
    switch (type) {
      case RepairButtonType.all_fix:
        return show('全修改', '按钮1', () => this.start());
      case RepairButtonType.all_speed:
        return show('加速', '按钮2', () => this.speedUp(), FW.G_W('全体加速'));
      case RepairButtonType.lock:
        return show('普通', '按钮3', this.extend, FW.G_W('添加修理车间'));
      case RepairButtonType.one_fix:
        return show('普通', '按钮3', () => this.start(soldier), FW.G_W('开始修理'));
      case RepairButtonType.one_speed:
        return show('加速', '按钮2', () => this.speedUp(soldier), FW.G_W('加速'));
    }
  }

  /** All that wait, or one of them. */
  private async start(soldier?: CmdSoldier): Promise<void> {
    const baseBuildingId = Number(this.factory?.id);
    // Without a soldier isAllFix is true and the soldierId key is left out altogether, since
    // spreading undefined adds nothing.
    const request = { baseBuildingId, isAllFix: !soldier, ...(soldier && { soldierId: soldier.id }) };
    // A falsy answer ends it here, with no sound, no new view and no event for the building.
    if (!(await Game.AppNetwork.send('CmdBaseMaintenanceFactoryStartFixReqMsg', request, this))) return;
    Game.CtrlMgr.CtrlMusic.playSound('xiulishibing');
    this.updateView();
    Game.dispatchEvent(EventCenterEventType.updateBuildingEffect, true);
  }

  private speedUp(soldier?: CmdSoldier): void {
    const request = {
      baseBuildingId: Number(this.factory?.id),
      isAllSpeedUp: !soldier,
      ...(soldier && { soldierId: soldier.id }),
    };
    // Those who still wait are left out, since they have no running time to shorten. The list is
    // fixed at the tap.
    const soldiers = soldier ? [soldier] : soldiersToRepair().filter(({ status }) => status === CmdSoldierStatus.fixing);
    speedUpAll({
      // A function, so that the time left is worked out anew at each call. The second that
      // repairOf takes off stays in: with fixTime 1000 at second 990 this gives 10, the panel's
      // own bar 9.
      timers: () =>
        soldiers.map(({ fixTime, startFixTime }) => ({
          total: fixTime - startFixTime,
          left: Math.max(0, fixTime - serverNow()),
        })),
      type: SpeedUpType.repair,
      tlItemId: SPEED_UPS,
      send: (items) => Game.AppNetwork.send('CmdBaseMaintenanceFactorySpeedUpFixReqMsg', { ...request, ...items }),
    });
  }

  private async extend(): Promise<void> {
    const { factory } = this;
    // What has been bought so far; the other panel looks up the price of step num + 1 from it.
    const num = Game.ModelMgr.ModelBaseBuilding.getCmdMaintenanceFactoryInfo()?.consumNum;
    const controller = await Game.CtrlMgr.getCtrlRepairFactory();
    // The panel may have been closed while the controller was awaited, so this is checked after
    // the wait.
    if (factory && num !== undefined && !this.isDestroyed())
      await controller?.showPanelRepairFactorySpaceAdd({ id: factory.id, num });
  }
}

/**
 * The order here decides which place each soldier gets: by type, then higher levels first, then by
 * id so that equals keep a fixed order. Status plays no part, so a soldier stays where he is when
 * his repair starts. A refId without data counts as type 0.
 */
function soldiersToRepair(): CmdSoldier[] {
  const { fixing, waitingFix } = CmdSoldierStatus;
  const soldiers = Game.ModelMgr.ModelSoldier.getTlCmdSoldier().filter(({ status }) => [fixing, waitingFix].includes(status));
  const typeOf = (refId: number): number => Game.RefMgr.RefSoldier.getData(refId)?.type ?? 0;
  return sortBy(soldiers, ({ id, level, refId }) => [typeOf(refId), -level, id]);
}

/**
 * Whatever isn't fixing is shown as waiting, which holds because soldiersToRepair lets only these
 * two statuses through.
 */
function placeOf(soldier: CmdSoldier | undefined): Place {
  if (!soldier) return { status: RepairSlotStatus.IDLE };
  const { REPAIRING, WAITTING_REPAIR } = RepairSlotStatus;
  return { status: soldier.status === CmdSoldierStatus.fixing ? REPAIRING : WAITTING_REPAIR, soldier };
}

/** The second that runs counts as over. */
const repairOf = ({ fixTime, startFixTime }: CmdSoldier): Repair => ({
  total: fixTime - startFixTime,
  left: Math.max(0, fixTime - serverNow() - 1),
});

/**
 * The bar fills as time passes: a total of 2400 with 1799 left gives 601. If left exceeds total,
 * because the clock is still behind the start, the value stays at 0.
 */
function showProgress(bar: { max: number; value: number }, { total, left }: Repair): void {
  bar.max = total;
  bar.value = Math.max(0, total - left);
}
