import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { TDic } from '../../../framework/collection/TDic';
import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import type { CmdActivitySimple, CmdActivityTime } from '../../../netProto/messages';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { ModelImpl } from '../ModelImpl';
import { RefActivityData } from './RefActivityData';

/** What the server has told of an activity: its tables, and how far the player has come. */
export interface ActivityInfo<Own extends object = object> {
  refActivityData?: RefActivityData;
  cmdActivityData?: Own;
}

/** The activities that the server has, with their times and tables. */
export abstract class ActivityList extends ModelImpl {
  static override readonly __cname: string = 'ActivityList';

  get tlCmdActivity(): CmdActivitySimple[] {
    return GameCacheMgr.instance.getValues('CmdActivitySimple') ?? [];
  }

  protected ofType(type: number): CmdActivitySimple[] {
    return this.tlCmdActivity.filter(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === type);
  }

  getCmdAcivityById(id: number): CmdActivitySimple | undefined {
    return GameCacheMgr.instance.get('CmdActivitySimple', id) ?? undefined;
  }

  /** One that is open, if there is any. */
  getCmdAcivityByType(type: number): CmdActivitySimple | undefined {
    const activities = this.ofType(type);
    return activities.find((each) => this.isActivityTlTimeOpen(each)) ?? activities[0];
  }

  /** Of those that are open: by their main times, or by the further ones at an index. They are added to the list, too. */
  getActivityId(type: number, list: number[] = [], window = -1): number[] {
    const ids = this.ofType(type)
      .filter(({ cmdActivityTime, tlCmdActivityTime }) =>
        this.isActivityOpenByTime(window < 0 ? cmdActivityTime : tlCmdActivityTime[window]),
      )
      .map(({ id }) => id);
    list.push(...ids);
    return ids;
  }

  // ---- Whether they are open ----

  isActivityOpenByTime(time: CmdActivityTime | undefined): boolean {
    const now = serverNow();
    return !!time && time.startTime <= now && now < time.endTime;
  }

  isActivityOpen(activity: CmdActivitySimple | undefined): boolean {
    return this.isActivityOpenByTime(activity?.cmdActivityTime);
  }

  isActivityOpenById(id: number): boolean {
    return this.isActivityOpen(this.getCmdAcivityById(id));
  }

  isActivityOpenByType(type: number): boolean {
    return this.isActivityOpen(this.getCmdAcivityByType(type));
  }

  /** Also by one of its further times. */
  isActivityTlTimeOpen({ cmdActivityTime, tlCmdActivityTime }: CmdActivitySimple): boolean {
    return [cmdActivityTime, ...tlCmdActivityTime].some((time) => this.isActivityOpenByTime(time));
  }

  // ---- Their tables ----

  /** Asks for the tables and for the player's own record. After a failure the record stays as it was. */
  async getActivityInfo<Own extends object>(activityId: number, info: ActivityInfo<Own> = {}): Promise<ActivityInfo<Own>> {
    const answer = await Game.AppNetwork.send('CmdActivityInfoReqMsg', { activityId }, this);
    if (!answer) return info;
    const { data: tables, cmdPlayerActivity } = answer.cmdActivity;
    const { clazz, data } = cmdPlayerActivity;
    info.refActivityData = this.parseActivityInfoRef(info.refActivityData, tables);
    info.cmdActivityData = clazz ? ProtoCoder.decodeDataByName<Own>(clazz, data) : undefined;
    return info;
  }

  /** Some tables of an activity. */
  async getActivityTables(activityId: number, tlJsonName: readonly string[]): Promise<RefActivityData | undefined> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityJsonReqMsg', { activityId, tlJsonName }, this);
    return answer && RefActivityData.parseActivityData(answer.content);
  }

  parseActivityInfoRef(data: RefActivityData | undefined, text: string): RefActivityData {
    if (!data) return RefActivityData.parseActivityData(text);
    data.resetData(text);
    return data;
  }

  getActivityInfoRef<Row extends object>(data: RefActivityData, table?: string, column?: 'index'): readonly Row[] | undefined;
  getActivityInfoRef<Row extends object>(data: RefActivityData, table: string, column: string): TDic<Row> | undefined;
  getActivityInfoRef(data: RefActivityData, table?: string, column = 'index'): unknown {
    return data.getData(table || 'config', column);
  }
}
