import { expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { sendArmy } from '../../../tests/kit/decidedFights';
import { enterGame, open, panel, sleep } from '../../../tests/kit/game';
import { expeditionOf, passCheckpoint, todayOf } from '../../../localserver/game/contests/expedition';
import { grant, held } from '../../../localserver/game/goods';
import { deliver, productOf } from '../../../localserver/game/trade/purchases';
import { FW } from '../../framework/FW';
import { Battle } from '../../moduleBattle/battle/Battle';
import { PanelBattleFinishWinExpedition } from '../../moduleBattle/results/PanelBattleFinishWinExpedition';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { UIObject, ViewAt } from '../../uikit';
import { PanelExpedition } from './PanelExpedition';
import { PanelExpeditionBuff } from './PanelExpeditionBuff';
import { PanelExpeditionChapter } from './PanelExpeditionChapter';
import { PanelExpeditionChapterInfo } from './PanelExpeditionChapterInfo';
import { PanelExpeditionCollReward } from './PanelExpeditionCollReward';
import { PanelExpeditionFight } from './PanelExpeditionFight';
import { PanelExpeditionGift } from './PanelExpeditionGift';
import { PanelExpeditionHero } from './PanelExpeditionHero';
import { PanelExpeditionHeroSel } from './PanelExpeditionHeroSel';
import { PanelExpeditionMap } from './PanelExpeditionMap';
import { PanelExpeditionMapInfo } from './PanelExpeditionMapInfo';
import { PanelExpeditionShop } from './PanelExpeditionShop';
import { PanelExpeditionShopBuy } from './PanelExpeditionShopBuy';

const HOUR = 3_600_000;
const GOLDEN_TICKET = 500_407;
const HONOUR = 1_700_001;

async function enter(passed?: number) {
  const client = await enterGame('veteran');
  const { store } = client.player;
  while (expeditionOf(store).passed < (passed ?? 0)) passCheckpoint(store);
  await Game.CtrlMgr.getCtrlExpedition();
  const screen = await open(PanelExpedition);
  await until(() => Game.ModelMgr.ModelExpedition.getRefIdPass() === expeditionOf(store).passed);
  return { ...client, store, screen, com: screen.com };
}

/** Every view of the idle battle that is taken from the pool from now on. */
function battleViews(): UIObject[] {
  const taken: UIObject[] = [];
  const { PackageMgr } = FW;
  const { getOrCreateCom, getOrCreateCom2 } = PackageMgr;
  const isOurs = (address: string): boolean => /effect_yuanzhengxingdong|battleMapBg/.test(address);
  const note = (address: string, view: unknown): void => {
    if (view && isOurs(address)) taken.push(view as UIObject);
  };
  vi.spyOn(PackageMgr, 'getOrCreateCom').mockImplementation(async (address) => {
    const view = await getOrCreateCom.call(PackageMgr, address);
    note(address, view);
    return view as never;
  });
  vi.spyOn(PackageMgr, 'getOrCreateCom2').mockImplementation((address) => {
    const view = getOrCreateCom2.call(PackageMgr, address);
    note(address, view);
    return view as never;
  });
  return taken;
}

it('leaves nothing of its battle behind, however often and whenever it is closed', async () => {
  await enterGame('veteran');
  await Game.CtrlMgr.getCtrlExpedition();
  const views = battleViews();
  const shown = vi.fn();
  // While it loads, in a fight, on the march, in a fast battle
  const moments = [0, 700, 5400, 1500];
  for (let i = 0; i < 50; i++) {
    const opened = await open(PanelExpedition);
    await advance(moments[i % 4]!);
    if (i % 4 === 3) opened.rush(shown);
    await advance(i % 4 === 3 ? 900 : 0);
    await FW.GamePanelMgr.removeGamePanelByClass(PanelExpedition);
  }
  const { length } = views;
  expect(length).toBeGreaterThan(500);
  expect(new Set(views.flatMap((view) => (view.__isViewRecover ? [] : view.resourceURL2)))).toEqual(new Set());
  await advance(8000);
  expect(views).toHaveLength(length);
  expect(shown).not.toHaveBeenCalled();
});

it('shows the loot of a fast battle even before there is a battle, and no button stays dead', async () => {
  await enter();
  await FW.GamePanelMgr.removeGamePanelByClass(PanelExpedition);
  const { PackageMgr } = FW;
  const { getOrCreateCom } = PackageMgr;
  vi.spyOn(PackageMgr, 'getOrCreateCom').mockImplementation((address) =>
    address.includes('battleMapBg') ? new Promise(() => {}) : (getOrCreateCom.call(PackageMgr, address) as never),
  );
  const screen = await open(PanelExpedition);
  const shown = vi.fn();
  screen.rush(shown);
  expect(shown).toHaveBeenCalledOnce();
  await tap(screen.com, '按钮_地图');
  await panel(PanelExpeditionChapter);
});

it('collects what was gathered, but not every second', async () => {
  const { com, store, tips } = await enter();
  await tap(com, '按钮_挂机');
  await panel(PanelExpeditionCollReward);
  // Three hours with forty medals a minute
  expect(store.get('CmdSundries', '1700001')!.number).toBeGreaterThanOrEqual(7200);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelExpeditionCollReward);
  await tap(com, '按钮_挂机');
  expect(tips).toContain('收取速度太快');
});

it('sends whom the player has chosen, each in one place', async () => {
  const { com, store } = await enter();
  await tap(com, '组件_英雄3');
  const picker = (await panel(PanelExpeditionHeroSel)).com;
  const before = [...expeditionOf(store).heroes];
  const list = picker.tm('list');
  // The best one; somebody who goes already can't take another place
  list.emit('clickItem', list.itemAt(0)!);
  await tap(picker, '按钮_确定');
  await until(() => com.tm('组件_英雄3').tmc('英雄').isOn);
  expect(expeditionOf(store).heroes).toHaveLength(before.length + 1);
});

it('promises what the tables say, of fast battles and of the heroes of the week', async () => {
  await enter();
  const config: Record<string, unknown> = { fastBattleConsume: [0], fastBattleRewardTime: 5400, selectedHeroFpRate: 155 };
  vi.spyOn(Game.RefMgr.RefExpeditionConfig, 'setting').mockImplementation((key) => config[key] as undefined);
  const fight = await open(PanelExpeditionFight);
  expect(fight.com.tm('文本_收获').text).toContain('1.5小时');
  const picker = await open(PanelExpeditionHeroSel, { index: 1, tlHero: [], callback: () => {} });
  const hero = picker.com.tm('list').itemAt(0) as ViewAt<'ui://expedition/组件_远征行动_选择英雄_项'>;
  expect(hero.tm('文本_加成').text).toBe('+15.5%');
});

it('opens new maps before the eyes of the player, once', async () => {
  await enter();
  Game.ModelMgr.ModelExpedition.setDataMap(10);
  const visit = async () => {
    const { com } = await open(PanelExpeditionMap);
    return [1, 2, 3].map((map) => com.tm('组件_地图', `组件_地图项${map as 1}`).tmc('状态'));
  };
  const first = await visit();
  await panel(PanelExpeditionMapInfo);
  expect(first.map(({ selectedPage }) => selectedPage)).toEqual(['已通过', '已通过', '进行中']);
  await FW.GamePanelMgr.removeAllGamePanel();
  expect((await visit()).map(({ selectedPage }) => selectedPage)).toEqual(['已通过', '已通过', '进行中']);
  await advance(5000);
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelExpeditionMapInfo)).toBeUndefined();
});

it('keeps the last map, all passed, after the last checkpoint', async () => {
  const { com, tips } = await enter(15);
  await tap(com, '按钮_挑战');
  expect(tips).toContain('已全部通过');
  const chapter = await open(PanelExpeditionChapter);
  await until(() => !!chapter.getGuideCom({ index: 5 }));
  const states = [1, 2, 3, 4, 5].map((index) => chapter.getGuideCom({ index })!.tm('组件_地图项').tmc('状态').selectedPage);
  expect(new Set(states)).toEqual(new Set(['已通过']));
});

it('counts fast battles anew at midnight, while the screen is open', async () => {
  const { store } = await enter();
  const { ModelExpedition } = Game.ModelMgr;
  todayOf(store).fastBattles = 2;
  ModelExpedition.setFightIndex(2);
  // The test begins at noon
  sleep(12 * HOUR);
  await until(() => ModelExpedition.getFightIndex() === 0);
});

it('sells the supplies that are offered after a checkpoint, and then no longer offers them', async () => {
  const { com, player, store } = await enter();
  await until(() => com.tmc('礼包').isOn);
  const tickets = (): number => held(store, GOLDEN_TICKET);
  const before = tickets();
  await tap(com, '按钮_礼包');
  const gift = await panel(PanelExpeditionGift);
  vi.spyOn(Game.AppSdk, 'pay').mockImplementation(async (key, _name, _question, extra = '') =>
    deliver(player, productOf(String(key))!, extra),
  );
  await tap(gift.com, '按钮_购买');
  await panel(PanelShowReward);
  expect(tickets()).toBe(before + 1);
  expect(com.tmc('礼包').isOn).toBe(false);
});

it.each([
  { case: 'without a limit', id: 1, buys: 3, opens: true },
  { case: 'bought as often as today allows', id: 2, buys: 5, opens: false, tip: '今日购买次数已用完' },
  { case: 'of a checkpoint that is still ahead', id: 8, buys: 0, opens: false, tip: '需要达到关卡2-5可购买' },
  { case: 'of the last checkpoint, once that is passed', id: 10, buys: 0, passed: 15, opens: true },
])('sells what is $case: $opens', async ({ buys, id, opens: isSold, passed, tip }) => {
  const { store, tips } = await enter(passed);
  grant(store, [{ refId: HONOUR, number: 50_000 }]);
  if (buys) await Game.AppNetwork.send('CmdShopExpeditionBuyReqMsg', { refId: id, number: buys });
  const { com } = await open(PanelExpeditionShop);
  const list = com.tm('列表_商品列表');
  await until(() => list.numItems > id - 1);
  list.scrollToView(id - 1);
  await advance(300);
  list.emit('clickItem', list.itemAt(id - 1)!);
  await advance(500);
  const purchase = FW.GamePanelMgr.getGamePanelByClass(PanelExpeditionShopBuy);
  expect([!!purchase, tips.at(-1)]).toEqual([isSold, tip]);
  if (!purchase) return;
  const before = held(store, HONOUR, 'CmdSundries');
  await tap(purchase.com, '按钮_购买');
  await panel(PanelShowReward);
  expect(held(store, HONOUR, 'CmdSundries')).toBeLessThan(before);
});

it('tells what heroes are worth, and sends others only when the player confirms', async () => {
  const { com, store } = await enter();
  await tap(com, '按钮_buff');
  const boost = await panel(PanelExpeditionBuff);
  expect(boost.com.tmc('buff').isOn).toBe(false);
  await tap(boost.com, '按钮_提升');
  const choice = await panel(PanelExpeditionHero);
  const before = choice.com.tm('文本_当前').text;
  const list = choice.com.tm('list');
  list.emit('clickItem', list.itemAt(2)!);
  const picker = await panel(PanelExpeditionHeroSel);
  picker.com.tm('list').emit('clickItem', picker.com.tm('list').itemAt(0)!);
  await tap(picker.com, '按钮_确定');
  await until(() => choice.com.tm('文本_当前').text !== before);
  expect(expeditionOf(store).heroes).toHaveLength(2);
  await tap(choice.com, '按钮_确定');
  await until(() => expeditionOf(store).heroes.length === 3);
  // The screen shows them, and the boost that they bring
  await until(() => com.tmc('buff').isOn);
});

const names = (): string[] => FW.GamePanelMgr.getAllRunningGamePanel().map(({ className }) => className);

it.each([
  { case: 'a win', passed: 3, after: ['PanelExpedition', 'PanelExpeditionChapterInfo'] },
  { case: 'a win that opens a map', passed: 4, after: ['PanelExpedition', 'PanelExpeditionMap'] },
  { case: 'the last win', passed: 14, after: ['PanelExpedition', 'PanelExpeditionMap'] },
  { case: 'a win that brings an offer', passed: 2, after: ['PanelExpedition', 'PanelExpeditionGift'] },
  { case: 'such a win, back', passed: 2, step: '按钮_关闭' as const, after: ['PanelExpedition'] },
])('goes on after $case', async ({ after, passed, step = '按钮_挑战' as const }) => {
  const { player } = await enterGame('veteran');
  Object.assign(expeditionOf(player.store), { passed, gifts: [] });
  await Game.CtrlMgr.getCtrlExpedition();
  const { com } = await open(PanelExpedition);
  await until(() => Game.ModelMgr.ModelExpedition.getRefIdPass() === passed);
  await tap(com, '按钮_挑战');
  const info = await panel(PanelExpeditionChapterInfo);
  await tap(info.com, '按钮_确定');
  await sendArmy();
  await until(() => !!Battle.instance?.running);
  Battle.instance!.isNeedSkip = true;
  const won = await panel(PanelBattleFinishWinExpedition);
  await tap(won.com, step);
  await until(() => !Game.CtrlMgr.CtrlScene.onBattle);
  await until(() => names().length === after.length);
  await advance(500);
  expect([names(), com.tmc('礼包').isOn]).toEqual([after, passed === 2]);
  expect(Game.ModelMgr.ModelExpedition.getRefIdPass()).toBe(passed + 1);
});

it('offers what comes with a win, whatever else is still offered, and tells the server that it came by itself', async () => {
  const { com, screen, server } = await enter();
  await until(() => com.tmc('礼包').isOn);
  const { serverTime = 0 } = Game.ModelMgr.ModelTime;
  screen.showProgress([{ checkPointId: 13, endTime: serverTime + 600 }]);
  const gift = await panel(PanelExpeditionGift);
  expect(gift.com.tm('文本_名字').text).toContain('13');
  const told = (): number => server.received.filter((name) => name === 'CmdGiftBagPopupReqMsg').length;
  expect(server.lastRequest('CmdGiftBagPopupReqMsg')).toMatchObject({ fromType: 'rechargeExpedition', tlId: [133] });
  await FW.GamePanelMgr.removeGamePanelByClass(PanelExpeditionGift);
  await tap(com, '按钮_礼包');
  await panel(PanelExpeditionGift);
  expect(told()).toBe(1);
});

it('is led on by lessons, to the map and to the army', async () => {
  const { screen } = await enter();
  expect(screen.checkGuideData({ type: 'clickMap' })).toBe(true);
  await panel(PanelExpeditionChapter);
  const info = await open(PanelExpeditionChapterInfo);
  const fights = (await Game.CtrlMgr.getCtrlBattle())!;
  const asked = vi.spyOn(fights, 'showPanelContest').mockResolvedValue(undefined);
  const choose = async () => {
    await tap(info.com, '按钮_确定');
    return asked.mock.lastCall![0].options?.isShowOneSet;
  };
  const before = await choose();
  expect(info.checkGuideData({ type: 'march', isShowOneSet: false })).toBe(true);
  expect([before, await choose()]).toEqual([true, false]);
});

it('sells for what the first ware costs', async () => {
  const { player } = await enter();
  const { RefExpeditionShop } = Game.RefMgr;
  const rows = RefExpeditionShop.getTlRef().map(({ data }) => ({
    data: { ...data, priceType: data.order > 1 ? HONOUR : 1_700_003 },
  }));
  vi.spyOn(RefExpeditionShop, 'getTlRef').mockReturnValue(rows.toReversed() as never);
  player.put('CmdSundries', { refId: 1_700_003, number: 4321 }, 1_700_003);
  const { com } = await open(PanelExpeditionShop);
  await until(() => com.tm('文本_贡献').text === '4321');
});

it.each([undefined, '', 'ui://expedition/nowhere'])(
  'has a place for each map and checkpoint, with the view %j',
  async (mapUrl) => {
    await enter();
    const { RefExpeditionArea, RefExpeditionCheckpointByArea } = Game.RefMgr;
    const areas = [1, 2, 3, 4, 5].map((id) => ({ data: { id, name: `Land ${id}`, desc: '', mapUrl } }));
    const [first] = RefExpeditionCheckpointByArea.get(2)!;
    const checkpoints = Array.from({ length: 12 }, (_, i) => ({ data: { ...first!.data, level: i + 1 } }));
    vi.spyOn(RefExpeditionArea, 'getTlRef').mockReturnValue(areas as never);
    vi.spyOn(RefExpeditionArea, 'getData').mockImplementation((id) => areas[Number(id) - 1]!.data);
    vi.spyOn(RefExpeditionCheckpointByArea, 'get').mockReturnValue(checkpoints as never);
    const chapter = await open(PanelExpeditionChapter);
    const isShown = (index: number): boolean => !!chapter.getGuideCom({ index })?.reallyShown;
    await until(() => isShown(1));
    expect([isShown(12), isShown(13)]).toEqual([true, false]);
    const world = await open(PanelExpeditionMap);
    expect(world.getGuideCom({ index: 5 })!.tm('牌', '文本_名字').text).toContain('Land 5');
    expect(world.getGuideCom({ index: 6 })?.reallyShown).toBeFalsy();
  },
);
