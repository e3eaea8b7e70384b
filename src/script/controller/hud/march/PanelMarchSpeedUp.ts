import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { isOnItsWay } from './marchLooks';
import { showProgress, timeLeft } from '../showTime';
import type { Span } from '../showTime';

/** Each item does what the diamonds beside it do, by which type the server knows both. */
const offers = [
  { type: 1, item: 501_003, held: '有加速道具', price: 'oneSpeedUpConsume' },
  { type: 2, item: 501_004, held: '有高级加速道具', price: 'twoSpeedUpConsume' },
] as const;

/** A march by its id. That of another member of a rally may be unknown here: then his record tells its times. */
export interface Hurried {
  readonly marchId: number;
  readonly cmdMarch?: Span;
}

/** Makes a march on its way faster, by an item or for diamonds. */
export class PanelMarchSpeedUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMarchSpeedUp';

  private marchId = 0;
  private cmdMarch: Span | undefined;

  getPoolUrl() {
    return 'ui://worldMinMap/组件_左UI_行军加速' as const;
  }

  init({ cmdMarch, marchId }: Hurried): void {
    const { com } = this;
    this.marchId = marchId;
    this.cmdMarch = cmdMarch;
    com.tm('按钮_加速1').setClick(this, () => this.speedUp(1));
    com.tm('按钮_加速2').setClick(this, () => this.speedUp(2));
    this.updateView();
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.updateView);
    this.marchView();
    com.loop(500, this, this.marchView);
  }

  private updateView(): void {
    const { com } = this;
    const { RefItem, RefMarchConfig } = Game.RefMgr;
    for (const { held, item, price, type } of offers) {
      const number = Game.ModelMgr.ModelItem.getItemCountById(item);
      const { describe = '', name = '' } = RefItem.getData(item) ?? {};
      com.tm(`name${type}`).text = name;
      com.tm(`desc${type}`).text = describe;
      com.tm(`组件_通用_物品${type}`).updateByRefId(item, number || undefined);
      com.tm(`按钮_加速${type}`, 'title').text = number ? FW.G_W('使用') : FW.G_W('加速');
      com.tm(`文本_消耗${type}`).text = RefMarchConfig.setting(price)?.[0]?.number ?? 0;
      com.tmc(held).isOn = !!number;
    }
  }

  /** Closes once the march has come to its end. */
  private marchView(): void {
    // Nobody tells the record of another member that he is there
    if ((this.cmdMarch?.endTime ?? Infinity) <= serverNow()) this.cmdMarch = undefined;
    const march = this.cmdMarch ?? this.findMarch();
    if (!march) {
      void this.closePanel();
      return;
    }
    showProgress(this.com.tm('组件_进度条'), march);
    this.com.tm('title').text = timeLeft(march);
  }

  private findMarch(): Span | undefined {
    const march = GameCacheMgr.instance.get('CmdMarch', this.marchId);
    return march && isOnItsWay(march) ? march : undefined;
  }

  private async speedUp(type: number): Promise<void> {
    const id = this.marchId;
    const isFaster = await Game.AppNetwork.send('CmdMarchSpeedUpReqMsg', { id, type });
    if (!isFaster) return;
    Game.CtrlMgr.CtrlWorld?.removeMarchById(id);
    Game.CtrlMgr.CtrlWorld?.updateMarchAll();
    this.cmdMarch = undefined;
  }
}
