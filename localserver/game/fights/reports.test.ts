import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import { addRole } from '../../roles';
import { mailsOf } from '../people/mails';
import { garrisonOf } from './defence';
import { foe, forceWorth } from './foes';
import { battleIn, fightOut } from './reports';

it('shows battles again as long as a letter names them, and else the last ones of each player', async () => {
  const { accounts, player, server } = await enterGame('veteran');
  const canWatch = async (battleId: string): Promise<boolean> =>
    !!(await Game.AppNetwork.send('CmdBattleReportReqMsg', { battleId }));
  const letters = mailsOf(player.store).flatMap((mail) => battleIn(server, mail));
  const friend = addRole(server, accounts.add('Nera'), {} as never);
  const { report } = fightOut(server, [garrisonOf(friend)], [forceWorth(foe('', 1, ''), 10)]);
  const tests: string[] = [];
  for (let i = 0; i < 52; i++)
    tests.push((await Game.AppNetwork.send('CmdBattleTestReqMsg', { cmd: '' }))!.cmdBattleWrap.cmdBattleField.battleId);
  const seen = [...letters, report.cmdBattleField.battleId, tests[1]!, tests[2]!];
  expect(letters.length).toBeGreaterThan(1);
  expect(await Promise.all(seen.map(canWatch))).toEqual([...letters.map(() => true), true, false, true]);
});
