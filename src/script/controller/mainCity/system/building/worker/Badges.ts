import type { SubMainCityBuildBase } from './SubMainCityBuildBase';

/** Signs over a building, and short effects on it. */
export class Badges {
  constructor(protected readonly sub: SubMainCityBuildBase) {}

  /** Every frame. */
  update(_visible: boolean): void {}
  /** Every third frame. */
  delayUpdate(_visible: boolean): void {}
  /** It has merged, been repaired or been won. */
  updateHeChengEffect(): void {}
  /** It lands after a move. */
  showEffectMoveDust(): void {}
  removeComposeEffect(): void {}
  playGameAgeBuildEff(): void {}
  destroy(): void {}
}
