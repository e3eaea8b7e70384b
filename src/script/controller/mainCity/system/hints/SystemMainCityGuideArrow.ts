import { SystemMainCityBase } from '../../SystemMainCityBase';

/** An arrow from one thing to another. */
export class SystemMainCityGuideArrow extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGuideArrow';

  /** Cells, and the side of the ground at both ends. */
  showGuideArrow(_startGx: number, _startGy: number, _endGx: number, _endGy: number, _size = 1): void {}
  removeGuideArrow(): void {}
}
