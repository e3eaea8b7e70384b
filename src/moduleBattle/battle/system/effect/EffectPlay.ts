import { clock, tween } from '../../../../engine';
import { logSink } from '../../../../framework/base/log';
import { FW } from '../../../../framework/FW';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { Component } from '../../../../uikit';
import { Clip } from '../../../../uikit';

/** Settings of a clip in an effect; frames count from 0. */
interface ClipData {
  readonly start?: number;
  readonly end?: number;
  readonly times?: number;
  readonly endAt?: number;
}

/**
 * One showing of a pooled effect. Several things may end it: its time, its transition, its flight. The first that comes
 * gives the effect back, and those that come later find another showing.
 */
export class EffectPlay {
  isOver = false;
  private clip: Clip | undefined;

  constructor(
    readonly com: Component,
    private readonly over: (play: EffectPlay) => void,
  ) {}

  end(): void {
    if (this.isOver) return;
    this.isOver = true;
    clock.clearAll(this);
    this.clip?.offAll(this);
    FW.PackageMgr.returnToPool2(this.com);
    this.over(this);
  }

  /** Ends in so many milliseconds, if nothing else ends it before. */
  endAfter(milliseconds: number): void {
    clock.once(milliseconds, this, this.end, [], false);
  }

  /** Plays its clips "ani_1", "ani_2" and so on, or from "ani_0" on. The first one to play ends it, unless it has a time. */
  playComAni(hasTime: boolean): void {
    const isEarly = !!this.com.getChild('ani_0');
    if (isEarly) logSink.write('error', 'EffectPlay', `playComAni start 1: ${this.com.resourceURL2}`);
    let number = isEarly ? 0 : 1;
    for (let clip; (clip = this.com.getChild(`ani_${number}`)) instanceof Clip; number++) {
      const { start, end, times, endAt } = clip.getJsonData<ClipData>() ?? {};
      clip.play({ from: start, to: end, times, rest: endAt });
      if (this.clip || hasTime) continue;
      this.clip = clip;
      clip.on('ended', this, this.end);
    }
  }

  /** Flies straight to a point, and stays there for some time. */
  fly({ x, y }: Readonly<Point>, milliseconds: number, rotation: number, stay: number): void {
    const { com } = this;
    com.rotation = rotation;
    const done = (): void => {
      com.rotation = 0;
      if (stay < 1) this.end();
      else this.endAfter(stay);
    };
    tween(com, { x, y }, milliseconds, { done });
  }
}
