import { expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type {
  CmdBasePlayer,
  CmdLeagueMemberContribution,
  CmdLeagueMemberInfo,
  CmdPlayerLeagueInfo,
} from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';

const OAK: Partial<CmdPlayerLeagueInfo> = { leagueId: 3n, code: 'OAK', leagueName: 'Oak League', leagueLevel: 5 };

it('leads whoever has no league to where he finds one, as soon as there are leagues for him', async () => {
  const { player, tips } = await enterGame();
  const { ModelLeague } = Game.ModelMgr;
  const showEntry = vi.fn(async () => undefined);
  vi.spyOn(Game.CtrlMgr, 'getCtrlLeague').mockResolvedValue({ showPanelEnterLeague: showEntry } as never);
  expect([ModelLeague.checkIsEnterLeague(), showEntry.mock.calls.length, tips.length]).toEqual([false, 0, 1]);
  player.put('CmdPlayer', { level: 20 });
  await advance(100);
  expect(ModelLeague.checkIsEnterLeague()).toBe(false);
  await vi.waitFor(() => expect(showEntry).toHaveBeenCalledOnce());
  expect(tips.at(-1)).toBe('请先加入一个联盟');
  player.put('CmdPlayerLeagueInfo', OAK);
  await advance(100);
  expect([ModelLeague.checkIsEnterLeague(), ModelLeague.getMyLeagueId()]).toEqual([true, 3n]);
});

it('knows what the player may do in his league, and tells when he has none any more', async () => {
  const { player } = await enterGame();
  const { ModelLeague } = Game.ModelMgr;
  const noLeague = vi.fn();
  Game.addListener(EventCenterEventType.noLeague, {}, noLeague);
  const land = [{ x: 1, y: 2 }] as never;
  const rights: unknown[] = [];
  for (const info of [{}, { leagueLevel: 4 }, { leagueLevel: 5, tlCmdPlayerLeagueZoneInfo: land }, { leagueId: 0n }]) {
    player.put('CmdPlayerLeagueInfo', { ...OAK, ...info });
    await advance(100);
    rights.push([ModelLeague.checkLeagueRightByKey('changeName'), ModelLeague.checkCanCreateBuild(), ModelLeague.isHaveLeague()]);
  }
  expect(rights.map(String)).toEqual(['true,true,true', 'false,false,true', 'true,false,true', 'true,false,false']);
  expect(noLeague).toHaveBeenCalledOnce();
});

it('puts members in the order of their power, and of what they have given', async () => {
  await enterGame();
  const { ModelLeague } = Game.ModelMgr;
  const cmdBasePlayer = (id: number, level = 1) => ({ id: BigInt(id), level }) as CmdBasePlayer;
  const member = (id: number, fightPower: string, lastUpdateFPTime = 0) =>
    ({ cmdBasePlayer: cmdBasePlayer(id), fightPower, lastUpdateFPTime }) as CmdLeagueMemberInfo;
  const members = [member(1, '900'), member(2, '1000', 8), member(3, '1000', 7)];
  const idsOf = (list: readonly { cmdBasePlayer: CmdBasePlayer }[]): number[] =>
    list.map((each) => Number(each.cmdBasePlayer.id));
  expect(idsOf(ModelLeague.getSortedTlCmdLeagueMemberInfo(members))).toEqual([3, 2, 1]);

  const giver = (id: number, level: number, leagueLevel: number, weeklyContribution: number, dailyContribution = id) =>
    ({
      cmdBasePlayer: cmdBasePlayer(id, level),
      leagueLevel,
      weeklyContribution,
      dailyContribution,
    }) as CmdLeagueMemberContribution;
  const givers = [giver(1, 5, 1, 10), giver(2, 9, 1, 10), giver(3, 1, 2, 10), giver(4, 1, 1, 11), giver(5, 9, 1, 10)];
  const orders = [0, 1, 7].map((period) => idsOf(ModelLeague.getSortedTlCmdLeagueMemberContribution([...givers], period)));
  expect(orders).toEqual([
    [5, 4, 3, 2, 1],
    [4, 3, 2, 5, 1],
    [1, 2, 3, 4, 5],
  ]);
});

it('names leagues whatever message tells of them, and shows a look until one is chosen', async () => {
  await enterGame();
  const { ModelLeague } = Game.ModelMgr;
  const names = [
    { leaguecCode: 'A' },
    { leagueCode: 'B', leagueName: 'Bears' },
    { code: 'C', leagueName: 'Crows' },
    { leagueName: 'D' },
  ];
  expect(names.map((league) => ModelLeague.getStringLeagueNameAndCodeByLeague(league))).toEqual([
    '[无]',
    '[B]Bears',
    '[C]Crows',
    '[无]',
  ]);
  expect(ModelLeague.selectLeagueBadge).toBe('badges/oak.webp');
  expect(ModelLeague.selectLeagueColor).toMatch(/^colours\//);
  Object.assign(ModelLeague, { selectLeagueBadge: 'a', selectLeagueColor: 'b' });
  expect([ModelLeague.selectLeagueBadge, ModelLeague.selectLeagueColor]).toEqual(['a', 'b']);
});
