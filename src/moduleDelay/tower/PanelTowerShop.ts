import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdShopGoods } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { isSoldOut, showWare } from '../../script/controller/common/medals/showWare';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { GoodsType, typeOf } from '../../script/ref/goodsTypes';
import type { ShopRow } from '../../script/ref/rows/contests';
import { FRAGMENT } from '../../script/ref/showGoods';
import { countdown } from '../../script/utils/countdown';
import { nextHour } from '../../script/utils/serverCalendar';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';

/** Sells for merit what climbers need. */
export class PanelTowerShop extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTowerShop';
  override isIgnoreCloseToBecomeTopOther = true;

  private bought = new Map<number, CmdShopGoods>();
  private showOffers!: ShowRows<ShopRow>;

  getPoolUrl() {
    return 'ui://tower/组件_通天塔_商店' as const;
  }

  init(): void {
    this.showOffers = this.com
      .tm('列表_商品列表')
      .initVirtualList(this, this.renderGoods, this.onClickGoods)
      .keyedBy(({ id }) => id);
    Game.addListener(EventCenterEventType.theNextDay, this, this.restart);
    this.restart();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.ask();
  }

  private restart(): void {
    const until = nextHour(Game.RefMgr.RefTowerConfig.setting('towerShopResetHour') ?? 0);
    countdown(this, {
      until: () => until,
      tick: (seconds) => (this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: this.restart,
    });
    void this.ask();
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTowerShopInfoReqMsg', {}, this);
    if (!answer) return;
    this.bought = new Map(answer.tlCmdShopGoods.map((goods) => [goods.refId, goods]));
    this.com.tm('文本_贡献').text = Game.ModelMgr.ModelPlayer.getNumPropertyByKey('exploit');
    const rows = Game.RefMgr.RefTowerShop.getTlRef().map(({ data }) => data);
    const shown = rows.filter((row) => isKnown(row.goods[0]?.refId ?? 0));
    this.showOffers(sortBy(shown, ({ order }) => [order]));
  }

  private boughtOf(refId: number): CmdShopGoods {
    return this.bought.get(refId) ?? { refId, buyTimes: 0 };
  }

  private renderGoods(_index: number, card: ViewAt<'ui://tower/组件_通天塔_商品'>, row: ShopRow): void {
    showWare(card, row, this.boughtOf(row.id).buyTimes);
  }

  private onClickGoods(_card: object, _index: number, row: ShopRow): void {
    const bought = this.boughtOf(row.id);
    if (!isSoldOut(row, bought.buyTimes)) void Game.CtrlMgr.CtrlTower!.showPanelTowerShopBuy(bought);
  }
}

/** What belongs to a hero who is still a secret isn't sold. */
function isKnown(refId: number): boolean {
  const { ModelHeroLimitTimeRecruit } = Game.ModelMgr;
  const type = typeOf(refId);
  const hero =
    type === GoodsType.heroFragment
      ? refId - FRAGMENT
      : type === GoodsType.skillBook
        ? Game.RefMgr.RefSkillBook.getData(refId)?.heroRefId
        : 0;
  return !hero || ModelHeroLimitTimeRecruit.isHeroLimitAndHaveActivity(hero);
}
