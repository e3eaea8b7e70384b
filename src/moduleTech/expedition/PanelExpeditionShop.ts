import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSoldOut, showWare } from '../../script/controller/common/medals/showWare';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { nextHour } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import { chapterName } from './names';
import { honour, wares } from './wares';
import type { ExpeditionWare } from './wares';

/** Sells for honour what expeditions have got to know. */
export class PanelExpeditionShop extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionShop';

  /** Purchases of the day. */
  private bought = new Map<number, number>();
  private showWares!: ShowRows<ExpeditionWare>;

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_商店' as const;
  }

  init(): void {
    this.showWares = this.com
      .tm('列表_商品列表')
      .initVirtualList(this, this.renderGoods, this.onClickGoods)
      .keyedBy(({ id }) => id);
    this.updateHonour();
    void this.watchHonour();
    // Then all can be bought again
    countdown(this, {
      until: () => nextHour(0),
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    void this.ask();
    renews(this, this.ask);
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.ask();
  }

  private async watchHonour(): Promise<void> {
    const cache = GameCacheMgr.instance.getCache('CmdSundries');
    for (const event of [EventType.onAdd, EventType.onUpdate] as const)
      cache.eventProxy.addListener(event, this, this.updateHonour);
    await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdSundriesEnum);
    if (!this.destroyed) this.updateHonour();
  }

  private updateHonour(): void {
    this.com.tm('文本_贡献').text = honour();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdShopExpeditionInfoReqMsg', {}, this);
    if (!answer) return;
    this.bought = new Map(answer.tlCmdShopGoods.map(({ buyTimes, refId }) => [refId, buyTimes]));
    this.showWares(sortBy(wares(), ({ order }) => [order]));
  }

  private renderGoods(_index: number, card: ViewAt<'ui://expedition/组件_远征行动_商品'>, ware: ExpeditionWare): void {
    showWare(card, ware, this.bought.get(ware.id) ?? 0);
    const { lock } = ware;
    card.greyed = !!lock;
    if (lock) card.tm('文本_剩余数量').text = FW.G_W('通过{0}解锁', chapterName(lock));
    else if (!ware.isLimited) card.tm('文本_剩余数量').text = '';
  }

  private onClickGoods(_card: object, _index: number, ware: ExpeditionWare): void {
    const buyTimes = this.bought.get(ware.id) ?? 0;
    if (ware.lock) Game.showTip(FW.G_W('需要达到关卡{0}可购买', chapterName(ware.lock)));
    else if (!isSoldOut(ware, buyTimes, FW.G_W('今日购买次数已用完')))
      void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionShopBuy({ refId: ware.id, buyTimes });
  }
}
