/*
 * Decides which single page the view of a look shows, and with what data, from the look's row and
 * what the player has. `offerOf` tries the cases in a fixed order and the first that fits wins;
 * the helpers below it add the fragments for looks that are put together. `isEarned` runs the same
 * decision and then compares the player's property with the number needed. No result is kept, so a
 * caller asks again after a change.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { FRAGMENT } from '../../../ref/goodsTypes';
import type { PlayerProperty } from '../../../ref/rows/goods';
import type { Ornament } from '../../../ref/rows/ornaments';
import type { RechargePack } from '../../../ref/rows/payment';

interface Fragments {
  readonly refId: number;
  readonly owned: number;
  readonly needed: number;
}

/** What the player can do about a look, by the pages of its view. */
export type Offer =
  | { readonly page: '使用中' | '已拥有' | '前往' }
  | { readonly page: '特殊处理'; readonly words: string; readonly button: string; readonly isSpecial: boolean }
  | { readonly page: '未拥有_道具'; readonly property: PlayerProperty; readonly needed: number }
  | {
      readonly page: '未拥有_等级';
      readonly words: string;
      readonly property: PlayerProperty | undefined;
      readonly needed: number;
    }
  | { readonly page: '未拥有_合成'; readonly fragments: Fragments }
  | { readonly page: '活动获取'; readonly fragments?: Fragments }
  | { readonly page: '未拥有_充值'; readonly fragments?: Fragments; readonly pack?: RechargePack };

/** `special` are the keys of looks for which their page has a way of its own. */
export function offerOf(look: Ornament, special: readonly string[] = []): Offer {
  // Ownership comes before all else, so a look that the player has never shows a way to get it.
  const owned = Game.ModelMgr.ModelPlayer.getCondictionResult(look);
  if (owned) return { page: owned.isUsed ? '使用中' : '已拥有' };
  const { condition: [condition] = [], conditionTips = '', goBtnName = '', gotoKey, key = '' } = look;
  if (special.includes(key)) return { page: '特殊处理', words: '', button: goBtnName, isSpecial: true };
  // This takes both the key and the name of a button. A row with only `gotoKey` goes on, and ends
  // at the fragments below unless its condition is an attribute.
  if (gotoKey && goBtnName) return { page: '特殊处理', words: goBtnName, button: FW.G_W('前往'), isSpecial: false };
  if (condition?.type === 'attribute') {
    const property = Game.RefMgr.RefPlayerProperty.getData(condition.subType ?? 0);
    const { number: needed } = condition;
    // A property with a small icon is shown as an item; without one the row's own words tell what
    // is missing.
    if (property?.smallicon) return { page: '未拥有_道具', property, needed };
    return { page: '未拥有_等级', words: conditionTips, property, needed };
  }
  // With 10 fragments needed, 10 owned give the page for composing, and 9 the activity page with
  // both counts.
  if (gotoKey) return fromFragments(look) ?? { page: '活动获取', fragments: fragmentsOf(look) };
  if (condition?.type === 'reward') return fromPack(look);
  return { page: '前往' };
}

/** Such looks are for everybody who has come far enough. */
export function isEarned(look: Ornament, special: readonly string[] = []): boolean {
  const offer = offerOf(look, special);
  // Only the two attribute pages carry `property`. A look already owned therefore gives false here
  // too.
  if (!('property' in offer)) return false;
  const { needed, property } = offer;
  return !!property && Game.ModelMgr.ModelPlayer.getNumPropertyByKey(property.key) >= needed;
}

/**
 * A `composeNum` of 0 or none means no fragments at all. A `belonesId` of 0 falls back to the
 * look's own id.
 */
function fragmentsOf(
  { belonesId, composeNum: needed = 0, id }: Ornament,
  refId = (belonesId || id) + FRAGMENT,
): Fragments | undefined {
  return needed ? { refId, needed, owned: GameCacheMgr.instance.get('CmdFragment', refId)?.number ?? 0 } : undefined;
}

/** Once the player has enough of them. */
function fromFragments(look: Ornament, refId?: number): Offer | undefined {
  // An undefined `refId` lets the default of `fragmentsOf` apply.
  const fragments = fragmentsOf(look, refId);
  return fragments && fragments.owned >= fragments.needed ? { page: '未拥有_合成', fragments } : undefined;
}

/** A pack brings fragments. */
function fromPack(look: Ornament): Offer {
  const pack = look.giftId ? Game.RefMgr.RefRechargeOrnamentGift.getData(look.giftId) : undefined;
  // Only the first reward counts as the fragment. Without a pack or a reward the page gets no
  // data.
  const refId = pack?.rewards[0]?.refId;
  if (!refId) return { page: '未拥有_充值' };
  return fromFragments(look, refId) ?? { page: '未拥有_充值', pack, fragments: fragmentsOf(look, refId) };
}
