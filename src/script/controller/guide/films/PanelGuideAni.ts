import { loader } from '../../../../engine';
import { SdkEventType } from '../../../../framework/sdk/SdkBase';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';

const SOUND = 'guideStart';
/** What it shows besides its package. */
const PICTURES = ['backdrops/town.webp', 'halves/adviser.webp'].map((each) => RefGame.resPath + each);

/** Tells new players why they are here. */
export class PanelGuideAni extends AppGamePanel {
  static override readonly __cname: string = 'PanelGuideAni';
  override hasBackground = false;
  override isSetTop = true;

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
    const { CtrlGuide, CtrlMusic } = Game.CtrlMgr;
    com.toFullCenterParent(this.container);
    Game.AppSdk.submitData(SdkEventType.start_opening_cg);
    com.tm('组件_按钮').setClick(this, this.onSkip);
    const film = com.getTransition('t0');
    film.onMark('quake', () => CtrlMusic.playSound('kaichang_dizhen'));
    film.play(() => this.finish());
    Game.stopMusicBg();
    CtrlMusic.stopMusic();
    CtrlMusic.playSound(SOUND);
    // It waits below
    void CtrlGuide.showPanelDance();
    Game.ModelMgr.ModelGuide.collect('guide_start');
  }

  override release(): void {
    this.com.getTransition('t0').stop();
    for (const each of PICTURES) loader.drop(each);
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  private finish(): void {
    if (this.destroying) return;
    Game.AppSdk.submitData(SdkEventType.end_opening_cg);
    Game.AppSdk.submitData(SdkEventType.enter_mainScene);
    void this.closePanel();
  }

  private onSkip(): void {
    if (this.destroying) return;
    Game.AppSdk.submitData(SdkEventType.skip_opening_cg);
    this.com.getTransition('t0').stop();
    Game.CtrlMgr.CtrlMusic.stopAll();
    Game.ModelMgr.ModelGuide.collect('guide_skip');
    this.finish();
  }
}
