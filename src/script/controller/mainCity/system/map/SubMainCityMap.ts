import { loader, Sprite } from '../../../../../engine';
import type { EntityMainCityMap } from '../../entity/EntityMainCityMap';
import { SubMainCityBase } from '../../SubMainCityBase';
import type { SystemMainCityMap } from './SystemMainCityMap';

/** Shows a picture of the ground. Its memory is freed while nobody sees it, and comes back by itself. */
export class SubMainCityMap extends SubMainCityBase<SystemMainCityMap, EntityMainCityMap> {
  static override readonly __cname: string = 'SubMainCityMap';

  isVisible = false;
  private address = '';
  private sprite: Sprite | undefined;

  isLoad(): boolean {
    return !!loader.texture(this.address);
  }

  updateVisible(visible: boolean): void {
    if (visible === this.isVisible) return;
    this.isVisible = visible;
    if (visible) this.show();
    else this.hide();
  }

  /** Has it ask for its picture anew, which another era may have changed. */
  reset(): void {
    this.address = '';
    this.sprite?.clearDrawing();
  }

  override destroy(): void {
    if (this.sprite) this.hide();
    this.sprite?.destroy();
    super.destroy();
  }

  private show(): void {
    const { system, entity } = this;
    const sprite = (this.sprite ??= system.place(new Sprite(), entity.line, entity.col));
    sprite.visible = true;
    this.address ||= system.getAddress(entity.line, entity.col);
    if (!sprite.pictureWidth) sprite.drawPicture(this.address, () => this.isVisible || loader.free(this.address));
  }

  private hide(): void {
    this.sprite!.visible = false;
    loader.free(this.address);
  }
}
