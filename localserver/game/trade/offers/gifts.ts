/*
 * Sells gifts whose availability hangs on a record of the player: goodsFor consults that record
 * before it answers any rewards, and sold updates it once the payment has arrived. Three of the
 * offers share one builder and differ in kind and table; the hero skill keeps its state in
 * CmdRecharge instead.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { RechargePack } from '../../../../src/script/ref/rows/payment';
import { now } from '../../../protocol';
import { rowsOf, settingsIn } from '../../../tables';
import { mayBuy, noteBought } from '../gifts';
import type { GiftKind } from '../gifts';
import { packFor } from '../offered';
import type { Offer, Offers } from '../offered';

const { heroSkillReward } = settingsIn<{ heroSkillReward: GoodsList }>('heroConfig');

function oneByOne(kind: GiftKind, table: string): Offer {
  const packs = rowsOf<RechargePack>(table);
  return {
    goodsFor: (store, { id, product }) => (mayBuy(store, kind, id) ? packFor(packs, id, product)?.rewards : undefined),
    sold: (store, { id }) => noteBought(store, kind, id),
  };
}

/** What comes up by itself. */
export const offers: Offers = {
  rechargeLevel: oneByOne('level', 'rechargeLevel'),
  rechargeHeroGift: oneByOne('hero', 'rechargeHeroGift'),
  rechargeSoldierCompoment: oneByOne('parts', 'rechargeSoldierCompoment'),
  rechargeHeroSkill: {
    goodsFor(store, { product }) {
      const { heroSkillOpenTime = 0, heroSkillTime = 0 } = store.get('CmdRecharge') ?? {};
      // The opening time must be set and the purchase time still 0 or absent. As sold fills in the
      // latter, a new order finds nothing here afterwards.
      return product.heroSkill === 1 && heroSkillOpenTime && !heroSkillTime ? heroSkillReward : undefined;
    },
    sold: (store) => store.put('CmdRecharge', { heroSkillTime: now() }),
  },
};
