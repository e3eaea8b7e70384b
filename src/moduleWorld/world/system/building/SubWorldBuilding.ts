import { isPainted, stage } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { WorldBuildFaceAni } from '../../../../script/controller/WorldBuildFace/WorldBuildFaceAni';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import type { EntityWorldBuilding } from '../../entity/EntityWorldBuilding';
import { SubWorldBase } from '../../SubWorldBase';
import { Caption } from './Caption';
import { showCard } from './cards';
import { Finery } from './Finery';
import { changeOfDress, isSameLook, lookOf } from './looks';
import type { Look } from './looks';
import { MelonButton } from './MelonButton';
import { Pinned } from './Pinned';
import { STATES } from './states';
import type { SystemWorldBuilding } from './SystemWorldBuilding';

/** Pixels of the map by which the lower corner of a thing's ground lies below its middle, for each cell along its sides. */
const CORNER = 48;
/** So far above that corner its label begins. Those of the largest would lie under the HUD, and stand before their gates. */
const LABEL_ABOVE = 36;
const LARGE = 3;
const LARGE_LABEL_ABOVE = 138;
const MARK_ABOVE = 70;

/** Shows a thing on the map while it can be seen, and draws it anew only when something has changed. */
export class SubWorldBuilding extends SubWorldBase<SystemWorldBuilding, EntityWorldBuilding> {
  static override readonly __cname: string = 'SubWorldBuilding';

  buildFace: WorldBuildFaceAni | undefined;
  private look: Look | undefined;
  private isForceUpdate = false;
  private readonly caption = new Caption(this.system.getGCompont('showBuildingInfo')!);
  private readonly mark = new Pinned(this.system.getGCompont('showFindTargetFlag')!);
  private readonly states = STATES.map(([layer, signOf]) => ({ signOf, pinned: new Pinned(this.system.getGCompont(layer)!) }));
  private melons: MelonButton | undefined;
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

  /** Whether its picture is tapped, in stage pixels. The empty room around it belongs to what lies there. */
  isTapped(x: number, y: number): boolean {
    const node = this.buildFace?.playObj?.displayObject;
    return !!node && isPainted(node, x, y);
  }

  /** Opens its card. */
  showInfoPanel(): void {
    const { item } = this;
    if (item) showCard(this.ecs, item);
  }

  /** Points at what the player has looked for, until he touches the screen. */
  find(): void {
    if (!FW.GamePanelMgr.isNoPanel()) return;
    const { x, y } = this.entity.com;
    this.mark.show('ui://world/组件_世界_路标', x, y - MARK_ABOVE);
    stage.on('press', this, this.removeFindTarget);
    this.showInfoPanel();
  }

  private removeFindTarget(): void {
    stage.off('press', this, this.removeFindTarget);
    this.mark.remove();
  }

  override delayUpdate(): void {
    const { com, cut } = this.entity;
    const isChanged = this.buildFace ? this.isForceUpdate || this.system.isNeedUpdate(com.id) || this.hasTurned() : cut.isVisible;
    if (!cut.isVisible) this.hide();
    else if (isChanged && (this.buildFace || this.system.takeRoom())) this.draw();
    if (this.buildFace && (isChanged || this.system.isNewSecond)) this.showStates();
    this.isForceUpdate = false;
  }

  /** Wars and festivals begin without news of each thing, and players join leagues. */
  private hasTurned(): boolean {
    const item = this.system.isNewSecond && this.item;
    return !!item && !isSameLook(lookOf(item), this.look);
  }

  private showStates(): void {
    const { item } = this;
    const { com } = this.entity;
    for (const { pinned, signOf } of this.states) {
      const sign = item && signOf(item);
      if (!sign) {
        pinned.remove();
        continue;
      }
      const { address, owner, scale, x = 0, y = 0 } = sign;
      const view = pinned.show(address, com.x + x, com.y + y, scale);
      const type = owner && view?.getController('类型');
      if (type) type.selectedPage = owner;
    }
  }

  private draw(): void {
    const { item } = this;
    if (!item) return;
    const { x, y } = this.entity.com;
    const face = this.drawFace(item);
    const city = item.getCmdWorldPlayerExtend();
    if (city) this.finery.show(city, item, face.container);
    if (item.getCmdWorldWatermelonExtend())
      (this.melons ??= new MelonButton(this.system.getGCompont('melons')!)).offer(item, x, y);
    const size = Game.ModelMgr.ModelWorldItem.getWorldItemSkinRange(item) ?? 1;
    this.caption.fill(item, x, y + size * CORNER - (size < LARGE ? LABEL_ABOVE : LARGE_LABEL_ABOVE), () => this.forceUpdate());
  }

  private drawFace(item: WorldItem): WorldBuildFaceAni {
    const look = lookOf(item);
    const { variant, worldType } = look;
    const former = this.look;
    this.look = look;
    if (this.buildFace && former?.worldType === worldType && former.variant === variant) return this.buildFace;
    this.removeFace();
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
    this.melons?.remove();
    for (const { pinned } of this.states) pinned.remove();
  }

  override destroy(): void {
    this.hide();
    this.removeFindTarget();
    super.destroy();
  }
}
