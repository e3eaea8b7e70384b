/*
 * Plays the member windows against a local server and compares what they show with what the server
 * holds. Before each test the player enters the game anew and joins OAK as its leader; tests about
 * officers lower him to LEADER - 1 before the list is opened. Then show opens the list at a step,
 * and rowOf finds rows by the name written in them, so that the tests need no fixed order of rows.
 */
import { beforeEach, expect, it } from 'vitest';
import { leaguesOf } from '../../../localserver/game/people/LeagueBook';
import { joinLeague, LEADER, OAK } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelLeagueManage } from './PanelLeagueManage';
import { MemberStep, PanelLeagueMember } from './PanelLeagueMember';
import { PanelleaguePowerSet } from './PanelleaguePowerSet';

type Row = ViewAt<'ui://league/组件_联盟_成员_行'>;

/**
 * A number in the league, for those steps that are about a fort.
 */
const FORT = 1;

let client: Player;
beforeEach(async () => {
  client = await enterGame();
  const { player, server } = client;
  registerOf(server).makeRoom(OAK.id);
  player.change(() => {
    joinLeague(player.store, LEADER);
    player.store.put('CmdPlayer', { level: 12 });
  });
  await settled();
});

/**
 * Asks the server's book at each call, so names taken before an order can be compared with those
 * after it.
 */
const names = (): string[] =>
  leaguesOf(client.server)
    .membersOf(OAK)
    .map(({ player }) => player.name);

/**
 * Returns only when more than five rows are there and all has settled, because the tests look up
 * and tap rows right away.
 */
async function show(step: MemberStep) {
  void (await Game.CtrlMgr.getCtrlLeague())!.showPanelLeagueMemberByParam(step, FORT);
  const { com } = await panel(PanelLeagueMember);
  await until(() => com.tm('列表').numItems > 5);
  await settled();
  return com;
}

/**
 * Some rows may have no such text, hence the question mark. The cast hides that the result is
 * undefined if no row has the name, which is how a test sees that a member has gone from the list.
 */
const rowOf = (com: PanelLeagueMember['com'], name: string): Row =>
  com.tm('列表').children.find((row) => (row as Row).getChild('文本_名字')?.text === name) as Row;

it('removes exactly those who are ticked, whatever was looked at meanwhile', async () => {
  const com = await show(MemberStep.manage);
  const before = names();
  await tap(com, '按钮_批量管理');
  await tap(rowOf(com, 'Bram'), '按钮_勾选');
  await tap(rowOf(com, 'Yara'), '按钮_勾选');
  // This only looks at Isolde and ticks nothing. The list is renewed afterwards, and the two ticks
  // from before have to outlast that.
  await tap(rowOf(com, 'Isolde'), '组件_通用_头像');
  await (await panel('PanelPlayerInfo')).closePanel();
  // The list is another one now
  await settled();
  expect(['Bram', 'Yara', 'Isolde'].map((name) => rowOf(com, name).tm('按钮_勾选').tmc('勾选').selectedPage)).toEqual([
    '勾选',
    '勾选',
    '不勾选',
  ]);
  await tap(rowOf(com, 'Isolde'), '按钮_勾选');
  expect(com.tm('按钮_批量删除').greyed).toBe(false);
  await tap(com, '按钮_批量删除');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  // The row goes when the client has the new list; the server's names are compared only after
  // that.
  await until(() => !rowOf(com, 'Bram'));
  // Takes the difference of all names, so it fails as well if anybody else has been removed along
  // with the three.
  expect(before.filter((name) => !names().includes(name)).sort()).toEqual(['Bram', 'Isolde', 'Yara']);
});

it('gives a member another rank, and shows it in all windows', async () => {
  const com = await show(MemberStep.manage);
  await tap(rowOf(com, 'Bram'), '按钮_操作');
  const manage = await panel(PanelLeagueManage);
  expect(manage.com.tm('按钮_权限').greyed).toBe(false);
  await tap(manage.com, '按钮_权限');
  const ranks = (await panel(PanelleaguePowerSet)).com;
  // The choice starts at the rank Bram has, so there is nothing to confirm yet.
  expect(ranks.tm('按钮_确定').greyed).toBe(true);
  await tap(ranks, '按钮_R2');
  await tap(ranks, '按钮_确定');
  // The manage window was already open before the order, and has to show the new rank by itself.
  await until(() => manage.com.tm('文本_职位').text === 'R2');
  await manage.closePanel();
  // Relies on Bram being the first of the hosts; his name is compared too, so another order of
  // hosts would show up as a failure.
  const bram = registerOf(client.server).hosts[0]!;
  expect([bram.player.name, bram.league?.leagueLevel]).toEqual(['Bram', 2]);
});

it('goes on with several members by the ranks that they have now', async () => {
  const com = await show(MemberStep.manage);
  await tap(com, '按钮_批量管理');
  const names = ['Bram', 'Yara'] as const;
  for (const name of names) await tap(rowOf(com, name), '按钮_勾选');
  await tap(com, '按钮_批量升降');
  const { com: manage } = await panel(PanelLeagueManage);
  // Has to be read before the first round overwrites it.
  const former = registerOf(client.server).hosts.find(({ player }) => player.name === 'Bram')!.league!.leagueLevel;
  const changes: boolean[] = [];
  // The first round puts both members at 1, so the second, back to Bram's former rank, is a change
  // again. A window that still held the ranks from before the first round would see none for Bram.
  for (const rank of [1, former] as const) {
    await tap(manage, '按钮_权限');
    const ranks = (await panel(PanelleaguePowerSet)).com;
    await tap(ranks, `按钮_R${rank as 1}`);
    changes.push(!ranks.tm('按钮_确定').greyed);
    await tap(ranks, '按钮_确定');
    await settled();
  }
  // Both rounds must have had something to confirm, and no tip may have come up, such as the one
  // for an order that changes nothing.
  expect([changes, client.tips]).toEqual([[true, true], []]);
});

it('refuses orders to members of the same rank', async () => {
  // Members are below the player only if their rank is lower than his, so an equal one is already
  // out of reach.
  client.player.change(() => joinLeague(client.player.store, LEADER - 1));
  const com = await show(MemberStep.manage);
  await tap(rowOf(com, 'Bram'), '按钮_操作');
  const manage = await panel(PanelLeagueManage);
  for (const name of ['按钮_权限', '按钮_删除'] as const) {
    expect(manage.com.tm(name).greyed).toBe(true);
    // The button is tapped though it is grey, and has to answer with a tip.
    await tap(manage.com, name);
  }
  expect(client.tips).toEqual(['您的权限不足!', '您的权限不足!']);
  // The order has to be stopped in the client: no such request may have reached the server.
  expect(client.server.lastRequest('CmdLeagueMemberEjectReqMsg')).toBeUndefined();
});

it('lets an officer tick only those below him', async () => {
  client.player.change(() => joinLeague(client.player.store, LEADER - 1));
  const com = await show(MemberStep.manage);
  await tap(com, '按钮_批量管理');
  // For each member with a row, except the player himself, this pairs whether he ranks lower with
  // whether his row offers a tick.
  const shown = leaguesOf(client.server)
    .membersOf(OAK)
    .filter(({ player }) => rowOf(com, player.name) && player.id !== client.player.role!.id)
    .map(({ league, player }) => [league!.leagueLevel < LEADER - 1, rowOf(com, player.name).tmc('操作').selectedPage === '勾选']);
  // Both pairs must occur and no mixed one: 'true,false' would be a lower member without a tick,
  // 'false,true' a tick for an equal or higher one. They are turned into strings because a Set
  // doesn't merge equal arrays.
  expect(new Set(shown.map(String))).toEqual(new Set(['true,true', 'false,false']));
  await tap(com, '按钮_批量升降');
  expect([com.tm('按钮_批量升降').greyed, client.tips]).toEqual([true, ['未选中操作成员']]);
});

it('invites a member once, and again only if he has refused or the invitation has failed', async () => {
  const { server } = client;
  const com = await show(MemberStep.invite);
  const isGrey = (name: string): boolean => rowOf(com, name).tm('按钮_操作').greyed;
  const { CmdLeagueMoveInviteReqMsg } = server.answers;
  // Stands in for the server's own answer during one invitation, to let it fail; the real one is
  // put back before the next tap.
  server.answers.CmdLeagueMoveInviteReqMsg = () => ({ isSuccess: false });
  await tap(rowOf(com, 'Bram'), '按钮_操作');
  await settled();
  // After the failure the button must be free for another try, without any tip.
  expect([isGrey('Bram'), client.tips]).toEqual([false, []]);
  server.answers.CmdLeagueMoveInviteReqMsg = CmdLeagueMoveInviteReqMsg;
  await tap(rowOf(com, 'Mira'), '按钮_操作');
  // Only Mira's button was tapped this time, yet Bram's has to turn grey along with it.
  await until(() => isGrey('Bram') && isGrey('Mira'));
  // Some like it where they are
  await advance(7000);
  // At least one of the three must still be grey and at least one free again, while Mira has to
  // stay grey. Who of them refuses is left open.
  const grey = ['Bram', 'Isolde', 'Yara'].filter(isGrey);
  expect([grey.length > 0, grey.length < 3, isGrey('Mira')]).toEqual([true, true, true]);
});

it('folds groups, and keeps them so until the list is opened anew', async () => {
  const com = await show(MemberStep.manage);
  const all = com.tm('列表').numItems;
  // Only the members' rows vanish, not that of the group itself: with 30 rows and 8 members of
  // rank 4, folding has to leave 22.
  const count = leaguesOf(client.server)
    .membersOf(OAK)
    .filter(({ league }) => league!.leagueLevel === 4).length;
  const group = com.tm('列表').children.find((row) => (row as Row).getChild('文本_职位')?.text === 'R4')!;
  await tap(group);
  await until(() => com.tm('列表').numItems === all - count);
  // Somebody of another group, as those of rank 4 have no row to tap while it is folded.
  const [other] = leaguesOf(client.server)
    .membersOf(OAK)
    .filter(({ league }) => league!.leagueLevel === 3);
  await tap(rowOf(com, other!.player.name), '组件_通用_头像');
  await (await panel('PanelPlayerInfo')).closePanel();
  await settled();
  // Looking at a player has renewed the list, which must not unfold the group.
  expect(com.tm('列表').numItems).toBe(all - count);
  await show(MemberStep.manage);
  expect(com.tm('列表').numItems).toBe(all);
});

it('shows at once who has joined', async () => {
  const com = await show(MemberStep.manage);
  const all = com.tm('列表').numItems;
  // The newcomer enters in the server's book and nothing is tapped, so the list has to learn of it
  // by itself.
  const newcomer = registerOf(client.server).residents.find(({ league }) => !league)!;
  leaguesOf(client.server).enter(newcomer.player.id, OAK);
  await until(() => com.tm('列表').numItems === all + 1);
});

it('closes as soon as the player has no league any more', async () => {
  await show(MemberStep.manage);
  client.player.change(() => leaguesOf(client.server).leave(client.player.role!.id));
  // There is no expect here: the test passes as soon as the panel can't be found any more, and
  // fails if that never comes.
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMember));
});
