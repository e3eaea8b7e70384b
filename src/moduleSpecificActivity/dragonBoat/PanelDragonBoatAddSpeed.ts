import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import { renews } from '../../script/utils/renews';

/** Per cent that each step adds to the speed of the player's boats. */
export const CHEER = 20;
const MOST = 5;

/** What a step costs. */
interface Step {
  readonly times: number;
  readonly consume: GoodsList;
}

interface Cheered {
  readonly activityId: number;
  readonly cheerTimes: number;
}

/** Sells cheers from the bank, which make boats faster for a day. */
export class PanelDragonBoatAddSpeed extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelDragonBoatAddSpeed';

  private activityId = 0;
  private cheerTimes = 0;
  private steps: readonly Step[] = [];
  private isBuying = false;

  getPoolUrl() {
    return 'ui://dragonBoatRace/组件_端午节_竞速鼓舞' as const;
  }

  init({ activityId, cheerTimes }: Cheered): void {
    Object.assign(this, { activityId, cheerTimes });
    this.com.tm('按钮_确定').setClick(this, this.buy);
    this.show();
    void this.load();
    renews(this, this.renew, activityId);
  }

  private async renew(): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityDragonBoatInfoReqMsg', { activityId }, this);
    if (!answer) return;
    this.cheerTimes = answer.cheerTimes;
    this.show();
  }

  private async load(): Promise<void> {
    const tables = await Game.ModelMgr.ModelActivity.getActivityTables(this.activityId, ['dragonBoatCheer']);
    if (this.isDestroyed()) return;
    this.steps = tables?.getData<Step>('dragonBoatCheer') ?? [];
    this.show();
  }

  private get price(): Goods | undefined {
    return this.steps.find(({ times }) => times === this.cheerTimes + 1)?.consume[0];
  }

  private show(): void {
    const { cheerTimes, com, price } = this;
    com.tm('文本_加成').text = `${CHEER * cheerTimes}%`;
    com.tm('滑动条').value = CHEER * cheerTimes;
    com.tmc('购买').isOn = cheerTimes < MOST;
    const button = com.tm('按钮_确定');
    button.visible = !!price;
    if (!price) return;
    button.tm('组件_通用_资源').updateByRefId(price.refId);
    button.tm('文本_需要数量').text = price.number;
  }

  private async buy(): Promise<void> {
    const { activityId, price } = this;
    if (!price || this.isBuying) return;
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price.number, RefGame.keyDiamond, true)) return;
    this.isBuying = true;
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatCheerReqMsg', { activityId }, this);
    this.isBuying = false;
    if (this.isDestroyed()) return;
    // It may have been bought all the same
    if (!answer) return this.renew();
    this.cheerTimes = answer.cheerTimes;
    this.show();
    this.com.getTransition('t0').play();
  }
}
