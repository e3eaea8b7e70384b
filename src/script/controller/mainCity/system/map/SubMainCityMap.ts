import { loader, Sprite } from '../../../../../engine';
import type { EntityMainCityMap } from '../../entity/EntityMainCityMap';
import { SubMainCityBase } from '../../SubMainCityBase';
import type { SystemMainCityMap } from './SystemMainCityMap';

/** Shows a picture of the ground. Its memory is freed once the player is far from it, and comes back by itself. */
export class SubMainCityMap extends SubMainCityBase<SystemMainCityMap, EntityMainCityMap> {
  static override readonly __cname: string = 'SubMainCityMap';

  isVisible = false;
  private address = '';
  private sprite: Sprite | undefined;
  /** Its picture may take memory. */
  private isHeld = false;

  isLoad(): boolean {
    return !!loader.texture(this.address);
  }

  /** The others are there already, and only wait for the player. */
  set isSeen(isSeen: boolean) {
    if (this.sprite) this.sprite.renderable = isSeen;
  }

  updateVisible(visible: boolean): void {
    if (visible === this.isVisible) return;
    this.isVisible = visible;
    if (visible) this.show();
    else this.sprite!.visible = false;
  }

  /** Has it ask for its picture anew, which another era may have changed. */
  reset(): void {
    this.address = '';
    this.sprite?.clearDrawing();
  }

  override destroy(): void {
    this.updateVisible(false);
    this.free();
    this.sprite?.destroy();
    super.destroy();
  }

  private show(): void {
    const { system, entity } = this;
    const sprite = (this.sprite ??= system.place(new Sprite(), entity.line, entity.col));
    sprite.visible = this.isHeld = true;
    this.address ||= system.getAddress(entity.line, entity.col);
    if (!sprite.pictureWidth) sprite.drawPicture(this.address, () => this.isHeld || loader.free(this.address));
  }

  free(): void {
    if (this.isHeld) loader.free(this.address);
    this.isHeld = false;
  }
}
