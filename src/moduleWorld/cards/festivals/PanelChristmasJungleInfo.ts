import { FW } from '../../../framework/FW';
import type { CmdWorldSantaClausExtend, CmdWorldSantaClausInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { Tapped } from '../tapped';
import { FestivalCard } from './FestivalCard';

/** Somebody who brings gifts in winter, for as many players as he has any. */
export class PanelChristmasJungleInfo extends FestivalCard<CmdWorldSantaClausExtend, CmdWorldSantaClausInfoRspMsg> {
  static override readonly __cname: string = 'PanelChristmasJungleInfo';

  override _explainKey = 'shengdanlaoren';
  private refusal = '';

  getPoolUrl() {
    return 'ui://world/组件_世界_圣诞老人' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    this.setBtnClick('按钮_领取', this.claim);
  }

  protected override getCmdWorldExtend(): CmdWorldSantaClausExtend | undefined {
    return this.worldItem.getCmdWorldSantaClausExtend();
  }

  protected override request(): Promise<CmdWorldSantaClausInfoRspMsg | undefined> {
    return Game.AppNetwork.send('CmdWorldSantaClausInfoReqMsg', { x: this._x, y: this._y }, this);
  }

  protected override updateView(told: CmdWorldSantaClausInfoRspMsg): void {
    const { christmasGiftRewardTimesLimit: limit, cmdGoodsList, santaClausGiftNum, santaClausGiftRewardTimes: times } = told;
    const { body } = this;
    const [gift] = cmdGoodsList.tlCmdGoods;
    const claimers = this.cmdWorldExtend?.tlPlayerId ?? [];
    body.tm('文本_礼物数量').fill({ leftNum: santaClausGiftNum - claimers.length, maxNum: santaClausGiftNum });
    body.tm('文本_领取限制').fill({ leftNum: limit - times, maxNum: limit });
    if (gift) body.tm('组件_通用_物品').updateByRefId(gift.refId, gift.number);
    this.refusal = whyNoGift(santaClausGiftNum - claimers.length, limit - times);
    body.tmc('状态').selectedPage = hasClaimed(claimers) ? '已领取' : this.refusal ? '不可领' : '可领取';
    this.countTo(this.cmdWorldExtend?.refreshTime);
    this.showContent();
  }

  private claim(): void {
    if (this.refusal) Game.showTip(this.refusal);
    else this.doAttack();
  }
}

/** What to tell a player who can't have one: the guest has so many left, and the player may have so many today. */
export function whyNoGift(left: number, leftToday: number): string {
  if (left <= 0) return FW.G_W('这里的礼物已经送完了');
  return leftToday > 0 ? '' : FW.G_W('今日奖励领取次数不足');
}

export const hasClaimed = (claimers: readonly bigint[]): boolean =>
  claimers.includes(Game.ModelMgr.ModelPlayer.getCmdPlayer()!.id);
