import { only } from '../../framework/base/only';
import type { TDic } from '../../framework/collection/TDic';
import { CmdDragonBoatEventType } from '../../netProto/CmdInterface';
import type { CmdActivityDragonBoat, CmdActivityDragonBoatEvent } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { serverNow } from '../utils/serverCalendar';
import type { ActivitySetting } from './activity/RefActivityData';
import { ModelImpl } from './ModelImpl';

/** What a boat reports at the end of its course: the last of the course's places, after so many seconds. */
const GOAL = { type: CmdDragonBoatEventType.sign, consumeTime: 10, eventIndex: 7, signIndex: 4 };

const TABLES = ['dragonBoatConfig', 'dragonBoatProblem', 'dragonBoatWorship'] as const;

/** The player's boat in the race around the world's map. */
export class ModelWorldDragonBoat extends ModelImpl {
  static override readonly __cname: string = 'ModelWorldDragonBoat';

  static get instance(): ModelWorldDragonBoat {
    return only(ModelWorldDragonBoat);
  }

  private readonly tables = this.asks(async (activityId: number) => {
    const { ModelActivity } = Game.ModelMgr;
    return ModelActivity.getCmdAcivityById(activityId) && ModelActivity.getActivityTables(activityId, TABLES);
  });

  /** What waits for the boat on its way. */
  tlManualCmdActivityDragonBoatEvent: readonly CmdActivityDragonBoatEvent[] | undefined;
  // What the map notes: the player follows his boat, and it has to be placed anew
  isOnDragonBoat = false;
  isUpdatePlayerDragonBoat = false;

  private boat: CmdActivityDragonBoat | undefined;
  private told = 0;

  onEnterGame(): void {
    this.forgetBoat();
  }

  onReconnectEnd(): void {
    this.forgetBoat();
    this.removeFromMap();
    if (Game.onWorld) Game.CtrlMgr.CtrlWorld?.world?.dragonBoat?.setVisible(true);
  }

  private forgetBoat(): void {
    this.isOnDragonBoat = false;
    this.isUpdatePlayerDragonBoat = false;
    this.takeBoat(undefined);
  }

  private removeFromMap(): void {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    if (player && Game.onWorld) Game.CtrlMgr.CtrlWorld?.world?.dragonBoat?.removeDragonBoat(player.id);
  }

  // ---- The boat ----

  /** Nothing while the player has none on the course. */
  get playerCmdActivityDragonBoat(): CmdActivityDragonBoat | undefined {
    return this.boat;
  }
  set playerCmdActivityDragonBoat(boat: CmdActivityDragonBoat | undefined) {
    this.boat = boat;
    this.told = serverNow();
    Game.dispatchEvent(EventCenterEventType.updateDragonBoatData);
  }

  /** When the server has told of it, in seconds: since then it has gone on. */
  get dragonBoatDataGetTime(): number {
    return this.told;
  }

  private takeBoat(boat: CmdActivityDragonBoat | undefined): void {
    this.tlManualCmdActivityDragonBoatEvent = boat?.tlCmdActivityDragonBoatEvent;
    this.playerCmdActivityDragonBoat = boat;
  }

  async getCmdActivityDragonBoat(activityId: number): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityDragonBoatGetReqMsg', { activityId }, this);
    if (answer) this.takeBoat(answer.cmdActivityDragonBoat ?? undefined);
  }

  /** It has come to the end of the course. */
  async manualEndDragonBoat(activityId: number): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityDragonBoatEventReqMsg', { activityId, ...GOAL }, this);
    if (!answer) return;
    if (answer.cmdActivityDragonBoat) {
      this.error('龙舟结束不了');
      return;
    }
    this.takeBoat(undefined);
    this.removeFromMap();
  }

  // ---- Tables ----

  async getAsyncActivityCofig(activityId: number): Promise<TDic<ActivitySetting> | undefined> {
    await this.tables.get(activityId);
    return this.dragonBoatConfig;
  }

  get dragonBoatConfig(): TDic<ActivitySetting> | undefined {
    return this.tables.told?.getData<ActivitySetting>('dragonBoatConfig', 'key');
  }

  /** Questions on the way, by their ids. */
  get dragonBoatProblem(): TDic<object> | undefined {
    return this.tables.told?.getData('dragonBoatProblem', 'id');
  }

  get dragonBoatWorship(): TDic<object> | undefined {
    return this.tables.told?.getData('dragonBoatWorship', 'id');
  }
}

export const model = ModelWorldDragonBoat;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelWorldDragonBoat: ModelWorldDragonBoat;
  }
}
