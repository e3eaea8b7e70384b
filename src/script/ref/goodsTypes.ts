/** What the numbers of fragments have above those of their wholes. */
export const FRAGMENT = 100_000;

/** Kinds of goods. A number tells its kind by the range in which it lies. */
export enum GoodsType {
  property = 0,
  building = 1,
  soldier = 9,
  tech = 13,
  item = 16,
  customItem = 17,
  task = 21,
  soldierCompoment = 22,
  hero = 23,
  heroFragment = 24,
  skillBook = 25,
  skillBookFragment = 26,
  heroEquip = 27,
  sundries = 30,
  ornament = 31,
  ornamentFragment = 32,
  leagueProperty = 33,
  none = 34,
}

/** Kinds of buildings and soldiers. All other goods have their `GoodsType` here, too. */
export enum GoodsType2 {
  decoration = 4,
  floor = 5,
  relic = 8,
  landSoldier = 10,
  machine = 11,
  airSoldier = 12,
  none = 34,
}

/** How players come to place a kind of building themselves. */
export enum Offer {
  never,
  forGold,
  /** For gold, or from items. */
  decoration,
  fromItems,
}

/** Both bounds lie outside. */
type Range = readonly [above: number, below: number, kind: number];

const TYPES: readonly Range[] = [
  [0, 100_000, GoodsType.property],
  [100_000, 200_000, GoodsType.building],
  [200_000, 300_000, GoodsType.soldier],
  [300_000, 400_000, GoodsType.tech],
  [500_000, 600_000, GoodsType.item],
  [600_000, 700_000, 18],
  [700_000, 800_000, GoodsType.task],
  [800_000, 900_000, GoodsType.soldierCompoment],
  [1_000_000, 1_100_000, GoodsType.ornament],
  [1_100_000, 1_200_000, GoodsType.ornamentFragment],
  [1_200_000, 1_300_000, GoodsType.hero],
  [1_300_000, 1_400_000, GoodsType.heroFragment],
  [1_400_000, 1_500_000, GoodsType.skillBook],
  [1_500_000, 1_600_000, GoodsType.skillBookFragment],
  [1_700_000, 1_800_000, GoodsType.sundries],
  [1_800_000, 1_900_000, GoodsType.leagueProperty],
  [1_900_000, 2_000_000, GoodsType.customItem],
  [2_000_000, 2_100_000, GoodsType.heroEquip],
];

/** Of the types that have kinds within them. */
const TYPES2: Readonly<Record<number, readonly Range[]>> = {
  [GoodsType.building]: [
    [100_000, 110_000, 2],
    [110_000, 120_000, 3],
    [120_000, 130_000, GoodsType2.decoration],
    [130_000, 140_000, GoodsType2.floor],
    [140_000, 150_000, 6],
    [150_000, 160_000, GoodsType2.relic],
    [190_000, 200_000, 7],
  ],
  [GoodsType.soldier]: [
    [200_000, 201_000, GoodsType2.landSoldier],
    [201_000, 202_000, GoodsType2.machine],
    [202_000, 300_000, GoodsType2.airSoldier],
  ],
  [GoodsType.tech]: [
    [300_000, 310_000, 14],
    [310_000, 400_000, 15],
  ],
  18: [
    [600_000, 610_000, 19],
    [610_000, 700_000, 20],
  ],
};

const find = (ranges: readonly Range[], id: number): number =>
  ranges.find(([above, below]) => above < id && id < below)?.[2] ?? GoodsType.none;

export const typeOf = (id: number): GoodsType => find(TYPES, id);

export function type2Of(id: number): number {
  const type = typeOf(id);
  const within = TYPES2[type];
  return within ? find(within, id) : type;
}
