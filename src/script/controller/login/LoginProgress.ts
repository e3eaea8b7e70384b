import { clock, loader, stage } from '../../../engine';
import { boot } from '../../../framework/boot';
import { Func } from '../../../framework/Func';
import type { Component, ProgressBar } from '../../../uikit';

const TICK = 50;
const STEP = 5;
/** The last percent comes with the next scene. */
const MOST = 99;
/** Ceiling of a way whose end is known. */
const WHOLE = 100;
/** Ticks to a step from each of these values on, while nobody knows how much is left. */
const SLOWER: Readonly<Record<number, number>> = { 50: 4, 65: 8, 75: 20 };

/** The bar of the login scene, with the horseman and the percentage that the boot's first screen may have shown already. */
export class LoginProgress {
  private _maxPro = 0;
  /** One step in so many ticks, counted so far; 0 for a step with each. */
  private _addDelay = 0;
  private _addAndUpdateIndex = 0;

  /** `goesOn`: the player has seen progress since the boot began, so the bar never starts anew. */
  constructor(
    private readonly _progressBar: ProgressBar,
    private readonly layer: Component,
    private readonly goesOn: boolean,
  ) {
    _progressBar.max = WHOLE;
  }

  initPrg(ceiling: number): void {
    const comesFromBoot = this.goesOn && boot.firstLoadingPrgValue !== undefined;
    const isNew = !boot.loadingMaAin && !!boot.addProgressBarAni;
    if (isNew) boot.addProgressBarAni!();
    this._maxPro = ceiling;
    const value = comesFromBoot ? this.takeOver() : this.begin();
    if (isNew || comesFromBoot) this.adoptRunner();
    this.loadPrg(value);
  }

  private begin(): number {
    this._addDelay = this._addAndUpdateIndex = 0;
    return this.goesOn ? this._progressBar.value : Func.random(5, 20);
  }

  private takeOver(): number {
    const value = boot.firstLoadingPrgValue! + 3;
    this._addDelay = boot.firstLoadingPrgDelayValue ?? 0;
    this._addAndUpdateIndex = boot.firstLoadingPrgDelayIndex ?? 0;
    if (!this._addDelay && value >= 50) this._addDelay = this._addAndUpdateIndex = SLOWER[50]!;
    delete boot.firstLoadingPrgValue;
    delete boot.firstLoadingPrgDelayValue;
    delete boot.firstLoadingPrgDelayIndex;
    return value;
  }

  /** Both lay on the stage, below all panels. */
  private adoptRunner(): void {
    for (const each of [boot.loadingMaAin, boot.firstLoadingLabel?.sprite]) if (each) this.layer.displayObject!.addChild(each);
  }

  loadPrg(value: number): void {
    const shown = Math.min(value, MOST, this._maxPro);
    this._progressBar.value = shown;
    if (boot.loadingMaAin) boot.loadingMaAin.x = Math.floor((shown / WHOLE) * stage.width);
    boot.firstLoadingLabel?.setText(shown);
  }

  updatePrg(step = STEP): void {
    this.loadPrg(this._progressBar.value + step);
  }

  private addAndUpdatePrg(): void {
    if (this._maxPro < WHOLE) {
      this._addAndUpdateIndex++;
      if (this._addDelay > 0 && this._addAndUpdateIndex % this._addDelay) return;
      this._addDelay = SLOWER[this._progressBar.value] ?? this._addDelay;
    }
    this.updatePrg(1);
  }

  /** Shown, it goes on by itself. */
  set visible(visible: boolean) {
    clock.clear(this, this.addAndUpdatePrg);
    if (visible) clock.loop(TICK, this, this.addAndUpdatePrg);
    boot.setShowVersionVisible?.(visible);
    for (const each of [boot.loadingMaAin, boot.firstLoadingLabel?.sprite]) if (each) each.visible = visible;
  }

  release(): void {
    clock.clearAll(this);
    boot.loadingMaAin?.destroy();
    boot.firstLoadingLabel?.destroy();
    delete boot.loadingMaAin;
    delete boot.firstLoadingLabel;
    for (const atlas of ['loading/loading_ma.atlas', 'loading/loading_num.atlas']) loader.drop(atlas);
  }
}
