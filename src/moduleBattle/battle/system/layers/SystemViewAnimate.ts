/*
 * Provides named containers at two depths, under and over the armies, into which other code puts
 * its effects. Four are masked to one side of the field and two cover all of it. The names are
 * filled in by initOnce, which must run before a layer is asked for. Going to the pool empties the
 * layers but keeps them for the next battle; only destroy gives the masks themselves back.
 */
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { zorderEffectDownEntity, zorderEffectUpEntity } from '../../layers';
import { SystemBattleBase } from '../../SystemBattleBase';

const ATTACK = 'ui://battleMapBg/组件_战场遮罩显示_攻击';
const DEFENCE = 'ui://battleMapBg/组件_战场遮罩显示_防守';

/** The layers below and above the armies, for all that flashes and flies. Some show it on one side of the field alone. */
export class SystemViewAnimate extends SystemBattleBase {
  static override readonly __cname: string = 'SystemViewAnimate';

  comDown!: Component;
  comUp!: Component;
  private readonly sides: Component[] = [];
  private readonly layers = new Map<string, Component>();

  override async initOnce(): Promise<void> {
    const attackDown = this.maskedLayer(ATTACK, zorderEffectDownEntity);
    const defDown = this.maskedLayer(DEFENCE, zorderEffectDownEntity);
    const attackUp = this.maskedLayer(ATTACK, zorderEffectUpEntity);
    const defUp = this.maskedLayer(DEFENCE, zorderEffectUpEntity);
    this.comDown = this.createGComponent(zorderEffectDownEntity, 'comDownFlag');
    this.comUp = this.createGComponent(zorderEffectUpEntity, 'comUpFlag');
    const layers = {
      attackDown,
      atkDown: attackDown,
      defDown,
      attackUp,
      atkUp: attackUp,
      defUp,
      down: this.comDown,
      up: this.comUp,
    };
    for (const [name, layer] of Object.entries(layers)) this.layers.set(name, layer);
  }

  /**
   * An unknown name is reported and answered with the upper unmasked layer, so the effect still
   * shows.
   */
  getComByZorderType(name: string): Component {
    const layer = this.layers.get(name);
    if (!layer) this.error(`getComByZorderType: ${name}`);
    return layer ?? this.comUp;
  }

  /** A mask costs as much while nothing is behind it. */
  override update(): void {
    // A mask's own pieces count among its children. With two pieces, it takes a third child to
    // make it visible.
    for (const side of this.sides) side.visible = side.numChildren > side.pieces.length;
  }

  override async releaseToPool(): Promise<void> {
    await super.releaseToPool();
    // Works on a reversed copy, since returning a view can take it out of the children meanwhile.
    // Views without a resource URL stay where they are.
    for (const layer of [this.comDown, this.comUp, ...this.sides])
      for (const view of layer.children.toReversed()) if (view.resourceURL2) FW.PackageMgr.returnToPool2(view);
  }

  override destroy(): void {
    for (const side of this.sides) FW.PackageMgr.returnToPool2(side);
    this.sides.length = 0;
    this.layers.clear();
    super.destroy();
  }

  private maskedLayer(address: typeof ATTACK | typeof DEFENCE, order: number): Component {
    const layer = FW.PackageMgr.getOrCreateCom2(address)!.toFullCenterParent(this.ecs.rootCom!);
    layer.sortingOrder = order;
    this.sides.push(layer);
    return layer;
  }
}
