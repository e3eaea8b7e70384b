/*
 * Plays the invitation to move against the local server, for a player of level 12 who has joined a
 * league before each test. invite writes an invitation from the host at index 1 into the player's
 * data. The tests then tap through the panel or send the request themselves, and judge by the
 * stored position, the marches, the tips and whether the panel is open.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { inviteToMove } from '../../../localserver/game/people/flowMessages';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, OAK } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { Refusal } from '../../../localserver/game/requests';
import { BIRTH_ZONE, wayBetween } from '../../../localserver/game/world/land';

import { worldOf } from '../../../localserver/game/world/World';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdMarchStatus } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { PanelLeagueMoveCtiyTips } from './PanelLeagueMoveCtiyTips';

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  const { player } = client;
  player.change(() => {
    joinLeague(player.store);
    player.store.put('CmdPlayer', { level: 12 });
  });
  await settled();
});

/**
 * The league's second fort, read anew at each call, so the league must own at least two.
 */
const fort = () => worldOf(client.server).forts.infosOf(OAK.id)[1]!;
const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMoveCtiyTips);
const asked = () => client.server.lastRequest('CmdLeagueMoveInviteOperateReqMsg');

/**
 * Without an argument the invitation leads to fort(). It is free in either case, so the panel
 * sends the request itself instead of handing over to the world controller.
 */
function invite({ leagueZoneId, refId, x, y } = fort()): void {
  const { player, server } = client;
  const invitation = { x, y, leagueZoneId, isFree: true, index: refId };
  player.change(() => inviteToMove(player.store, registerOf(server).hosts[1]!, invitation));
}

it('brings the city to the fort for nothing, and shows it there', async () => {
  const { player, server } = client;
  player.change(() => worldOf(server).settle(player.role!, BIRTH_ZONE));
  invite();
  const { com } = await panel(PanelLeagueMoveCtiyTips);
  expect(com.tm('文本_描述').text).toContain('Isolde');
  await tap(com, '按钮_迁移');
  await until(() => Game.onWorld);
  await settled();
  expect(client.tips).toContain('迁城成功');
  expect(wayBetween(player.store.get('CmdPlayer')!, fort())).toBeLessThan(15);
  expect(Game.ModelMgr.ModelLeague.needShowMoveTips).toBe(false);

  // Whoever stands there already stays, and so do his armies
  const { marches } = worldOf(server);
  const home = worldOf(server).homeOf(player.role!)!;
  // An army sets out for the fort before the second invitation is accepted. If accepting called it
  // back, its status would no longer be march_to.
  player.change(() => marches.send({ role: player.role!, store: player.store }, home, worldOf(server).at(fort().x, fort().y)!));
  invite();
  await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: true, itemId: 0 });
  expect(marches.ownOf(player.role!).map(({ cmdMarchStatus }) => cmdMarchStatus)).toEqual([CmdMarchStatus.march_to]);
});

it('leads to another fort once that of the invitation is gone', async () => {
  const { player, server } = client;
  const { forts } = worldOf(server);
  player.change(() => worldOf(server).settle(player.role!, BIRTH_ZONE));
  const all = forts.infosOf(OAK.id);
  const last = all.at(-1)!;
  invite(last);
  // The invitation was written before the fort is taken down, so it names a fort that is gone when
  // the player agrees. The city is then expected near the first of the forts listed earlier.
  forts.takeDown(OAK.id, last.refId);
  await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: true, itemId: 0 });
  expect(wayBetween(player.store.get('CmdPlayer')!, all[0]!)).toBeLessThan(15);
});

it('waits until a lesson is over, and gets out of the way of one', async () => {
  // Both getters read this one variable: isForced decides whether the opener waits, and
  // isGuideRunning when the waiting ends.
  let isGuided = true;
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isForced', 'get').mockImplementation(() => isGuided);
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isGuideRunning', 'get').mockImplementation(() => isGuided);
  invite();
  await advance(500);
  expect(isOpen()).toBe(false);
  isGuided = false;
  await until(isOpen);
  isGuided = true;
  // Not awaited, because hiding ends by showing again, which waits for the lesson to end. Awaiting
  // it here would block the line that ends the lesson.
  void Game.CtrlMgr.CtrlLeague!.hidePanelLeagueMoveCtiyTipsDelayShow();
  await until(() => !isOpen());
  await advance(500);
  expect(isOpen()).toBe(false);
  isGuided = false;
  await until(isOpen);
});

it('goes, and is forgotten, once the player has left his league', async () => {
  const { player, server } = client;
  invite();
  await panel(PanelLeagueMoveCtiyTips);
  leaguesOf(server).leave(player.role!.id);
  await until(() => !isOpen());
  expect(player.store.rows('CmdFlowMessage')).toEqual([]);
});

it('asks nothing for players without a league, and closes when the server refuses', async () => {
  const { player, server } = client;
  // He leaves before the invitation comes, so the tap must stop at the league check: a tip is
  // shown and no request reaches the server.
  player.change(() => leaguesOf(server).leave(player.role!.id));
  invite();
  await tap((await panel(PanelLeagueMoveCtiyTips)).com, '按钮_迁移');
  await until(() => !isOpen());
  expect([client.tips.at(-1), asked()]).toEqual(['已不在联盟', undefined]);
  player.change(() => joinLeague(player.store));
  // A refusal leaves the panel without an answer, which closes it. An answer with isSuccess false
  // would keep it open.
  server.answers.CmdLeagueMoveInviteOperateReqMsg = () => {
    throw new Refusal('no');
  };
  invite();
  await tap((await panel(PanelLeagueMoveCtiyTips)).com, '按钮_迁移');
  await until(() => !isOpen());
  expect(asked()).toMatchObject({ isAgree: true });
});
