/*
 * Shows what a treasure holds for the league, the player's own share of it, and how many finds
 * still pay him today. Two things load independently after init: the closing time through
 * showTime, and the goods through request and updateView. Either may finish first, as they write
 * to different parts of the card.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { CmdButtonType } from '../../../netProto/CmdInterface';
import type { CmdWorldTreasureInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { rewardsLeft } from '../../../script/model/rewardsLeft';
import type { Tapped } from '../tapped';
import { FestivalCard } from './FestivalCard';

/** Treasure of a dragon, for a player and his league. */
export class PanelWorldTreasureInfo extends FestivalCard<object, CmdWorldTreasureInfoRspMsg> {
  static override readonly __cname: string = 'PanelWorldTreasureInfo';

  override attackBarrierTip = FW.G_W('护盾效果将会消失，确定要出征吗？');

  getPoolUrl() {
    return 'ui://world/组件_世界_巨龙宝藏信息弹窗' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    this.setBtnClick('按钮_出征', () => this.attack(0));
    void this.showTime();
  }

  /** Players may have voted for another hour than the usual one. */
  private async showTime(): Promise<void> {
    const { ModelActivity, ModelActivityOpenTime } = Game.ModelMgr;
    await ModelActivity.isOpenDaragonTreasure();
    // The card may have been closed during the wait, and a countdown must not start on it then.
    if (!this.isDestroyed()) this.countTo(ModelActivityOpenTime.getTreasureTime()[1], '文本_时间');
  }

  protected override request(): Promise<CmdWorldTreasureInfoRspMsg | undefined> {
    return Game.AppNetwork.send('CmdWorldTreasureInfoReqMsg', { id: Number(this.point.id) }, this);
  }

  protected override updateView({ cmdGoodsList }: CmdWorldTreasureInfoRspMsg): void {
    const [goods] = cmdGoodsList.tlCmdGoods;
    // Only the first goods are shown, and an answer without goods ends here, before showContent.
    if (!goods) return;
    const { number, refId } = goods;
    // The share is kept in thousandths: with 200, a treasure of 50 gives the player 50 * 200 /
    // 1000 = 10.
    const thousandths = Game.RefMgr.RefTreasureConfig.setting('treasureRewardPlayerRatio') ?? 0;
    const { body } = this;
    body.tm('奖励_物品_联盟').updateByRefId(refId, number);
    body.tm('奖励_物品_个人').updateByRefId(refId, (number * thousandths) / 1000);
    const left = rewardsLeft(GameCacheMgr.instance.get('CmdButton', CmdButtonType.button_treasure));
    // Only an exact 0 means used up. An undefined count is unknown, so the page stays on the other
    // state and the line with the count is hidden below.
    body.tmc('个人').selectedPage = left === 0 ? '领满' : '有';
    const times = body.tm('文本_次数');
    const most = Game.RefMgr.RefTreasureConfig.setting('dailyFinds', false);
    times.visible = left !== undefined && !!most;
    times.fill({ count: left ?? 0, max: most ?? 0 });
    this.showContent();
  }

  protected override getFavoritesLevel(): number {
    return 1;
  }
}
