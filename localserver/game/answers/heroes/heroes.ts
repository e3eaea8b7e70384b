import type { CmdEquip } from '../../../../src/netProto/messages';
import type { HeroEquip } from '../../../../src/script/ref/rows/equipment';
import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import { rowsOf } from '../../../tables';
import { fragmentsOf, take } from '../../goods';
import { heroes, heroOf, putHero } from '../../heroes';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const places = new Map(rowsOf<HeroEquip>('heroEquip').map(({ id, type }) => [id, type]));

function piecesOf(store: Store, ids: readonly number[]): CmdEquip[] {
  const pieces = ids.map((id) => store.get('CmdEquip', String(id))).filter((piece) => piece !== undefined);
  if (!ids.length || pieces.length < ids.length) throw new Refusal('This piece is gone');
  return pieces;
}

/** Heroes and what they wear: one piece in each place. */
export const answers: Handlers = {
  /** Fragments become a hero. */
  CmdHeroComposeReqMsg({ heroRefId }, { store }) {
    const hero = heroes.get(heroRefId);
    if (!hero || store.get('CmdHero', String(heroRefId))) throw new Refusal(keyed('no_such'));
    take(store, 'CmdFragment', heroRefId + FRAGMENT, fragmentsOf.get(hero.quality)!);
    putHero(store, heroRefId);
    return {};
  },

  CmdHeroEquipUpReqMsg({ heroRefId, equipId, tlEquipId }, { store }) {
    heroOf(store, heroRefId);
    const pieces = piecesOf(store, tlEquipId.length ? tlEquipId : [equipId]);
    for (const { id, refId } of pieces) {
      for (const worn of store.rows('CmdEquip'))
        if (worn.heroId === heroRefId && worn.id !== id && places.get(worn.refId) === places.get(refId))
          store.put('CmdEquip', { heroId: 0 }, worn.id);
      store.put('CmdEquip', { heroId: heroRefId }, id);
    }
    // Whoever has worn them before is worth less now
    for (const id of new Set([heroRefId, ...pieces.map(({ heroId }) => heroId)])) if (id) putHero(store, id);
    return {};
  },

  CmdHeroEquipDownReqMsg({ heroRefId, equipId, tlEquipId }, { store }) {
    heroOf(store, heroRefId);
    const pieces = piecesOf(store, tlEquipId.length ? tlEquipId : [equipId]);
    if (pieces.some(({ heroId }) => heroId !== heroRefId)) throw new Refusal('This hero wears something else');
    for (const { id } of pieces) store.put('CmdEquip', { heroId: 0 }, id);
    putHero(store, heroRefId);
    return {};
  },

  /** What anybody wears. */
  CmdEquipInfoReqMsg({ playerId, equipId }, { game }) {
    const owner = game.roles.find(({ id }) => id === playerId);
    const cmdEquipInfo = owner?.store.get('CmdEquip', String(equipId));
    if (!cmdEquipInfo) throw new Refusal('This piece is gone');
    return { cmdEquipInfo };
  },
};
