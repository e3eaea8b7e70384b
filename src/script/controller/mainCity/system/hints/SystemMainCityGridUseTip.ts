import { SystemMainCityBase } from '../../SystemMainCityBase';

/** Marks the free cells around what is dragged. */
export class SystemMainCityGridUseTip extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityGridUseTip';
}
