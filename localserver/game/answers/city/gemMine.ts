/*
 * Answers requests about the gem mine, about composing goods from recipes and about exchanges
 * between players. A shift is kept as nothing but its end time: starting sets it, asking derives
 * the goods from it, and collecting grants these and sets it back to 0. Exchanges are handed on to
 * the trade functions with the role of the asking player.
 */
import type { CmdBaseBuilding, CmdBaseGemMine } from '../../../../src/netProto/messages';
import type { SoldierCompoment } from '../../../../src/script/ref/rows/army';
import type { Recipe } from '../../../../src/script/ref/rows/goods';
import { now } from '../../../protocol';
import { rowsOf } from '../../../tables';
import { buildingOf, infoOf, keyOf, setInfo } from '../../city/buildings';
import { agree, offer, withdraw } from '../../trade/exchanges';
import { grant, pay } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';
import type { Store } from '../../Store';

const KEY = 'baoshikuangchang';
const recipes = rowsOf<Recipe>('itemDifferentCompose');

/** What each shift brings: iron, leather and cloth for the forge, and one crystal. */
export const YIELD: readonly CmdBaseGemMine[] = [
  { refId: 504_033, num: 6 },
  { refId: 504_034, num: 2 },
  { refId: 504_035, num: 2 },
  { refId: 504_036, num: 1 },
];

/**
 * Refuses ids of buildings of another kind, so the callers may read the info under KEY.
 */
function mineOf(store: Store, id: number): CmdBaseBuilding {
  const mine = buildingOf(store, id);
  if (keyOf(mine) !== KEY) throw new Refusal(keyed('no_such'));
  return mine;
}

/** The parts for soldiers that miners find, one in each shift. */
const parts = rowsOf<SoldierCompoment>('soldierCompoment').filter(({ level }) => level === 1);

/**
 * The part follows from the end time alone, so asking and collecting name the same one without
 * storing it. With 4 parts, an end of 1002 gives 1002 % 4 = 2, the third part.
 */
const yieldOf = (endTime: number): CmdBaseGemMine[] => [...YIELD, { refId: parts[endTime % parts.length]!.id, num: 1 }];

/** The goods of a shift are there until they are collected, which sets its end to 0. */
const shiftOf = (endTime: number) => ({ endTime, tlCmdBaseGemMine: endTime ? yieldOf(endTime) : [] });

export const answers: Handlers = {
  CmdBaseGemMineInfoReqMsg: ({ baseBuildingId }, { store }) => shiftOf(infoOf(store, mineOf(store, baseBuildingId), KEY).endTime),

  CmdBaseGemMineStartReqMsg({ baseBuildingId }, { store }) {
    const mine = mineOf(store, baseBuildingId);
    // An end that has passed refuses too, since its goods still wait to be collected.
    if (infoOf(store, mine, KEY).endTime) throw new Refusal(keyed('busy'));
    const endTime = now() + settingOf('gemMineMaxTime');
    setInfo(store, mine, KEY, { endTime });
    return shiftOf(endTime);
  },

  CmdBaseGemMineGetReqMsg({ baseBuildingId }, { store }) {
    const mine = mineOf(store, baseBuildingId);
    const { endTime } = infoOf(store, mine, KEY);
    // Without the first check an end of 0 would count as long over, and an idle mine would pay
    // out.
    if (!endTime || endTime > now()) throw new Refusal(keyed('too_early'));
    grant(
      store,
      yieldOf(endTime).map(({ num, refId }) => ({ refId, number: num })),
    );
    // Ends the shift, so a second request finds 0 and is refused.
    setInfo(store, mine, KEY, { endTime: 0 });
    return shiftOf(0);
  },

  CmdBaseGemMineComposeReqMsg({ refId }, { store }) {
    const recipe = recipes.find(({ id }) => id === refId);
    if (!recipe) throw new Refusal(keyed('no_such'));
    // The price comes first: if `pay` throws, nothing is granted.
    pay(store, recipe.consumeBaseGoods);
    grant(store, recipe.composeBaseGoods);
    return {};
  },

  CmdExchangeReqMsg({ beExchangeRefId, exchangeRefId }, { game, role }) {
    offer(game, role!, exchangeRefId, beExchangeRefId);
    return {};
  },

  CmdExchangeCancelReqMsg({ exchangeId }, { game, role }) {
    withdraw(game, role!, exchangeId);
    return {};
  },

  CmdExchangeFinishReqMsg({ exchangeId }, { game, role }) {
    agree(game, role!, exchangeId);
    return {};
  },
};
