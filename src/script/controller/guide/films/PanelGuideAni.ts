import { clock, loader } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { TOWN } from './PanelDance';

const SOUND = 'guideStart';
/** Milliseconds for which it waits before a dark screen. */
const PATIENCE = 3000;
/** What it shows besides its package. It goes on being seen. */
const PICTURES = [TOWN, `${RefGame.resPath}halves/adviser.webp`];

/** Tells new players why they are here. */
export class PanelGuideAni extends AppGamePanel {
  static override readonly __cname: string = 'PanelGuideAni';
  override hasBackground = false;
  override isSetTop = true;

  private isOver = false;
  /** When it begins in any case. */
  private latest = 0;

  /** Completes when it can begin without a gap, whether or not all could be had. */
  static async preload(): Promise<void> {
    await Promise.all(PICTURES.map((each) => loader.load(each)));
  }

  static async preloadSound(): Promise<void> {
    const file = Game.CtrlMgr.CtrlMusic.getPath(SOUND);
    if (file) await loader.load(file, 'sound');
  }

  getComUrl() {
    return 'ui://guideAni/组件_开场动画' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    Game.AppSdk.submitData(SdkEventType.start_opening_cg);
    com.tm('组件_按钮').setClick(this, this.onSkip);
    Game.stopMusicBg();
    Game.CtrlMgr.CtrlMusic.stopMusic();
    Game.ModelMgr.ModelGuide.collect('guide_start');
    this.latest = clock.now + PATIENCE;
    clock.frameLoop(1, this, this.begin);
    // What follows is there when it ends
    void FW.PackageMgr.addUIPackage('guideFireDance');
  }

  /** As soon as the player can skip it: until then the veil of the login takes his taps. */
  private begin(): void {
    const { CtrlLoading, CtrlMusic } = Game.CtrlMgr;
    if (CtrlLoading.isShowLoading() && clock.now < this.latest) return;
    clock.clear(this, this.begin);
    const film = this.com.getTransition('t0');
    film.onMark('quake', () => CtrlMusic.playSound('kaichang_dizhen'));
    film.play(() => this.finish());
    CtrlMusic.playSound(SOUND);
  }

  override release(): void {
    this.com.getTransition('t0').stop();
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  private finish(): void {
    if (this.isOver) return;
    this.isOver = true;
    Game.AppSdk.submitData(SdkEventType.end_opening_cg);
    Game.AppSdk.submitData(SdkEventType.enter_mainScene);
    void this.leave();
  }

  private onSkip(): void {
    if (this.isOver) return;
    Game.AppSdk.submitData(SdkEventType.skip_opening_cg);
    clock.clear(this, this.begin);
    this.com.getTransition('t0').stop();
    Game.CtrlMgr.CtrlMusic.stopAll();
    Game.ModelMgr.ModelGuide.collect('guide_skip');
    this.finish();
  }

  /** Opened any earlier, what follows would take the player's taps away while it loads. */
  private async leave(): Promise<void> {
    this.com.tm('幕').alpha = 1;
    this.com.tm('组件_按钮').visible = false;
    await Game.CtrlMgr.CtrlGuide.showPanelDance();
    if (!this.destroying) await this.closePanel();
  }
}
