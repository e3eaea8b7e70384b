import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Held } from './shelves';

const { RDBagBuild, RDBagHero, RDBagHeroEquip, RDBagSkillBook, RDBagSoldier, RDBagSpecial, RDBagStrengthen } = RedDotType;

/** Tabs of the bag with the badges of what is new in them. The first one knows their pages. */
export const BADGES = {
  [ITEM_TYPE.SPECIAL_ITEM]: [RDBagSpecial, RDBagSoldier],
  [ITEM_TYPE.BUILD_ITEM]: [RDBagBuild],
  [ITEM_TYPE.HERO_EQUIP]: [RDBagHeroEquip],
  [ITEM_TYPE.SKILL_BOOK]: [RDBagSkillBook, RDBagHero],
  [ITEM_TYPE.STRENGTHEN_ITEM]: [RDBagStrengthen],
} as const;

export type BagTab = keyof typeof BADGES;

/** Other kinds of goods that stand in a tab. */
const GUESTS: Partial<Record<BagTab, ITEM_TYPE>> = {
  [ITEM_TYPE.SPECIAL_ITEM]: ITEM_TYPE.SOLDIER_ITEM,
  [ITEM_TYPE.SKILL_BOOK]: ITEM_TYPE.HERO_ITEM,
};

const nodesOf = (tab: BagTab) => BADGES[tab].map((badge) => Game.ModelMgr.ModelRedDot.getRD(badge));
/** Pieces of equipment count by themselves. */
const keyOf = (tab: BagTab, { id = 0, refId }: Held): number => (tab === ITEM_TYPE.HERO_EQUIP ? id : refId);

export const hasNews = (tab: BagTab): boolean => nodesOf(tab).some((node) => node.getIsActive());
export const hasNewsOn = (tab: BagTab, page: number): boolean => nodesOf(tab)[0]!.hasType(page);
export const isNew = (tab: BagTab, row: Held): boolean => nodesOf(tab).some((node) => node.has(keyOf(tab, row)));

/** The player looks at a tab, whose own badge goes; those of its goods stay. */
export function seeTab(tab: BagTab): void {
  const { ModelBag } = Game.ModelMgr;
  ModelBag.setTabRD(tab, true);
  const guest = GUESTS[tab];
  if (guest !== undefined) ModelBag.setTabRD(guest, true);
}

/** The player has looked at something. */
export function see(tab: BagTab, row: Held): void {
  for (const node of nodesOf(tab)) node.removeBeyRefId(keyOf(tab, row));
  tell(tab);
}

export function seePage(tab: BagTab, page: number): void {
  nodesOf(tab)[0]!.removeByType(page);
  tell(tab);
}

export function seeAll(tab: BagTab): void {
  for (const node of nodesOf(tab)) node.removeAll();
}

function tell(tab: BagTab): void {
  for (const badge of BADGES[tab]) Game.CtrlMgr.CtrlRedDot.eventProxy.dispatchEvent(badge);
}
