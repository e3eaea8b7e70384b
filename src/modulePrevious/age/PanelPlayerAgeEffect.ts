import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { AppGamePanel } from '../../script/base/AppGamePanel';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';

/** Milliseconds until the new castle stands there, and behind it the new city; until the player may go on; and between two looks
 * whether the city is ready. */
const CHANGE = 1000;
const GO_ON = 2500;
const LOOK = 200;
/** Looks after which he may go on in any case. */
const MOST = 16;

/** A new era begins. The city behind it takes on its look. */
export class PanelPlayerAgeEffect extends AppGamePanel {
  static override readonly __cname: string = 'PanelPlayerAgeEffect';

  private callback: (() => unknown) | undefined;
  private isReady = false;
  private looks = 0;

  getComUrl() {
    return 'ui://effect_shidaishengji/组件_时代_晋升特效界面' as const;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('shidaijinsheng');
  }

  init(callback?: () => unknown): void {
    const { com } = this;
    const { ModelPlayer } = Game.ModelMgr;
    const era = ModelPlayer.eraAt();
    const former = ModelPlayer.eraAt(-1);
    const show = com.tm('动画');
    this.callback = callback;
    com.tmc('显示按钮').selectedPage = '隐藏';
    com.tm('文本_时代').text = era?.name ?? '';
    com.tm('文本_效果').text = era?.effectDesc ?? '';
    com.tm('按钮_确定').text = FW.G_W('进入{0}', era?.name ?? '');
    com.tm('按钮_确定').setClick(this, this.onCloseCall);
    if (former) show.tm('loader1').url = RefGame.urlOf(former.image);
    if (era) show.tm('loader2').url = RefGame.urlOf(era.image);
    show.getTransition('t0').play();
    com.getTransition('t0').play();
    clock.once(CHANGE, this, this.rebuild);
    clock.once(GO_ON, this, this.checkShowBtn);
  }

  /** The city changes also when something closes this before its time. */
  override release(): void {
    void this.rebuild();
  }

  private async rebuild(): Promise<void> {
    await Game.CtrlMgr.CtrlPlayerAge!.renewCity();
    this.isReady = true;
  }

  private checkShowBtn(): void {
    if (this.isReady || this.looks++ === MOST) this.com.tmc('显示按钮').selectedPage = '显示';
    else clock.once(LOOK, this, this.checkShowBtn);
  }

  private async onCloseCall(): Promise<void> {
    await this.closePanel();
    await this.callback?.();
  }
}
