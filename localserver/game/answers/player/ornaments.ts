import { FRAGMENT } from '../../../../src/script/ref/goodsTypes';
import type { Ornament } from '../../../../src/script/ref/rows/ornaments';
import { rowsOf } from '../../../tables';
import { reward, take } from '../../goods';
import { comesFromHost, OWN, takePicture, wear } from '../../player/wardrobe';
import { nameFrom } from '../../people/names';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

const fragments = new Map(rowsOf<Ornament>('ornament').map(({ composeNum, id }) => [id + FRAGMENT, composeNum]));

export const answers: Handlers = {
  /** There is room for all of them. */
  CmdOrnamentUseReqMsg(ornament, { account, store }) {
    if (ornament.imgUrl) takePicture(account, store, ornament.imgUrl);
    wear(store, ornament);
    return { areaNoEnough: 0, firstUseOrnament: 0 };
  },

  /** The player has agreed to what comes with it. */
  CmdOrnamentFirstUseReqMsg(ornament, { store }) {
    wear(store, ornament);
    return { isSuccess: 1 };
  },

  /** The player lets the game know his picture and name on a mini-game host. */
  CmdOrnamentChannelRefreshReqMsg({ imgUrl }, { account, store }) {
    takePicture(account, store, imgUrl);
    wear(store, { type: OWN.type, refId: OWN.id });
    return {};
  },

  /** Only hosts of mini games know them, and the first time alone is free. */
  CmdPlayerSyncWxInfoReqMsg({ changeName, changeGender }, { account, game, role, store }) {
    const own = store.note('hostName', () => ({ isKnown: false }));
    if (!comesFromHost(account) || own.isKnown) return {};
    own.isKnown = true;
    const name = nameFrom(changeName);
    if (name && !registerOf(game).hasNamed(name, role!.id)) store.put('CmdPlayer', { name });
    if (changeGender === 1 || changeGender === 2) store.put('CmdPlayer', { gender: changeGender });
    return {};
  },

  /** Whether he founds his city in the world; later ones ask for the picture. */
  CmdPlayerFirstInWorldReqMsg: () => ({ firstInWorld: false }),

  /** Makes an ornament of its fragments. */
  CmdItemProduceOrnamentReqMsg({ refId }, { store }) {
    const needed = fragments.get(refId);
    if (!needed) throw new Refusal(keyed('no_such'));
    take(store, 'CmdFragment', refId, needed);
    return reward(store, [{ refId: refId - FRAGMENT, number: 1 }]);
  },
};
