/*
 * Loads an atlas, then lets a `FramePlayer` choose the frame and draws the picture of that number
 * whenever the player reports a change.
 */
import type { DestroyOptions } from 'pixi.js';
import { loader } from '../load/ResourceLoader';
import { FramePlayer } from '../play/FramePlayer';
import { Sprite } from '../stage/Sprite';

/** Shows the pictures of an atlas one after the other, over and over. It needs no package. */
export class FrameClip extends Sprite {
  /**
   * Also fulfilled with nothing to show, when the atlas has no frames or the clip was destroyed
   * during loading.
   */
  readonly loaded: Promise<void>;
  private readonly player = new FramePlayer();

  constructor(atlas: string, interval = 100) {
    super();
    this.player.interval = interval;
    this.loaded = this.load(atlas);
  }

  override destroy(options?: DestroyOptions): void {
    // Stopped first, because the player's callback draws on this sprite.
    this.player.playing = false;
    super.destroy(options);
  }

  private async load(atlas: string): Promise<void> {
    await loader.load(atlas, 'atlas');
    const frames = loader.get<string[]>(atlas);
    if (!frames?.length || this.destroyed) return;
    this.player.count = frames.length;
    this.player.changed = () => this.drawPicture(frames[this.player.frame]!);
    // Called by hand so that the current picture shows without waiting for the first interval to
    // pass.
    this.player.changed();
    this.player.onStage = this.player.playing = true;
  }
}
