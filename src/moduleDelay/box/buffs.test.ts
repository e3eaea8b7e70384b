/*
 * Tests how the panels follow buffs that run out: the shield's page turns on and off, and the end
 * of the additional march reaches the server once. Buffs go into the player's store with an end a
 * few seconds ahead, and the tests wait for the views to catch up.
 */
import { expect, it } from 'vitest';
import { now } from '../../../localserver/protocol';
import { advance, texts, until } from '../../../tests/kit';
import { enterGame, open } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { UIMainWorldLeft } from '../../script/controller/hud/worldLeft/UIMainWorldLeft';
import { PanelBuff } from './PanelBuff';
import { PanelCityBuff } from './PanelCityBuff';

const buff = (type: number, seconds: number) =>
  ({ buffKey: `${type}_1`, type, subType: 1, endTime: now() + seconds, effect: [] }) as const;

it('follows the shield of the city, also one that is raised anew', async () => {
  const { player } = await enterGame();
  const { com } = await open(PanelBuff);
  const shield = com.tmc('保护罩_开启');
  expect(shield.selectedPage).toBe('未开启');
  // The second round reuses the key of the first, so a countdown that ended once has to start
  // again.
  for (let i = 0; i < 2; i++) {
    player.put('CmdBuff', buff(1, 5), '1_1');
    await until(() => shield.selectedPage === '已开启');
    await until(() => shield.selectedPage === '未开启');
  }
});

it.each([
  { where: 'in the city', hasSeenWorld: false },
  { where: 'after a visit to the world, whose list of marches counts, too', hasSeenWorld: true },
])('tells the server once that the additional march has run out: $where', async ({ hasSeenWorld }) => {
  const { player, server } = await enterGame();
  if (hasSeenWorld) await FW.GameUIMgr.getOrAddGameUI(UIMainWorldLeft);
  player.put('CmdBuff', buff(2, 4), '2_1');
  await until(() => !!player.store.get('CmdBuff', '2_1'));
  const { answers } = server;
  const answer = answers.CmdBuffOverReqMsg!;
  let asked = 0;
  // Counts the requests and still passes them on, so that the buff really leaves the store.
  answers.CmdBuffOverReqMsg = (request, session) => {
    asked++;
    return answer(request, session);
  };
  const { com } = await open(PanelCityBuff);
  await until(() => texts(com).some((text) => text.startsWith('限时行军队列')));
  await until(() => !player.store.get('CmdBuff', '2_1'));
  await until(() => !texts(com).some((text) => text.startsWith('限时行军队列')));
  // Leaves time for a second request to show up before the count is checked.
  await advance(1000);
  expect(asked).toBe(1);
});
