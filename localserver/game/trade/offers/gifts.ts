import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import type { RechargePack } from '../../../../src/script/ref/rows/payment';
import { now } from '../../../protocol';
import { rowsOf, settingsIn } from '../../../tables';
import { grant } from '../../goods';
import { mayBuy, noteBought } from '../gifts';
import type { GiftKind } from '../gifts';
import type { Offer, Offers } from '../offered';

const { heroSkillReward } = settingsIn<{ heroSkillReward: GoodsList }>('heroConfig');

const oneByOne = (kind: GiftKind, table: string): Offer => ({
  packs: rowsOf<RechargePack>(table),
  isOpen: (store, { id }) => mayBuy(store, kind, id),
  sold: (store, { id }) => noteBought(store, kind, id),
});

/** What comes up by itself. */
export const offers: Offers = {
  rechargeLevel: oneByOne('level', 'rechargeLevel'),
  rechargeHeroGift: oneByOne('hero', 'rechargeHeroGift'),
  rechargeSoldierCompoment: oneByOne('parts', 'rechargeSoldierCompoment'),
  rechargeHeroSkill: {
    isOpen(store, { product }) {
      const { heroSkillOpenTime = 0, heroSkillTime = 0 } = store.get('CmdRecharge') ?? {};
      return product.heroSkill === 1 && !!heroSkillOpenTime && !heroSkillTime;
    },
    sold(store) {
      grant(store, heroSkillReward);
      store.put('CmdRecharge', { heroSkillTime: now() });
    },
  },
};
