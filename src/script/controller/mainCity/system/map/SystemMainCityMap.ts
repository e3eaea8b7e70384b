import { SystemMainCityBase } from '../../SystemMainCityBase';

/** The ground of the city. */
export class SystemMainCityMap extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityMap';

  /** Upper left corner of the ground's pictures, in pixels of the map. */
  get mapOriginX(): number {
    return 0;
  }
  get mapOriginY(): number {
    return 0;
  }

  async awaitLoadMapImage(): Promise<void> {}
  clearMap(_reset: boolean): void {}
}
