import type { WorldBuildFaceAni } from '../../../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { EntityWorldBuilding } from '../../entity/EntityWorldBuilding';
import { SubWorldBase } from '../../SubWorldBase';
import { Caption } from './Caption';
import { showCard } from './cards';
import { Finery } from './Finery';
import { changeOfDress, lookOf } from './looks';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

/** Pixels of the map by which the lower corner of a thing's ground lies below its middle, for each cell along its sides. */
const CORNER = 48;
/** So far above that corner its label begins. */
const LABEL_ABOVE = 28;

/** Shows a thing on the map while it can be seen, and draws it anew only when something has changed. */
export class SubWorldBuilding extends SubWorldBase<SystemWorldBuilding, EntityWorldBuilding> {
  static override readonly __cname: string = 'SubWorldBuilding';

  buildFace: WorldBuildFaceAni | undefined;
  /** What the picture shows. */
  private look = '';
  private isForceUpdate = false;
  private readonly caption = new Caption(this.system.getGCompont('showBuildingInfo')!, () => this.forceUpdate());
  private readonly finery = new Finery();

  get item(): WorldItem | undefined {
    const { ModelWorldItem } = Game.ModelMgr;
    const { id } = this.entity.com;
    return ModelWorldItem.getWorldItem(id) ?? ModelWorldItem.getWorldItemVirtual(id);
  }

  /** Has it drawn anew in the next slow frame. */
  forceUpdate(): void {
    this.isForceUpdate = true;
  }

  /** Opens its card. */
  showInfoPanel(): void {
    const { item } = this;
    if (item) showCard(this.ecs, item);
  }

  override delayUpdate(): void {
    const { com, cut } = this.entity;
    if (!cut.isVisible) this.hide();
    else if (!this.buildFace || this.isForceUpdate || this.system.isNeedUpdate(com.id)) this.draw();
    this.isForceUpdate = false;
  }

  private draw(): void {
    const { item } = this;
    if (!item) return;
    const { x, y } = this.entity.com;
    const face = this.drawFace(item);
    const city = item.getCmdWorldPlayerExtend();
    if (city) this.finery.show(city, item, face.container);
    const size = Game.ModelMgr.ModelWorldItem.getWorldItemSkinRange(item) ?? 1;
    this.caption.show(item, x, y + size * CORNER - LABEL_ABOVE);
  }

  private drawFace(item: WorldItem): WorldBuildFaceAni {
    const { worldType, variant } = lookOf(item);
    const look = `${worldType} ${variant}`;
    if (this.buildFace && look === this.look) return this.buildFace;
    this.removeFace();
    this.look = look;
    const face = (this.buildFace = Game.CtrlMgr.CtrlWorldBuildFace.getFromPool(worldType, variant ?? changeOfDress(item)));
    const { x, y } = this.entity.com;
    face.updateXY(x, y);
    // What stands further down stands in front
    face.container.sortingOrder = y;
    this.system.getGCompont()!.addChild(face.container);
    face.play();
    return face;
  }

  private removeFace(): void {
    this.finery.remove();
    Game.CtrlMgr.CtrlWorldBuildFace.returnToPool(this.buildFace);
    this.buildFace = undefined;
  }

  private hide(): void {
    if (!this.buildFace) return;
    this.removeFace();
    this.caption.remove();
  }

  override destroy(): void {
    this.hide();
    super.destroy();
  }
}
