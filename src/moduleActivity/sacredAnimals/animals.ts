import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { SacredAnimalConfig } from '../../script/ref/rows/activities';
import type { List, Loader, ViewAt } from '../../uikit';

const KEYS = ['dragon', 'kylin', 'phoenix'] as const;

/** The rows of the animals have more than their number. */
interface AnimalRow {
  readonly value: unknown;
  readonly res?: string;
}

export const setting = (key: keyof SacredAnimalConfig & `${string}${'Consume' | 'Badge'}`): number =>
  Game.RefMgr.RefSacredAnimalConfig.setting(key) ?? 0;

/** Without an animal, or for one that nobody knows, it shows none. */
export function showAnimal(icon: Loader, animal: number | undefined): void {
  const rows = KEYS.map((key) => Game.RefMgr.RefSacredAnimalConfig.getData(key) as AnimalRow | undefined);
  const { res } = rows.find((row) => row?.value === animal) ?? {};
  icon.url = RefGame.urlOf(res);
}

/** Animals side by side. */
export function showPattern(list: List<'ui://activitySacredAnimalDraw/组件_神兽'>, animals: readonly number[]): void {
  const render = (_index: number, cell: ViewAt<'ui://activitySacredAnimalDraw/组件_神兽'>, animal: number): void =>
    showAnimal(cell.tm('icon'), animal);
  list.initVirtualList(list, render)(animals);
}
