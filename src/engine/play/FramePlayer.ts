import { clock } from '../Clock';
import type { Ticking } from '../Clock';

export interface PlaySettings {
  /** First and last frame of the part that is played. */
  from?: number;
  to?: number;
  /** -1 plays for ever. */
  times?: number;
  /** Frame that it rests on afterwards, the last one by default. */
  rest?: number;
}

/** Counts through the frames of a clip. It ticks only while it plays and its owner says that it is on the stage. */
export class FramePlayer implements Ticking {
  count = 0;
  /** Milliseconds a frame. */
  interval = 100;
  calm = false;
  /** Another frame is to be shown. */
  changed: () => void = () => {};
  /** It has played as often as asked. */
  ended: () => void = () => {};

  private _frame = 0;
  private _playing = false;
  private _onStage = false;
  private from = 0;
  private to: number | undefined;
  private times = -1;
  private rest: number | undefined;
  /** Milliseconds that the frame has been shown. */
  private shown = 0;

  get frame(): number {
    return this._frame;
  }
  set frame(frame: number) {
    this.shown = 0;
    if (frame === this._frame) return;
    this._frame = frame;
    this.changed();
  }

  get playing(): boolean {
    return this._playing;
  }
  set playing(playing: boolean) {
    this._playing = playing;
    this.register();
  }

  get onStage(): boolean {
    return this._onStage;
  }
  set onStage(onStage: boolean) {
    this._onStage = onStage;
    this.register();
  }

  get isEndless(): boolean {
    return this.times < 0;
  }

  play({ from = 0, to, times = 1, rest }: PlaySettings = {}): void {
    this.from = from;
    this.to = to;
    this.times = times;
    this.rest = rest;
    this.frame = from;
    this.playing = true;
  }

  tick(delta: number): void {
    const before = this._frame;
    const interval = Math.max(this.interval, 1);
    let over = false;
    // A long frame of the stage skips some of the clip
    for (this.shown += delta; this.shown >= interval && !over; this.shown -= interval) over = this.step();
    if (over) this.playing = false;
    if (this._frame !== before) this.changed();
    if (over) this.ended();
  }

  /** Answers whether that was the end. */
  private step(): boolean {
    const last = Math.min(this.to ?? Infinity, this.count - 1);
    if (this._frame < last) this._frame++;
    else if (this.times < 0 || --this.times > 0) this._frame = this.from;
    else {
      this._frame = this.rest ?? Math.max(last, 0);
      return true;
    }
    return false;
  }

  private register(): void {
    if (this._playing && this._onStage) clock.add(this);
    else clock.remove(this);
  }
}
