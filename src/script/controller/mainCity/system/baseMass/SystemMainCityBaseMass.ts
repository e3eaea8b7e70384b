import type { UIObject } from '../../../../../uikit';
import { SystemMainCityBase } from '../../SystemMainCityBase';

/** The plots that the player hasn't opened yet. */
export class SystemMainCityBaseMass extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityBaseMass';

  async guideFightMass(_massId: number): Promise<void> {}
  showFinger(_massId: number, _autoRemove = true): void {}
  showGuideTouch(_massId: number, _isBattle = true): boolean {
    return false;
  }
  getGuideCom(_guide: { readonly massType: number }): UIObject | undefined {
    return undefined;
  }
  clearBlockMassGrid(): void {}
  updateBlockMassGrid(): void {}
}
