/*
 * Puts up the first screen in steps: stage and log, then the downloader if there is one, then the
 * early version check if it is switched on, and last the progress bar and the background. The boot
 * object carries the shared state, namely the pieces on the stage, the progress numbers and the
 * function that removes the screen. When the background has been dealt with, a hook left on the
 * boot object is called.
 */
import { Caption, client, clock, loader, stage } from '../../src/engine';
import { logSink } from '../../src/framework/base/log';
import { boot } from '../../src/framework/boot';
import { calmHost, ownHost } from '../../src/framework/sdk/ownHost';
import { stageSettings } from '../../src/framework/stageSettings';
import { EarlyPercentage } from '../firstLoading/EarlyPercentage';
import { NumberPictures } from '../firstLoading/NumberPictures';
import { Pacing } from '../firstLoading/Pacing';
import { addBackground, addBar, addNumber, addRunner, closeNativeView } from '../firstLoading/pieces';
import { published } from '../firstLoading/published';
import { showVersionLines } from '../firstLoading/versionLines';

const LOG_LAYER = 99_999_981;
const GROUND = '#2b2140';

/** Shown from the first picture until the login scene has made its view. */
class FirstLoading {
  private early: EarlyPercentage | undefined;
  private logLine: Caption | undefined;

  start(): void {
    const begun = Date.now();
    Object.assign(boot, { engineAlreadyInit: true, _startime_: begun, firstLoading: true });
    // The caption is looked up at each call, so lines written before it exists reach only the log.
    boot.gShowStageLog = (text) => {
      if (!text) return;
      const line = `${text} time=${Date.now() - begun}`;
      logSink.write('log', line);
      if (this.logLine) this.logLine.text = line;
    };
    logSink.write('log', 'firstLoading run');
    this.startStage();
    calmHost();
    let isShown = false;
    ownHost()?.onShow?.((told) => {
      logSink.write('warn', 'firstLoading onWxShow');
      // Later showings are logged but don't replace what the first one told.
      if (!isShown) boot.firstOnShowRes = told;
      isShown = true;
    });
    if (boot._firstShowVersion_ === 1) showVersionLines();
    if (boot._stageLogText_) this.showLogLine();

    // With the downloader, everything after this waits for its callback; otherwise it is taken off
    // the boot object and the start goes on at once.
    if (boot._obb_dowandler_ === 1 && boot.FirstDownloader) return boot.FirstDownloader.initDownloader(() => this.goOn());
    delete boot.FirstDownloader;
    this.goOn();
  }

  /** Gives the stage to the login scene, which keeps the runner and the percentage. */
  remove(): void {
    this.early?.hide();
    // The progress loop is registered under this object and has to end here, or it would go on
    // writing to the bar destroyed below.
    clock.clearAll(this);
    boot.sprFirstLoading?.destroy();
    boot.firstLoadingBar1?.destroy();
    // A background that arrives after this is ignored by `showBackground`.
    boot.firstLoading = false;
    delete boot.firstLoadingThe;
    delete boot.sprFirstLoading;
    delete boot.firstLoadingBar1;
    delete boot.firstLoadingRemoveFunc;
  }

  private startStage(): void {
    void stage.start({ ...stageSettings(boot._fix_all_ === 1), background: GROUND });
    const { width, height, pixelRatio } = client;
    logSink.write('log', `stage ${stage.width} x ${stage.height}, page ${width} x ${height}, pixel ratio ${pixelRatio}`);
  }

  private showLogLine(): void {
    this.logLine = new Caption('stageLogText', { size: 18, color: '#ff4849', outline: '#000000' });
    this.logLine.position.set(20, 300);
    stage.addLayer(this.logLine, LOG_LAYER);
  }

  private goOn(): void {
    // Without the switch or the version check there is nothing to wait for. Otherwise the early
    // percentage fills the time until the documents have come.
    if (boot._get_info_early_ !== 1 || !boot.AppVersionInfo) return this.showScreen();
    this.early = new EarlyPercentage();
    boot.AppVersionInfo.initAppVersionInfo(() => this.showScreen());
  }

  private showScreen(): void {
    logSink.write('log', `firstLoading start ${stage.width} x ${stage.height}`);
    const reviewed = boot.AppVersionInfo?.isSwitchCheckGame() && boot.gVersionInfo?.loginCheckBg;
    // Has to come before the path is read below, so that the picture for a review takes the place
    // of the configured one.
    if (reviewed) boot._loginViewBgPathLocal_ = reviewed;
    if (boot._noLoginView_ === 1) this.showProgress();
    const background = published(boot._loginViewBgPathLocal_ || 'loading/img_login_bg_1.jpg');
    void loader.load(background).then(() => this.showBackground(background));
  }

  private showProgress(): void {
    addProgressBarAni();
    const bar = (boot.firstLoadingBar1 = addBar());

    const pacing = new Pacing();
    clock.loop(50, this, () => {
      pacing.tick();
      const { percent, ticksToStep, ticks } = pacing;
      // At 53 percent the bar's value is (53 - 3) / 100 = 0.5, while the runner on a stage 640
      // wide stands at 339.
      bar.value = (percent - 3) / 100;
      if (boot.loadingMaAin) boot.loadingMaAin.x = Math.floor((percent / 100) * stage.width);
      boot.firstLoadingLabel?.setText(percent);
      boot.firstLoadingPrgValue = percent;
      boot.firstLoadingPrgDelayValue = ticksToStep;
      boot.firstLoadingPrgDelayIndex = ticks;
    });
  }

  private showBackground(address: string): void {
    // `remove()` may have run while the picture was loading; then nothing may be added any more,
    // and the hook isn't called either.
    if (!boot.firstLoading) return;
    // The start goes on without a picture that can't be had
    const background = addBackground(address);
    if (background) {
      boot.sprFirstLoading = background;
      // Without a background the early percentage stays until `remove()` hides it.
      this.early?.hide();
    }
    clock.frameOnce(2, this, closeNativeView);
    boot.loadLib_after_firstLoading?.();
    // Taken away after the call, so that it can't run a second time.
    delete boot.loadLib_after_firstLoading;
  }
}

/** The horseman that rides along the bar, and the percentage above it. */
function addProgressBarAni(): void {
  // Both are kept on the boot object and survive `remove()`, so a later call finds the same pieces
  // instead of adding new ones.
  boot.firstLoadingLabel ??= addNumber();
  boot.loadingMaAin ??= addRunner();
}

// Asked for again while it was still on its way, the script may run twice
if (!('firstLoading_LibReadyFlag' in boot)) {
  const screen = new FirstLoading();
  Object.assign(boot, {
    firstLoading_LibReadyFlag: 1,
    firstLoadingThe: screen,
    firstLoadingRemoveFunc: () => screen.remove(),
    addProgressBarAni,
    createNumText: () => new NumberPictures(),
  });
  // If the engine was begun elsewhere, the functions are on offer but the screen isn't started
  // from here.
  if (!boot.engineAlreadyInit) screen.start();
}
