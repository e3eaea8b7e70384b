import { SystemMainCityBase } from '../../SystemMainCityBase';

/** Knows what the player can see. */
export class SystemMainCityCut extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityCut';

  manualUpdate(): void {}
}
