import { stage } from '../../../engine';
import type { PointerTarget } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { UIObject, ViewAt } from '../../../uikit';
import type { Run } from './Run';

const TARGET = 'ui://guide/组件_点击';
const SIDES = ['上', '下', '左', '右'] as const;

/** How it looks. */
export interface MarkerParams {
  /** 0: only the frame. */
  readonly showFinger?: number;
  /** From the middle of the target. */
  readonly offsetX?: number;
  readonly offsetY?: number;
  /** Of the frame. */
  readonly fingerScale?: number;
}

/** Milliseconds in which the finger comes from the middle of the screen. */
const FLIGHT = 500;
/** Pixels from the finger's tip to its end. Where these have no room, it points from above. */
const FINGER = 90;
/** By which the tip reaches over the edge. */
const TIP = 14;
/** Pixels around the target that answer, too. */
const MARGIN = 2;
/** Frames after which something else that lies over the target counts: veils come and go. */
const BLINK = 10;

/**
 * Points at what the player is to tap. His tap reaches that as always, so whoever waits for it listens there. While he must
 * follow, nothing else answers.
 */
export class Marker {
  private com: ViewAt<typeof TARGET> | undefined;
  private target: UIObject | undefined;
  private params: MarkerParams = {};
  /** Over the whole screen. */
  private layer: Run['layer'];
  /** The section has none, and this one is gone with the marker. */
  private ownsLayer = false;
  /** What is left of its flight, from 1 to 0. */
  private flight = 0;
  /** Frames for which the target can't be reached. */
  private hidden = 0;

  constructor(
    private readonly run: Run,
    readonly isForced: boolean,
  ) {}

  /** Keeps all touches from the game while there is nothing to point at, or lets them through again. */
  hold(holds: boolean): void {
    if (holds) this.release();
    const layer = this.isForced && (holds || this.layer) ? this.openLayer() : undefined;
    if (layer) layer.opaque = holds;
  }

  private openLayer(): Run['layer'] {
    if (this.layer) return this.layer;
    this.ownsLayer = !this.run.layer;
    return (this.layer = this.run.layer ?? openLayer());
  }

  /** Lets it come flying if the screen is free, so that the player's eyes follow it. */
  pointAt(target: UIObject, params: MarkerParams = {}, flies = false): void {
    this.release();
    this.target = target;
    this.params = params;
    const layer = this.isForced ? this.openLayer() : undefined;
    const com = layer?.tm('组件_点击') ?? FW.PackageMgr.getOrCreateCom2(TARGET);
    if (!com) return;
    if (layer) layer.opaque = false;
    else com.toParent(FW.GameSceneMgr.guideRoot);
    this.com = com;
    this.flight = flies ? 1 : 0;
    this.hidden = 0;
    com.visible = true;
    com.touchable = !!layer;
    com.tmc('显示手指').isOn = params.showFinger !== 0;
    com.tmc('聚焦').isOn = !!layer;
    com.tm('guide_rect').setScale(params.fingerScale ?? 1);
    com.getTransition('t0').play(undefined, -1);
    if (layer) for (const side of SIDES) com.tm(side).setClick(this, this.showOutside);
    this.follow(0);
  }

  /** Once a frame with its milliseconds: what it points at may move, or lie below something else for a while. */
  follow(delta: number): void {
    const { com, target } = this;
    if (!com || com.destroyed || !target?.displayObject) return;
    this.flight = Math.max(0, this.flight - delta / FLIGHT);
    const { height, width, x, y } = areaOf(target);
    const { offsetX = 0, offsetY = 0 } = this.params;
    const [goalX, goalY] = [x + offsetX - MARGIN, y + offsetY - MARGIN];
    const far = this.flight ** 2;
    com.setSize(width + 2 * MARGIN, height + 2 * MARGIN);
    com.setXY(goalX + far * (stage.width / 2 - goalX), goalY + far * (stage.height / 2 - goalY));
    const isFromAbove = y + height + FINGER - TIP > stage.height;
    com.tmc('方向').selectedPage = isFromAbove ? '上' : '下';
    com.tm('手指').rotation = isFromAbove ? 180 : 0;
    // It would point at what hides its target, and keep the player from closing that
    this.hidden = target.reallyShown && !isCovered(target) ? 0 : this.hidden + 1;
    com.visible = this.run.hasTarget = this.hidden < BLINK;
  }

  /** The player has tapped beside it. */
  showOutside(): void {
    const rings = this.com?.getTransition('t1');
    if (rings && !rings.playing) rings.play();
  }

  /** To be called at its end, whatever that was. */
  remove(): void {
    this.release();
    const { layer } = this;
    this.layer = undefined;
    if (!layer || layer.destroyed) return;
    layer.opaque = false;
    if (this.ownsLayer) FW.PackageMgr.returnToPool2(layer);
  }

  private release(): void {
    const { com } = this;
    this.com = undefined;
    this.target = undefined;
    this.run.hasTarget = false;
    if (!com || com.destroyed) return;
    for (const name of ['t0', 't1'] as const) com.getTransition(name).stop();
    for (const side of SIDES) com.tm(side).removeClick();
    if (this.layer) com.visible = false;
    else FW.PackageMgr.returnToPool2(com);
  }
}

/** Over all panels. It lets touches through until a marker has it hold them. */
export function openLayer(): Run['layer'] {
  const layer = FW.PackageMgr.getOrCreateCom2('ui://guide/组件_新手引导');
  if (!layer) return undefined;
  layer.opaque = false;
  layer.tm('组件_点击').visible = false;
  return layer.toFull().toParent(FW.GameSceneMgr.guideRoot);
}

/** Where something lies on the screen. */
export function areaOf(target: UIObject): {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
} {
  const from = target.localToGlobal(0, 0);
  const to = target.localToGlobal(target.width, target.height);
  return { x: from.x, y: from.y, width: to.x - from.x, height: to.y - from.y };
}

/** Whether a touch in its middle would reach something else. */
function isCovered(target: UIObject): boolean {
  const { height, width, x, y } = areaOf(target);
  let reached: PointerTarget | undefined = stage.hit(x + width / 2, y + height / 2);
  while (reached && reached !== target) reached = reached.above;
  return !reached;
}
