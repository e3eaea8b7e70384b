import { stage } from '../../engine';
import type { StageEvent } from '../../engine';
import { Component } from '../Component';
import { takeFinger } from '../list/fingers';
import { Loader } from '../parts/Loader';
import type { UIObject } from '../UIObject';
import { FingerWatch } from './FingerWatch';

/** Above the kit's root and below what the game lays over the whole stage. */
const ORDER = 90_000_000;
const SIZE = 100;

/**
 * A picture that a finger carries over all else, while the object that it stands for stays in its place. It takes no
 * touches, so the release goes to what lies below it. Listen to its `dragMove` and `dragEnd`.
 */
export class DragAgent extends Loader {
  /** What is dragged, and what it brings along. */
  source: UIObject | undefined;
  cargo: unknown;

  private layer: Component | undefined;
  private watch: FingerWatch | undefined;

  constructor() {
    super();
    this.touchable = false;
    this.setPivot(0.5, 0.5, true);
    this.setSize(SIZE, SIZE);
  }

  get dragging(): boolean {
    return !!this.watch;
  }

  /** Follows a finger that is down until its release. Started again meanwhile, it goes on with another picture. */
  start(source: UIObject | undefined, picture: string, cargo?: unknown, touchId = 0): void {
    const finger = stage.fingers.find(touchId);
    if (!finger) return;
    this.source = source;
    this.cargo = cargo;
    if (!this.watch) {
      this.alpha = 1;
      this.appear();
    }
    this.url = picture;
    if (this.watch?.id === touchId) return;
    this.watch?.stop();
    this.watch = new FingerWatch(touchId, this.follow, this.finish);
    this.setXY(finger.x, finger.y);
    takeFinger(touchId);
    stage.fingers.cancelClick(touchId);
  }

  /** Ends the drag without a word. */
  stop(): void {
    this.watch?.stop();
    this.watch = undefined;
    this.removeFromParent();
  }

  private appear(): void {
    if (!this.layer) {
      this.layer = new Component();
      stage.addLayer(this.layer.displayObject!, ORDER);
    }
    this.layer.addChild(this);
  }

  private readonly follow = (event: StageEvent): void => {
    this.setXY(event.x, event.y);
    this.emit('dragMove', event);
  };

  private readonly finish = (event: StageEvent): void => {
    this.stop();
    this.emit('dragEnd', event);
    this.source = undefined;
    this.cargo = undefined;
  };
}

export const dragAgent = new DragAgent();
