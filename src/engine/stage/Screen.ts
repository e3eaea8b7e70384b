import { WebGLRenderer } from 'pixi.js';
import type { Renderer } from 'pixi.js';
import { clock } from '../Clock';
import { reportFault } from '../faults';
import { host } from '../net/host';
import { drawKept, keeper } from './kept';
import { Pace } from './Pace';
import { placeStage } from './placing';
import { createRenderer } from './renderer';
import type { Stage } from './Stage';

/** The stage as it is seen: its canvas, its renderer and the frames that move the clock. */
export class Screen {
  readonly canvas = host.surface.openCanvas();
  readonly ready: Promise<void>;
  renderer: Renderer | undefined;
  readonly busy = { update: 0, draw: 0 };

  private readonly pace = new Pace();
  private fault = '';
  /** Pixels of the canvas to one of the stage. */
  private resolution = 1;

  constructor(private readonly stage: Stage) {
    this.place();
    host.surface.serve(stage, this.canvas, () => this.place());
    for (const event of ['focus', 'blur'] as const) stage.on(event, this, () => this.pace.skip());
    requestAnimationFrame(this.frame);
    this.ready = this.startDrawing();
  }

  /** Takes over the size of the page and the settings of the stage. */
  place(): void {
    const { stage, canvas, renderer } = this;
    const { surface } = host;
    const transform = placeStage(surface, stage, stage.settings, stage.pageTransform);
    const wide = stage.width * Math.hypot(transform.a, transform.b);
    const high = stage.height * Math.hypot(transform.c, transform.d);
    // As many pixels as the screen has for the stage, and one on each of them: so texts are sharp
    const wholeX = Math.round(wide * surface.pixelRatio);
    this.resolution = wholeX / stage.width;
    renderer?.resize(stage.width, stage.height, this.resolution);
    if (renderer) renderer.background.color = stage.settings.background;
    const fineHeight = high * surface.pixelRatio;
    const wholeY = renderer && Math.abs(canvas.height - fineHeight) < 2 ? canvas.height : fineHeight;
    surface.layCanvas(canvas, wholeX / surface.pixelRatio, wholeY / surface.pixelRatio, transform);
    stage.emit('resize');
  }

  private readonly frame = (time: number): void => {
    requestAnimationFrame(this.frame);
    // Some app shells go on calling while they are hidden
    const length = host.surface.isHidden ? 0 : this.pace.next(time, this.stage.settings.frameRate);
    if (!length) return;
    const start = performance.now();
    clock.advance(length);
    const moved = performance.now();
    this.draw();
    this.busy.update = moved - start;
    this.busy.draw = performance.now() - moved;
  };

  private draw(): void {
    const { renderer } = this;
    if (!renderer || (renderer instanceof WebGLRenderer && renderer.context.isLost)) return;
    try {
      drawKept(renderer);
      renderer.render({ container: this.stage.root });
      this.fault = '';
    } catch (error) {
      // What can't be drawn fails in every frame
      if (String(error) !== this.fault) reportFault(error);
      this.fault = String(error);
    }
  }

  private async startDrawing(): Promise<void> {
    const { resolution, stage } = this;
    const renderer = await createRenderer(this.canvas, { width: stage.width, height: stage.height, resolution });
    renderer.runners.contextChange.add(keeper);
    renderer.runners.resolutionChange.add(keeper);
    this.renderer = renderer;
    this.place();
  }
}
