import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import { PanelDragonBoatPostion } from './PanelDragonBoatPostion';

/** Seconds that a boost lasts at most. */
const BOOST = 10;
const MINUTE = 60;

/** How the race goes, and ways to be faster or to leave the boat alone. */
export class PanelDragonBoatInfo extends PanelDragonBoatPostion {
  static override readonly __cname: string = 'PanelDragonBoatInfo';

  private activityId = 0;

  getPoolUrl() {
    return 'ui://worldDragonBoat/组件_龙舟_信息' as const;
  }

  init({ activityId }: { activityId: number }): void {
    this.activityId = activityId;
    if (!this.model.isOnDragonBoat) return void this.closePanel();
    const card = this.com.tm('组件');
    card.tm('组件_进度条').max = BOOST;
    card.tm('按钮_返回主屏').setClick(this, this.backMainWorld);
    card.tm('按钮_事件').setClick(this, this.speedUp);
    this.update();
    this.catchUp();
    this.updatePos();
    card.loop(1000, this, this.update);
    this.startFrameLoop();
  }

  override updateFrameLoop(): void {
    this.updatePos();
  }

  private update(): void {
    const { dragonBoatDataGetTime: told, playerCmdActivityDragonBoat: boat } = this.model;
    if (!boat) return void this.closePanel();
    const card = this.com.tm('组件');
    const now = serverNow();
    const time = Math.max(0, now - told) + boat.competeTime;
    const [minutes, seconds] = [Math.floor(time / MINUTE), time % MINUTE];
    card.tm('文本_时间统计').text = minutes ? FW.G_W('{0}分{1}秒', minutes, seconds) : FW.G_W('{0}秒', seconds);
    const left = now <= boat.accEnd ? Math.min(BOOST, boat.accEnd - now) : undefined;
    card.tm('文本_倒计时').text = left === undefined ? '' : `${left}S`;
    card.tm('文本_速度加成').text = left === undefined ? '+0%' : '+20%';
    card.tm('组件_进度条').value = left ?? 0;
    card.tm('文本_当前速度').text = `${100 + boat.speed / 10}%`;
  }

  private async speedUp(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdActivityDragonBoatAccerateReqMsg', { activityId: this.activityId }, this);
    if (!answer) return;
    this.model.playerCmdActivityDragonBoat = answer.cmdActivityDragonBoat;
    this.boats?.updateCmdActivityDragonBoat(this.player);
    this.update();
  }

  /** The race goes on. */
  private backMainWorld(): void {
    this.boats?.updateFollowDragonBoat(false);
    void this.closePanel();
  }
}
