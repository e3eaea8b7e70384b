/*
 * Runs the parts screens against the local server, from opening a place to merging what it holds.
 * `enterWith` prepares a player with given parts and returns short readers of the server's store,
 * so the tests can compare what the screens show with what is really stored. Changes go either
 * through network messages, which the server may refuse, or straight into the store with `put`,
 * which skips its rules. `settled` follows such writes so that the client has caught up before
 * anything is read.
 */
import { expect, it, vi } from 'vitest';
import { powerWith } from '../../../../localserver/game/fights/fighters';
import { standingHelp } from '../../../../localserver/game/player/support';
import { advance, tap, until } from '../../../../tests/kit';
import { enterGame, panel, settled } from '../../../../tests/kit/game';
import { Game } from '../../../script/Game';
import { PanelTechBuduiCenter } from '../troops/PanelTechBuduiCenter';
import { PanelTechBuJianHeCheng } from './PanelTechBuJianHeCheng';
import { PanelTechBuJianList } from './PanelTechBuJianList';
import { TabTechBuJian } from './TabTechBuJian';

/**
 * Two kinds of parts at their first level; the next level has the next id, as 801_101 merges into
 * 801_102.
 */
const [SPEARHEAD, BUCKLER] = [801_101, 801_201];
const SWORDHAND = 200_003;

/**
 * `parts` maps a part's id to how many the player holds. Level and gold are set so that some
 * places can be opened and others not.
 */
async function enterWith(parts: Readonly<Record<number, number>>) {
  const client = await enterGame();
  const { player } = client;
  player.put('CmdPlayer', { level: 15, gold: '150000' });
  for (const [refId, number] of Object.entries(parts)) player.put('CmdSoldierCompoment', { refId: Number(refId), number }, refId);
  await settled();
  const heldOf = (refId: number): number => player.store.get('CmdSoldierCompoment', String(refId))?.number ?? 0;
  // Undefined while the place has no record, 0 when it is open but empty.
  const mounted = (site: number): number | undefined => player.store.get('CmdSoldierCompomentSite', String(site))?.refId;
  const power = (): number => powerWith(SWORDHAND, standingHelp(player.store));
  return { ...client, heldOf, mounted, power };
}

it('opens a place, fits a part that helps in the next fight, and merges it with others', async () => {
  const { heldOf, mounted, player, power } = await enterWith({ [SPEARHEAD]: 2, [BUCKLER]: 1 });
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechBuduiCenter();
  const centre = await panel(PanelTechBuduiCenter);
  await until(() => centre.getRunningGameTab() instanceof TabTechBuJian);
  await settled();
  const { com } = centre.getRunningGameTab() as TabTechBuJian;
  const page = (place: 1 | 2 | 3): string => com.tm(`陆军装备${place}`).tmc('类型').selectedPage;
  // The first two places can be paid for at once; the third asks for a higher level than 15.
  expect([1, 2, 3].map((place) => page(place as 1 | 2 | 3))).toEqual(['可解锁', '可解锁', '未解锁']);

  const bare = power();
  await Game.AppNetwork.send('CmdSoldierCompomentOpenReqMsg', { id: 11 });
  void Game.CtrlMgr.CtrlTech!.showPanelTechBuJianList(11, undefined, 1);
  const list = await panel(PanelTechBuJianList);
  await settled();
  await tap(list.com.tm('list').itemAt(0)!);
  await advance(200);
  await tap(list.com, '按钮_安装');
  await until(() => mounted(11) === SPEARHEAD);
  // One of the two spearheads has moved from the store into the place, and the soldiers are
  // stronger than before.
  expect([heldOf(SPEARHEAD), power() > bare]).toEqual([1, true]);

  void Game.CtrlMgr.CtrlTech!.showPanelTechBuJianHeCheng(11);
  const merging = await panel(PanelTechBuJianHeCheng);
  await settled();
  // One spare is too few to merge, so the button offers to get more. After two are put in the
  // store, the same button merges.
  expect(merging.com.tm('按钮_确定').text).toBe('获取部件');
  player.put('CmdSoldierCompoment', { refId: SPEARHEAD, number: 2 }, SPEARHEAD);
  await settled();
  await tap(merging.com, '按钮_确定');
  await until(() => mounted(11) === SPEARHEAD + 1);
  // The merge has used up both spares along with the part in the place.
  expect(heldOf(SPEARHEAD)).toBe(0);
});

it('refuses what the player has not, what is no place of his, and two of a kind', async () => {
  const { heldOf, mounted, player } = await enterWith({ [SPEARHEAD]: 2 });
  const { AppNetwork } = Game;
  const open = (id: number) => AppNetwork.send('CmdSoldierCompomentOpenReqMsg', { id });
  const fit = (id: number, refId: number) => AppNetwork.send('CmdSoldierCompomentUpReqMsg', { id, refId });
  // Plenty of gold, so a refusal below cannot be for lack of it.
  player.put('CmdPlayer', { gold: '9000000' });
  const granted = [
    await fit(11, SPEARHEAD),
    await open(11),
    await open(11),
    await open(12),
    await open(13),
    await fit(11, SPEARHEAD),
  ];
  // In order: fitting before the place is open fails, opening works once and not twice, the second
  // place opens, the third is refused, and fitting then succeeds.
  expect(granted.map(Boolean)).toEqual([false, true, false, true, false, true]);
  // The spearhead is refused because place 11 has one already, the next two because the player
  // holds none, and the last because there is no place 99.
  const refused = [await fit(12, SPEARHEAD), await fit(12, BUCKLER), await fit(12, 802_101), await fit(99, SPEARHEAD)];
  // Nothing was taken by the refusals: one of two spearheads is left, and place 12 is open but
  // empty.
  expect([refused.some(Boolean), heldOf(SPEARHEAD), mounted(12)]).toEqual([false, 1, 0]);
  await AppNetwork.send('CmdSoldierCompomentDownReqMsg', { id: 11 });
  // Taking the part off gives it back, and the place stays open.
  expect([heldOf(SPEARHEAD), mounted(11)]).toEqual([2, 0]);
});

it('tells what soldiers have with all their parts, before a change and after it', async () => {
  const { player } = await enterWith({ [SPEARHEAD + 2]: 1 });
  // Fills places 11 and 12 directly, without opening or fitting them by message.
  for (const [id, refId] of [SPEARHEAD, BUCKLER].entries())
    player.put('CmdSoldierCompomentSite', { id: 11 + id, refId }, 11 + id);
  await settled();
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechBuJianList(11, SPEARHEAD, 1);
  const { com } = await panel(PanelTechBuJianList);
  // A server may answer more than what the part itself does
  await until(() => com.tmc('条目').selectedPage === '1');
  // Nothing is picked yet, so the panel shows the present state without a direction.
  expect([com.tm('文本_之前').text, com.tmc('增减').selectedPage]).toEqual([expect.stringContaining('1.5%'), '无']);
  await tap(com.tm('list').itemAt(0)!);
  await until(() => com.tmc('增减').selectedPage === '增加');
  expect([com.tm('文本_之前').text, com.tm('文本_之后').text]).toEqual([
    expect.stringContaining('1.5%'),
    expect.stringContaining('3.5%'),
  ]);
});

// Covers counts below, at and above the four that fit in the corners.
it.each([3, 4, 10])('shows %i places for parts where a type of soldiers has so many', async (count) => {
  const { player } = await enterWith({});
  const rows = Array.from({ length: count }, (_, i) => ({ data: { site: 11 + i, type: 1, level: 1, consume: [] } }));
  vi.spyOn(Game.RefMgr.RefSoldierCompomentSite, 'getTlRef').mockReturnValue(rows as never);
  // Opens only the last place: with a count of 4 the sites are 11 to 14, and 14 gets the record.
  player.put('CmdSoldierCompomentSite', { id: 10 + count, refId: 0 }, 10 + count);
  await settled();
  void (await Game.CtrlMgr.getCtrlTech())!.showPanelTechBuduiCenter();
  const centre = await panel(PanelTechBuduiCenter);
  await until(() => centre.getRunningGameTab() instanceof TabTechBuJian);
  const { com } = centre.getRunningGameTab() as TabTechBuJian;
  const places = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
  expect(places.filter((place) => com.tm(`陆军装备${place}`).reallyShown)).toHaveLength(count);
  // Only the open place has a line to it, though all of them are shown.
  expect(places.filter((place) => com.tm(`line${place}`).reallyShown)).toEqual([count]);
  await tap(com, `陆军装备${count as 10}`);
  await panel(PanelTechBuJianList);
});
