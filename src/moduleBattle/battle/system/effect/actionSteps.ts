/*
 * Chooses the list of steps that shows an action, without playing any of it. Hero skills and
 * ordinary army actions take separate paths, but both prefer the steps made for the skill and fall
 * back on general ones while its resources aren't ready, asking for them to be loaded meanwhile.
 * The answer thus depends on the state of the battle and on what is loaded at the moment of the
 * call, and undefined means that there is nothing to show.
 */
import { logSink } from '../../../../framework/base/log';
import type { CmdBattleAction } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { SkillStep } from '../../../../script/ref/rows/battle';
import type { Battle } from '../../Battle';
import { getRefSkillEffectTemplate, isTlEffectResReady, isUrlResReady } from './templates';
import { isByBuff, isSiteEffectDeleteBuff } from './siteEffects';

type Steps = readonly SkillStep[];

const heroTemplate = (key: string, paramKey?: string): Steps | undefined => getRefSkillEffectTemplate(key, paramKey, false);
const showEffect = (): Steps | undefined => heroTemplate('showEffect');

/**
 * Returns undefined so that a caller can log and give up in a single return.
 */
function error(text: string): undefined {
  logSink.write('error', 'SystemBattleEffect', text);
}

/** The steps that show an action; nothing for one that shows nothing. */
export function stepsOf(battle: Battle, action: CmdBattleAction): Steps | undefined {
  // A skill without a row in RefHeroSkillEffectInfo is shown as an army's action, even though it
  // has an id. heroSteps relies on this test when it reads the row without checking it.
  const isHeroic = action.skillRefId > 0 && !!Game.RefMgr.RefHeroSkillEffectInfo.getData(action.skillRefId, false);
  return isHeroic ? heroSteps(battle, action) : armySteps(battle, action);
}

/** Whether the action shows a buff of a skill that shows itself at the site where it is. */
const isSameSite = (battle: Battle, { tlCmdBattleSiteEffect }: CmdBattleAction): boolean =>
  tlCmdBattleSiteEffect.some(({ fromBuffId }) => {
    // One effect whose buff belongs to such a skill is enough for the whole action.
    const buff = battle.battleHelp.getCmdBattleBuff(fromBuffId);
    return !!buff && Game.RefMgr.RefSkill.getData(buff.skillRefId, false)?.sameSiteAni === 1;
  });

// ---- Armies ----

function armySteps(battle: Battle, action: CmdBattleAction): Steps | undefined {
  const { site, tlCmdBattleSiteEffect: effects } = action;
  if (!effects.length) return undefined;
  // An army that affects its own site gets the plain 'showEffect' steps instead of an attack,
  // unless its buff is to be shown as the skill itself. Deleting a buff there doesn't count.
  const isOnItself = effects.some((effect) => effect.site === site && !isSiteEffectDeleteBuff(effect));
  if (isOnItself && !isSameSite(battle, action)) return showEffect();
  const army = site ? battle.battleHelp.getPlacePlayingCmdBattleArmy(site) : undefined;
  if (!army) return error('attackerId: null');
  // The army can exist in the data of the battle while no soldier stands on the site, and then
  // there is nobody to animate.
  if (!battle.getSitePlayingSoldier(site)) return error(`entityAtk null: ${army.id}`);
  return soldierSteps(army.soldierRefId);
}

/** Those of his own, once their pictures are loaded; until then what all soldiers do. */
function soldierSteps(soldierRefId: number): Steps | undefined {
  const { RefSoldierSkill, RefSoldierSkillEffect, RefSoldierSkillEffectCommmon, RefSoldierSkillInfo } = Game.RefMgr;
  const skill = RefSoldierSkill.getData(soldierRefId, false);
  if (!skill) return undefined;
  const { skillEffectTemplateKey, skillEffectTemplateParamKey, skillId } = skill;
  // A named template comes first; the rows listed under the skill serve only when there is none.
  const own =
    getRefSkillEffectTemplate(skillEffectTemplateKey, skillEffectTemplateParamKey) ??
    RefSoldierSkillEffect.get(skillId, false)?.map(({ data }) => data);
  if (own && isTlEffectResReady(own)) return own;
  // Starts the loading for later actions; this one goes on with the common steps below. A skill
  // with no steps of its own loads nothing.
  if (own) Game.CtrlMgr.CtrlBattle?.skills.loadSkillResBySoldierRefId(skill.id);
  const common = RefSoldierSkillInfo.getData(skillId, false)?.skillEffectCommmonId;
  return common ? RefSoldierSkillEffectCommmon.get(common)?.map(({ data }) => data) : undefined;
}

// ---- Heroes ----

function heroSteps(battle: Battle, action: CmdBattleAction): Steps | undefined {
  const { battleHeroId, site, skillRefId, tlCmdBattleSiteEffect: effects } = action;
  // Only logged: the action is still shown without the hero's data.
  if (battleHeroId > 0 && !battle.battleHelp.getCmdBattleHeroById(battleHeroId)) error(`cmdBattleHero null: ${battleHeroId}`);
  const [first] = effects;
  // The first effect alone decides whether the action is the work of a buff.
  if (first && isByBuff(first) && !isSameSite(battle, action)) return showEffect();

  const isAttacked = !!site && !!battle.battleHelp.getPlacePlayingCmdBattleArmy(site);
  const info = Game.RefMgr.RefHeroSkillEffectInfo.getData(skillRefId)!;
  const { effectType, templateKey, templateParamKey } = info.heroShowFaceParam ?? {};
  // Some skills need a target ('effect') or an acting army ('atk') to be shown in full. With
  // effectType 'atk', one effect and no army on the site, this is true and only the steps that
  // show the face are played.
  const isMissing = (effectType === 'effect' && !first) || (effectType === 'atk' && !isAttacked);
  if (!first && !isAttacked && !battleHeroId) return undefined;
  if (isMissing || (!first && !isAttacked)) return heroTemplate(templateKey || 'heroShowFace', templateParamKey);

  const own = getRefSkillEffectTemplate(info.skillEffectTemplateKey, info.skillEffectTemplateParamKey, false);
  const buff = Game.RefMgr.RefHeroSkillBuffEffect.getData(skillRefId, false)?.effectParam;
  // The picture of the skill's buff has to be ready along with its steps, since the buff may
  // appear while they play.
  if (own && isTlEffectResReady(own) && isUrlResReady(buff?.url)) return own;
  // Reached when the steps are missing as well as when they aren't loaded; the default template
  // stands in for this action.
  Game.CtrlMgr.CtrlBattle?.skills.loadSkillResByHeroSkillRefId(skillRefId);
  return heroTemplate(info.templateKeyDefault, info.templateParamKeyDefault);
}
