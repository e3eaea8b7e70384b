import { SystemMainCityBase } from '../../SystemMainCityBase';

/** A finger that drags one thing to another. */
export class SystemMainCityGuideFinger extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGuideFinger';

  /** Cells, and the side of the ground at both ends. */
  showGuideFinger(_startGx: number, _startGy: number, _endGx: number, _endGy: number, _size = 1): void {}
  removeGuideFinger(): void {}
}
