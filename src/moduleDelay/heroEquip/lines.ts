import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { ATTRIBUTE } from '../../script/ref/effects';
import type { EffectInfo } from '../../script/model/ModelCommon';
import type { AttributeValue } from '../../script/ref/rows/heroes';
import type { Piece } from '../../script/view/goods/taps';

/** What a piece does, or will do. */
export interface Line {
  readonly intro: string;
  /** Of its colour. */
  readonly quality: number;
  /** Not yet in force. */
  readonly isLock?: boolean;
  /** What the piece has learned last. */
  readonly isNew?: boolean;
  /** Of the set to which the piece belongs. */
  readonly isEx?: boolean;
  /** Stands in a place without an attribute. */
  readonly isCustom?: boolean;
  /** Of the row that refining has brought. */
  readonly id?: number;
  /** To which the piece must be enhanced. */
  readonly level?: number;
}

interface SetState {
  /** Pieces of the set that its wearer has on, if they are enough. */
  readonly actCount?: number;
  /** The piece belongs to the set already. */
  readonly isOpenEx: boolean;
}

interface Enhanced {
  readonly strIntroCur?: string;
  readonly strIntroNext?: string;
  readonly tmAttNext?: EffectInfo;
  readonly tlLevelOpen: Line[];
}

const rowOf = (refId: number) => Game.RefMgr.RefHeroEquip.getData(refId, false);

/** Texts about pieces of equipment: the player's own, those of others, and rows of some that aren't made yet. */
export const lines = {
  /** What breakthroughs bring. Without `isHave` it is a piece that nobody has made yet. */
  getTlDataIntroTupo(piece: Piece, isHave = true): Line[] {
    const { refId = piece.id } = piece;
    const own = rowOf(refId);
    const best = own && Game.ModelMgr.ModelItem.getRefHeroEquipLstData(refId);
    if (!own || !best?.skillBase) return [];
    const { sameType: set, skillBase } = best;
    const isOpenEx = isHave && set > 0 && own.sameType === set;
    const skillOf = (number: number) => Game.RefMgr.RefHeroEquipSameType.getData({ id: set, number }, false)?.skill;
    const open = isHave ? (own.skillBase?.length ?? 0) + Number(isOpenEx && !!skillOf(1)?.length) : 0;
    const base = lines.parseTlDataIntroTupo(skillBase, open);
    if (!(set > 0)) return base;
    const actCount = isOpenEx ? wornWith(piece) : undefined;
    const special = lines.parseTlDataIntroTupo(skillOf(actCount || 1) ?? [], Number(isOpenEx), { actCount, isOpenEx });
    return [...base, ...special.map((line) => ({ ...line, quality: skillBase.length + 1 }))];
  },

  /** Of skills the first ones are open. */
  parseTlDataIntroTupo(skills: readonly number[], open: number, set?: SetState): Line[] {
    return skills.flatMap((id, i) => {
      const skill = Game.RefMgr.RefHeroEquipSkill.getData(id, false);
      if (!skill) return [];
      const quality = i + 1;
      const text = skill.desc || skill.name;
      const isLock = set ? !set.isOpenEx : quality > open;
      const intro = set ? setIntro(text, set) : FW.G_W(isLock ? '属性{0}：{1}(突破{0}解锁)' : '属性{0}：{1}', quality, text);
      return [{ intro, quality, isLock, isNew: quality === open, isEx: !!set }];
    });
  },

  /** What enhancing brings, at a level and at the next one. */
  getTlDataIntroQianghua(refId: number, level = 0): Enhanced {
    const { RefHeroEquipLevel, RefHeroEquipLevelByType } = Game.RefMgr;
    const type = rowOf(refId)?.type;
    const current = type && RefHeroEquipLevel.getData({ type, level }, false);
    if (!current) return { tlLevelOpen: [] };
    const next = RefHeroEquipLevel.getData({ type, level: level + 1 }, false);
    const steps = (RefHeroEquipLevelByType.get({ type }) ?? []).filter(({ data }) => data.attributeHigh.length);
    return {
      strIntroCur: lines.getAttributeIntro(current.attributeBase),
      strIntroNext: next && lines.getAttributeIntro(next.attributeBase),
      tmAttNext: next && lines.getAttributeData(next.attributeBase)[0],
      tlLevelOpen: steps.map(({ data }, i) => {
        const isLock = level < data.level;
        const bonus = lines.getAttributeIntro(data.attributeHigh) ?? '';
        const intro = FW.G_W(isLock ? '强化+{0}额外解锁：{1}' : '强化+{0}：{1}', data.level, bonus);
        return { level: data.level, isNew: level === data.level, isLock, quality: i + 1, intro };
      }),
    };
  },

  /** What refining has brought. */
  getTlDataIntroXilian(ids: readonly number[]): Line[] {
    return ids.flatMap((id) => {
      const row = Game.RefMgr.RefHeroEquipRefine.getData(id, false);
      return row ? [{ id, isLock: false, quality: row.quality, intro: lines.getAttributeIntro(row.attribute) ?? '' }] : [];
    });
  },

  /** A place for each quality that the piece can have. */
  getTlDataIntroPlaces({ id, refId = id, cmdEquipRefine }: Piece, isHave = true): Line[] {
    const { RefHeroEquipByBaseRefIdAndQuality, RefHeroEquipConfig } = Game.RefMgr;
    const { baseRefId = 0, quality = 0 } = rowOf(refId) ?? {};
    const refined = lines.getTlDataIntroXilian(cmdEquipRefine?.cur ?? []);
    const places = Object.entries(RefHeroEquipConfig.setting('refineQuality', false) ?? {});
    return places.flatMap(([needed, place]): Line[] => {
      const line = refined[place - 1];
      if (line) return [line];
      if (!RefHeroEquipByBaseRefIdAndQuality.getData({ baseRefId, quality: Number(needed) }, false)) return [];
      return isHave && place <= quality
        ? [{ intro: FW.G_W('未洗炼'), quality: 1, isCustom: true }]
        : [{ intro: FW.G_W('突破{0}解锁', needed), quality: 0, isLock: true }];
    });
  },

  getAttributeData(bonuses: readonly AttributeValue[]): EffectInfo[] {
    return bonuses.flatMap(({ attribute, value }) => {
      const effect = attribute && value ? { type: ATTRIBUTE, subType: attribute } : undefined;
      return Game.ModelMgr.ModelCommon.getDataEffectInfo(effect, value) ?? [];
    });
  },

  getAttributeIntro(bonuses: readonly AttributeValue[]): string | undefined {
    return (
      lines
        .getAttributeData(bonuses)
        .map(({ desc, number }) => `${desc} +${number}`)
        .join(' ') || undefined
    );
  },
};

/** Pieces of the set that are worn together with one; of other players' pieces the server tells it. */
function wornWith({ __custom_actCount: told, heroId }: Piece): number | undefined {
  const { ModelHero, ModelItem } = Game.ModelMgr;
  if (told !== undefined) return told;
  return heroId ? ModelItem.getCountActHeroEquipExSkill(ModelHero.getHeroEquipByHeroId(heroId)) : undefined;
}

function setIntro(text: string, { actCount, isOpenEx }: SetState): string {
  if (actCount) return FW.G_W('套装属性：{0}(激活{1}件)', text, actCount);
  return FW.G_W(isOpenEx ? '套装属性：{0}(佩戴4件套激活)' : '套装属性：{0}(突破5解锁)', text);
}
