import { lists, of, settings, table } from '../table';
import type { Tables } from '../table';
import type { GoodsType } from '../goodsTypes';
import type { Goods, GoodsList } from './goods';

export interface Hero {
  readonly id: number;
  readonly name: string;
  /** By which he is known besides his name. */
  readonly name2: string;
  readonly describe: string;
  /** How to make the best of him. */
  readonly describe2: string;
  readonly quality: number;
  readonly order: number;
  /** Names the ways to him, unless those of most heroes lead there. */
  readonly getType?: number;
  /** 1 land, 2 machines, 3 air, 4 support. */
  readonly zhiye: number;
  /** Of the soldiers that follow him. */
  readonly type: number;
  /** 1: hidden until the server shows him. */
  readonly limitShow?: number;
  /** The skill book that is his from the beginning. */
  readonly book: number;
  /** Of the ways to more books of his own. */
  readonly skillGetType?: string;
  readonly sword: number;
  readonly armor: number;
  readonly troops: number;
  readonly icon: string;
  readonly battleicon: string;
  readonly image: string;
  /** Takes the place of the icon on his card. */
  readonly card?: string;
  readonly imageScale?: number;
  readonly imageScale0?: number;
  readonly imageOffsetY?: number;
  readonly ani?: string;
  readonly aniEffect?: string;
  readonly iconEffBack?: string;
  readonly iconEffFront?: string;
  readonly attributeIcon_drak: string;
  readonly attributeIcon_light: string;
}

export interface HeroType {
  readonly id: number;
  readonly name: string;
  readonly professionBlack: string;
  readonly professionBgEffect?: string;
}

export interface HeroAttribute {
  readonly id: number;
  readonly key: string;
  readonly name: string;
  readonly desc: string;
  readonly fightPower: number;
  /** Attributes of soldiers that it raises, and by what factor. */
  readonly effect: readonly AttributeValue[];
}

export interface AttributeValue {
  readonly attribute: number;
  readonly value: number;
}

/** Place for a skill book. */
export interface HeroBookAttr {
  readonly site: number;
  readonly name: string;
  readonly unLockLevel: number;
  readonly lockText?: string;
  readonly lockIcon?: string;
  readonly unLockIcon?: string;
  /** Types of the books that it takes. */
  readonly canWerType: readonly number[];
}

/** Besides these it has the value of each attribute at level 0 under its key, and what a level adds under that and "Growth". */
export type HeroQuality = {
  readonly quality: number;
  /** How many fragments make a hero, and what one more of him gives. */
  readonly resolveFragment: number;
  /** What the quality is called. */
  readonly qualityColor: string;
  readonly imgage: string;
} & { readonly [attribute: string]: number | string | undefined };

/** A step to the next star. */
export interface HeroStarConsume {
  readonly id: number;
  readonly quality: number;
  readonly starNumber: number;
  readonly starLevel: number;
  readonly consumeFragment: number;
}

export interface HeroTalent {
  readonly id: number;
  readonly skillRefId: number;
  readonly icon: string;
  // For those that help soldiers of one type alone
  readonly soldierType?: number;
  readonly typeIcon?: string;
  readonly typeIconBg?: string;
}

/** In hundredths of a percent. */
export interface HeroTalentQuality {
  readonly talentRefId: number;
  readonly quality: number;
  readonly realizeInit: number;
  readonly realizeMax: number;
}

export interface SkillBook {
  readonly id: number;
  readonly name: string;
  readonly level: number;
  readonly icon: string;
  readonly describe: string;
  /** 1: values of the skill stand in the description. */
  readonly isAutoDesc?: number;
  /** 1 land, 2 machines, 3 air, 4 for all, 5 for one hero. */
  readonly type: number;
  readonly rare: number;
  readonly skillType: number;
  readonly skillRefId: number;
  /** The only one who can learn it. */
  readonly heroRefId?: number;
}

export interface Skill {
  readonly id: number;
  readonly name: string;
  readonly nameUrl?: string;
  readonly fightPower: number;
  readonly sameSiteAni?: number;
}

/** One of the effects of a skill; its id is that of the skill and two digits. */
export interface SkillEffect {
  readonly id: number;
  readonly effectParam?: readonly SkillEffectParam[];
  readonly systemEffect?: readonly SkillEffectParam[];
}

/** Only what it needs: `effectParam` has a `value`, `systemEffect` a `number`. */
export interface SkillEffectParam {
  readonly attribute: number;
  readonly value?: number;
  readonly number?: number;
  /** With which it grows, and by how much for each point. */
  readonly heroAttribute?: number;
  readonly heroAttributeRatio?: number;
  readonly calcType?: number;
  readonly factor?: number;
}

export interface Drawcard {
  readonly id: number;
  readonly type: number;
  readonly itemConsume: GoodsList;
  /** Diamonds for a ticket that is missing. */
  readonly priceValue: number;
  readonly times: number;
}

/** A kind of goods that a draw may bring. */
export interface DrawChance {
  readonly type: number;
  readonly goodsName: string;
  /** In place of the chance. */
  readonly desc?: string;
  /** In ten-thousandths. */
  readonly proabaility: number;
  /** Nothing in rows that only tell something. */
  readonly brings?: keyof typeof GoodsType;
  /** Qualities of heroes, or rarities of books. */
  readonly rare?: readonly number[];
  readonly number?: readonly [least: number, most: number];
}

export interface DrawcardType {
  readonly id: number;
  /** Seconds between free ones. */
  readonly cdTime: number;
  /** A day. */
  readonly limitTimes: number;
}

export const tables = {
  /** The first row of a book is offered. */
  RefBookBox: lists<Goods & { readonly id: number; readonly name: string; readonly desc: string }>('id'),
  RefBookJump: lists<{ key: string; id: string; name: string; icon: string }>('key'),
  RefBookRare: table<{ rare: number; resolve: GoodsList }>('rare'),
  RefDrawcard: table<Drawcard>('id'),
  RefDrawcardPool: lists<{ id: number; goodsId: number; goodsName?: string; order: number }>('id'),
  RefDrawcardPoolShow: table<{ key: string; poolIds: readonly number[] }>('key'),
  RefDrawcardPro: lists<DrawChance>('type'),
  RefDrawcardType: table<DrawcardType>('id'),
  RefHero: table<Hero>('id'),
  RefHeroAttribute: table<HeroAttribute>('id'),
  RefHeroBookAttr: table<HeroBookAttr>('site'),
  RefHeroConfig: settings<{
    /** Step of stars from which on there are talents. */
    telentLimitStart: number;
    /** Diamonds that open each place for a talent. */
    telentOpen: readonly number[];
    /** Every so many changes of a talent the player chooses the next one himself. */
    telentChooseTimes: number;
    telentRefresh: GoodsList;
    /** Changes a day. */
    talentRefreshTimes: number;
    /** For having two heroes exchange their talents. */
    telentReplace: GoodsList;
    /** Seconds for which the offer of a skill stands. */
    heroSkillTime: number;
    heroSkillReward: GoodsList;
  }>(),
  /** Where the upper half of a hero's picture stands; 0 for those without a row. */
  RefHeroFaceAniHalf: table<{ id: number; offsetX?: number; offsetY?: number; scale?: number }>('id'),
  RefHeroLevel: table<{ level: number; quality: number; exp: number }>('level', 'quality'),
  RefHeroQuality: table<HeroQuality>('quality'),
  RefHeroStarConsume: table<HeroStarConsume>('id', 'quality'),
  RefHeroTalent: table<HeroTalent>('id'),
  RefHeroTalentQuality: table<HeroTalentQuality>('talentRefId', 'quality'),
  RefHeroType: table<HeroType>('id'),
  RefHeroZhiye: of('hero', lists<Hero>('zhiye')),
  RefSkill: table<Skill>('id'),
  RefSkillBook: table<SkillBook>('id'),
  RefSkillBookHero: of('skillBook', table<SkillBook>('type', 'heroRefId', 'level')),
  RefSkillBookType: of('skillBook', lists<SkillBook>('type', 'rare', 'level')),
  RefSkillEffect: table<SkillEffect>('id'),
};

declare module '../RefMgr' {
  interface RefMgr extends Tables<typeof tables> {}
}
