import type { CmdHero, CmdHeroTalent } from '../../../../src/netProto/messages';
import { carryOver, TALENT_TRY } from '../../../../src/script/ref/heroGrowth';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { settingsIn } from '../../../tables';
import { pick } from '../../trade/boxes';
import { held, pay, payDiamonds, take } from '../../goods';
import { heroOf, putHero, talents, talentSpanOf } from '../../heroes';
import { keyed, lacking, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { countTalentChange, talentChanges } from '../../player/talentChanges';

/** A try brings one to three of the steps in which a talent's way is divided. */
const STEPS = 200;
const MOST = 3;

const {
  talentRefreshTimes: mostChanges,
  telentChooseTimes: chosenEvery,
  telentLimitStart: start,
  telentOpen: prices,
  telentRefresh: changePrice,
  telentReplace: exchangePrice,
} = settingsIn<{
  talentRefreshTimes: number;
  telentChooseTimes: number;
  telentLimitStart: number;
  telentOpen: readonly number[];
  telentRefresh: GoodsList;
  telentReplace: GoodsList;
}>('heroConfig');

/** One that is far enough for talents. */
function talentedOf(store: Store, id: number): CmdHero {
  const hero = heroOf(store, id);
  if (hero.starRefId < start) throw new Refusal(keyed('no_such'));
  return hero;
}

function talentOf({ tlCmdHeroTalent }: CmdHero, index: number): CmdHeroTalent {
  const talent = tlCmdHeroTalent[index];
  if (!talent) throw new Refusal(keyed('no_such'));
  return talent;
}

const isPending = ({ tlCmdHeroTalent }: CmdHero): boolean => tlCmdHeroTalent.some(({ refreshRefId }) => refreshRefId);

/** Has nothing wait that the player must decide first. */
function decided(hero: CmdHero): CmdHero {
  if (isPending(hero)) throw new Refusal(keyed('busy'));
  return hero;
}

const put = (store: Store, { refId, tlCmdHeroTalent }: CmdHero, index: number, change: Partial<CmdHeroTalent>): void =>
  putHero(store, refId, { tlCmdHeroTalent: tlCmdHeroTalent.map((each, i) => (i === index ? { ...each, ...change } : each)) });

/** Those that a hero hasn't got yet, and that don't wait for the player either. */
const newFor = ({ tlCmdHeroTalent }: CmdHero): number[] =>
  [...talents.keys()].filter((id) => tlCmdHeroTalent.every(({ refId, refreshRefId }) => id !== refId && id !== refreshRefId));

export const answers: Handlers = {
  /** Places open one after the other, each with a talent in it. */
  CmdHeroTalentOpenReqMsg({ heroRefId, index }, { store }) {
    const hero = talentedOf(store, heroRefId);
    const price = prices[index];
    if (price === undefined || index !== hero.tlCmdHeroTalent.length) throw new Refusal(keyed('no_such'));
    payDiamonds(store, price);
    const talent = { refId: pick(newFor(hero))!, addValue: 0, refreshTimes: 0, refreshRefId: 0 };
    putHero(store, heroRefId, { tlCmdHeroTalent: [...hero.tlCmdHeroTalent, talent] });
    return {};
  },

  /** Tries that a full talent doesn't need any more cost nothing. */
  CmdHeroTalentRealizeReqMsg({ heroRefId, index, times }, { store }) {
    const hero = decided(talentedOf(store, heroRefId));
    const { addValue: before, refId } = talentOf(hero, index);
    const { realizeInit, realizeMax } = talentSpanOf(heroRefId, refId);
    const way = realizeMax - realizeInit;
    if (![1, 10].includes(times) || before >= way) throw new Refusal(keyed('no_such'));
    const fragment = heroRefId + FRAGMENT;
    if (held(store, fragment, 'CmdFragment') < times * TALENT_TRY) throw new Refusal(lacking(fragment));
    const addValue: number[] = [];
    for (let now = before; addValue.length < times && now < way; now += addValue.at(-1)!) {
      const gain = ((1 + Math.floor(Math.random() * MOST)) * way) / STEPS;
      addValue.push(Math.min(way - now, Math.round(gain)));
    }
    take(store, 'CmdFragment', fragment, addValue.length * TALENT_TRY);
    put(store, hero, index, { addValue: addValue.reduce((sum, each) => sum + each, before) });
    return { addValue };
  },

  /** Draws another talent, which waits until the player takes it or keeps the old one. Now and then he may choose it. */
  CmdHeroTalentRefreshReqMsg({ heroRefId, index, talentRefId }, { store }) {
    const hero = decided(talentedOf(store, heroRefId));
    const { refreshTimes } = talentOf(hero, index);
    const isChoice = refreshTimes === chosenEvery - 1;
    const open = newFor(hero);
    if (isChoice !== !!talentRefId || (talentRefId && !open.includes(talentRefId))) throw new Refusal(keyed('no_such'));
    if (talentChanges(store) >= mostChanges) throw new Refusal(keyed('limit_today'));
    pay(store, changePrice);
    countTalentChange(store);
    put(store, hero, index, { refreshRefId: talentRefId || pick(open)!, refreshTimes: isChoice ? 0 : refreshTimes + 1 });
    return {};
  },

  /** The talent that he names stays: the new one or the old one. */
  CmdHeroTalentRefreshSaveReqMsg({ heroRefId, index, talentRefId }, { store }) {
    const hero = talentedOf(store, heroRefId);
    const { addValue, refId, refreshRefId } = talentOf(hero, index);
    if (!refreshRefId || ![refId, refreshRefId].includes(talentRefId)) throw new Refusal(keyed('no_such'));
    const kept = carryOver(addValue, talentSpanOf(heroRefId, refId), talentSpanOf(heroRefId, talentRefId));
    put(store, hero, index, { refId: talentRefId, addValue: kept, refreshRefId: 0 });
    return {};
  },

  CmdHeroTalentReplaceReqMsg({ heroRefId1, heroRefId2 }, { store }) {
    const [one, other] = [heroRefId1, heroRefId2].map((id) => decided(talentedOf(store, id))) as [CmdHero, CmdHero];
    const hasTalents = one.tlCmdHeroTalent.length + other.tlCmdHeroTalent.length > 0;
    if (one.refId === other.refId || one.quality !== other.quality || !hasTalents) throw new Refusal(keyed('no_such'));
    pay(store, exchangePrice);
    putHero(store, one.refId, { tlCmdHeroTalent: other.tlCmdHeroTalent });
    putHero(store, other.refId, { tlCmdHeroTalent: one.tlCmdHeroTalent });
    return {};
  },
};
