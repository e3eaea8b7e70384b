import { browser, client, engineVersion, loader, platform, stage, statistics } from './engine';
import { BaseImpl } from './framework/base/BaseImpl';
import { boot } from './framework/boot';
import { EngineUtil } from './framework/EngineUtil';
import { calmHost, ownHost } from './framework/sdk/ownHost';
import { stageSettings } from './framework/stageSettings';
import { GameConfig } from './GameConfig';
import { Game } from './script/Game';
import { StartUp } from './script/StartUp';
import { Root } from './uikit';

/** Heights in pixels of the design: what a notch, and the bar at the lower edge of some phones, take away. */
const NOTCH = 44;
const BOTTOM_BAR = 6;
/** Longer and shorter sides of the phones with both, in pixels of their pages. */
const NOTCHED = ['812x375', '896x414'];

/** The client's own code begins here, when the boot has loaded it. */
class Main extends BaseImpl {
  static override readonly __cname: string = 'Main';

  constructor() {
    super();
    this.log(`engine ${engineVersion}`);
    if (boot.engineAlreadyInit) boot.engineAlreadyInit = undefined;
    else void stage.start(stageSettings(boot._fix_all_ === 1));
    calmHost();
    this.updateScreenSizeInfo();
    if (GameConfig.stat || browser.wish('debug') === 'true') statistics.show();
    this.listenScreenSize();
  }

  /** Desktop browsers have no notch that could change. */
  private listenScreenSize(): void {
    if (!EngineUtil.onWeb || EngineUtil.onMobile) stage.on('resize', this, this.eventScreenSize);
  }

  private eventScreenSize(): void {
    this.updateScreenSizeInfo();
    void Game.AppSdk?.initLiuhai();
  }

  private updateScreenSizeInfo(): void {
    const { width, height } = client;
    const ratio = height / width;
    const { mobile, ios } = platform;
    const onIPhoneX = ios && NOTCHED.includes(`${Math.max(width, height)}x${Math.min(width, height)}`);
    const isFullPhone = mobile && ratio >= 2;
    const notch = onIPhoneX || isFullPhone ? NOTCH : 0;
    const stageWidth = Math.max(stage.designWidth, Math.floor(stage.designHeight / ratio));
    Object.assign(EngineUtil, {
      appScale: width / stageWidth,
      liuhaiHeight: Math.ceil((stage.height / stage.designHeight) * notch),
      deviceBottomHeight: onIPhoneX ? BOTTOM_BAR : 0,
      isFullPhone,
      onIPhoneX,
      isPad: mobile && ratio < 1.34,
    });
    this.log(`liuhaiHeight: ${EngineUtil.liuhaiHeight}`);
  }

  start(): void {
    Root.instance.name = 'root';
    this.sizeScores();
    this.showInfo();
    void new StartUp().start();
  }

  /** Scores of friends are drawn by the host, on a canvas that lies on our stage. */
  private sizeScores(): void {
    const scores = boot.openSub ? ownHost()?.getOpenDataContext?.() : undefined;
    if (scores) Object.assign(scores.canvas, { width: stage.width, height: stage.height });
  }

  /** What one asks first when something goes wrong on a device. */
  private showInfo(): void {
    const flags = Object.entries(platform).filter(([, is]) => is === true);
    const lines = [
      platform.userAgent,
      flags.map(([name]) => name).join(' '),
      `client ${client.width} x ${client.height}, ${client.pixelRatio} pixels each`,
      `stage ${stage.width} x ${stage.height}, scale ${EngineUtil.appScale}`,
      `files: ${loader.parallel} at once, ${loader.retries} retries after ${loader.retryDelay} ms, path "${loader.basePath}"`,
    ];
    this.log(lines.join('\n'));
  }
}

new Main().start();
