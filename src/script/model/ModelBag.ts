import { only } from '../../framework/base/only';
import { ITEM_TYPE } from '../controller/CtrlUtil';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** Badges of the tabs. Relics have none. */
const BADGES: Partial<Record<ITEM_TYPE, RedDotType>> = {
  [ITEM_TYPE.SPECIAL_ITEM]: RedDotType.RDBagSpecial,
  [ITEM_TYPE.SOLDIER_ITEM]: RedDotType.RDBagSoldier,
  [ITEM_TYPE.BUILD_ITEM]: RedDotType.RDBagBuild,
  [ITEM_TYPE.HERO_ITEM]: RedDotType.RDBagHero,
  [ITEM_TYPE.SKILL_BOOK]: RedDotType.RDBagSkillBook,
  [ITEM_TYPE.STRENGTHEN_ITEM]: RedDotType.RDBagStrengthen,
  [ITEM_TYPE.HERO_EQUIP]: RedDotType.RDBagHeroEquip,
};

/** Which tabs of the bag the player has looked at since something came into them. */
export class ModelBag extends ModelImpl {
  static override readonly __cname: string = 'ModelBag';

  static get instance(): ModelBag {
    return only(ModelBag);
  }

  private readonly seen = new Map<ITEM_TYPE, boolean>();

  /** Nothing for a tab that was never open. */
  getIsTabRD(tab: ITEM_TYPE): boolean | undefined {
    return this.seen.get(tab);
  }

  setTabRD(tab: ITEM_TYPE, isSeen: boolean): void {
    this.seen.set(tab, isSeen);
    const badge = BADGES[tab];
    if (badge !== undefined) Game.CtrlMgr.CtrlRedDot.eventProxy.dispatchEvent(badge);
  }
}

export const model = ModelBag;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelBag: ModelBag;
  }
}
