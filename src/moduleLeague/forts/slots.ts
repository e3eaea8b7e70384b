import type { CmdLeagueMemberInfo, CmdLeagueZone } from '../../netProto/messages';
import type { LeagueZone } from '../../script/ref/rows/league';

export type SlotState = '暂未开启' | '可建造' | '建造中' | '已建造';

/** What has become of a place for a fort, in a league with these members. */
export function stateOf(
  { levelNumCondition, memberLevelCondition, memberNumCondition }: LeagueZone,
  fort: Pick<CmdLeagueZone, 'level'> | undefined,
  members: readonly CmdLeagueMemberInfo[],
): SlotState {
  if (fort) return fort.level ? '已建造' : '建造中';
  const grown = members.filter(({ cmdBasePlayer }) => cmdBasePlayer.level >= memberLevelCondition);
  return members.length >= memberNumCondition && grown.length >= levelNumCondition ? '可建造' : '暂未开启';
}
