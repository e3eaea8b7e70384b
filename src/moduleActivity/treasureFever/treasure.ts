import type { CmdMysticalTreasuresTotem } from '../../netProto/messages';
import type { RankReward } from '../../script/controller/common/ranks/PanelRewardList';
import { complain } from '../../engine';
import { Game } from '../../script/Game';
import type { ActivitySetting } from '../../script/model/activity/RefActivityData';
import { RefGame } from '../../script/ref/RefGame';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

/** What treasures may hold, with its chance in hundredths of a per cent. */
interface Find {
  readonly reward: GoodsList;
  readonly weight: number;
}

/** Three totems that win a share of the pool, in thousandths. */
export interface Combination {
  readonly id: number;
  /** Those of a kind are shown together, those of -1 nowhere. */
  readonly sortType: number;
  readonly name: string;
  readonly reward: number;
  readonly bonusFlag: readonly number[];
  /** Its chance in hundredths of a per cent. */
  readonly weight?: number;
}

interface Totem {
  readonly id: number;
  readonly bg: string;
  readonly icon: string;
}

interface Rows {
  readonly mysticalTreasuresItemReward: Find;
  readonly mysticalTreasuresTotemReward: Combination;
  readonly mysticalTreasuresTotem: Totem;
  readonly mysticalTreasuresRankReward: RankReward;
}

interface Settings {
  /** In diamonds. */
  readonly oneOpenNeed: number;
  readonly tenOpenNeed: number;
  readonly extraReward: GoodsList;
  readonly extraRewardNeedPoint: number;
}

/** Nothing until the page has loaded. */
export const rowsOf = <N extends keyof Rows>(table: N): readonly Rows[N][] =>
  Game.ModelMgr.ModelTreasureFever.tables?.getData<Rows[N]>(table) ?? [];

export const settingOf = <K extends keyof Settings>(key: K): Settings[K] | undefined =>
  Game.ModelMgr.ModelTreasureFever.tables
    ?.getData<ActivitySetting<Settings[K]>>('mysticalTreasuresConfig')
    ?.find((setting) => setting.key === key)?.value;

export const totemsIn = ({ tlCmdMysticalTreasuresTotemSite: sites }: CmdMysticalTreasuresTotem): number[] =>
  sites.map(({ id }) => id);

export const wins = (totems: readonly number[]): boolean =>
  rowsOf('mysticalTreasuresTotemReward').some(({ bonusFlag }) => bonusFlag.every((id, i) => id === totems[i]));

export function showTotem(view: ViewAt<'ui://activityTreasureFever/组件_图腾'>, id: number): void {
  const totem = rowsOf('mysticalTreasuresTotem').find((each) => each.id === id);
  if (!totem) return complain(`出错，mysticalTreasuresTotem找不到数据 id==${id}`);
  view.tm('bg').url = RefGame.urlOf(totem.bg);
  view.tm('icon').url = RefGame.urlOf(totem.icon);
}

/** Fills a list of them. */
export const renderTotem = (_index: number, view: ViewAt<'ui://activityTreasureFever/组件_图腾'>, id: number): void =>
  showTotem(view, id);
