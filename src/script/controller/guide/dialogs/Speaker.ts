import type { Skeleton } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { PoolCacheSkeleton } from '../../../pool/PoolCacheSkeleton';
import { RefGame } from '../../../ref/RefGame';

/** Milliseconds for which words wait for their speaker. */
const PATIENCE = 500;

/** Seen until a figure is there. The opening has shown the adviser's already. */
const STILLS: Readonly<Record<string, string>> = { 'adviser.sk': 'halves/adviser.webp' };

/** Who says something, in a box of his own: a figure that moves, or a picture. */
export class Speaker {
  private figure: Skeleton | undefined;
  private pool: PoolCacheSkeleton | undefined;

  constructor(private readonly host: ViewAt<'ui://guide/组件_新手引导_人物'>) {}

  /** Whoever has no face in the tables speaks for the adviser, or for the man at the other side. */
  show(name: string | undefined, isMan: boolean): void {
    this.leave();
    const { RefGuideConfig, RefGuideText } = Game.RefMgr;
    const own = name ? RefGuideText.getData(name, false)?.value : undefined;
    const face = own ?? RefGuideConfig.setting(isMan ? 'guideBoyIcon' : 'guideGirlIcon') ?? '';
    const address = RefGame.urlOf(face);
    const isFigure = address.endsWith('.sk');
    const still = isFigure ? STILLS[face] : face;
    this.host.tm('图片').url = RefGame.urlOf(still);
    if (!isFigure) return;
    this.pool = FW.PoolMgr.getPoolCache(PoolCacheSkeleton, { name: address });
    const figure = this.pool.getFromPool();
    this.figure = figure;
    this.host.tm('动画').displayObject!.addChild(figure);
    void figure.loaded.then(() => {
      if (this.figure === figure && figure.template) this.host.tm('图片').url = '';
    });
  }

  /** Completes when there is somebody to be seen, or after a moment without him. */
  async come(): Promise<void> {
    if (this.figure) await Promise.race([this.figure.loaded, FW.Task.delay(PATIENCE)]);
  }

  /** Moves its mouth for a moment. */
  speak(): void {
    const { figure } = this;
    if (figure?.template?.animations.some(({ name }) => name === 'talk')) figure.play('talk', false, () => figure.play(0, true));
  }

  leave(): void {
    if (this.figure) this.pool!.returnToPool(this.figure);
    this.figure = undefined;
  }
}
