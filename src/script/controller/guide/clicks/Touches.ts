import { stage } from '../../../../engine';
import type { PointerTarget, StageEvent } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';

/** What the player touches while a step waits for his tap on something. */
export class Touches {
  /** He has touched something else since this was last set to false; a finger that was dragged counts, too. */
  isElsewhere = false;
  /** He has touched what lies over the screen to keep him from the rest. */
  isBeside = false;

  private target: UIObject | undefined;
  private isPressed = false;
  private isLet = false;
  private isHeard = false;

  constructor() {
    stage.on('press', this, this.press);
    stage.on('release', this, this.release);
  }

  /** He has tapped what he was to. That may have done away with it before it could tell. */
  get isTapped(): boolean {
    return this.isHeard || (this.isLet && !!this.target?.destroyed);
  }

  watch(target: UIObject): void {
    this.forget();
    this.target = target;
    // The tap may take it off its view, and then nothing above hears of it
    target.on('click', this, this.tap);
  }

  end(): void {
    this.forget();
    stage.offAll(this);
  }

  private forget(): void {
    this.target?.off('click', this, this.tap);
    this.target = undefined;
    this.isPressed = this.isLet = false;
  }

  private press({ target }: StageEvent): void {
    this.isPressed = isWithin(target, this.target);
  }

  /** The click follows at once, before anybody asks. */
  private release({ target }: StageEvent): void {
    this.isLet = this.isPressed && isWithin(target, this.target);
    if (isWithin(target, FW.GameSceneMgr.guideRoot)) this.isBeside = true;
    else if (!this.isLet) this.isElsewhere = true;
  }

  private tap(): void {
    this.isHeard = true;
  }
}

function isWithin(inner: PointerTarget | undefined, outer: PointerTarget | undefined): boolean {
  for (let each = inner; each; each = each.above) if (each === outer) return true;
  return false;
}
