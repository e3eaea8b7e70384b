import { stage } from '../engine';
import type { PointerTarget } from '../engine';
import { Component } from './Component';
import { settle } from './settle';

/** Below all that the boot and the game put beside it on the stage. */
const ORDER = 1;

/** The kit's screen: always as large as the stage. Whoever listens here hears every press, release and click. */
export class Root extends Component {
  private static latest: Root | undefined;

  /** The screen that is open, opened now if there is none. */
  static get instance(): Root {
    return (Root.latest ??= new Root());
  }

  constructor() {
    super();
    Root.latest = this;
    this.isolated = true;
    stage.addLayer(this.displayObject!, ORDER, this);
    stage.on('resize', this, this.fill);
    this.fill();
  }

  override get root(): Root {
    return this;
  }

  override get above(): PointerTarget {
    return stage;
  }

  /** Touches go by the places of now. */
  override hit(x: number, y: number): PointerTarget | undefined {
    settle();
    return super.hit(x, y);
  }

  override dispose(): void {
    if (Root.latest === this) Root.latest = undefined;
    stage.offAll(this);
    super.dispose();
  }

  private fill(): void {
    this.setSize(stage.width, stage.height);
  }
}
