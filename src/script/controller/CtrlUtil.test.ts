/*
 * Checks how purchases are announced, when the extra march item is offered and how a box is
 * opened, on a started game whose outer edges are replaced. Before a test runs, tips, reward
 * panels, the purchase event and activityPayOk are routed into one list, so contents and order are
 * compared together. Purchases come in through the socket's event proxy. The item tests call util
 * directly, then run the callback that it handed to the mocked panel or to letChoose, with the
 * mocked send giving the server's answer.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import items from '../../../data/tables/itemDaoJu.json';
import { startGame } from '../../../tests/kit/game';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { NetSocket } from '../../framework/net/NetSocket';
import type { CmdGoods, CmdPayResult } from '../../netProto/messages';
import { Game } from '../Game';
import { UseSelectItemType } from './CtrlUtil';
import type { CtrlUtil } from './CtrlUtil';
import { EventCenterEventType } from './EventCenter';

/**
 * Has to be the item whose key checkUseAddMarchTips looks for. It doubles below as a box that
 * offers no choice.
 */
const MARCH_ITEM = 500_101;

let util: CtrlUtil;
/** What the player sees and others hear, in this order. */
let seen: unknown[];
const send = vi.fn<(name: string, data: object) => Promise<object | undefined>>();

beforeEach(async () => {
  await startGame();
  // The mocks below read this variable when they are called, so a new array is enough to keep the
  // tests apart.
  seen = [];
  // Drops the answer that an earlier test has set. Without one, send gives undefined, which
  // CtrlUtil takes for a failed request.
  send.mockReset();
  util = Game.CtrlMgr.CtrlUtil;
  vi.spyOn(Game, 'showTip').mockImplementation((text) => void seen.push(text));
  vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockImplementation(async (goods) => {
    if (goods) seen.push(goods);
    return undefined;
  });
  Object.assign(Game.AppNetwork, { send });
  Game.AppSdk.sendAdjustEvent = (event) => void seen.push(event);
  Game.addListener(EventCenterEventType.activityPayOk, util, (id, contentId) => seen.push([id, contentId]));
  // Subscribes paySucceed to the message that the purchase test dispatches.
  util.onInitGame();
});

/**
 * Has just the fields that the sum and readOffer need. For bought(60, 6) and bought(0) the sum is
 * 60 + 6 + 0 + 0 = 66; being above zero, it is shown as a reward and the success tip is left out.
 */
const bought = (payDiamond: number, extraDiamond = 0, payExtra = ''): CmdPayResult =>
  ({ payDiamond, extraDiamond, payExtra }) as CmdPayResult;
const SENT = [{ refId: 12, number: 7 }] as CmdGoods[];
/**
 * Carries no diamonds, so that paySucceed goes on to read the offer in payExtra. An empty
 * tlCmdGoods means that nothing has come, whereas a plain bought() has no cmdGoodsList at all; the
 * two cases expect different messages.
 */
const pack = (extra: object, tlCmdGoods = SENT): CmdPayResult => ({
  ...bought(0, 0, JSON.stringify(extra)),
  cmdGoodsList: { tlCmdGoods, tlRewardCmdGoods: [] },
});

it.each([
  { case: 'diamonds', results: [bought(60, 6), bought(0)], shown: [[{ refId: 11, number: 66 }]] },
  { case: 'a pack', results: [pack({ fromType: 'rechargeTax', id: 101 })], shown: [SENT, '购买成功'] },
  { case: 'a bargain', results: [pack({ fromType: 'rechargeBargain', id: 2 })], shown: [SENT, '购买成功'] },
  {
    case: 'a pack of which nothing has come',
    results: [pack({ fromType: 'rechargeTax', id: 101 }, [])],
    shown: ['已付款，但还没有收到物品，请查看邮件', '购买成功'],
  },
  {
    case: 'a pack whose goods the server doesn’t list',
    results: [bought(0, 0, '{"fromType":"rechargeTax","id":101}')],
    shown: ['购买成功'],
  },
  { case: 'an offer', results: [pack({ fromType: 'activity', id: 7, contentId: 3 })], shown: [[7, 3], '购买成功'] },
  {
    case: 'a special offer',
    results: [pack({ fromType: 'rechargeActivitySpecial', id: 8, contentId: 1 })],
    shown: [[8, 1], '购买成功'],
  },
  { case: 'something else', results: [pack({ fromType: 'monthCard', id: 101 })], shown: ['购买成功'] },
  { case: 'something that can’t be read', results: [bought(0, 0, '{"fromType":"rech')], shown: ['购买成功'] },
  { case: 'something without a record', results: [bought(0, 0, '5')], shown: ['购买成功'] },
  { case: 'nothing', results: [], shown: ['购买成功'] },
  {
    case: 'a pack that its page shows',
    results: [pack({ fromType: 'rechargeTax', id: 101 })],
    shown: ['购买成功'],
    isShownElsewhere: true,
  },
])('tells the player that $case was bought', ({ results, shown, isShownElsewhere = false }) => {
  // While this is false, paySucceed skips showPack: no goods are shown, but the success tip still
  // comes.
  Game.ModelMgr.ModelShop.isShowTaxPaySucceed = !isShownElsewhere;
  NetSocket.msgEventProxy.dispatchEvent('CmdPayResultBroMsg', { tlCmdPayResult: results }, 'default');
  // The purchase event is sent before the results are looked at, so it comes first even for an
  // empty list.
  expect(seen).toEqual(['Purchase', ...shown]);
});

// A buff is given by its cache key, type and subType joined by an underscore. Only 2_1 equals the
// key built from the march_queue row, so 1_1 doesn't stop the offer.
it.each([
  { case: 'has the item', number: 1, offers: true },
  { case: 'has used it up', number: 0, offers: false },
  { case: 'can send out one more army already', number: 1, buff: '2_1', offers: false },
  { case: 'has another effect', number: 1, buff: '1_1', offers: true },
])('offers one more army to who $case: $offers', async ({ number, buff, offers }) => {
  const offer = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelUseItemNow').mockResolvedValue(undefined);
  // Another item comes first, so the right one must be found by its key and not by its place.
  const owned = [
    { refId: 504_001, number: 5, showWard: 0 },
    { refId: MARCH_ITEM, number, showWard: 0 },
  ];
  vi.spyOn(Game.ModelMgr.ModelItem, 'getTlCmdItem').mockReturnValue(owned);
  // An empty object is truthy and so counts as an active effect. A case without a buff compares
  // the key with undefined, which leaves the effect inactive.
  vi.spyOn(GameCacheMgr.instance, 'get').mockImplementation((_, key) => (key === buff ? ({} as never) : undefined));
  expect([util.checkUseAddMarchTips(), offer.mock.calls.length]).toEqual([offers, Number(offers)]);
  if (!offers) return;
  const { callFunc, ...shown } = offer.mock.calls[0]![0];
  expect(shown).toMatchObject({ refId: MARCH_ITEM, num: 1, desc: items.rows[0]!.describe.en });
  // No answer is set yet, so this use fails without a tip. The second one gets an empty object,
  // which counts as success, hence the single entry in the list.
  await callFunc(MARCH_ITEM, 1);
  send.mockResolvedValue({});
  await callFunc(MARCH_ITEM, 1);
  expect(seen).toEqual(['额外行军队列+1道具使用成功']);
});

// The first two cases stand for the two ways of selectionOf: the gotoKey is itself a key of
// RefSelectItemBag, or the view behind it is.
it.each([
  { case: 'names its choice', box: 504_001, itemKey: 'ziyuanzixuan' },
  { case: 'leads to it', box: 504_002, itemKey: 'zhuangshizixuan' },
  { case: 'has none', box: MARCH_ITEM, itemKey: undefined },
  { case: 'nobody knows', box: 1, itemKey: undefined },
])('lets the player choose from a box that $case', async ({ box, itemKey }) => {
  // Catches the choice before letChoose would fetch the bag's controller and open its panel.
  const choose = vi.spyOn(util, 'letChoose').mockResolvedValue();
  // Gives true or undefined, the two values that showUseBoxSelect can return; toBe would not
  // accept false for undefined.
  expect(util.showUseBoxSelect(box, 2)).toBe(itemKey && true);
  expect(choose).toHaveBeenCalledTimes(itemKey ? 1 : 0);
  if (!itemKey) return;
  const { callback, ...choice } = choose.mock.calls[0]![0];
  expect(choice).toEqual({ id: box, useType: UseSelectItemType.select_item, itemKey, useNum: 2 });
  const goods = [{ refId: 12, number: 500 }];
  send.mockResolvedValue({ cmdGoodsList: { tlCmdGoods: goods } });
  // Choosing 12 runs openBox(box, 12, 2), which shows the tip first and the goods after it.
  await callback(12);
  expect(send).toHaveBeenCalledWith('CmdItemUseOptionalBoxReqMsg', { boxRefId: box, refId: 12, num: 2 });
  expect(seen).toEqual(['使用成功，所选物品已在您的背包中', goods]);
});
