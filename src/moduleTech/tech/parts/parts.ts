import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdSoldierCompomentAttributeChange } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { SoldierCompoment, SoldierTypeLevel } from '../../../script/ref/rows/army';
import type { Attribute } from '../../../script/ref/rows/effects';

/** Pages of the three types of soldiers, which are counted from 1. */
export const KINDS = ['陆军', '器械', '空军'] as const;
const COMPOSE = ['army_compose', 'machinery_compose', 'airforce_compose'] as const;

export const partOf = (id: number): SoldierCompoment | undefined => Game.RefMgr.RefSoldierCompoment.getData(id);

/** The best soldiers of a type that the player's research allows: all parts are shown by what they do for these. */
export function soldierOf(type: number): SoldierTypeLevel | undefined {
  const level = Game.ModelMgr.ModelTech.getTechByKey(COMPOSE[type - 1]!)?.level ?? 1;
  return Game.RefMgr.RefSoldierTypeLevel.getData({ type, level });
}

const BIG = ['attack_total', 'life_total'];

/** An amount as players read it: large ones in short, shares as a percentage. */
export function amountOf({ bigNumber, isRate, key }: Attribute, value: string | number): string {
  if (bigNumber === 1 || BIG.includes(key)) return BigNumberUtil.shotNumber(value);
  return isRate ? `${Number(value) / 10}%` : String(value);
}

/** What an attribute is before and after a change, with its name. */
export function linesOf({
  attributeRefId,
  newValue,
  oldValue,
}: CmdSoldierCompomentAttributeChange): [before: string, after: string] {
  const attribute = Game.RefMgr.RefAttribute.getData(attributeRefId);
  if (!attribute) return ['', ''];
  const line = (value: string): string => `${FW.G_W(attribute.name)}: ${amountOf(attribute, value)}`;
  return [line(oldValue), line(newValue)];
}
