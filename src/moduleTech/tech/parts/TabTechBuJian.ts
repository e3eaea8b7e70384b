/*
 * Draws the places for parts of three types of soldiers and handles taps on them. For each type
 * `sitesOf` reads the table rows and `stateOf` joins them with the player's records into a `Site`.
 * `showSite` draws that and hands the same object to `onClickItem`, so a tap acts on the state
 * last drawn. Anything that changes the records must therefore be followed by `updateView`, which
 * covers all types, because the switch buttons carry red dots too.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import type { SoldierCompomentSite } from '../../../script/ref/rows/army';
import { playerLevel } from '../centre/standing';
import { amountOf, KINDS, partOf, soldierOf } from './parts';
import { addTo } from '../../../script/utils/addTo';

/**
 * Exactly one holds for each place; `stateOf` picks it, and it decides both the page shown and
 * what a tap does.
 */
enum SiteState {
  lock,
  canUnlock,
  unlock,
  hadPut,
  /** Too little gold. */
  notOK,
}

const PAGES = {
  [SiteState.lock]: '未解锁',
  [SiteState.canUnlock]: '可解锁',
  [SiteState.unlock]: '已解锁',
  [SiteState.hadPut]: '已安装',
  [SiteState.notOK]: '钱不够',
} as const;

/** Places for parts that a type of soldiers may have. */
const PLACES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
/** So many lie in the corners, and more of them closer together. */
const CORNERS = 4;

/**
 * `refId` is 0 when nothing is fitted. `waits` means that the player can do something here now,
 * and lights the red dot.
 */
interface Site {
  readonly row: SoldierCompomentSite;
  readonly state: SiteState;
  readonly refId: number;
  readonly waits: boolean;
}

/** The parts that soldiers carry: a place opens for gold, and holds one of them. */
export class TabTechBuJian extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTechBuJian';

  /** The type of soldiers on show. */
  private type = 1;

  getPoolUrl() {
    return 'ui://techBuduiCenter/组件_科技_装备分页' as const;
  }

  init(): void {
    const { com } = this;
    // Types count from 1 and the entries from 0, hence `i + 1`.
    for (const [i, kind] of KINDS.entries()) com.tm(`按钮_${kind}装备`).setClick(this, this.onSwitch, [i + 1]);
    com.tm('按钮_礼包').setClick(this, async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelSpecialGift());
    com.tm('按钮_来源').setClick(this, () => Game.CtrlMgr.CtrlTech!.showPanelTechSoldierComGetWay());
    this.onSwitch(1);
  }

  override enter(_param?: unknown, isFirst?: boolean): void {
    // The first time, `init` draws the tab through `onSwitch`.
    if (!isFirst) this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private onSwitch(type: number): void {
    const { com } = this;
    this.type = type;
    com.tmc('兵种').selectedPage = KINDS[type - 1]!;
    com.tm('bgLoader').url = `${RefGame.resPath}img_bg_zhuangbei_di0${type}.png`;
    const soldier = soldierOf(type);
    if (soldier) com.tm('组件_通用_建筑').updateByRefId(soldier.id);
    this.updateView();
  }

  private updateView(): void {
    const { com } = this;
    for (const [i, kind] of KINDS.entries()) {
      const sites = this.sitesOf(i + 1);
      com.tm(`按钮_${kind}装备`).tmc('红点').isOn = sites.some(({ waits }) => waits);
      // A type with fewer rows than places gives undefined for the rest, and `showSite` hides
      // those.
      for (const [index, place] of PLACES.entries()) this.showSite(`${kind}装备${place}`, sites[index]);
    }
    this.showLines();
    // Sent after each redraw, so that listeners can bring their red dots in line with the new
    // state.
    Game.dispatchEvent(EventCenterEventType.techQianghuaTabRed);
  }

  /**
   * The order of the table decides which row takes which place; rows past the tenth are not shown.
   */
  private sitesOf(type: number): Site[] {
    const rows = Game.RefMgr.RefSoldierCompomentSite.getTlRef().map(({ data }) => data);
    return rows
      .filter((row) => row.type === type)
      .slice(0, PLACES.length)
      .map((row) => this.stateOf(row));
  }

  /**
   * The order of the checks matters. A fitted part comes first, then a record without a part,
   * which means open but empty. Only places without a record are judged by level, and then by
   * gold: one that needs level 20 is locked for a player of level 15, however rich.
   */
  private stateOf(row: SoldierCompomentSite): Site {
    const { ModelTech } = Game.ModelMgr;
    const own = GameCacheMgr.instance.get('CmdSoldierCompomentSite', row.site);
    const refId = own?.refId ?? 0;
    if (refId)
      return { row, refId, state: SiteState.hadPut, waits: ModelTech.checkCanLvup(refId) || ModelTech.checkCanChange(refId) };
    if (own) return { row, refId, state: SiteState.unlock, waits: ModelTech.checkCanSet(row.site, row.type) };
    if (playerLevel() < row.level) return { row, refId, state: SiteState.lock, waits: false };
    const canPay = ModelTech.checkMoneyEnough(row.site);
    return { row, refId, state: canPay ? SiteState.canUnlock : SiteState.notOK, waits: canPay };
  }

  private showSite(name: `${(typeof KINDS)[number]}装备${(typeof PLACES)[number]}`, site: Site | undefined): void {
    const view = this.com.tm(name);
    view.visible = !!site;
    if (!site) return;
    const { refId, row, state, waits } = site;
    const part = refId ? partOf(refId) : undefined;
    view.tmc('类型').selectedPage = PAGES[state];
    view.tmc('红点').selectedPage = waits ? 'yes' : 'no';
    if (part) {
      view.tm('组件_通用_物品').updateByRefId(refId);
      view.tm('title').text = part.name;
    } else if (state === SiteState.lock) {
      view.tm('title').text = `Lv. ${row.level}`;
    }
    // Bound on each redraw, so the handler gets the fresh `site` and not an earlier state.
    view.setClick(this, this.onClickItem, [site]);
  }

  /** To the places that are open, and what all parts there do together. */
  private showLines(): void {
    const { com, type } = this;
    const sites = this.sitesOf(type);
    // Four places still fit the corners; the fifth switches to the crowded layout.
    com.tmc('拥挤').isOn = sites.length > CORNERS;
    for (const [i, place] of PLACES.entries()) {
      com.tm(`way${place}`).visible = !!sites[i];
      // A place that does not exist counts as locked here and gets no line.
      com.tm(`line${place}`).visible = [SiteState.hadPut, SiteState.unlock].includes(sites[i]?.state ?? SiteState.lock);
    }
    // Adds up by attribute over all places of this type: two parts with 15 each of one attribute
    // make a single entry of 30, which reads as 3% if it is a share.
    const sums = new Map<number, number>();
    for (const { refId } of sites)
      for (const { number, refId: id } of (refId && partOf(refId)?.attribute) || []) addTo(sums, id, number);
    const lines = [...sums].flatMap(([id, number]) => {
      const attribute = Game.RefMgr.RefAttribute.getData(id);
      // An attribute without a row is left out of the text.
      return attribute ? `${attribute.name} +${amountOf(attribute, number)}` : [];
    });
    com.tm('文本_加成').text = lines.join('   ') || FW.G_W('还没有安装部件');
  }

  private onClickItem({ refId, row, state }: Site): void {
    const { CtrlTech, CtrlTip, CtrlUI } = Game.CtrlMgr;
    const { level, site, type } = row;
    // A row that lists no cost gives a price of 0.
    const price = BigNumberUtil.shotNumber(row.consume[0]?.number ?? 0);
    switch (state) {
      case SiteState.canUnlock:
        void CtrlTip.showPanelTip({
          tip: FW.G_W('解锁将消耗金币：{0}', price),
          isDouble: true,
          // Gold is spent only after the player confirms.
          rightCallback: () => this.unlock(site),
        });
        break;
      case SiteState.unlock:
        void CtrlTech!.showPanelTechBuJianList(site, undefined, type);
        break;
      case SiteState.hadPut:
        void CtrlTech!.showPanelTechBuJianQiangHua(site, refId, type);
        break;
      case SiteState.notOK:
        Game.showTip(FW.G_W('金币不足，需要{0}金币', price));
        void CtrlUI.showPanelGetGolds();
        break;
      case SiteState.lock:
        Game.showTip(FW.G_W('等级达到{0}级开放此强化部件', level));
    }
  }

  private async unlock(id: number): Promise<void> {
    // Without a positive answer the place stays as drawn, and no sound is played.
    if (!(await Game.AppNetwork.send('CmdSoldierCompomentOpenReqMsg', { id }, this))) return;
    this.updateView();
    Game.CtrlMgr.CtrlMusic.playSound('bingzhongzhaomu');
  }
}
