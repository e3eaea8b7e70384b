import { FW } from '../../framework/FW';
import { HeroMeasure, PowerUpType } from '../../script/model/ModelPowerUp';
import type { PowerUpItem } from '../../script/model/ModelPowerUp';
import { PowerUpLevel } from '../../script/model/powerUp/grades';
import { RefGame } from '../../script/ref/RefGame';

interface Look {
  readonly name: string;
  /** How far the player is, and how far he can come. */
  readonly words: string;
  /** A picture of what is measured. */
  readonly sign: string;
  readonly isWarning: boolean;
}

const BUILD = 'img_jianzao_icon_01.png';
const MERGE = 'img_hecheng_icon_01.png';

const HEROES: Readonly<Record<HeroMeasure, { name: string; words: string; sign: string }>> = {
  [HeroMeasure.stars]: { name: '英雄星级', words: '当前星级: {0}\n上限星级: {1}', sign: 'img_xing_icon_01.png' },
  [HeroMeasure.equipment]: { name: '英雄装备', words: '橙色装备: {0}\n橙色上限: {1}', sign: 'img_zhuangbei_icon_01.png' },
  [HeroMeasure.skills]: { name: '英雄技能', words: '平均等级: {0}\n上限等级: {1}', sign: 'img_jineng_icon_01.png' },
  [HeroMeasure.talents]: { name: '英雄天赋', words: '当前数量: {0}\n满天赋数: {1}', sign: 'img_tianfu_icon_01.png' },
};

const WORDS: Partial<Record<number, string>> = {
  [PowerUpType.tech]: '当前等级: {0}\n上限等级: {1}',
  [PowerUpType.soldier]: '平均等级: {0}\n上限等级: {1}',
  [PowerUpType.build]: '当前数量: {0}\n上限数量: {1}',
};

/** Of a row of the guide. Technologies of an army let first buildings and then soldiers merge higher. */
export function lookOf({ curValue, maxValue, name, powerUpLevel, ref }: PowerUpItem, index: number): Look {
  const hero = ref.type === PowerUpType.hero ? HEROES[ref.value as HeroMeasure] : undefined;
  const ofArmy = ref.type === PowerUpType.tech && ref.subType > 0 ? [BUILD, MERGE, MERGE][index] : undefined;
  const sign = hero?.sign ?? ofArmy;
  const isWarning = !!hero && curValue < 0;
  const shown = Math.floor(curValue * 100) / 100;
  const amounts = FW.G_W(hero?.words ?? WORDS[ref.type] ?? '', shown, Math.max(maxValue, shown));
  return {
    name: hero ? FW.G_W(hero.name) : (name ?? ''),
    words: isWarning ? FW.G_W('英雄达到5星解锁') : powerUpLevel === PowerUpLevel.Lock ? FW.G_W('暂未解锁') : amounts,
    sign: RefGame.urlOf(sign),
    isWarning,
  };
}
