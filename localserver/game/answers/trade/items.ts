import type { SoldierCompoment } from '../../../../src/script/ref/rows/army';
import { GoodsType, typeOf } from '../../../../src/script/ref/goodsTypes';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { Role } from '../../../accounts';
import { rowsOf } from '../../../tables';
import { isBox, items, openBox, openingsLeft, openSeveral, pick } from '../../trade/boxes';
import { reward, takeItem } from '../../goods';
import { merge, takeApart } from '../../trade/merges';
import { allowMarch } from '../../player/marches';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { worldOf } from '../../world/World';
import type { World } from '../../world/World';

const GOLD_BOX = 'item_jinbibaoxiang';
const MARCH = 'item_ewaixingjunduilie';
const MARCH_TIME = 7200;
const FIREWORK = 'item_yanhua';
/** Offer of the shop that has an hour of the player's gold, by his level. */
const GOLD_OFFER = 1;
/** Where what an item grants can lie without a place of its own. */
const HELD = [GoodsType.property, GoodsType.item];
/** Where a box with parts of soldiers leads. */
const PARTS = 'shibingzhuangbeibingxizixuan';

const hoursOfGold = new Map(
  rowsOf<{ id: number; level: number; goods: GoodsList }>('shopDiamondLevel')
    .filter(({ id }) => id === GOLD_OFFER)
    .map(({ goods, level }) => [level, goods]),
);
const choices = new Map(
  rowsOf<{ id: number; optionalBox?: GoodsList }>('itemDaoJu').map(({ id, optionalBox = [] }) => [id, optionalBox]),
);
const parts = rowsOf<SoldierCompoment>('soldierCompoment').filter(({ level }) => level === 1);

const hourOfGold = (store: Store): GoodsList => hoursOfGold.get(store.get('CmdPlayer')?.level ?? 1) ?? [];

/** Opens one item. There is nothing for those that are used elsewhere, such as soldiers, who need a place in the city. */
function openerOf(refId: number): ((store: Store) => GoodsList) | undefined {
  const { effect = [], gotoKey, key } = items.get(refId) ?? {};
  if (gotoKey) return undefined;
  if (key === GOLD_BOX) return hourOfGold;
  if (isBox(refId)) return (store) => openBox(store, refId);
  return effect.length && effect.every((goods) => HELD.includes(typeOf(goods.refId))) ? () => effect : undefined;
}

/** Fireworks rise over the player's city. */
function lightUp(world: World, role: Role): void {
  const home = world.homeOf(role);
  if (home) world.show(home, 'CmdSpringFestivalFireWorksBroMsg', { cmdWorldPosition: { x: home.x, y: home.y } });
}

export const answers: Handlers = {
  CmdItemUseReqMsg(request, { game, role, store }) {
    const { isResolve, num, refId } = request;
    // Whoever merges says that he takes nothing apart; whoever uses something says neither
    if (Object.hasOwn(request, 'isResolve')) return isResolve ? takeApart(store, refId, num) : merge(store, refId, num);
    const isMarch = items.get(refId)?.key === MARCH;
    const open = openerOf(refId);
    if (!isMarch && !open) throw new Refusal('');
    takeItem(store, refId, num);
    if (items.get(refId)?.key === FIREWORK) lightUp(worldOf(game), role!);
    if (open)
      return reward(
        store,
        openSeveral(num, () => open(store)),
      );
    allowMarch(store, num * MARCH_TIME);
    return {};
  },

  CmdItemOptionalBoxInfoReqMsg: ({ boxRefId }) => ({ tlRefId: (choices.get(boxRefId) ?? []).map(({ refId }) => refId) }),

  /** Of a box with parts of soldiers the player chooses only for whom they are. */
  CmdItemUseOptionalBoxReqMsg({ boxRefId, num, refId }, { store }) {
    const chosen = choices.get(boxRefId)?.filter((goods) => goods.refId === refId) ?? [];
    const forType = items.get(boxRefId)?.gotoKey === PARTS ? parts.filter(({ soldierType }) => soldierType === refId) : [];
    if (!chosen.length && !forType.length) throw new Refusal(keyed('no_such'));
    takeItem(store, boxRefId, num);
    const content = (): GoodsList => (chosen.length ? chosen : [{ refId: pick(forType)!.id, number: 1 }]);
    return reward(store, openSeveral(num, content));
  },

  CmdItemGoldBoxCalReqMsg: ({ num }, { store }) => ({ goldNum: String((hourOfGold(store)[0]?.number ?? 0) * num) }),

  CmdItemBoxCertainlyRewardNumReqMsg({ refId }, { store }) {
    const left = openingsLeft(store, refId);
    if (!left) throw new Refusal('');
    return { times: left };
  },
};
