/*
 * Tests the looks of the player from the rules up to the profile page. The first tests ask
 * `offerOf` and `isEarned` directly, with made-up or real rows; the next opens single tabs in a
 * small panel and measures their pictures; the last plays through switching within a family and
 * closing the profile. The store of the fake player supplies what he owns and wears.
 */
import { expect, it, vi } from 'vitest';
import { tap, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../../../tests/kit/game';
import { TDic } from '../../../../framework/collection/TDic';
import type { TabClass } from '../../../../framework/gsm/TabParam';
import { Game } from '../../../Game';
import { FRAGMENT } from '../../../ref/goodsTypes';
import type { Component, UIObject } from '../../../../uikit';
import type { Ornament } from '../../../ref/rows/ornaments';
import { PanelFullTab3 } from '../../common/PanelFullTab3';
import { PanelPlayer } from '../PanelPlayer';
import { isEarned, offerOf } from './offers';
import { TabOrnamentCityDecorate } from './TabOrnamentCityDecorate';
import { TabPlayerCityLook } from './TabPlayerCityLook';
import { TabPlayerQueueLook } from './TabPlayerQueueLook';

const HOME = 1_030_001;
const BASTION = 1_030_006;
const BLUE_RIBBON = 1_020_003;
/**
 * Three members of the family `BASTION`, in the order in which the switch button goes through
 * them.
 */
const [RED, BLUE, LILAC] = [1_030_061, 1_030_062, 1_030_063];

/**
 * An entry of `CmdOrnament` without an end and with no member of a family chosen.
 */
const owned = (refId: number, isUsed: boolean) => ({
  refId,
  type: 1,
  isUsed,
  extend: '',
  endTime: 0,
  Priority: 1,
  childRefId: 0,
});

it('knows a way to each look', async () => {
  const { player } = await enterGame();
  player.change(() => {
    // Five fragments of look 1, whose fragment has the look's id plus `FRAGMENT`; the three below
    // are those that the offer of gift 1 counts.
    player.store.put('CmdFragment', { refId: 1 + FRAGMENT, number: 5 }, 1 + FRAGMENT);
    player.store.put('CmdFragment', { refId: 1_130_005, number: 3 }, 1_130_005);
    player.store.put('CmdOrnament', owned(8, true), 8);
    player.store.put('CmdOrnament', owned(9, false), 9);
  });
  await settled();
  // Makes a bare row, to which each case adds just the fields that its rule reads.
  const look = (id: number, more: Partial<Ornament> = {}): Ornament => ({ id, name: '', type: 1, icon: '', desc: '', ...more });
  const attribute = [{ type: 'attribute', subType: 11, number: 3 }];
  const reward = [{ type: 'reward', number: 1 }];
  const gotoKey = 'tongtianta';
  // The numbers sit at the edges. With 5 fragments, a `composeNum` of 5 leads to composing, while
  // 6 leaves the activity page showing 5 of 6. With 3 fragments of the gift, 5 keeps the recharge
  // page and 3 leads to composing. Look 10 counts as owned because its family 9 is.
  const cases: [Ornament, object][] = [
    [look(8, { gotoKey }), { page: '使用中' }],
    [look(10, { belonesId: 9 }), { page: '已拥有' }],
    [look(1, { key: 'king', gotoKey, goBtnName: 'Win' }), { page: '特殊处理', isSpecial: true, button: 'Win' }],
    [look(1, { gotoKey, goBtnName: 'Dig', condition: attribute }), { page: '特殊处理', isSpecial: false, words: 'Dig' }],
    [look(1, { condition: attribute, gotoKey }), { page: '未拥有_道具', needed: 3 }],
    [
      look(1, { condition: [{ type: 'attribute', subType: 99, number: 1 }], conditionTips: 'Win' }),
      { page: '未拥有_等级', words: 'Win' },
    ],
    [look(1, { gotoKey, composeNum: 5 }), { page: '未拥有_合成', fragments: { refId: 1 + FRAGMENT, owned: 5, needed: 5 } }],
    [look(1, { gotoKey, composeNum: 6 }), { page: '活动获取', fragments: { owned: 5, needed: 6 } }],
    [look(1, { gotoKey }), { page: '活动获取', fragments: undefined }],
    // The look of a family is made of the family's fragments
    [look(2, { belonesId: 1, gotoKey, composeNum: 5 }), { page: '未拥有_合成', fragments: { refId: 1 + FRAGMENT } }],
    [look(1, { condition: reward, giftId: 1, composeNum: 5 }), { page: '未拥有_充值', pack: { id: 1 }, fragments: { owned: 3 } }],
    [look(1, { condition: reward, giftId: 1, composeNum: 3 }), { page: '未拥有_合成', fragments: { refId: 1_130_005 } }],
    [look(1), { page: '前往' }],
  ];
  // `toMatchObject` compares just the fields named in the case, so the offers may carry more. The
  // list makes 'king' a special key.
  for (const [ornament, offer] of cases) expect(offerOf(ornament, ['king'])).toMatchObject(offer);
});

// Runs with a picture and without one, as the rule must not depend on it.
it.each(['icons/level.png', ''])('lets players wear what their level brings, whose picture is "%s"', async (smallicon) => {
  const { player } = await enterGame();
  const { RefPlayerProperty } = Game.RefMgr;
  // Bound before the spy takes its place; otherwise the mock would call itself without end.
  const getData = RefPlayerProperty.getData.bind(RefPlayerProperty);
  vi.spyOn(RefPlayerProperty, 'getData').mockImplementation((id) => ({ ...getData(id)!, smallicon }));
  const look = Game.RefMgr.RefOrnament.getData(BLUE_RIBBON)!;
  const isOpen = async (level: number): Promise<boolean> => {
    player.put('CmdPlayer', { level });
    await settled();
    return isEarned(look);
  };
  // The ribbon comes with level 8, so 7 is the last level without it.
  expect([await isOpen(7), await isOpen(8)]).toEqual([false, true]);
});

/**
 * Four different values, so that a tab that reads the wrong field shows up in the numbers.
 */
const SIZES = { iconScale: 0.9, iconOffset: 7, icon2Scale: 2, icon2OffsetY: 9 };
const usual = { name: '', type: 9, icon: '', desc: '', worldTypeId: 101 };
/**
 * One row with all sizes and one with none, for which the defaults of each tab apply.
 */
const [LARGE, PLAIN]: readonly Ornament[] = [
  { ...usual, id: 1, ...SIZES },
  { ...usual, id: 2 },
];

// `list` holds scale and offset of the large row, then of the plain one: for city skins 0.9 and 7,
// then the defaults 0.45 and 0. `alone` is the preview of the large row. A 0 in place of 7 or 9
// means that the tab takes no offset there.
it.each<{ tab: TabClass; type: string; picture: string[]; detail: string[]; list: unknown[]; alone: unknown[] }>([
  {
    tab: TabPlayerCityLook,
    type: 'baseSkin',
    picture: ['组件_展台'],
    detail: ['组件_展台', '组件_通用_建筑_世界'],
    list: [0.9, 7, 0.45, 0],
    alone: [2, 9],
  },
  {
    tab: TabPlayerQueueLook,
    type: 'marchSkin',
    picture: ['组件_展台', '组件_通用_行军'],
    detail: ['组件_展台', '组件_通用_行军'],
    list: [0.9, 0, 1, 0],
    alone: [2, 9],
  },
  {
    tab: TabOrnamentCityDecorate,
    type: 'castleDecoration',
    picture: ['组件_城堡装饰'],
    detail: ['组件_装饰'],
    list: [0.9, 7, 1, 0],
    alone: [2, 0],
  },
])('shows looks of the kind $type in the size and at the height that their rows say', async (each) => {
  // Declared inside the test because its only tab is that of the case.
  class PanelLooks extends PanelFullTab3 {
    static override readonly __cname: string = 'PanelLooks';
    override _tlBtnList = [{ _class: each.tab, btnPage: '' }];
  }
  await enterGame();
  const looks = new TDic<readonly Ornament[], string>();
  looks.set(each.type, [LARGE!, PLAIN!]);
  // Replaces the rows of the game, so the list has exactly the two cells measured below.
  vi.spyOn(Game.ModelMgr.ModelPlayer, 'refOrnamentMap', 'get').mockReturnValue(looks);
  const com = (await open(PanelLooks)).getRunningGameTab()!.com as Component;
  await settled();
  const placed = (view: Component, path: readonly string[]): number[] => {
    // Follows the child names one by one from `view` down to the picture.
    const { scaleX, shiftY } = path.reduce<UIObject>((from, name) => (from as Component).getChild(name)!, view);
    return [scaleX, shiftY];
  };
  const cells = (com.getChild('list') as Component).children as Component[];
  expect(cells.flatMap((cell) => placed(cell, each.picture))).toEqual(each.list);
  // Brings the large row into the preview, whose size is read next.
  await tap(cells[0]!);
  expect(placed(com, each.detail)).toEqual(each.alone);
});

/**
 * The call isn't awaited; the panel, then the view of its tab, and then the rest are waited for in
 * turn.
 */
async function openProfile() {
  void Game.CtrlMgr.CtrlPlayer.showPanelPlayer();
  const profile = await panel(PanelPlayer);
  await until(() => !!profile.getRunningGameTab()?.com);
  await settled();
  return { profile, page: profile.getRunningGameTab()!.com! };
}

// The worn member is red. One switch gives blue, two give lilac, and a third comes back to red,
// which is what he wears already, so nothing is sent.
it.each([
  { switches: 1, sent: BLUE },
  { switches: 2, sent: LILAC },
  { switches: 3, sent: undefined },
])('puts on what was tried on last when the profile closes, after $switches switches', async ({ sent, switches }) => {
  const { player, server, tips } = await enterGame();
  // Closing puts a look on only if `checkPlayerHaveInWorld` holds, hence the zone.
  player.put('CmdPlayer', { worldZoneId: 4004 });
  player.change(() => {
    // Takes the usual skin off, so that the bastion is the one in use.
    player.store.put('CmdOrnament', { isUsed: false }, HOME);
    player.store.put('CmdOrnament', { ...owned(BASTION, true), childRefId: RED }, BASTION);
  });
  await settled();
  const { page, profile } = await openProfile();
  for (let i = 0; i < switches; i++) await tap(page.getChild('组件_详情') as Component, '按钮_切换');
  // Switching alone must not send anything.
  expect(server.lastRequest('CmdOrnamentUseReqMsg')).toBeUndefined();
  await profile.closePanel();
  await settled();
  expect([server.lastRequest('CmdOrnamentUseReqMsg')?.refId, tips]).toEqual([sent, sent ? ['修改成功!'] : []]);
  // The store ends with the member that was sent, or still with red if none was.
  expect(player.store.get('CmdOrnament', String(BASTION))!.childRefId).toBe(sent ?? RED);
});
