import { Sprite as Picture } from 'pixi.js';
import type { DestroyOptions } from 'pixi.js';
import { clock } from '../Clock';
import type { Ticking } from '../Clock';
import { complain, guarded } from '../faults';
import { Sprite } from '../stage/Sprite';
import { loadTemplate } from './SkeletonTemplate';
import type { Animation, SkeletonTemplate } from './SkeletonTemplate';

/**
 * A figure on bones. It loads itself, and once it is there plays what was asked for last, else its first animation over
 * and over.
 */
export class Skeleton extends Sprite implements Ticking {
  /** Absent until everything is loaded, and for ever when the file is missing. */
  template: SkeletonTemplate | undefined;
  readonly loaded: Promise<void>;

  private wanted: [animation: string | number, loops: boolean, done?: () => void] = [0, true];
  private animation: Animation | undefined;
  private time = 0;
  private loops = false;
  private done: (() => void) | undefined;
  private readonly pictures: Picture[] = [];

  constructor(readonly address: string) {
    super();
    this.loaded = this.load();
  }

  get playing(): boolean {
    return !!this.animation;
  }

  /** Plays an animation by its name or number; `done` runs when it has come to its end, not when it is stopped. */
  play(animation: string | number, loops = false, done?: () => void): void {
    if (!this.template) {
      this.wanted = [animation, loops, done];
      return;
    }
    const { animations } = this.template;
    const found = typeof animation === 'number' ? animations[animation] : animations.find(({ name }) => name === animation);
    if (!found) return complain(`The skeleton ${this.address} has no animation ${animation}`);
    this.animation = found;
    this.time = 0;
    this.loops = loops;
    this.done = done;
    clock.add(this);
    this.template.pose(this.pictures, found, 0);
  }

  /** It stays as it stands. */
  stop(): void {
    this.animation = undefined;
    this.wanted = [0, true];
    clock.remove(this);
  }

  tick(delta: number): void {
    const { animation, template } = this;
    if (!animation || !template) return;
    this.time += delta;
    const over = !this.loops && this.time >= animation.length;
    const time = over ? animation.length : this.time % animation.length;
    // Taken off but not stopped: it goes on unseen
    if (this.parent) template.pose(this.pictures, animation, time);
    if (!over) return;
    const { done } = this;
    this.stop();
    if (done) guarded(done, null);
  }

  override destroy(options?: DestroyOptions): void {
    if (this.destroyed) return;
    this.stop();
    if (this.template) this.template.users--;
    for (const picture of this.pictures) picture.destroy();
    super.destroy(options);
  }

  private async load(): Promise<void> {
    const template = await loadTemplate(this.address);
    if (this.destroyed || !template) return;
    this.template = template;
    template.users++;
    for (let i = 0; i < template.slotCount; i++) this.pictures.push(this.addChild(new Picture()));
    this.play(...this.wanted);
  }
}
