/*
 * Shows how many gifts a guest on the map has left and lets the player take one with a march that
 * carries no troops. Two answers are fetched together, the activity's settings and the player's
 * count for today, and request merges them into the one value that updateView gets. That method
 * works out a refusal, which picks the page of the card and later stops claim. A claim that isn't
 * refused passes the checks for marches and stamina before send closes the card.
 */
import { FW } from '../../../framework/FW';
import type { CmdActivityJsonRspMsg, CmdWorldSantaClausExtend } from '../../../netProto/messages';
import { goodsRows } from '../../../script/controller/common/rows/goods';
import { askUnlessTold } from '../../../script/controller/tip/askUnlessTold';
import { Game } from '../../../script/Game';
import { RefActivityData } from '../../../script/model/activity/RefActivityData';
import type { ActivitySetting } from '../../../script/model/activity/RefActivityData';
import type { GoodsList } from '../../../script/ref/rows/goods';
import type { Tapped } from '../tapped';
import { FestivalCard } from './FestivalCard';
import { hasClaimed, whyNoGift } from './PanelChristmasJungleInfo';

export interface TappedOfActivity extends Tapped {
  readonly activityId: number;
}

interface Told extends CmdActivityJsonRspMsg {
  /** Gifts that the player may still have today. */
  readonly leftToday: number;
}

const SETTINGS = 'chrismas2020Config';
/** Nobody has to go along to take a gift. */
const NOBODY = {
  formationSiteNum: 0,
  tlCmdFormationBatch: [{ tlCmdFormationSite: [], cmdHeroFormation: null, cmdTrapFormation: null }],
};

/** The same guest with gifts of an activity, who is visited without an army. */
export class PanelChristmasJungleInfo2020 extends FestivalCard<CmdWorldSantaClausExtend, Told> {
  static override readonly __cname: string = 'PanelChristmasJungleInfo2020';

  private activityId!: number;
  private refusal = '';

  getPoolUrl() {
    return 'ui://world/组件_世界_圣诞老人2020' as const;
  }

  override init(tapped: TappedOfActivity): void {
    // Set before the base init, so that a request started from there already carries the id.
    this.activityId = tapped.activityId;
    super.init(tapped);
    this.body.tm('文本_描述').text = this._refWorldType.describe;
    this.setBtnClick('按钮_领取', this.claim);
  }

  protected override getCmdWorldExtend(): CmdWorldSantaClausExtend | undefined {
    return this.worldItem.getCmdWorldSantaClausExtend();
  }

  protected override async request(): Promise<Told | undefined> {
    const tables = { activityId: this.activityId, tlJsonName: [SETTINGS] };
    // Only the first answer decides whether there is a result. If the second is missing, the card
    // still opens, as if there were no limit and nothing had been taken.
    const [answer, today] = await Promise.all([
      Game.AppNetwork.send('CmdActivityJsonReqMsg', tables, this),
      Game.AppNetwork.sendQuiet('CmdWorldSantaClausInfoReqMsg', { x: this._x, y: this._y }, this),
    ]);
    // Without a limit it is 0
    const limit = today?.christmasGiftRewardTimesLimit || Infinity;
    // A limit of 3 with 1 gift taken leaves 2, while Infinity stays Infinity whatever is
    // subtracted.
    const leftToday = limit - (today?.santaClausGiftRewardTimes ?? 0);
    return answer && { ...answer, leftToday };
  }

  protected override updateView({ content, leftToday }: Told): void {
    const settings = RefActivityData.parseActivityData(content).getData<ActivitySetting>(SETTINGS, 'key');
    const number = Number(settings?.get('santaClausGiftNum')?.value ?? 0);
    const rewards = (settings?.get('santasReward')?.value ?? []) as GoodsList;
    const claimers = this.cmdWorldExtend?.tlPlayerId ?? [];
    const { body } = this;
    // With 5 gifts and 1 claimer this reads 4 of 5.
    body.tm('文本_礼物数量').fill({ leftNum: number - claimers.length, maxNum: number });
    this.refusal = whyNoGift(number - claimers.length, leftToday);
    body.tm('list').initVirtualList(this, goodsRows.renderGoodsItem)(rewards);
    // Having claimed is tested first, so a player who took his gift sees that page even when a
    // refusal is set as well.
    body.tmc('状态').selectedPage = hasClaimed(claimers) ? '已领取' : this.refusal ? '不可领' : '可领取';
    this.countTo(this.cmdWorldExtend?.refreshTime);
    this.showContent();
  }

  private async claim(): Promise<void> {
    if (this.refusal) return Game.showTip(this.refusal);
    const cost = this.getAttackStamina();
    if (Game.ModelMgr.ModelMarch.isHaveMarchGoingToXY(this._x, this._y)) {
      Game.showTip(FW.G_W('部队已经在路上'));
      return;
    }
    // The card may be closed while checkMarch is awaited, so isDestroyed comes last.
    if (!this.checkToAttackStamina() || !(await Game.CtrlMgr.CtrlWorld!.checkMarch(true)) || this.isDestroyed()) return;
    if (cost <= 0) await this.send();
    else await askUnlessTold('gift', FW.G_W('需要消耗{0}点体力，是否继续？', cost), () => this.send());
  }

  private async send(): Promise<void> {
    const isSent = await Game.CtrlMgr.CtrlWorld!.cmdMarch(NOBODY, this._x, this._y, this._worldType);
    if (!isSent) return;
    Game.showTip(FW.G_W('出征成功'));
    Game.CtrlMgr.CtrlMusic.playSound('chenggongchuzheng_yunbing_jihe');
    // The player can close the card himself while the march is being sent.
    if (!this.isDestroyed()) await this.closePanel();
  }
}
