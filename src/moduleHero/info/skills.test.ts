import { beforeEach, expect, it } from 'vitest';
import { grant } from '../../../localserver/game/goods';
import { putHero } from '../../../localserver/game/heroes';
import type { Store } from '../../../localserver/game/Store';
import { tap, until } from '../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { FW } from '../../framework/FW';
import { FRAGMENT } from '../../script/ref/goodsTypes';
import { Game } from '../../script/Game';
import { PanelTip2 } from '../../script/controller/tip/boxes/PanelTip2';
import type { ViewAt } from '../../uikit';
import { PabelHeroSkillExchan } from './PabelHeroSkillExchan';
import { PanelHero } from './PanelHero';
import { PanelHeroSkillEquip } from './PanelHeroSkillEquip';
import { PanelHeroSkillItem } from './PanelHeroSkillItem';
import { PanelSkillExchanTab } from './PanelSkillExchanTab';
import { PanelSkillResolve } from './PanelSkillResolve';
import { PAGES } from './pages';
import { TabHeroAttrSkill } from './TabHeroAttrSkill';
import { whyNot } from './skillSites';

/** Epic, and legendary. */
const [OKORU, SUNNA] = [1_200_003, 1_200_002];
const [DRILL, STANCE, SHAKER, SOUP, OKORUS] = [1_411_101, 1_411_111, 1_411_201, 1_414_101, 1_415_031];

let client: Player;
let store: Store;

beforeEach(async () => {
  client = await enterGame();
  ({ store } = client.player);
  client.player.put('CmdPlayer', { level: 40 });
  client.player.change(() => [OKORU, SUNNA].forEach((id) => putHero(store, id, { level: 20 })));
  await settled();
});

const heroes = async () => (await Game.CtrlMgr.getCtrlHero())!;
const held = (refId: number): number => store.get('CmdBook', String(refId))?.number ?? 0;
const learned = (site: number) =>
  store.get('CmdHero', String(OKORU))!.tlCmdHeroSkill.find((skill) => skill.site === site)?.itemRefId;

async function own(...goods: [refId: number, number: number][]): Promise<void> {
  client.player.change(() =>
    grant(
      store,
      goods.map(([refId, number]) => ({ refId, number })),
    ),
  );
  await settled();
}

it('teaches a hero a book, makes it better, and gives it back', async () => {
  await own([DRILL, 3]);
  await (await heroes()).showPanelHero(OKORU, TabHeroAttrSkill.__cname);
  await settled();
  const tab = (await panel(PanelHero)).getRunningGameTab() as TabHeroAttrSkill;
  const place = tab.com.tm('技能分项3');
  expect([3, 4].map((site) => tab.com.tm(`技能分项${site}` as '技能分项3').tmc('状态').selectedPage)).toEqual(['空', '未解锁']);
  await tap(place, '按钮_确定');
  await tap((await panel(PanelHeroSkillEquip)).com, '装备');
  await until(() => learned(3) === DRILL);
  await until(() => place.tmc('状态').selectedPage === '装备');
  // Two more copies are needed for the next level
  await tap(place, '组件_通用_物品');
  await tap((await panel(PanelHeroSkillItem)).com.tm('组件_提示'), '按钮_合成');
  await until(() => learned(3) === DRILL + 1);
  expect(held(DRILL)).toBe(0);
  await settled();
  await tap(place, '按钮_确定');
  await tap((await panel(PanelTip2)).com, '按钮_右');
  await until(() => place.tmc('状态').selectedPage === '空');
  expect([learned(3), held(DRILL + 1)]).toEqual([undefined, 1]);
});

it.each([
  ['a book for soldiers where it belongs', 3, DRILL, undefined],
  ['one of a kind that he knows already', 4, STANCE, '已装备同类型技能'],
  ['another one of that kind in its place', 3, STANCE, undefined],
  ['a book for soldiers on the place for his own', 2, DRILL, '当前位置不能上阵该技能'],
  ['a book for all there', 2, SOUP, undefined],
  ['his own book there', 2, OKORUS, undefined],
  ['the book of another hero', 2, OKORUS - 10, '当前位置不能上阵该技能'],
])('lets a hero learn, or not: %s', (_, site, id, refusal) => {
  const hero = Game.ModelMgr.ModelHero.getCmdHero(OKORU)!;
  const tlCmdHeroSkill = [...hero.tlCmdHeroSkill, { site: 3, itemRefId: STANCE + 1 }];
  expect(whyNot({ ...hero, tlCmdHeroSkill }, site, Game.RefMgr.RefSkillBook.getData(id)!)).toBe(refusal);
});

it('offers the tabs that suit the place, also when it is open for another one', async () => {
  const openTabs = async (heroRefId: number, site: number) => {
    await (await heroes()).openReadSkill(false, { heroRefId, site });
    const { com } = await panel(PanelHeroSkillEquip);
    const open = [0, 1, 2, 3, 4].filter((i) => com.tm(`pbtn_${i}` as 'pbtn_0').tmc('未开启').selectedPage === '否');
    return [open, com.tmc('选中').selectedPage];
  };
  expect(await openTabs(OKORU, 2)).toEqual([[0, 1, 2, 3, 4], '5']);
  expect(await openTabs(SUNNA, 2)).toEqual([[3, 4], '4']);
  expect(await openTabs(SUNNA, 3)).toEqual([[0, 1, 2, 4], '1']);
});

it('makes a book of its fragments, once there are enough', async () => {
  await own([SHAKER + FRAGMENT, 9]);
  await (await heroes()).openReadSkill(true);
  const { com } = await panel(PanelHeroSkillEquip);
  await tap(com, '合成');
  expect(client.tips).toEqual(['数量不足']);
  await own([SHAKER + FRAGMENT, 1], [DRILL, 1]);
  await tap(com, '合成');
  await until(() => held(SHAKER) === 1);
});

it('makes nothing of books of the last level, nor of too few copies', async () => {
  const last = DRILL + 4;
  await own([last, 3]);
  await (await heroes()).openReadSkill(true);
  const { com } = await panel(PanelHeroSkillEquip);
  await tap(com, '合成');
  expect([com.tm('合成').tmc('变灰').isOn, client.tips]).toEqual([true, ['已经满级']]);
  for (const [refId, refusal] of [
    [last, '已经满级'],
    [STANCE, '数量不足'],
  ] as const) {
    const learned = await open(PanelHeroSkillItem, { refId, x: 0, y: 300, heroRefId: OKORU, site: 3 });
    const button = learned.com.tm('组件_提示', '按钮_合成');
    await tap(button);
    expect([button.greyed, client.tips.at(-1)]).toEqual([true, refusal]);
    await learned.closePanel();
  }
  expect(client.server.received).not.toContain('CmdBookLevelUpReqMsg');
});

it('knows the last level of a book by its kind, and takes the first price of a book, however rows are numbered', async () => {
  const book = { type: 1, skillType: 7, level: 1 };
  useTables({
    RefSkillBook: [
      { ...book, id: DRILL },
      { ...book, id: DRILL + 1, skillType: 8 },
      { ...book, id: DRILL + 7, level: 2 },
    ],
    RefBookBox: [
      { id: DRILL, refId: PAGES, number: 3 },
      { id: DRILL, refId: PAGES, number: 4 },
    ],
    RefItemDaoJu: [{ id: PAGES }],
  });
  expect([0, 1, 7].filter((more) => Game.ModelMgr.ModelSkill.canMerge(DRILL + more))).toEqual([0]);
  const { com } = await open(PabelHeroSkillExchan, undefined);
  const rows = com.tm('list').children as unknown as ViewAt<'ui://hero/组件_英雄_技能兑换_行'>[];
  expect(rows.map((row) => row.tm('按钮_确定', 'exNum').text)).toEqual(['3']);
});

it('takes books apart, and exchanges the pages for others', async () => {
  await own([SHAKER + 1, 3]);
  void (await heroes()).showPanelSkillResolve([SHAKER + 1, 3]);
  const resolving = (await panel(PanelSkillResolve)).com;
  resolving.tm('组件_数量选择').setCount(3);
  await tap(resolving, '按钮_确定');
  const pages = () => store.get('CmdItem', String(PAGES))?.number;
  // Five pages a book, three times as many for one of the second level
  await until(() => pages() === 45);
  await settled();
  await FW.GamePanelMgr.removeAllGamePanel();

  void (await heroes()).showPabelHeroSkillExchan();
  const { com } = await panel(PabelHeroSkillExchan);
  await tap(com.tm('list').itemAt(0) as ViewAt<'ui://hero/组件_英雄_技能兑换_行'>, '按钮_确定');
  const buying = (await panel(PanelSkillExchanTab)).com;
  buying.tm('组件_数量选择').setCount(2);
  await tap(buying, '按钮_确定');
  await until(() => held(DRILL) === 2);
  expect(pages()).toBe(5);
});
