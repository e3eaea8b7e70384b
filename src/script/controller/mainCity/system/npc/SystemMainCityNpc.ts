import { SystemMainCityBase } from '../../SystemMainCityBase';
import type { SubMainCityNpcWitch } from './SubMainCityNpcWitch';

export enum MainCityNpcType {
  witch,
}

/** Who walks through the city. */
export class SystemMainCityNpc extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityNpc';

  getNpc(_type: MainCityNpcType): SubMainCityNpcWitch | undefined {
    return undefined;
  }
  onReconnectEnd(): void {}
}
