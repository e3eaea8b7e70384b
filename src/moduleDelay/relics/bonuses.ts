import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdStore } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { ATTRIBUTE, effectRow, rateText } from '../../script/ref/effects';
import type { Effect } from '../../script/ref/rows/effects';
import type { ViewAt } from '../../uikit';
import { isComplete } from './collection';

/** An effect as players read it. */
export interface Bonus {
  readonly label: string;
  readonly value: string;
}

export function bonusOf(effect: Effect): Bonus {
  const row = effectRow(effect);
  const isRate = effect.type === ATTRIBUTE ? row?.isRate : row?.key.endsWith('add');
  return { label: row?.name ?? '', value: isRate ? rateText(effect.number) : BigNumberUtil.shotNumber(effect.number) };
}

/** What a relic does by itself. */
export const effectOf = (relic: number): Effect | undefined =>
  Game.RefMgr.RefBaseBuildingLevel.getData({ id: relic, level: 1 }, false)?.effect?.[0];

/** Of the relics that stand in the city. Those in the bag rest. */
export const relicEffects = ({ tlCmdStoreBuildingRecord }: CmdStore): Effect[] =>
  sumOf(
    tlCmdStoreBuildingRecord
      .filter(({ refId }) => Game.ModelMgr.ModelBaseBuilding.getBuildCountByRefId(refId, 1) > 0)
      .flatMap(({ refId }) => effectOf(refId) ?? []),
  );

/** Of the eras whose relics the player has all, wherever they are. */
export const eraEffects = (collection: CmdStore): Effect[] =>
  sumOf(
    Game.RefMgr.RefStoreTime.getTlRef()
      .filter(({ data }) => isComplete(collection, data.id))
      .flatMap(({ data }) => data.effect),
  );

function sumOf(effects: readonly Effect[]): Effect[] {
  const sums = new Map<string, Effect>();
  for (const effect of effects) {
    const key = `${effect.type}_${effect.subType}`;
    sums.set(key, { ...effect, number: effect.number + (sums.get(key)?.number ?? 0) });
  }
  return [...sums.values()];
}

export function renderBonus(_index: number, item: ViewAt<'ui://baozang/组件_宝藏_加成'>, { label, value }: Bonus): void {
  item.tm('文本_名字').text = label;
  item.tm('文本_数值').text = value;
}
