/*
 * Holds two pages, the days of the first purchase and the card, and keeps them in step with the
 * player's recharge record. `init` builds both and picks the one to begin with. `turnTo` stores
 * the page and calls `update`, which draws that page alone but sets the red dots of both buttons.
 * Changes of the record arrive at the same `update`, so the pages needn't redraw after a claim.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { FirstDays } from './FirstDays';
import { RoyalCard } from './RoyalCard';

interface Opening {
  readonly needOpenSound?: boolean;
  /** The player hasn't asked for it. */
  readonly isAutoPopup?: boolean;
}

/** What the first purchase brings, on several days, and the card that comes with enough of them. */
export class PanelPayFrist extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelPayFrist';

  private needOpenSound = true;
  private page: '1' | '2' = '1';
  private days!: FirstDays;
  private card!: RoyalCard;

  getPoolUrl() {
    return 'ui://payFirst/组件_首充_主界面' as const;
  }

  init({ isAutoPopup = false, needOpenSound = true }: Opening = {}): void {
    const { com } = this;
    const { ModelRecharge } = Game.ModelMgr;
    this.needOpenSound = needOpenSound;
    this.days = new FirstDays(this, com.tm('弹窗_分页1'));
    this.card = new RoyalCard(this, com.tm('弹窗_分页2'));
    const hasDays = ModelRecharge.isHaveFirstPay();
    com.tm('按钮_选择1').visible = hasDays;
    com.tm('按钮_选择2').visible = hasDays;
    com.tm('按钮_选择1').setClick(null, () => this.turnTo('1'));
    com.tm('按钮_选择2').setClick(null, () => this.turnTo('2'));
    // The days come first if the model knows of no first payment and no gift of the card, or if a
    // day's reward can be taken today. Otherwise the card does.
    const isFirst = !ModelRecharge.hasFirstPay() && !ModelRecharge.getPremanetGiftRedNum();
    if (isFirst || ModelRecharge.isHasFirstPayToday()) {
      // The day is chosen before `turnTo`, which draws at once, and before `report`, which reads
      // the pack of that day.
      this.days.chooseNext();
      this.turnTo('1');
      if (isAutoPopup) this.days.report();
    } else this.turnTo('2');
    GameCacheMgr.instance.getCache('CmdRecharge').eventProxy.addListener(EventType.onUpdate, this, this.update);
  }

  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override playOpenMusic(): void {
    if (this.needOpenSound) super.playOpenMusic();
  }

  turnTo(page: '1' | '2'): void {
    this.page = page;
    this.com.tmc('分页').selectedPage = page;
    this.setTitle(page === '1' ? FW.G_W('首充礼包') : FW.G_W('永久至尊卡'));
    this.update();
  }

  /** Shows what the player's record says now. */
  update(): void {
    // Record changes and countdowns can call this from outside, so a panel that is already gone is
    // left alone.
    if (this.isDestroyed()) return;
    const { com } = this;
    const { ModelRecharge } = Game.ModelMgr;
    if (this.page === '1') this.days.show();
    else this.card.show();
    com.tm('按钮_选择1').tmc('红点').isOn = ModelRecharge.isHasFirstPayToday();
    com.tm('按钮_选择2').tmc('红点').isOn = ModelRecharge.getPremanetGiftRedNum() > 0;
  }
}
