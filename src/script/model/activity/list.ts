import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { TDic } from '../../../framework/collection/TDic';
import { ProtoCoder } from '../../../framework/net/ProtoCoder';
import type { CmdActivitySimple, CmdActivityTime } from '../../../netProto/messages';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { RefActivityData } from './RefActivityData';

/** What the server has told of an activity: its tables, and how far the player has come. */
export interface ActivityInfo<Own extends object = object> {
  refActivityData?: RefActivityData;
  cmdActivityData?: Own;
}

// The activities that the server has, with their times and tables.

export function ofType(type: number): CmdActivitySimple[] {
  return Game.ModelMgr.ModelActivity.tlCmdActivity.filter(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === type);
}

export function getCmdAcivityById(id: number): CmdActivitySimple | undefined {
  return GameCacheMgr.instance.get('CmdActivitySimple', id) ?? undefined;
}

/** One that is open, if there is any. */
export function getCmdAcivityByType(type: number): CmdActivitySimple | undefined {
  const found = ofType(type);
  return found.find((each) => isActivityTlTimeOpen(each)) ?? found[0];
}

/** Of those that are open: by their main times, or by the further ones at an index. They are added to the list, too. */
export function getActivityId(type: number, list: number[] = [], window = -1): number[] {
  const ids = ofType(type)
    .filter(({ cmdActivityTime, tlCmdActivityTime }) =>
      isActivityOpenByTime(window < 0 ? cmdActivityTime : tlCmdActivityTime[window]),
    )
    .map(({ id }) => id);
  list.push(...ids);
  return ids;
}

// ---- Whether they are open ----

/** The main one, in seconds, may come later: until then what players have bought or collected is of use. */
export const endOf = (activity: CmdActivitySimple | undefined): number | undefined =>
  (activity?.tlCmdActivityTime[0] ?? activity?.cmdActivityTime)?.endTime;

export function isActivityOpenByTime(time: CmdActivityTime | undefined): boolean {
  const now = serverNow();
  return !!time && time.startTime <= now && now < time.endTime;
}

export function isActivityOpen(activity: CmdActivitySimple | undefined): boolean {
  return isActivityOpenByTime(activity?.cmdActivityTime);
}

export function isActivityOpenById(id: number): boolean {
  return isActivityOpen(getCmdAcivityById(id));
}

export function isActivityOpenByType(type: number): boolean {
  return isActivityOpen(getCmdAcivityByType(type));
}

/** Also by one of its further times. */
export function isActivityTlTimeOpen({ cmdActivityTime, tlCmdActivityTime }: CmdActivitySimple): boolean {
  return [cmdActivityTime, ...tlCmdActivityTime].some((time) => isActivityOpenByTime(time));
}

// ---- Their tables ----

/** Asks for the tables and for the player's own record. After a failure the record stays as it was. */
export async function getActivityInfo<Own extends object>(
  activityId: number,
  info: ActivityInfo<Own> = {},
): Promise<ActivityInfo<Own>> {
  const answer = await Game.AppNetwork.send('CmdActivityInfoReqMsg', { activityId }, Game.ModelMgr.ModelActivity);
  if (!answer) return info;
  const { data: tables, cmdPlayerActivity } = answer.cmdActivity;
  info.refActivityData = parseActivityInfoRef(info.refActivityData, tables);
  info.cmdActivityData = ProtoCoder.payloadOf<Own>(cmdPlayerActivity);
  return info;
}

/** Some tables of an activity. */
export async function getActivityTables(activityId: number, tlJsonName: readonly string[]): Promise<RefActivityData | undefined> {
  const answer = await Game.AppNetwork.sendQuiet(
    'CmdActivityJsonReqMsg',
    { activityId, tlJsonName },
    Game.ModelMgr.ModelActivity,
  );
  return answer && RefActivityData.parseActivityData(answer.content);
}

export function parseActivityInfoRef(data: RefActivityData | undefined, text: string): RefActivityData {
  if (!data) return RefActivityData.parseActivityData(text);
  data.resetData(text);
  return data;
}

export function getActivityInfoRef<Row extends object>(
  data: RefActivityData,
  table?: string,
  column?: 'index',
): readonly Row[] | undefined;
export function getActivityInfoRef<Row extends object>(
  data: RefActivityData,
  table: string,
  column: string,
): TDic<Row> | undefined;
export function getActivityInfoRef(data: RefActivityData, table?: string, column = 'index'): unknown {
  return data.getData(table || 'config', column);
}
