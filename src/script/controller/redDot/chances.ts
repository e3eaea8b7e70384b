import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { Game } from '../../Game';
import type { Goods } from '../../ref/rows/goods';
import type { Tech, TechLevel } from '../../ref/rows/technology';

// What the player can do now with what he has. The server reminds of none of it.

const DEVELOPMENT = 1;
const COUNTERS = 2;

const isOpen = (key: 'bingzhongkezhi' | 'qianghuabujian'): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey(key);

const playerLevel = (): number => Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;

const isHeld = ({ refId, number }: Goods): boolean => number <= Game.ModelMgr.ModelItem.getCountByRefId(refId);

export function developments(): number {
  const { ModelTech } = Game.ModelMgr;
  const level = playerLevel();
  return ModelTech.getRefSortList(DEVELOPMENT).filter(({ id }) => ModelTech.isTechCanLevelUp(id, level)).length;
}

/** 1 if any technology against a kind of soldiers can be researched. */
export function counters(): number {
  const { ModelTech } = Game.ModelMgr;
  // Has the server end what is being researched, whichever screen is open then
  ModelTech.checkTechLevelUpIsFinishAutoUpdate();
  if (!isOpen('bingzhongkezhi') || ModelTech.getCurrentLevelUpCmdTech()) return 0;
  const level = playerLevel();
  return Number(
    ModelTech.getRefSortList(COUNTERS).some((tech) => {
      const next = Game.RefMgr.RefTechLevel.getData({ id: tech.id, level: levelOf(tech) + 1 }, false);
      return !!next && next.needPlayerLevel <= level && isPrepared(next) && next.consume.slice(0, 1).every(isHeld);
    }),
  );
}

const levelOf = ({ id, initLevel }: Tech): number => Game.ModelMgr.ModelTech.getCmdTech(id)?.level ?? initLevel;

/** The first technology that it needs says enough for a badge. */
function isPrepared({ needPlayerTechLevel }: TechLevel): boolean {
  const needed = needPlayerTechLevel?.[0];
  const tech = needed && Game.RefMgr.RefTech.getData(needed.refId);
  return !needed || (!!tech && levelOf(tech) >= needed.level);
}

/** Sites for components that can be opened or filled, or whose component can be better. */
export function componentSites(): number {
  if (!isOpen('qianghuabujian')) return 0;
  const { ModelTech } = Game.ModelMgr;
  const playersLevel = playerLevel();
  return Game.RefMgr.RefSoldierCompomentSite.getTlRef().filter(({ data: { site, type, level } }) => {
    const mounted = GameCacheMgr.instance.get('CmdSoldierCompomentSite', site)?.refId;
    if (mounted === undefined) return level <= playersLevel && ModelTech.checkMoneyEnough(site);
    return mounted ? ModelTech.checkCanLvup(mounted) || ModelTech.checkCanChange(mounted) : ModelTech.checkCanSet(site, type);
  }).length;
}

export function risingHeroes(): number {
  const { ModelHero } = Game.ModelMgr;
  return Number(ModelHero.getTlCmdHero().some(({ refId }) => ModelHero.checkHeroCanStarUp(refId)));
}

export function newHeroes(): number {
  const { ModelHero } = Game.ModelMgr;
  return Number(ModelHero.getTlHaveNotHero().some(({ id }) => ModelHero.checkHeroCanCompose(id)));
}

/** 1 if any talent of the player's office can be raised. */
export function talents(): number {
  const { ModelCommandCollege } = Game.ModelMgr;
  if (!ModelCommandCollege.isHaveJob() || ModelCommandCollege.getTalentLevelUpIng()) return 0;
  return Number(
    ModelCommandCollege.getTlCmdConductTalent().some((talent) => {
      if (ModelCommandCollege.checkTalentIsLvMax(talent)) return false;
      const next = Game.RefMgr.RefConductTalentLevel.getData({ id: talent.refId, level: talent.level + 1 }, false);
      return !!next?.consume.length && next.consume.every(isHeld);
    }),
  );
}
