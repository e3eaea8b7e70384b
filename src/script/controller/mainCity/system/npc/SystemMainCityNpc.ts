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

/** Where the tutorial finds her: beside the house that she repairs first. Pixels of the map. */
const FALLEN = { x: 8520, y: 4700 };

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
    const section = Game.RefMgr.RefGuideConfig.setting('witchGuide') ?? 0;
    if (Game.ModelMgr.ModelGuide.getIsFinish(section)) this.showNpc(MainCityNpcType.witch);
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
    this.add({ type, ...FALLEN, state, isCanClick: true, isGuild: true, dialog: dialog || 'sos' });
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
