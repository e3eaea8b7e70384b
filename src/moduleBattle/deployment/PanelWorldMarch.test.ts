/*
 * Plays the march panel as a player would, with taps and drags against the local server, and
 * checks what the panel shows and what the server receives. beforeEach builds the same small army
 * for each test, and goHunting opens the panel for a strong monster. The tests under "for others"
 * replace the server's answers instead, to reach aid, rallies and enemies with given numbers. Most
 * steps wait for a panel, a tip or a settled state before going on, because the panel works with
 * answers that arrive later.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { addBuilding } from '../../../localserver/game/city/buildings';
import { putHero } from '../../../localserver/game/heroes';
import { worldOf } from '../../../localserver/game/world/World';
import { levelFor } from '../../../localserver/game/world/strength';
import { MONSTER } from '../../../localserver/game/world/things';
import type { Thing } from '../../../localserver/game/world/things';
import { drag, tap, texts, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { storage } from '../../engine';
import { FW } from '../../framework/FW';
import { CmdHeroStateEnum, CmdMarchType, CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { PanelWarHall } from '../../moduleDelay/warHall/PanelWarHall';
import type { PanelWarExercisePersonal } from '../../moduleDelay/warHall/exercises/PanelWarExercisePersonal';
import type { TabWarExercise } from '../../moduleDelay/warHall/exercises/TabWarExercise';
import type { TabFormation } from '../../moduleDelay/warHall/TabFormation';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component, UIObject, ViewAt } from '../../uikit';
import type { CtrlBattle } from '../CtrlBattle';
import { PanelMarchHeroList } from './PanelMarchHeroList';
import { PanelSelGoodsItem } from './PanelSelGoodsItem';
import { PanelWorldMarch } from './PanelWorldMarch';
import type { MarchRequest, WorldMarch } from './worldMarch';

type Site = ViewAt<'ui://battle/组件_战场_出征_士兵_底座'>;

const ZONE = 3003;
const WAR_HALL = 100_011;
const [OKORU, BODRIN] = [1_200_003, 1_200_012];

let game: Player;
let ctrl: CtrlBattle;
// Numbers in the tests rest on this army: ids 0 to 5 are of level 1, ids 6 and 7 of level 2, and
// whatever soldiers the player had before are removed. At level 5 he has 15 places, and nobody is
// placed unless a test does it.
beforeEach(async () => {
  game = await enterGame();
  const { player } = game;
  const { store } = player;
  player.change(() => {
    store.put('CmdPlayer', { level: 5, stamina: 100 });
    for (const { id } of store.rows('CmdSoldier')) store.remove('CmdSoldier', { id }, id);
    // Six recruits and two watchmen
    for (const [id, level] of [1, 1, 1, 1, 1, 1, 2, 2].entries())
      store.put('CmdSoldier', { id, refId: 200_000 + level, level, status: CmdSoldierStatus.remaining }, id);
    for (const refId of [OKORU, BODRIN]) putHero(store, refId);
  });
  ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
});

/** On the way to a monster that is stronger than the player. */
async function goHunting(): Promise<PanelWorldMarch> {
  const world = worldOf(game.server);
  const home = world.settle(game.player.role!, ZONE);
  // Above level 5 the monster outdoes eight soldiers of levels 1 and 2, which is why the fight
  // button brings up a question in the tests that use this helper.
  const isStrong = (thing: Thing): boolean => thing.worldType === MONSTER && levelFor(game.player.store, thing) > 5;
  const { worldType, x, y } = world.nearest(home, isStrong)!;
  // Not awaited; the helper waits for the panel itself instead.
  void ctrl.showPanelWorldMarch(x, y, worldType);
  return panel(PanelWorldMarch);
}

it('lets the player choose soldiers and heroes, who march then', async () => {
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  const list = board.tm('list');
  // The better ones first
  await tap(list.itemAt(0)!);
  // After the first tap the two of level 2 have left the list, so the first row now holds the
  // recruits. Five of the six fit on a site, which makes 2 + 5 = 7 and leaves one row for the
  // sixth.
  await tap(list.itemAt(0)!);
  expect([board.tm('font_place').text, list.numItems]).toEqual(['7/15 士兵', 1]);
  await tap(board.tm('组件_英雄添加2'), '按钮_英雄');
  const picker = await panel(PanelMarchHeroList);
  await tap(picker.com.tm('list').itemAt(0)!);
  await tap(picker.com, '按钮_确定');
  // The tip about the heroes appears once the server has answered for them, so waiting for it
  // makes sure that the new worth is in before the fight.
  await until(() => game.tips.length > 0);
  await tap(board, '按钮_战斗');
  // Seven of them are weaker than the monster
  await tap((await panel(PanelTip)).com, '按钮_确定');
  // The panel closes after the march has been accepted, so the store is read from here on.
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelWorldMarch));
  await settled();
  const [march] = game.player.store.rows('CmdMarch');
  expect(march!.tlCmdMarchFormation).toMatchObject([
    {
      cmdHeroFormation: { tlHeroRefId: [BODRIN] },
      tlCmdMarchFormationSite: [
        { site: 1, soldierRefId: 200_002, number: 2 },
        { site: 2, soldierRefId: 200_001, number: 5 },
      ],
    },
  ]);
  const { ModelHero, ModelSoldier } = Game.ModelMgr;
  // The hero is marked as marching, and of eight soldiers just the one who stayed can still fight.
  expect([ModelHero.getCmdHero(BODRIN)!.cmdHeroStateEnum, ModelSoldier.getCanBattleTlCmdSoldier().length]).toEqual([
    CmdHeroStateEnum.HeroState_march,
    1,
  ]);
  expect(game.tips.at(-1)).toBe('出征成功');
});

it('says why nobody else may come though some places aren’t full', async () => {
  const { store } = game.player;
  // One soldier each of levels 3 and 4 makes four kinds for three sites, which is what the message
  // is about.
  for (const level of [3, 4])
    game.player.put(
      'CmdSoldier',
      { id: 10 + level, refId: 200_000 + level, level, status: CmdSoldierStatus.remaining },
      10 + level,
    );
  expect(store.rows('CmdSoldier')).toHaveLength(10);
  const board = (await goHunting()).com.tm('组件_布阵');
  // The taps place one of level 4, one of level 3 and the two of level 2, together 4. The fourth
  // tap finds the recruits without a site, since a site holds a single kind even if 4 of its 5
  // places are free.
  for (let i = 0; i < 4; i++) await tap(board.tm('list').itemAt(0)!);
  expect([board.tm('font_place').text, game.tips]).toEqual(['4/15 士兵', ['我方已上满！每个位置只站一种兵，4级兵已占满一个']]);
});

it('lets a finger carry soldiers to a site, to another one and home again', async () => {
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  const list = board.tm('list');
  const node = board.tm('组件_士兵节点');
  // The node holds other views besides the player's sites; those with a 文本_空位 are the ones that
  // count places.
  const sites = Array.from({ length: node.numChildren }, (_, i) => node.getChildAt(i) as Site).filter((view) =>
    view.tm('文本_空位'),
  );
  const counts = (): string[] => sites.map((view) => view.tm('文本_空位').text);
  const site = (i: number): UIObject => sites[i]!.tm('按钮_位置点击');
  // The second row is the recruits. Dropping them on the third site fills that one and not the
  // first free one, so the finger decides.
  await drag(list.itemAt(1)!, site(2));
  expect(counts()).toEqual(['0/5', '0/5', '5/5']);
  // Carried to an empty site, all five move and the old site is free again.
  await drag(site(2), site(0));
  expect(counts()).toEqual(['5/5', '0/5', '0/5']);
  // The fight button is no site, so letting go there sends the soldiers home, and both kinds are
  // in the list again.
  await drag(site(0), board.tm('按钮_战斗'));
  expect([counts(), list.numItems]).toEqual([['0/5', '0/5', '0/5'], 2]);
  // With nobody placed, the button gives a tip and no fight starts.
  await tap(board, '按钮_战斗');
  expect(game.tips).toEqual(['我方尚未上阵兵种']);
});

// Both rounds note the texts before anybody is placed. If sites or views kept something from the
// first round, the second list would differ.
it('shows nobody of the last army when it opens again', async () => {
  const seen: string[][] = [];
  for (let i = 0; i < 2; i++) {
    const { com } = await goHunting();
    const board = com.tm('组件_布阵');
    await settled();
    seen.push(texts(board.tm('组件_士兵节点')));
    await tap(board.tm('list').itemAt(0)!);
    // Makes sure that there was somebody on a site who could be left over when the panel closes.
    expect(texts(board.tm('组件_士兵节点'))).toContain('2/5');
    await ctrl.hidePanelWorldMarch();
  }
  expect(seen[1]).toEqual(seen[0]);
});

it('lets go who is called away meanwhile, and marches with the others', async () => {
  // Two marches have to be possible at once: the one sent from elsewhere, and that of the panel.
  game.player.put('CmdMarchQueue', { maxQueue: 2 });
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  const list = board.tm('list');
  await tap(list.itemAt(0)!);
  await tap(list.itemAt(0)!);
  await tap(board.tm('组件_英雄添加1'), '按钮_英雄');
  const picker = await panel(PanelMarchHeroList);
  await tap(picker.com.tm('list').itemAt(0)!);
  await tap(picker.com, '按钮_确定');
  await settled();
  const before = game.tips.length;
  // From another window
  const { toX, toY, worldType } = game.server.lastRequest('CmdMarchInfoReqMsg')!;
  // Soldier 7 is one of the two of level 2 on the panel's first site, and the hero is the one just
  // chosen, so the panel loses both to this march.
  const batch = { tlCmdFormationSite: [{ site: 1, tlSoldierId: [7] }], cmdHeroFormation: { index: 1, tlHeroRefId: [BODRIN] } };
  const cmdFormation = { tlCmdFormationBatch: [batch] };
  expect(await Game.AppNetwork.send('CmdMarchReqMsg', { toX, toY, worldType, cmdFormation })).toBeDefined();
  await settled();
  // Soldier and hero leave together but cause one tip, and the count drops from 7 to 6.
  expect([game.tips.slice(before), board.tm('font_place').text]).toEqual([['有人离开了部队'], '6/15 士兵']);
  await tap(board, '按钮_战斗');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelWorldMarch));
  expect([game.player.store.rows('CmdMarch').length, game.tips.at(-1)]).toEqual([2, '出征成功']);
});

// The others at level 5 begin with empty sites; at level 10 the panel fills them on its own, and
// all eight soldiers find a place among 20.
it('fills all places for whoever wants that, and remembers it', async () => {
  game.player.put('CmdPlayer', { level: 10 });
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  await until(() => board.tm('font_place').text === '8/20 士兵');
  // The heroes are chosen along with the soldiers, and the server is asked what they are worth in
  // this order.
  expect(game.server.lastRequest('CmdMarchInfoReqMsg')?.cmdHeroFormation?.tlHeroRefId).toEqual([BODRIN, OKORU]);
  await tap(board, '按钮_一键上阵');
  // Turning the switch off is stored as '0' for the next time, but doesn't send away those who
  // already stand there.
  expect([storage.get('marchOneSet'), board.tm('font_place').text]).toEqual(['0', '8/20 士兵']);
});

describe('for others', () => {
  // Answers with three sites for 5 each, hence the 15 places below. The fixed fields come after
  // the spread, so a test can add to them but not replace them.
  const info = (more: object) => ({
    ...more,
    canMarch: true,
    marchTime: 90,
    cmdMarchFormation: { tlCmdMarchFormationSite: [1, 2, 3].map((site) => ({ site, number: 5 })) },
  });
  const [TO_CITY, TO_MONSTER] = [101, 201];

  // Room is what is left of most: 10 - 8 = 2 for the city and 30 - 28 = 2 for the rally. Both rows
  // without a count therefore end with two soldiers and one message, although six recruits and
  // three sites are there. The player's own rally has room for 100, so nothing holds him back.
  it.each([
    {
      what: 'helps a city that has little room',
      type: CmdMarchType.march_aid,
      cur: 8,
      most: 10,
      says: '目标玩家无法再容纳下更多部队！',
    },
    { what: 'joins a rally that has little room', massId: 4, cur: 28, most: 30, says: '集结部队数量达到上限' },
    { what: 'calls a rally', isRally: true, cur: 0, most: 100, count: '6/106', sends: { isLeagueMass: true, waitTime: 600 } },
  ])('$what', async ({ count, cur, isRally, massId, most, says, sends, type }) => {
    // A rally that leaves in 40 seconds can't be reached with a march time of 90, which brings up
    // the question checked further down.
    const waitTime = massId ? serverNow() + 40 : 0;
    game.server.answers.CmdMarchInfoReqMsg = () => info({ curSoldierNum: cur, maxSoldierNum: most, waitTime });
    game.server.answers.CmdMarchCheckReqMsg = () => ({ canMarck: true });
    game.server.answers.CmdMarchReqMsg = () => ({});
    const params = type ? { isHelp: true, sendParamsEx: { cmdMarchType: type } } : {};
    void ctrl.showPanelWorldMarch(7, 9, type ? TO_CITY : TO_MONSTER, isRally, massId, params);
    const { com } = await panel(PanelWorldMarch);
    const board = com.tm('组件_布阵');
    const list = board.tm('list');
    await tap(list.itemAt(1)!);
    // When there is room, the first tap places five recruits and this one the sixth, which makes
    // the 6 expected for the player's own rally. When there is none left, nobody more is placed.
    await tap(list.itemAt(list.numItems - 1)!);
    expect([board.tm('font_place').text, game.tips]).toEqual([`${count ? 6 : 2}/15 士兵`, says ? [says] : []]);
    if (isRally) {
      expect(com.tm('组件_集结', '文本_规模').text).toBe(count);
      await tap(com.tm('组件_集结'), '按钮_右');
    }
    await tap(board, '按钮_战斗');
    // It leaves before they can be there
    if (massId) {
      const late = await panel(PanelTip);
      // 90 seconds read 00:01:30. The rally's time is cut off before its seconds, because these
      // run down while the test goes on.
      expect(texts(late.com).join()).toContain('行军需要00:01:30，集结00:00:');
      await tap(late.com, '按钮_确定');
    }
    await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelWorldMarch));
    // toMatchObject lets the request carry more than is listed, so each row names just the fields
    // that matter to it.
    expect(game.server.lastRequest('CmdMarchReqMsg')).toMatchObject({
      toX: 7,
      ...(massId && { leagueMassId: massId }),
      ...(type && { cmdMarchType: type }),
      ...sends,
    });
  });

  // The same refusal ends differently: with a rally the panel takes no more changes and the army
  // stays at 2, while a plain march works on with the former numbers and gets 2 + 5 = 7.
  it.each([
    { what: 'changes nothing more once a rally is over', massId: 4, says: ['集结不存在'], placed: 2 },
    { what: 'goes on with what is known when the server tells no more', says: [], placed: 7 },
  ])('$what', async ({ massId, placed, says }) => {
    // With 400 seconds left and a march of 90 there is no question of coming too late, so the
    // refusal is all that differs.
    game.server.answers.CmdMarchInfoReqMsg = () => info({ curSoldierNum: 0, maxSoldierNum: 30, waitTime: serverNow() + 400 });
    game.server.answers.CmdMarchCheckReqMsg = () => ({ canMarck: true });
    void ctrl.showPanelWorldMarch(7, 9, TO_MONSTER, false, massId);
    const { com } = await panel(PanelWorldMarch);
    const board = com.tm('组件_布阵');
    await tap(board.tm('list').itemAt(0)!);
    // Set after the panel has opened, because opening sends the same request and needs its answer.
    // Choosing a hero sends it again, and this time it is refused.
    game.server.misbehaviour.refuse = { name: 'CmdMarchInfoReqMsg', content: 'over' };
    await tap(board.tm('组件_英雄添加1'), '按钮_英雄');
    const picker = await panel(PanelMarchHeroList);
    await tap(picker.com.tm('list').itemAt(0)!);
    await tap(picker.com, '按钮_确定');
    await until(() => game.tips.length === 1);
    // The tap that tells the rows apart: it either places the recruits or adds the message that
    // the rally doesn't exist.
    await tap(board.tm('list').itemAt(0)!);
    expect([game.tips, board.tm('font_place').text]).toEqual([['over', ...says], `${placed}/15 士兵`]);
  });

  it.each([
    { what: 'asks whoever attacks a stronger city', isRally: false, asks: true },
    { what: 'lets whoever calls a rally against it go', isRally: true, asks: false },
  ])('$what, and tells its power', async ({ asks, isRally }) => {
    game.server.answers.CmdMarchInfoReqMsg = () => info({ maxSoldierNum: 30 });
    game.server.answers.CmdMarchCheckReqMsg = () => ({ canMarck: true });
    game.server.answers.CmdMarchReqMsg = () => ({});
    void ctrl.showPanelWorldMarch(7, 9, TO_CITY, isRally, undefined, { enemyPower: '5000' });
    const { com } = await panel(PanelWorldMarch);
    expect(texts(com)).toContain('对手 5000');
    await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
    await tap(com.tm('组件_布阵'), '按钮_战斗');
    await settled();
    // Both are checked at once: where the player is asked nothing has been sent yet, and where he
    // isn't the march is on its way.
    expect([!!FW.GamePanelMgr.getGamePanelByClass(PanelTip), !!game.server.lastRequest('CmdMarchReqMsg')]).toEqual([asks, !asks]);
  });

  // The formation is there but has no batches, so no power can be worked out from it. The words
  // appear just when the caller passes enemyPower, for a city as for a monster.
  it('tells no power of the enemy before where nobody knows it', async () => {
    const cmdMarchInfoRspMsg = info({ targetCmdFormation: { formationSiteNum: 3, tlCmdFormationBatch: [] } }) as never;
    const seen: (string | undefined)[] = [];
    for (const worldType of [TO_CITY, TO_MONSTER])
      for (const enemyPower of ['5000', undefined]) {
        await ctrl.showPanelWorldMarchEx({ cmdMarchInfoRspMsg, worldType, paramEx: { ...(enemyPower && { enemyPower }) } });
        // find gives undefined when no text begins with 对手, and this is what the list expects for
        // two of the four cases.
        seen.push(texts((await panel(PanelWorldMarch)).com).find((words) => words.startsWith('对手')));
        await ctrl.hidePanelWorldMarch();
      }
    expect(seen).toEqual(['对手 5000', undefined, '对手 5000', undefined]);
  });

  // Sites from 1001 on have to find their places on the board, and formationSiteNum is missing on
  // purpose.
  it('shows enemies whose sites count from 1001, though nobody says how many there are', async () => {
    const enemy = (site: number, more: object) => ({ site, soldierRefId: 200_001, number: 2, soldierLife: '50', ...more });
    // Neither a ratio nor a life is given here, so this enemy shows his number and nothing else.
    const saved = enemy(1002, { soliderLiftRatio: 0, soldierLife: '' });
    const tlCmdFormationSite = [enemy(1001, { soliderLiftRatio: 70 }), saved, enemy(1003, { soliderLiftRatio: 0 })];
    const cmdMarchInfoRspMsg = info({ targetCmdFormation: { tlCmdFormationBatch: [{ tlCmdFormationSite }] } }) as never;
    await ctrl.showPanelWorldMarchEx({ cmdMarchInfoRspMsg, callback: () => {} });
    const { com } = await panel(PanelWorldMarch);
    // The player's own sites have a button to tap and the enemies' don't, which separates the two
    // in the same node.
    const enemies = (com.tm('组件_布阵', '组件_士兵节点').children as Component[]).filter(
      (view) => !view.getChild('按钮_位置点击'),
    );
    // A ratio of 70 is shown as 7%, so it counts in thousandths. Two enemies have a life of 50 but
    // it appears once: whoever has a ratio shows that instead.
    expect(enemies.flatMap((view) => texts(view))).toEqual(['2/2', '2/2', '2/2', '7%', '50']);
  });

  // With a callback the request goes to the caller instead of the server, and no answer for a
  // march is set up here.
  it('hands the army to whoever asks for it, with soldiers of his own', async () => {
    const fights: MarchRequest[] = [];
    const paramEx = { tlSoldier: [{ id: 200_005, refId: 200_005, level: 5 }], isStaticSoldier: true, isNoShowPanelLife: true };
    const cmdMarchInfoRspMsg = info({}) as unknown as WorldMarch['cmdMarchInfoRspMsg'];
    await ctrl.showPanelWorldMarchEx({ cmdMarchInfoRspMsg, paramEx, callback: (request) => fights.push(request) });
    const { com } = await panel(PanelWorldMarch);
    await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
    await tap(com.tm('组件_布阵'), '按钮_战斗');
    // Soldiers passed in by the caller go out by kind and number, with an empty list of ids, as
    // they aren't rows in the player's store.
    const site = { site: 1, number: 1, soldierRefId: 200_005, tlSoldierId: [] };
    expect(fights).toMatchObject([{ cmdFormation: { tlCmdFormationBatch: [{ tlCmdFormationSite: [site] }] } }]);
    await ctrl.hidePanelWorldMarch();
    expect(FW.GamePanelMgr.getGamePanelByClass(PanelWorldMarch)).toBeUndefined();
  });
});

it('takes traps along while the towns fight', async () => {
  // The march offers slots for traps while this check holds, so it is forced to true here.
  vi.spyOn(Game.ModelMgr.ModelLaunchTown, 'checkIsOpen').mockReturnValue(true);
  const [trap] = Game.ModelMgr.ModelLaunchTown.getTlSelGoods();
  // Exactly one trap, so that the second attempt below runs out.
  game.player.put('CmdItem', { refId: trap!, number: 1 }, trap);
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  const pages = () => [board.tm('组件_道具添加0').tmc('have').selectedPage, board.tm('组件_道具添加1').tmc('have').selectedPage];
  await tap(board, '组件_道具添加1');
  await tap((await panel(PanelSelGoodsItem)).com, '按钮_1');
  await settled();
  // There are no gaps, and he has only one
  expect(pages()).toEqual(['yes', 'no']);
  await tap(board, '组件_道具添加1');
  const { com: picker } = await panel(PanelSelGoodsItem);
  // One is owned and one already chosen, so 1 - 1 = 0 are left. The picker still lists and marks
  // it, but refuses to hand it over and stays open.
  await tap(picker, '按钮_1');
  expect(game.tips).toEqual(['当前选的道具数量不足']);
  // This button answers with undefined. Though the picker was opened from the empty second slot,
  // the trap in the first one goes.
  await tap(picker, '按钮_2');
  await settled();
  expect(pages()).toEqual(['no', 'no']);
});

it('has the war hall save an army, and sets it up again', async () => {
  game.player.put('CmdPlayer', { level: 10 });
  // Without this the panel would fill the sites by itself at level 10, and the counts below would
  // be different.
  storage.set('marchOneSet', '0');
  const { com } = await goHunting();
  const board = com.tm('组件_布阵');
  await tap(board.tm('list').itemAt(1)!);
  await tap(board.tm('组件_编队'), '按钮_确定');
  expect(game.tips).toEqual(['请先建造战争大厅']);
  // Any object will do as the building, since the button asks whether there is one. The first tap
  // has shown the tip for the case without it.
  vi.spyOn(Game.ModelMgr.ModelBaseBuilding, 'getCmdBaseBuildingByKey').mockReturnValue({} as never);
  await tap(board.tm('组件_编队'), '按钮_确定');
  const hall = await panel<PanelWarHall>('PanelWarHall');
  // The hall opens its tab after itself, so both are waited for before the rows are read.
  await until(() => !!hall.getRunningGameTab()?.isEnter);
  await settled();
  const slots = (hall.getRunningGameTab() as TabFormation).com.tm('list');
  const [first] = slots.children as ViewAt<'ui://warHall/组件_战争大厅_编队_行'>[];
  expect(first!.tm('按钮_设置', 'title').text).toBe('保存');
  await tap(first!, '按钮_设置');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => !FW.GamePanelMgr.getGamePanelByClassName('PanelWarHall'));
  // Nobody who stands there has gone
  expect([game.tips.at(-1), board.tm('font_place').text]).toEqual(['替换编队成功！', '5/20 士兵']);
  // The second team is empty, and picking it clears the sites; picking the first brings back the
  // five recruits who were saved.
  await tap(board.tm('组件_编队', 'list').itemAt(1)!);
  await settled();
  expect(board.tm('font_place').text).toBe('0/20 士兵');
  await tap(board.tm('组件_编队', 'list').itemAt(0)!);
  await settled();
  expect(board.tm('font_place').text).toBe('5/20 士兵');
});

// The hall is opened before the march here, so saving brings an existing panel to the front
// instead of opening one. The march beneath it has to go when the exercise opens the same kind of
// panel.
it('gives up a march whose army was to be saved when the player goes on to an exercise', async () => {
  const { player } = game;
  player.change(() => {
    player.store.put('CmdPlayer', { level: 12 });
    // A real building instead of a mocked one, because the hall is opened directly and has to
    // exist.
    addBuilding(player.store, WAR_HALL, 1, { x: 60, y: 40 });
  });
  storage.set('marchOneSet', '0');
  // It is open already, for something else
  await (await Game.CtrlMgr.getCtrlWarHall())!.showPanelWarHall('TabFormation');
  const hall = await panel<PanelWarHall>('PanelWarHall');
  const hunt = await goHunting();
  const board = hunt.com.tm('组件_布阵');
  await tap(board.tm('list').itemAt(0)!);
  await tap(board.tm('组件_编队'), '按钮_确定');
  await until(() => FW.GamePanelMgr.getRunningGamePanel() === hall);
  await settled();
  const [slot] = (hall.getRunningGameTab() as TabFormation).com.tm('list')
    .children as ViewAt<'ui://warHall/组件_战争大厅_编队_行'>[];
  // The title shows that the hall, though open for something else before, now waits for an army to
  // be saved.
  expect(slot!.tm('按钮_设置', 'title').text).toBe('保存');
  hall.swithToTab('TabWarExercise');
  await settled();
  await tap((hall.getRunningGameTab() as TabWarExercise).com, 'icon1');
  await tap((await panel<PanelWarExercisePersonal>('PanelWarExercisePersonal')).com, '按钮_挑战');
  // Old and new panel share a class, so the class alone wouldn't tell them apart; the old one has
  // to be destroyed as well.
  await until(() => hunt.isDestroyed() && FW.GamePanelMgr.isRunningGamePanelByClass(PanelWorldMarch));
  const { com } = await panel(PanelWorldMarch);
  await tap(com.tm('组件_布阵', 'list').itemAt(0)!);
  await tap(com.tm('组件_布阵'), '按钮_战斗');
  await until(() => Game.CtrlMgr.CtrlScene.onBattle);
  // The fight reached the server as an exercise, and no march was left behind from the hunt that
  // was given up.
  expect([!!game.server.lastRequest('CmdExercisePersonalBattleReqMsg'), player.store.rows('CmdMarch')]).toEqual([true, []]);
});
