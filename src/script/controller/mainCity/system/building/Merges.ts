import { FW } from '../../../../../framework/FW';
import type { CmdBaseBuilding } from '../../../../../netProto/messages';
import { Game } from '../../../../Game';
import type { MainCity } from '../../MainCity';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import { MergeAnimation } from './MergeAnimation';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

/** What waits for research, and is merged after it. */
interface Planned {
  readonly entityId: string;
  /** The building under the dragged one. */
  readonly refId: number;
  readonly id: number;
}

/** The same for soldiers who are stored. */
interface PlannedInStore {
  readonly tlId: readonly number[];
}

declare module '../../../EventCenter' {
  interface Payloads {
    /** Research is done without which something couldn't merge. */
    [EventCenterEventType.techLevelUp]: [planned: Planned | PlannedInStore | undefined];
  }
}

/** From these levels on, the first of its kind is presented. */
const FIRST_SOLDIER = 4;
const FIRST_BUILDING = 6;

/** Milliseconds for which players see what has risen, before a panel praises it. */
const ADMIRED = 900;
/** Pixels of the map by which the new level stands in front of what has reached it. */
const BELOW = 70;

/** Names under which the operator counts new levels: of soldiers by their types, of buildings by their keys. */
const SOLDIER_EVENTS: Readonly<Record<number, string>> = { 1: 'Soldier_Lv', 2: 'Engine_Lv', 3: 'AirForce_Lv' };
const BUILDING_EVENTS: Readonly<Record<string, string>> = {
  bingying: 'Barrack_Lv',
  jixiegongchang: 'Factory_Lv',
  kongjunjidi: 'Airbase_Lv',
};

/** Two equal things become one of the next level; later, whole groups of them at once. */
export class Merges {
  private readonly animations = new Set<MergeAnimation>();
  /** Ids of what rises by requests that aren't answered yet. */
  private readonly composing = new Set<number>();

  constructor(private readonly system: SystemMainCityBuilding) {}

  private get city(): MainCity {
    return this.system.ecs;
  }

  /** The merge of this id rises its level. */
  isComposing(id: number): boolean {
    return this.composing.has(id);
  }

  /** A tap on what is being merged ends the animation at once; something that is dropped there doesn't. */
  checkComposeBreak(entityId: string): void {
    const animation = [...this.animations].find((each) => each.shows(entityId));
    if (!animation || animation.isBroken || this.system.select.isMove) return;
    this.city.switchToDefault();
    animation.break();
  }

  // ---- Merging ----

  /** The dragged entity onto a building of that kind and id. */
  async composeBuilding(entityId: string, refId: number, id: number): Promise<boolean> {
    const dragged = this.check({ entityId, refId, id });
    const ids = dragged ? this.group(id, dragged) : [];
    const isMerged = !!dragged && (await this.showAndSend(dragged, ids));
    if (isMerged || this.system.destroyed) return isMerged;
    this.system.feedback.removeBuildingSelectFrame();
    const entityIds = ids.length ? ids.map((each) => EntityMainCityBuilding.getBuildEntityId(refId, each)) : [entityId];
    for (const each of entityIds) this.system.moves.resetBuildingPos(each);
    if (this.system.select.selectEntityId === entityId) this.city.switchToDefault();
    return false;
  }

  /** The dragged one's row, if both are there and may merge; else the player is told why not. */
  private check(planned: Planned): CmdBaseBuilding | undefined {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { entityId, refId, id } = planned;
    if (!ModelBaseBuilding.getCmdBaseBuilding(id) || !ModelBaseBuilding.isCanComposeBuilding(refId, id, true)) return undefined;
    this.system.select.endLongPress();
    const com = this.system.getEntity(entityId)?.com;
    const row = com && ModelBaseBuilding.getCmdBaseBuilding(com.id);
    if (!row || !ModelBaseBuilding.isCanComposeBuilding(row.refId, row.id, true)) return undefined;
    return ModelBaseBuilding.isCanComposeBuildTech(row.refId, row.level, true, planned) ? row : undefined;
  }

  /** The first half rises, the second is consumed, and with it the dragged one, which is the last. */
  private group(target: number, { id, refId }: CmdBaseBuilding): number[] {
    const dragged = Number(id);
    if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('quick_compose')) return [target, dragged];
    const ids = this.city.groups.getTlComposeBuilding(target, dragged, refId, true);
    return [...ids.slice(0, ids.length - ((ids.length + 1) % 2)), dragged];
  }

  private async showAndSend({ refId, level }: CmdBaseBuilding, ids: readonly number[]): Promise<boolean> {
    const { CtrlPlayer } = Game.CtrlMgr;
    const { x, y } = this.system.getBuildPosById(ids[0]!)!;
    const entityIds = ids.map((id) => EntityMainCityBuilding.getBuildEntityId(refId, id));
    return this.awaiting(ids, async () => {
      const isBroken = await this.animate(entityIds);
      // The player has left the game meanwhile
      if (this.system.destroyed) return false;
      CtrlPlayer.setListenPropertyKey('fightPower');
      const isMerged = await this.send(ids, refId, level);
      for (const entityId of entityIds) this.system.showSubBuildVisible(entityId, true);
      if (!isMerged) return false;
      const place = { x, y, parent: this.system.getGCompont('showProductSoldierFlag')! };
      CtrlPlayer.showTip_('level', level + 1, { ...place, y: y + BELOW });
      CtrlPlayer.showPropertyChange1('fightPower', place);
      // The player may drag something else by now
      if (isBroken && !this.system.select.isMove) this.city.switchToSelect(entityIds[0]!);
      return true;
    });
  }

  /** Keeps everything else off them meanwhile. */
  private async awaiting<R>(ids: readonly number[], work: () => Promise<R>): Promise<R> {
    const { ModelBaseBuilding } = Game.ModelMgr;
    for (const id of ids) ModelBaseBuilding.pushAwaitBuidleId(id);
    try {
      return await work();
    } finally {
      for (const id of ids) ModelBaseBuilding.removeAwaitBuidleId(id);
    }
  }

  /** Answers whether a tap has ended it. What nobody sees has no part in it. */
  private async animate(entityIds: readonly string[]): Promise<boolean> {
    const [first, ...others] = entityIds.map((each) => this.system.getEntity(each));
    const seen = others.filter((entity) => entity !== undefined);
    if (!first || !seen.length) return false;
    this.system.moves.clearAni(entityIds.at(-1)!);
    const animation = new MergeAnimation(this.system, [first, ...seen]);
    this.animations.add(animation);
    try {
      await animation.play();
    } finally {
      this.animations.delete(animation);
    }
    return animation.isBroken;
  }

  private async send(ids: readonly number[], refId: number, level: number): Promise<boolean> {
    const { ModelBaseBuilding } = Game.ModelMgr;
    // One may have gone while the others came together
    if (!ids.every((id) => ModelBaseBuilding.getCmdBaseBuilding(id))) return false;
    const highest = this.getMaxLevel(refId);
    const [staying, consumed] = [ids.slice(0, ids.length / 2), ids.slice(ids.length / 2)];
    const working = ModelBaseBuilding.tlCmdBaseDwellings;
    const areDwellings = !!Game.RefMgr.RefBaseBuildingType.get(refId, false)?.isMinju();
    if (areDwellings) ModelBaseBuilding.tryDeleteDwelline(staying, consumed);
    this.composing.add(ids[0]!);
    try {
      const answer = await Game.AppNetwork.send('CmdBaseBuildingComposeReqMsg', {
        tlBaseBuildingIds: ids,
        tlCmdBaseBuildingLocations: staying.map((id) => ModelBaseBuilding.getCmdBaseBuilding(id)!.cmdBaseBuildingLocation),
        tlCmdBaseDwellings: areDwellings ? ModelBaseBuilding.tlCmdBaseDwellings : [],
      });
      if (!answer) {
        if (areDwellings) ModelBaseBuilding.updateWorkDwelling(working);
        return false;
      }
      Game.CtrlMgr.CtrlMusic.playSound('hechengyinxiao');
      if (answer.CmdBaseCacheAppMsg) {
        void this.showNewGetPanel(refId, level, highest);
        ModelBaseBuilding.updateCmdBaseOfCmdBaseDwellings();
      }
      return true;
    } finally {
      this.composing.delete(ids[0]!);
    }
  }

  /** Merges what has waited for research, unless something else has become of it meanwhile. */
  async onTechLevelUp(planned: Planned | PlannedInStore | undefined): Promise<void> {
    if (!planned || !('entityId' in planned)) return;
    const row = this.check(planned);
    if (!row) return;
    const ids = this.group(planned.id, row);
    Game.CtrlMgr.CtrlPlayer.showPropertyChange('fightPower');
    await this.awaiting(ids, () => this.send(ids, row.refId, row.level));
  }

  // ---- New levels ----

  /** The highest level of the kind that the player has had. */
  getMaxLevel(refId: number): number {
    const { ModelBaseMass } = Game.ModelMgr;
    const soldier = Game.RefMgr.RefSoldier.getData(refId, false);
    return soldier ? ModelBaseMass.getSoldierMaxLevelByType(soldier.type) : ModelBaseMass.getBuildingMaxLevelByRefId(refId);
  }

  /** Presents the level after this one if it is the first of its kind. */
  async showNewGetPanel(refId: number, level: number, highest: number): Promise<void> {
    if (Game.CtrlMgr.CtrlGuide.isForced) await FW.Task.waitUntil(() => !Game.CtrlMgr.CtrlGuide.isGuideRunning);
    const next = level + 1;
    const soldier = Game.RefMgr.RefSoldier.getData(refId, false);
    const event = soldier
      ? SOLDIER_EVENTS[soldier.type]
      : BUILDING_EVENTS[Game.RefMgr.RefBaseBuildingType.getData(refId)?.key ?? ''];
    if (event) Game.AppSdk.sendAdjustEvent(event, next);
    if (next < (soldier ? FIRST_SOLDIER : FIRST_BUILDING) || highest >= next) return;
    await FW.Task.delay(ADMIRED);
    if (this.system.destroyed) return;
    if (soldier) Game.CtrlMgr.CtrlUI.showPanelGetNewSoldier(refId + 1);
    else Game.CtrlMgr.CtrlUI.showPanelGetNewBuilding(refId, next);
  }
}
