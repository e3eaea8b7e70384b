import { FW } from '../../../../../framework/FW';
import type { Component } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { ComMainCityNpc, MainCityNpcType } from '../../com/ComMainCityNpc';
import type { Npc } from '../../com/ComMainCityNpc';
import { EntityMainCityNpc } from '../../entity/EntityMainCityNpc';
import { zorderNpcWitch, zorderNpcWitchDialogue } from '../../layers';
import { SystemMainCityBase } from '../../SystemMainCityBase';
import { NpcAnimotionState } from './looks';
import { SubMainCityNpcWitch } from './SubMainCityNpcWitch';

// Where the tutorial finds her, in pixels of the map: beside the house that she repairs first, from the middle of the plot to
// which the camera goes, else at a place of its own
const BESIDE = { x: -184, y: -100 };
const FALLEN = { x: 7165, y: 5089 };

/** Who walks through the city. */
export class SystemMainCityNpc extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityNpc';

  /** Above all that stands in the city. */
  speechLayer!: Component;

  override initEnableUpdate(): void {
    this.enableDelayBeforeUpdate = true;
  }
  override getComOfInterest(): [typeof ComMainCityNpc] {
    return [ComMainCityNpc];
  }
  override getSubConstructor(): typeof SubMainCityNpcWitch {
    return SubMainCityNpcWitch;
  }

  override async init(): Promise<void> {
    await FW.PackageMgr.addUIPackage('npc');
    if (this.destroyed) return;
    this.createGComponent(zorderNpcWitch);
    this.speechLayer = this.createGComponent(zorderNpcWitchDialogue, 'dialogue');
    // Until then the tutorial brings her
    if (Game.ModelMgr.ModelGuide.getIsFinish(this.section)) this.showNpc(MainCityNpcType.witch);
  }

  /** In which she is found. */
  private get section(): number {
    return Game.RefMgr.RefGuideConfig.setting('witchGuide') ?? 0;
  }

  override setVisible(visible: boolean): void {
    if (!visible) this.witch?.stopWithchWork();
  }

  getNpc(type: MainCityNpcType): SubMainCityNpcWitch | undefined {
    return this.getSub(ComMainCityNpc.getEntityId(type));
  }

  private get witch(): SubMainCityNpcWitch | undefined {
    return this.getNpc(MainCityNpcType.witch);
  }

  showNpc(type: MainCityNpcType): void {
    if (!this.getNpc(type)) this.add({ type, ...SubMainCityNpcWitch.getDefault() });
  }

  /** Lets her lie there and call for help. */
  showGuildWitch(dialog: string): void {
    const type = MainCityNpcType.witch;
    this.ecs.removeEntity(ComMainCityNpc.getEntityId(type), true);
    const { die: state } = NpcAnimotionState;
    this.add({ type, ...this.fallenAt(), state, isCanClick: true, isGuild: true, dialog: dialog || 'sos' });
  }

  private fallenAt(): typeof FALLEN {
    const cell = Game.RefMgr.RefGuideSection.getData(this.section, false)?.mainCityCameraPos;
    if (cell?.gx === undefined) return FALLEN;
    const { x, y } = this.ecs.mainCityHelp.getMassCenterPos(cell.gx, cell.gy);
    return { x: x + BESIDE.x, y: y + BESIDE.y };
  }

  private add(npc: Npc): void {
    this.ecs.addEntity(new EntityMainCityNpc(this.ecs, npc));
  }

  onReconnectEnd(): void {
    this.witch?.stopWithchWork();
  }

  // ---- The tutorial ----

  showFinger(type: MainCityNpcType): void {
    this.getNpc(type)?.showFinger();
  }

  isGuild(type: MainCityNpcType): boolean {
    return !!this.getNpc(type)?.isGuilde;
  }
}
