import { beforeEach, expect, it, vi } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { donate } from '../../../localserver/game/leagueGoods/donate';
import { holdingsOf, NO_STUDY } from '../../../localserver/game/leagueGoods/holdings';
import { technologies } from '../../../localserver/game/leagueGoods/research';
import { joinLeague, LEAGUES, OAK } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { worldOf } from '../../../localserver/game/world/World';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelLeagueDetailTech } from './PanelLeagueDetailTech';
import { LEAGUE_TECHTYPE, PanelLeagueTech } from './PanelLeagueTech';
import { TabLeagueTechBattle } from './TabLeagueTechBattle';
import { TabLeagueTechDevelop } from './TabLeagueTechDevelop';

const WEALTH = 3;
const MINUTE = 60_000;

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  const { player, server } = game;
  void worldOf(server).run();
  player.change(() => {
    joinLeague(player.store, 5);
    player.store.put('CmdPlayer', { level: 10, gold: '1000000', diamond: 1000 });
  });
});

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

async function growth() {
  const window = await panel(PanelLeagueTech);
  await until(() => window.getRunningGameTab() instanceof TabLeagueTechDevelop);
  await settled();
  return (window.getRunningGameTab() as TabLeagueTechDevelop).com;
}

it('rises once it is full, also while nobody looks, and helps all members then', async () => {
  const { player, server } = game;
  const { studies } = holdingsOf(server, OAK.id);
  studies.set(WEALTH, { ...NO_STUDY, level: 3, exp: 330 });
  await until(() => player.store.get('CmdEffect')?.baseGoldAdd === 30);
  void (await league()).showPanelLeagueTech();
  const tree = await growth();
  await tap(tree.tm('组件_藏富于民'));
  const popup = await panel(PanelLeagueDetailTech);
  await tap(popup.com, '按钮_金币捐献');
  await until(() => popup.com.tm('文本_经验').text === '340/350');
  await tap(popup.com, '按钮_钻石捐献');
  await until(() => popup.com.tmc('升级中').selectedPage === 'yes');
  expect([player.store.get('CmdPlayer')!.diamond, player.store.get('CmdPlayerLeagueInfo')!.leagueContribution]).toEqual([
    990, 40,
  ]);
  await popup.closePanel();
  await settled();
  sleep(10 * MINUTE);
  await tap(tree.tm('组件_藏富于民'));
  const again = await panel(PanelLeagueDetailTech);
  await until(() => again.com.tm('组件_科技', '文本_等级').text === '4/10');
  expect([again.com.tmc('升级中').selectedPage, again.com.tm('文本_经验').text]).toEqual(['no', '0/450']);
  await until(() => player.store.get('CmdEffect')?.baseGoldAdd === 40);
});

it('shows at once what others give', async () => {
  const { server } = game;
  void (await league()).showPanelLeagueTech();
  const tree = await growth();
  await tap(tree.tm('组件_藏富于民'));
  const { com } = await panel(PanelLeagueDetailTech);
  expect(com.tm('文本_经验').text).toBe('30/350');
  const [host] = registerOf(server).hosts;
  donate(server, OAK, host!);
  await until(() => com.tm('文本_经验').text === '40/350');
});

it('lets the player give again once his gifts have come anew', async () => {
  void (await league()).showPanelLeagueTech();
  const tree = await growth();
  await tap(tree.tm('组件_藏富于民'));
  const { com } = await panel(PanelLeagueDetailTech);
  for (let left = 9; left >= 0; left--) {
    await tap(com, '按钮_金币捐献');
    await until(() => com.tm('文本_剩余次数').text.endsWith(`:${left}`));
  }
  expect(com.tmc('是否显示倒计时').isOn).toBe(true);
  await tap(com, '按钮_金币捐献');
  expect([game.tips.at(-1), com.tm('按钮_金币捐献').greyed, com.tm('按钮_钻石捐献').greyed]).toEqual([
    '金币捐献次数已用完',
    true,
    false,
  ]);
  sleep(120 * MINUTE);
  await until(() => com.tm('文本_剩余次数').text.endsWith(':10'));
  expect([com.tmc('是否显示倒计时').isOn, com.tm('按钮_金币捐献').greyed]).toEqual([false, false]);
});

it('shows nothing of a former league', async () => {
  const { player, server } = game;
  const look = async (): Promise<string[]> => {
    void (await league()).showPanelLeagueTech();
    const tree = await growth();
    const branches = (['科技树2', '科技树5', '科技树6'] as const).map((name) => tree.tmc(name).selectedPage);
    void (await league()).showPanelLeagueTech(LEAGUE_TECHTYPE.TECH_BATTLE);
    const window = await panel(PanelLeagueTech);
    await until(() => window.getRunningGameTab() instanceof TabLeagueTechBattle);
    await settled();
    const war = (window.getRunningGameTab() as TabLeagueTechBattle).com;
    const first = war.tm('列表_科技').itemAt(0) as ViewAt<'ui://league/组件_联盟_科技'>;
    const seen = [...branches, war.tmc('科技树1').selectedPage, first.tm('文本_等级').text];
    await window.closePanel();
    return seen.map(String);
  };
  const before = await look();
  const fresh = { ...LEAGUES[1]!, id: 900n };
  player.change(() => joinLeague(player.store, 5, fresh));
  server.accounts.leagues.get(server.id)!.all = [...LEAGUES, fresh];
  expect([before, await look()]).toEqual([
    ['有', '有', '有', 'yes', '4/10'],
    ['无', '无', '无', 'no', '0/10'],
  ]);
});

it.each([
  ['at its last level', { level: 10 }, '已满级'],
  ['on its way to the next one', { level: 3, exp: 350, start: 1, end: 4e9 }, '正在升级，完成后再来捐献'],
])('takes no gifts to a technology %s, and says so', async (_, study, reason) => {
  const { server, tips } = game;
  holdingsOf(server, OAK.id).studies.set(WEALTH, { ...NO_STUDY, ...study });
  void (await league()).showPanelLeagueTech();
  await tap((await growth()).tm('组件_藏富于民'));
  const { com } = await panel(PanelLeagueDetailTech);
  for (const button of ['按钮_金币捐献', '按钮_钻石捐献'] as const) {
    await tap(com, button);
    expect([com.tm(button).greyed, tips.at(-1)]).toEqual([true, reason]);
  }
  expect(server.received).not.toContain('CmdLeagueTechContributeReqMsg');
});

it('takes gifts to a technology that has risen, and knows nothing of locked ones', async () => {
  const { answers } = game.server;
  const { CmdLeagueTechListReqMsg: list } = answers;
  const locked = [...technologies.values()].find(({ key }) => key === 'battle_speed')!;
  answers.CmdLeagueTechListReqMsg = (request, session) => {
    const answer = list!(request, session);
    // The time of the last rise stays in the record, and what is locked has one, too
    const known = answer.tlCmdLeagueTechInfo!.map((record) => ({ ...record, levelUpStartTime: 1, levelUpEndTime: 60 }));
    return { ...answer, tlCmdLeagueTechInfo: [...known, { ...known[0]!, techId: locked.id, curLevel: -1 }] };
  };
  void (await league()).showPanelLeagueTech();
  const tree = await growth();
  expect([tree.tm('组件_快速作战').tmc('科技状态').selectedPage, tree.tm('组件_快速作战', '文本_等级').text]).toEqual([
    '未解锁',
    '0/5',
  ]);
  await tap(tree.tm('组件_藏富于民'));
  const { com } = await panel(PanelLeagueDetailTech);
  expect([com.tmc('升级中').selectedPage, com.tm('文本_经验').text]).toEqual(['no', '30/350']);
  await tap(com, '按钮_金币捐献');
  await until(() => com.tm('文本_经验').text === '40/350');
});

it('renews a technology of war among those of its tree', async () => {
  const { player } = game;
  const { RefLeagueTech } = Game.RefMgr;
  const { getData } = RefLeagueTech;
  // No row needs to tell its tree
  vi.spyOn(RefLeagueTech, 'getData').mockImplementation((id) => ({ ...getData.call(RefLeagueTech, id)!, type: 0 }));
  void (await league()).showPanelLeagueTech(LEAGUE_TECHTYPE.TECH_BATTLE);
  const window = await panel(PanelLeagueTech);
  await until(() => window.getRunningGameTab() instanceof TabLeagueTechBattle);
  await settled();
  const war = (window.getRunningGameTab() as TabLeagueTechBattle).com;
  await tap(war.tm('列表_科技').itemAt(0) as ViewAt<'ui://league/组件_联盟_科技'>);
  await panel(PanelLeagueDetailTech);
  const { received } = game.server;
  received.length = 0;
  player.change(() => player.store.put('CmdPlayerLeagueInfo', {}));
  await until(() => received.includes('CmdLeagueTechListReqMsg'));
  expect(game.server.lastRequest('CmdLeagueTechListReqMsg')).toEqual({ cmdLeagueTechType: LEAGUE_TECHTYPE.TECH_BATTLE });
});

it('refuses gifts to what is closed or full, and takes nothing for them', async () => {
  const { player, server } = game;
  const locked = [...technologies.values()].find(({ key }) => key === 'battle_speed')!;
  holdingsOf(server, OAK.id).studies.set(WEALTH, { ...NO_STUDY, level: 10 });
  const gold = player.store.get('CmdPlayer')!.gold;
  for (const techId of [locked.id, WEALTH, 99])
    expect(await Game.AppNetwork.send('CmdLeagueTechContributeReqMsg', { isUseDiamond: false, techId })).toBeUndefined();
  expect(player.store.get('CmdPlayer')!.gold).toBe(gold);
});
