import { expect, it, onTestFinished, vi } from 'vitest';
import type { CmdPlayerClientInfo } from '../../../src/netProto/messages';
import { addRole } from '../../roles';
import { newOperator } from '../../routes';
import { joinLeague, leagueOn, OAK } from '../people/leagues';
import { isFriendly } from '../world/homes';
import type { Thing } from '../world/things';
import { switchServerWar } from './serverWar';
import { switchTowerWar } from './towerRuns';

const [OWN, ENEMY] = [1, 2];
/** A Wednesday, when leagues don't fight for the towers by themselves, and milliseconds until the battle of a war begins. */
const [START, BATTLE] = [Date.UTC(2030, 4, 15, 4), 361_000];

const at = (name: string, fields: object, leagueId = 2n): Thing =>
  ({ extension: [name, { status: 1, ...fields }], leagueId }) as never;
const ofOthers = { playerId: 900_099n, leagueId: 2n };

it('has players guard what their server holds in a war, and fight for all else, as their cards say', async () => {
  const clock = vi.spyOn(Date, 'now').mockReturnValue(START);
  onTestFinished(() => clock.mockRestore());
  const { accounts, servers } = newOperator();
  const { games } = await servers();
  const role = addRole(games[0]!, accounts.add('Ada'), {} as CmdPlayerClientInfo);
  joinLeague(role.store);
  const places = {
    stronghold: at('CmdWorldMajorCityExtend', { serverId: OWN, ...ofOthers }),
    'stronghold of nobody': at('CmdWorldMajorCityExtend', { serverId: OWN, playerId: 0n, leagueId: 0n }),
    'stronghold of the enemy': at('CmdWorldMajorCityExtend', { serverId: ENEMY, ...ofOthers }),
    capital: at('CmdWorldCapitalExtend', { serverId: OWN }),
    tower: at('CmdWorldLaunchTownExtend', { serverId: OWN }),
    'capital of the enemy': at('CmdWorldCapitalExtend', { serverId: ENEMY }, leagueOn(ENEMY, OAK).id),
    'tower of the enemy': at('CmdWorldLaunchTownExtend', { serverId: ENEMY }, leagueOn(ENEMY, OAK).id),
  };
  const friendly = (): string[] => Object.entries(places).flatMap(([name, place]) => (isFriendly(place, role) ? [name] : []));
  onTestFinished(() => switchServerWar(false));
  expect(friendly()).toEqual([]);
  switchServerWar(true);
  expect(friendly()).toEqual(['capital', 'tower']);
  clock.mockReturnValue(START + BATTLE);
  expect(friendly()).toEqual(['stronghold', 'stronghold of nobody', 'capital', 'tower']);
  // Leagues fight for the towers
  switchTowerWar(true);
  onTestFinished(() => switchTowerWar(false));
  expect(friendly()).toEqual(['stronghold', 'stronghold of nobody', 'capital']);
});
