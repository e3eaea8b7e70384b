import { expect, it } from 'vitest';
import { helpOthers, wishAsResident, wishFor } from '../../../localserver/game/people/leagueHelp';
import { joinLeague } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { tap, until } from '../../../tests/kit';
import { enterGame, open, settled } from '../../../tests/kit/game';
import { PanelLeagueHelp } from './PanelLeagueHelp';

it('shows at once who helps the player and who needs help, and earns him contribution once for each', async () => {
  const { player, server, tips } = await enterGame();
  player.change(() => joinLeague(player.store));
  const { hosts } = registerOf(server);
  const { com } = await open(PanelLeagueHelp);
  await tap(com, '按钮_全部帮助');
  expect([tips.at(-1), server.lastRequest('CmdLeagueHelpOtherReqMsg')]).toEqual(['没有需要帮助的盟友', undefined]);
  player.change(() => wishFor(server, player.role!, 300_001));
  for (const host of hosts.slice(0, 2)) wishAsResident(server, host);
  await until(() => com.tm('列表_盟友').numItems === 2);
  helpOthers(server, hosts[0]!);
  await until(() => com.tm('列表_自己').numItems === 1);
  await until(() => tips.includes('盟友Bram帮助了你'));
  for (let i = 0; i < 2; i++) {
    await tap(com, '按钮_全部帮助');
    await settled();
  }
  expect(tips.slice(-2)).toEqual(['帮助成功', '暂时没有需要帮助的盟友']);
  expect([player.store.get('CmdPlayerLeagueInfo')!.leagueContribution, com.tm('文本_今日贡献').text]).toEqual([20, '20/500']);
});
