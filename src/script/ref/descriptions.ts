import { StringUtil } from '../../framework/utils/StringUtil';
import { Game } from '../Game';
import { amountText, effectRow, rateText } from './effects';
import { grown } from './heroHelp';
import type { Item } from './rows/goods';
import type { SkillBook, SkillEffect } from './rows/heroes';

/** An item that grants a building tells of the building's effects. */
export function itemDesc({ describe, effect }: Item): string {
  const [grant] = effect ?? [];
  const { RefBaseBuildingLevel, RefGoods } = Game.RefMgr;
  const level = grant && RefBaseBuildingLevel.getData({ id: grant.refId, level: grant.number }, false);
  const values = (level?.effect ?? []).flatMap((each) => {
    const row = effectRow(each);
    if (!row) RefGoods.log('not effect ', each);
    return row ? [amountText(row, each.number)] : [];
  });
  return StringUtil.format(describe, ...values);
}

// Books whose effects are counted in ways of their own
const PLAIN_RATE = 1_421_001;
const REDUCING = 1_422_401;
const REMAINDER = 1_422_701;

/** Most effects are what they change, in thousandths: 1000 stands for no change. */
const WHOLE = 1000;

/** The description of a skill book with the values of its effects, which may grow with the hero. */
export function skillDesc(book: SkillBook): string {
  if (book.isAutoDesc !== 1 || !book.heroRefId) return book.describe;
  const values: string[] = [];
  for (let number = 1; ; number++) {
    const id = Number(`${book.skillRefId}${String(number).padStart(2, '0')}`);
    const effect = Game.RefMgr.RefSkillEffect.getData(id, false);
    if (!effect) return StringUtil.format(book.describe, ...values);
    values.push(...effectValues(book, effect));
  }
}

function effectValues({ id, heroRefId }: SkillBook, { effectParam, systemEffect }: SkillEffect): string[] {
  const isOwn = !!effectParam?.length;
  return ((isOwn ? effectParam : systemEffect) ?? []).flatMap((param) => {
    const amount = isOwn ? changeOf(id, param.value) : param.number;
    const isRate = id === PLAIN_RATE || !!Game.RefMgr.RefAttribute.getData(param.attribute, false)?.isRate;
    return heroValues(heroRefId!, param.heroAttribute).map((ofHero) => {
      let value = Math.floor(grown(amount, ofHero, param));
      if (id === REDUCING) value = Math.abs(value);
      if (id === REMAINDER) value = WHOLE - value;
      return isRate ? rateText(value) : String(value);
    });
  });
}

function changeOf(book: number, value = 0): number {
  return value > 0 || book === PLAIN_RATE || (book === REDUCING && value < 0) ? value : WHOLE + value;
}

/** What a hero has of an attribute; one whom the player doesn't own is as he begins. */
function heroValues(heroRefId: number, attribute = 0): number[] {
  const { RefHero, RefHeroAttribute } = Game.RefMgr;
  const owned = Game.ModelMgr.ModelHero.getCmdHero(heroRefId);
  if (owned)
    return owned.tlCmdHeroAttribute.filter(({ attributeRefId }) => attributeRefId === attribute).map(({ value }) => value);
  const { sword = 0, armor = 0, troops = 0 } = RefHero.getData(heroRefId) ?? {};
  const key = RefHeroAttribute.getData(attribute)?.key ?? '';
  return [{ sword, armor, troops }[key] ?? 0];
}
