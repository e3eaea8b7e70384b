import type { Texture } from 'pixi.js';
import { clock, complain, FramePlayer } from '../../engine';
import type { PlaySettings } from '../../engine';
import type { ClipChild } from '../format';
import { look } from '../look';
import { itemAt } from '../Package';
import { UIObject } from '../UIObject';
import { Drawing } from './Drawing';

/** Pictures that follow each other, for ever unless it is told otherwise. */
export class Clip extends UIObject {
  private readonly drawing: Drawing;
  private readonly player = new FramePlayer();
  private textures: (Texture | undefined)[] = [];
  private designed: Pick<ClipChild, 'playing' | 'frame'> = {};
  /** Number of the stage's frame in which it left its parent while it played as code had asked. */
  private interrupted: number | undefined;
  private asked = false;

  constructor() {
    const drawing = new Drawing();
    super(drawing);
    this.drawing = drawing;
    this.player.changed = () => this.drawing.show(this.textures[Math.min(this.frame, this.textures.length - 1)]);
    this.player.ended = () => this.emit('ended');
  }

  get frame(): number {
    return this.player.frame;
  }
  set frame(frame: number) {
    this.player.frame = frame;
  }

  get playing(): boolean {
    return this.player.playing;
  }
  set playing(playing: boolean) {
    this.player.playing = playing;
  }

  /** Plays from the first frame to the last, once, unless the settings differ; then it tells "ended". */
  play(settings?: PlaySettings): void {
    this.asked = true;
    this.interrupted = undefined;
    this.player.play(settings);
  }

  override setup(design: ClipChild): void {
    super.setup(design);
    const data = itemAt(design.item)?.data;
    if (data?.kind !== 'clip') {
      complain(`There is no clip ${design.item}`);
      return;
    }
    this.designed = design;
    this.textures = data.pictures.map((name) => look.picture(name));
    this.player.count = this.textures.length;
    this.player.interval = data.interval;
    this.player.calm = design.calm ?? false;
    this.begin();
  }

  /** Moved to another parent it plays on. Taken from a pool it begins as designed, not amid its former play. */
  override entered(): void {
    if (this.interrupted !== undefined && this.interrupted !== clock.frame) this.begin();
    this.interrupted = undefined;
    this.player.onStage = true;
  }

  override left(): void {
    this.player.onStage = false;
    if (this.asked && this.playing) this.interrupted = clock.frame;
  }

  override rest(rests: boolean): void {
    if (this.player.isEndless) this.player.onStage = !rests;
  }

  override dispose(): void {
    this.player.playing = false;
    super.dispose();
  }

  override naturalWidth(): number {
    return this.textures[0]?.width ?? 0;
  }

  override naturalHeight(): number {
    return this.textures[0]?.height ?? 0;
  }

  protected override sizeChanged(): void {
    this.drawing.resize(this.width, this.height);
  }

  private begin(): void {
    this.asked = false;
    this.player.play({ from: 0, times: -1 });
    this.player.frame = this.designed.frame ?? 0;
    this.player.playing = this.designed.playing ?? true;
    this.player.changed();
  }
}
