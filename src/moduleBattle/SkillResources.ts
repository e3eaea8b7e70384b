import { guarded } from '../engine';
import { FW } from '../framework/FW';
import { ResLoadUtil } from '../framework/utils/ResLoadUtil';
import type { CmdBattleWrap } from '../netProto/messages';
import { Game } from '../script/Game';
import type { SkillStep } from '../script/ref/rows/battle';
import { paramsOf } from './battle/system/effect/templates';

/** Addresses of what a skill shows. Steps that show nothing have none. */
type Urls = readonly unknown[];

/** Has the packages loaded in which skills have their pictures. */
export class SkillResources {
  /** Kinds of soldiers and skills of heroes that have been complete once. */
  private readonly ready = new Set<number>();

  clear(): void {
    this.ready.clear();
  }

  // ---- Those of a fight ----

  /** What heroes do in it, and what gives buffs. */
  getBattleUseTlSkillRefId({ tlCmdBattleBatch }: CmdBattleWrap): number[] {
    const actions = tlCmdBattleBatch
      .flatMap(({ tlCmdBattleRound }) => tlCmdBattleRound)
      .flatMap(({ tlCmdBattleCombat }) => tlCmdBattleCombat)
      .flatMap(({ tlCmdBattleAction }) => tlCmdBattleAction);
    const skills = actions.flatMap(({ skillRefId, tlCmdBattleSiteEffect }) => [
      skillRefId,
      ...tlCmdBattleSiteEffect.flatMap(({ tlCmdBattleBuff }) => tlCmdBattleBuff.map((buff) => buff.skillRefId)),
    ]);
    return [...new Set(skills)].filter(Boolean);
  }

  /** Completes when those are there with which it is to begin. */
  async loadBattleSkillResNeedBefore(report: CmdBattleWrap): Promise<void> {
    const first = this.getBattleUseTlSkillRefId(report).filter(
      (skill) => Game.RefMgr.RefHeroSkillEffectInfo.getData(skill, false)?.needLoadFirst === 1,
    );
    await Promise.all(missing(first.flatMap(urlsOfHeroSkill)).map((name) => FW.PackageMgr.addUIPackage(name)));
  }

  /** The others come one by one while it goes on. */
  loadBattleSkillRes(report: CmdBattleWrap): void {
    const players = report.cmdBattleField.tlCmdBattlePlayer;
    const soldiers = players.flatMap(({ tlCmdBattleArmy }) => tlCmdBattleArmy.map(({ soldierRefId }) => soldierRefId));
    const heroes = players.flatMap(({ tlCmdBattleHero }) => tlCmdBattleHero.map(({ heroRefId }) => heroRefId));
    for (const soldier of soldiers) this.loadSkillResBySoldierRefId(soldier);
    for (const hero of heroes) this.loadSkillResByHeroRefId(hero);
    for (const skill of this.getBattleUseTlSkillRefId(report)) this.loadSkillResByHeroSkillRefId(skill);
  }

  // ---- One by one. These answer whether all is there already ----

  loadSkillResBySoldierRefId(soldierRefId: number): boolean {
    return this.request(soldierRefId, urlsOfSoldier);
  }

  loadSkillResByHeroSkillRefId(skillRefId: number): boolean {
    return this.request(skillRefId, urlsOfHeroSkill);
  }

  loadSkillResByHeroRefId(heroRefId: number): boolean {
    const { skillRefId } = Game.RefMgr.RefGoods.getRef(heroRefId) ?? {};
    return !skillRefId || this.loadSkillResByHeroSkillRefId(skillRefId);
  }

  /** An army sets out and fights whatever is wrong with the rows of its pictures. */
  private request(id: number, urlsOf: (id: number) => Urls): boolean {
    if (this.ready.has(id)) return true;
    let names: string[] = [];
    guarded(() => (names = missing(urlsOf(id))), null);
    for (const name of names) ResLoadUtil.instance.addLoadUIByPkgName2(name);
    if (!names.length) this.ready.add(id);
    return !names.length;
  }
}

/** Names of the packages that aren't loaded yet. */
function missing(urls: Urls): string[] {
  const names = urls.flatMap((url) => (typeof url === 'string' && FW.PackageMgr.getPackageNameByUrl(url)) || []);
  return [...new Set(names)].filter((name) => !FW.PackageMgr.isPackageLoaded(name));
}

const urlsOfSteps = (steps: readonly { readonly data: SkillStep }[] = []): Urls =>
  steps.flatMap(({ data }) => paramsOf(data).map(({ url }) => url));

/** A soldier may have no skill. */
function urlsOfSoldier(soldierRefId: number): Urls {
  const { RefMgr } = Game;
  const skill = RefMgr.RefSoldierSkill.getData(soldierRefId, false);
  if (!skill) return [];
  const { skillEffectTemplateKey: template, skillEffectTemplateParamKey: param, skillId } = skill;
  return [
    ...urlsOfSteps(RefMgr.RefSoldierSkillEffect.get(skillId, false)),
    ...urlsOfSteps(template ? RefMgr.RefSoldierSkillEffectTemplate.get(template) : undefined),
    ...((param && RefMgr.RefSoldierSkillEffectTemplateParam.getData(param)?.effectParam?.url) || []),
  ];
}

function urlsOfHeroSkill(skillRefId: number): Urls {
  const { RefMgr } = Game;
  const { skillEffectTemplateKey: template, skillEffectTemplateParamKey: param } =
    RefMgr.RefHeroSkillEffectInfo.getData(skillRefId, false) ?? {};
  return [
    ...urlsOfSteps(template ? RefMgr.RefHeroSkillEffectTemplate.get(template) : undefined),
    ...((param && RefMgr.RefHeroSkillEffectTemplateParam.getData(param)?.effectParam?.url) || []),
    RefMgr.RefHeroSkillBuffEffect.getData(skillRefId, false)?.effectParam?.url,
  ];
}
