import { guarded, stage } from '../../engine';
import type { Finger, PointerKind, Sprite, StageEvent } from '../../engine';
import { FingerWatch } from '../../uikit';
import type { UIObject } from '../../uikit';
import { isGone } from '../base/destroyable';
import { FW } from '../FW';
import { MapCamera } from './MapCamera';

/** What the callbacks are given after the event. */
interface Calls {
  press: [event: StageEvent, touches: number];
  /** A pan has moved by dx and dy; a pinch has changed the distance of the fingers. Stage pixels. */
  move: [event: StageEvent, touches: number, dx?: number, dy?: number, change?: number];
  release: [event: StageEvent, touches: number, isTap: boolean];
  click: [event: StageEvent, touches: number, isTap: boolean];
  /** The finger has left the screen, or only the node. */
  out: [event: StageEvent, leftScreen?: true];
  end: [event: StageEvent, touches?: number, isTap?: boolean];
}

type Callback<T, K extends keyof Calls> = (this: T, ...args: Calls[K]) => unknown;

type Callbacks = { [K in keyof Calls]?: { readonly callback: Callback<never, K>; readonly owner: object } };

/** What a component is itself and a sprite has. */
interface Touches {
  on<T extends object>(type: PointerKind, owner: T, handler: (this: T, event: StageEvent) => void): unknown;
  offAll(owner: object): unknown;
}

/** For a notch of the wheel. */
const WHEEL_STEP = 0.05;
/** Margin of the screen that counts as outside, in stage pixels. */
const MARGIN = 5;

/** The camera whose gesture runs: it alone listens on the layer over the stage. */
let capturing: NodeMoveScale | undefined;

/**
 * Camera of a map: one finger moves it, two fingers or the wheel scale it, and taps are told. During a gesture it listens on a
 * layer over the whole stage, so that a finger may pass over buttons.
 */
export class NodeMoveScale extends MapCamera {
  static override readonly __cname: string = 'NodeMoveScale';

  /** A release nearer to the press than this is a tap. Stage pixels. */
  isClickMaxDistance = 20;
  /** How far one finger must go before the map follows it. */
  moveMinDistance: number | undefined;

  private canScale = true;
  private touches: Touches | undefined;
  private around: UIObject | undefined;
  private watch: FingerWatch | undefined;
  private catches: (() => boolean) | undefined;
  private readonly callbacks: Callbacks = {};

  /** Distance of the fingers at the last step of a pinch. */
  private lastDistance: number | undefined;
  /** The press may move the map, and it may still become a tap. */
  private isClickMove = false;
  private isDownClick = false;
  private isPanning = false;
  private touchId = 0;
  private downX = 0;
  private downY = 0;
  private lastPointX = 0;
  private lastPointY = 0;
  /** Once for each press. */
  private isUp = false;
  private isOut = false;
  private isClicked = false;

  override init(...settings: Parameters<MapCamera['init']>): void {
    super.init(...settings);
    this.moveMinDistance = undefined;
    this.isPanning = false;
  }

  /** Only the first node is taken. */
  setComNode(com: UIObject): void {
    if (this.node) this.error('comNode not null');
    else this.follow(com, com, com.width * com.pivotX, com.height * com.pivotY);
  }

  setSpriteNode(sprite: Sprite): void {
    if (this.node) this.error('spriteNode not null');
    else this.follow(sprite, sprite.events, sprite.pivot.x, sprite.pivot.y);
  }

  private follow(node: UIObject | Sprite, touches: Touches, pivotX: number, pivotY: number): void {
    this.attach(node, pivotX, pivotY);
    this.touches = touches;
    touches.on('press', this, this.onPress);
    touches.on('release', this, this.onRelease);
    touches.on('out', this, this.onOut);
    touches.on('click', this, this.click);
  }

  /**
   * What else lies in here, above the node, only takes taps: a finger that comes down there and moves on moves the map. So do two
   * fingers. `catches` stops a map that still glides, and answers whether it did: then the press has had its use.
   */
  watchAround(around: UIObject, catches?: () => boolean): void {
    this.around = around;
    this.catches = catches;
    around.on('press', this, this.onPressAround);
  }

  private onPressAround(press: StageEvent): void {
    if (capturing) return;
    if (this.catches?.()) stage.fingers.cancelClick(press.touchId);
    if (this.canScale && press.touches.length > 1) {
      stage.fingers.cancelClick(press.touchId);
      this.onPress(press);
      return;
    }
    const follow = ({ x, y }: StageEvent): void => {
      if (Math.hypot(x - press.x, y - press.y) < this.isClickMaxDistance) return;
      stage.fingers.cancelClick(press.touchId);
      this.onPress(press);
    };
    this.watch?.stop();
    this.watch = new FingerWatch(press.touchId, follow, () => (this.watch = undefined));
  }

  override destroy(): void {
    this.watch?.stop();
    this.around?.offAll(this);
    this.touches?.offAll(this);
    this.letGo();
    super.destroy();
  }

  // ---- Settings ----

  get isCanScale(): boolean {
    return this.canScale;
  }

  /** Whether two fingers scale the map. */
  setNodeScaleIsCan(allowed: boolean): void {
    this.canScale = allowed;
  }

  setMouseDownCallback<T extends object>(callback: Callback<T, 'press'>, owner: T): void {
    this.callbacks.press = { callback, owner };
  }
  setMouseMoveCallback<T extends object>(callback: Callback<T, 'move'>, owner: T): void {
    this.callbacks.move = { callback, owner };
  }
  /** For releases that come after the gesture has ended, such as that of a pinch's last finger. */
  setMouseUpCallback<T extends object>(callback: Callback<T, 'release'>, owner: T): void {
    this.callbacks.release = { callback, owner };
  }
  /** For every release, once a press. */
  setMouseClickCallback<T extends object>(callback: Callback<T, 'click'>, owner: T): void {
    this.callbacks.click = { callback, owner };
  }
  setMouseOutCallback<T extends object>(callback: Callback<T, 'out'>, owner: T): void {
    this.callbacks.out = { callback, owner };
  }
  setMouseEndCallback<T extends object>(callback: Callback<T, 'end'>, owner: T): void {
    this.callbacks.end = { callback, owner };
  }

  private call<K extends keyof Calls>(kind: K, ...args: Calls[K]): void {
    const found = this.callbacks[kind];
    if (found && !isGone(found.owner)) guarded(found.callback as (...args: Calls[K]) => unknown, found.owner, ...args);
  }

  // ---- Touches on the node ----

  private onPress(event: StageEvent): void {
    const touches = lastTwo(event);
    this.isUp = this.isOut = this.isClicked = false;
    this.forget();
    const { watch } = this;
    watch?.stop();
    this.watch = undefined;
    if (this.canScale && touches.length > 1) {
      // The first finger may have come down on a button
      if (watch) stage.fingers.cancelClick(watch.id);
      this.startPinch(touches);
    } else {
      this.touchId = event.touchId;
      this.downX = this.lastPointX = event.x;
      this.downY = this.lastPointY = event.y;
      this.isDownClick = this.isClickMove = true;
    }
    this.capture();
    this.call('press', event, touches.length || 1);
  }

  private onRelease(event: StageEvent): void {
    const isTold = this.isUp || this.isOut;
    this.isUp = true;
    if (!isTold && capturing === this) return;
    const isTap = this.isTap(event);
    this.letGo();
    this.forget();
    if (isTold) return;
    const touches = this.canScale && event.touches.length === 2 ? 2 : 1;
    this.call('release', event, touches, isTap);
    this.call('end', event, touches, isTap);
  }

  /** The layer that appears over the node makes the finger leave it, too. */
  private onOut(event: StageEvent): void {
    if (this.isUp || this.isOut) return;
    this.isOut = true;
    if (capturing === this) return;
    this.forget();
    this.call('out', event);
    this.call('end', event);
  }

  private click(event: StageEvent): void {
    if (this.isClicked) return;
    this.isClicked = true;
    const isTap = this.isTap(event);
    this.isDownClick = false;
    this.call('click', event, lastTwo(event).length || 1, isTap);
  }

  private isTap({ x, y }: StageEvent): boolean {
    return this.isDownClick && Math.hypot(x - this.downX, y - this.downY) < this.isClickMaxDistance;
  }

  private forget(): void {
    this.lastDistance = undefined;
    this.isScale = this.isClickMove = this.isDownClick = false;
  }

  // ---- Touches on the layer over the stage ----

  private capture(): void {
    const { topStage } = FW;
    this.isPanning = false;
    capturing = this;
    topStage.events.offAll();
    topStage.events.on('press', this, this.onSecondPress);
    topStage.events.on('release', this, this.onEnd);
    topStage.events.on('out', this, this.onLeave);
    topStage.events.on('move', this, this.onMove);
    topStage.events.on('wheel', this, this.onWheel);
    topStage.visible = true;
  }

  private letGo(): void {
    this.isPanning = false;
    if (capturing !== this) return;
    capturing = undefined;
    FW.topStage.events.offAll();
    FW.topStage.visible = false;
  }

  private onSecondPress(event: StageEvent): void {
    const touches = lastTwo(event);
    const [first, second] = touches;
    // Some devices tell of one finger twice
    const isOne = !second || (Math.trunc(first!.x) === Math.trunc(second.x) && Math.trunc(first!.y) === Math.trunc(second.y));
    if (isOne) {
      this.letGo();
      return;
    }
    this.startPinch(touches);
    this.isDownClick = this.isClickMove = false;
  }

  /** The last finger of a pinch is still down then; its release reaches the node and lets the scale spring back. */
  private onEnd(event: StageEvent): void {
    this.letGo();
    this.click(event);
  }

  private onLeave(event: StageEvent): void {
    this.letGo();
    this.isOut = true;
    this.forget();
    this.call('out', event, true);
    this.call('end', event);
  }

  private onMove(event: StageEvent): void {
    const touches = lastTwo(event);
    if (this.canScale && touches.length > 1) this.pinch(event, touches);
    else this.pan(event, touches.length || 1);
  }

  private onWheel(event: StageEvent): void {
    this.setNodeScale(this.nodeScale + event.wheel * WHEEL_STEP);
  }

  private startPinch(touches: readonly Finger[]): void {
    const [first, second] = touches;
    this.isScale = true;
    this.scaleMidX = (first!.x + second!.x) / 2;
    this.scaleMidY = (first!.y + second!.y) / 2;
    this.lastDistance = this.getDistance(touches);
  }

  private pinch(event: StageEvent, touches: readonly Finger[]): void {
    if (this.lastDistance === undefined) return;
    const distance = this.getDistance(touches);
    const change = distance - this.lastDistance;
    this.lastDistance = distance;
    this.setNodeScale(this.nodeScale + change * this.scaleFactor);
    this.call('move', event, 2, undefined, undefined, change);
  }

  private pan(event: StageEvent, touches: number): void {
    // Another finger may rest elsewhere on the screen
    if (event.touchId !== this.touchId) return;
    const { x, y } = event;
    const dx = x - this.lastPointX;
    const dy = y - this.lastPointY;
    const isStarting = !this.isPanning && !!this.moveMinDistance;
    if (isStarting && Math.hypot(dx, dy) < this.moveMinDistance!) return;
    this.isPanning = true;
    const isMoving = this.isClickMove && !this.isScale;
    if (isStarting || isMoving) {
      this.lastPointX = x;
      this.lastPointY = y;
    }
    if (isStarting) return;
    if (isMoving) {
      this.setAndAdjustPos(this.nodeX + dx, this.nodeY + dy);
      this.call('move', event, touches, dx, dy);
    } else this.call('move', event, touches);
  }

  /** Of the first two fingers, in stage pixels; 0 for fewer. */
  getDistance([first, second]: readonly Finger[]): number {
    if (!first || !second) return 0;
    const distance = Math.hypot(second.x - first.x, second.y - first.y);
    if (!Number.isNaN(distance)) return distance;
    this.error('getDistance distance isNaN');
    return 0;
  }

  /** Whether the finger is still on the screen, and not at its very edge. */
  isMouseInStage2({ x, y }: StageEvent): boolean {
    return x >= MARGIN && y >= MARGIN && x < this.stageWidth - MARGIN && y < this.stageHeight - MARGIN;
  }
}

/** With more than two fingers down the last ones count. */
const lastTwo = ({ touches }: StageEvent): readonly Finger[] => (touches.length > 2 ? touches.slice(-2) : touches);
