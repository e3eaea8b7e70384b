import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';

/** Types of soldiers, as components have them. */
export const BRANCHES = [1, 2, 3] as const;
export type Branch = (typeof BRANCHES)[number];

const NAMES: Readonly<Record<Branch, string>> = { 1: '陆军装备', 2: '器械装备', 3: '空军装备' };

export const nameOf = (branch: Branch): string => FW.G_W(NAMES[branch]);

/** What recasting one component costs, by its level. */
export type Prices = ReadonlyMap<number, number>;

export const levelOf = (refId: number): number => Game.RefMgr.RefSoldierCompoment.getData(refId)?.level ?? 0;

/** Of all that is chosen. */
export const priceOfChosen = (prices: Prices): number =>
  Game.ModelMgr.ModelActivityEquipRecast.chosen.reduce(
    (sum, { number, refId }) => sum + number * (prices.get(levelOf(refId)) ?? 0),
    0,
  );
