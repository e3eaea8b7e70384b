import type { CmdHero } from '../../../../src/netProto/messages';
import { resolved, takesBook } from '../../../../src/script/ref/books';
import type { Goods, GoodsList } from '../../../../src/script/ref/rows/goods';
import type { HeroBookAttr, SkillBook } from '../../../../src/script/ref/rows/heroes';
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { rowsOf } from '../../../tables';
import { grant, pay, reward, several, take } from '../../goods';
import { heroOf, putHero, skillBooks as books } from '../../heroes';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';
import type { Store } from '../../Store';

const sites = new Map(rowsOf<HeroBookAttr>('heroBookAttr').map((place) => [place.site, place]));
const pages = new Map(rowsOf<{ rare: number; resolve: GoodsList }>('bookRare').map(({ rare, resolve }) => [rare, resolve[0]!]));
const prices = new Map(rowsOf<Goods & { readonly id: number }>('bookBox').map((offer) => [offer.id, offer]));

/** Of a hero's own skill, which stays his. He may learn it from a book besides. */
const OWN_SITE = 1;

function found<T>(row: T | undefined): T {
  if (!row) throw new Refusal(keyed('no_such'));
  return row;
}

/** What copies of a book become: the next row, unless that begins another kind. The last level has none. */
function nextBook({ id, skillType }: SkillBook): SkillBook | undefined {
  const next = books.get(id + 1);
  return next?.skillType === skillType ? next : undefined;
}

/** Puts a book on a place of a hero, or none, and gives the player back what stood there. */
function exchange(store: Store, { refId, tlCmdHeroSkill }: CmdHero, site: number, book?: number): void {
  const former = tlCmdHeroSkill.find((skill) => skill.site === site);
  const others = tlCmdHeroSkill.filter((skill) => skill !== former);
  if (former) grant(store, [{ refId: former.itemRefId, number: 1 }]);
  putHero(store, refId, { tlCmdHeroSkill: book ? [...others, { site, itemRefId: book }] : others });
}

/** Skill books, and the heroes who learn them. */
export const answers: Handlers = {
  CmdHeroSkillUpReqMsg({ heroRefId, bookRefId, site }, { store }) {
    const hero = heroOf(store, heroRefId);
    const place = found(site === OWN_SITE ? undefined : sites.get(site));
    const book = found(books.get(bookRefId));
    if (place.unLockLevel > hero.level) throw new Refusal(keyed('need_level', place.unLockLevel));
    const isKnown = hero.tlCmdHeroSkill.some(
      (skill) => ![OWN_SITE, site].includes(skill.site) && books.get(skill.itemRefId)?.skillType === book.skillType,
    );
    if (isKnown || !takesBook(place, book, heroRefId)) throw new Refusal(keyed('no_room'));
    take(store, 'CmdBook', bookRefId, 1);
    exchange(store, hero, site, bookRefId);
    return {};
  },

  CmdHeroSkillDownReqMsg({ heroRefId, site }, { store }) {
    const hero = heroOf(store, heroRefId);
    found(site !== OWN_SITE && hero.tlCmdHeroSkill.find((skill) => skill.site === site));
    exchange(store, hero, site);
    return {};
  },

  CmdBookComposeReqMsg({ refId, number }, { store }) {
    const { id } = found(books.get(refId - FRAGMENT));
    take(store, 'CmdFragment', refId, settingOf('bookResolveFragment') * number);
    grant(store, [{ refId: id, number }]);
    return {};
  },

  /** Copies of a book become one of the next level. One that a hero has learned counts too, and he keeps the new one. */
  CmdBookLevelUpReqMsg({ refId, number, heroRefId, site }, { store }) {
    const next = nextBook(found(books.get(refId)));
    if (!next) throw new Refusal(keyed('max_level'));
    const copies = settingOf('bookNextLevelConsume');
    if (!heroRefId) {
      take(store, 'CmdBook', refId, copies * number);
      return reward(store, [{ refId: next.id, number }]);
    }
    const { tlCmdHeroSkill } = heroOf(store, heroRefId);
    const learned = found(tlCmdHeroSkill.find((skill) => skill.site === site && skill.itemRefId === refId));
    take(store, 'CmdBook', refId, copies - 1);
    const skills = tlCmdHeroSkill.map((skill) => (skill === learned ? { ...skill, itemRefId: next.id } : skill));
    putHero(store, heroRefId, { tlCmdHeroSkill: skills });
    return {};
  },

  CmdBookResolveReqMsg({ refId, number }, { store }) {
    const { rare, level } = found(books.get(refId));
    const page = pages.get(rare)!;
    take(store, 'CmdBook', refId, number);
    grant(store, [{ ...page, number: resolved(page.number, level) * number }]);
    return {};
  },

  CmdBookExchangeReqMsg({ refId, number }, { store }) {
    const price = found(prices.get(refId));
    pay(store, several([price], number));
    grant(store, [{ refId, number }]);
    return {};
  },
};
