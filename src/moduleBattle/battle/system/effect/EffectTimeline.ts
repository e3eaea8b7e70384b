/*
 * Looks up the type of a step in a table and carries the step out at once, as effects that stand
 * or fly, sounds, soldiers' actions, lost life and its numbers. SystemBattleEffect hands the steps
 * over one at a time and owns their order; apart from the table nothing is kept here between two
 * steps. Places, effects, armies and buffs are all reached through that system. Whatever has to
 * come later goes through its after(), so that its clear() can cancel it, while a delay step makes
 * the system hold back the next step.
 */
import { Root } from '../../../../uikit';
import type { Label } from '../../../../uikit';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { CmdBattleAction, CmdBattleSiteEffect } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import { RefGame } from '../../../../script/ref/RefGame';
import type { EffectParam, SkillStep, StepParam } from '../../../../script/ref/rows/battle';
import { isDefenceSite } from '../../BattleHelp';
import { isBuff, isByBuff, isSiteEffectDeleteBuff, targetsOf } from './siteEffects';
import type { SystemBattleEffect } from './SystemBattleEffect';
import { paramsOf } from './templates';
import { addTo } from '../../../../script/utils/addTo';

// Milliseconds
const WAIT = 500;
/**
 * Between repeated effects on one site; BETWEEN_NUMBERS below spaces only the numbers of lost
 * life.
 */
const BETWEEN_HITS = 250;
const BETWEEN_NUMBERS = 99;

/** What falls from the sky starts above the screen and ends above those it is meant for, but not above this height. */
const SKY = -300;
/**
 * With LIFT and HIGHEST, a target at y 300 is reached at 300 - 130 = 170, while one at y 100 would
 * give -30 and is held at 50.
 */
const LIFT = 130;
const HIGHEST = 50;

/** How far it flies where its way never crosses the middle of the field. */
const REACH = 300;

/** Triggers that only hit. */
const HITS = ['commonattack', 'colorattack', 'beatAndColorattack'];

/**
 * Shown for skills whose row names no effect of its own for the tip.
 */
const SKILL_TIP = 'ui://effect_skill_tip/com_effect_skill_tip';
const ARROW = 'ui://battle/组件_部队出击箭头';

/**
 * Steps that need a single setting read only the first of the params; the effect steps go through
 * all of them.
 */
type Step = (action: CmdBattleAction, params: readonly StepParam[]) => void;

/** Plays the steps of skills. None waits for what it shows; only delays let time pass. */
export class EffectTimeline {
  /**
   * The keys are the values of effectType in the skill data, so renaming one here silently turns
   * its steps into nothing. The functions read this.system only when a step is played, which keeps
   * the table independent of the order in which fields and constructor parameters are set.
   */
  private readonly steps: Readonly<Record<string, Step | undefined>> = {
    showFace: (action, [param]) => this.showFace(action, param),
    atkPlaceEffect: (action, params) => this.playPlaceEffect(action, params),
    defPlaceEffect: (action, params) => this.placeOnTargets(action, params),
    defPlaceEffectTimes: (action, params) => this.placeForEachHit(action, params),
    atkFlyEffect: (action, params) => this.flyOut(action, params),
    defFlyEffect: (action, params) => this.flyIn(action, params),
    triggerEffect: (action, [param]) => this.trigger(action, param),
    // costTime wins over costTimeKey, and 500 serves when both are absent. A costTime of 0 is
    // kept, and delayWait then doesn't wait at all.
    delay: (_action, [param]) => this.system.delayWait(param?.costTime ?? param?.costTimeKey ?? WAIT),
    moveTo: (action, params) => this.moveTo(action, params),
    atkSoldierAction: (action, [param]) => this.act(attackerOf(this.system, action), param),
    defSoldierAction: (action, [param]) => this.act(targetsOf(action), param),
    atkSoldierVisible: (action, [param]) => this.setVisible(attackerOf(this.system, action), param),
    defSoldierVisible: (action, [param]) => this.setVisible(targetsOf(action), param),
    playShake: () => this.system.ecs.playShake(),
    playSound: (action, [param]) => this.playSound(action, param),
    playBackAction: (action) => this.pushBack(action),
    resetInfo: (action, [param]) =>
      param?.target === 'def' ? this.system.resetAtkInfo(action) : this.system.resetDefInfo(action),
    // The fixed point replaces the places that the params ask for, so every param lands in the
    // middle of the screen, at scale 1 instead of the player's usual 0.7.
    screenEffect: (action, params) => {
      const { height, width } = Root.instance;
      this.playPlaceEffect(action, params, 0, { x: width / 2, y: height / 2 }, 1);
    },
  };

  constructor(private readonly system: SystemBattleEffect) {}

  /** One that it doesn't know does nothing. */
  playEffectTimeline(action: CmdBattleAction, step: SkillStep): void {
    // The optional call also skips paramsOf for an unknown type, so the params of such a step are
    // never resolved.
    this.steps[step.effectType]?.(action, paramsOf(step));
  }

  // ---- Effects in their places ----

  private playPlaceEffect(
    action: CmdBattleAction,
    params: readonly EffectParam[],
    index = 0,
    fixed?: Readonly<Point>,
    scale?: number,
  ): void {
    const { places, player } = this.system;
    for (const param of this.wanted(action, params)) {
      // The index says which site effect of the action the place is worked out for. A param
      // without a place is skipped and the others still show.
      const place = fixed ?? places.skillClsPos2RealPos(action, param, index);
      if (place) player.playSkillAni(action, param, { ...place, scale });
    }
  }

  /** Once on each site. */
  private placeOnTargets(action: CmdBattleAction, params: readonly EffectParam[]): void {
    const { tlCmdBattleSiteEffect: effects } = action;
    if (!effects.length) return this.system.error('cmdBattleAction.tlCmdBattleSiteEffect.length == 0');
    const done = new Set<number>();
    for (const [i, effect] of effects.entries()) {
      // A site is marked as done only by an effect that passes the other two tests, so a buff that
      // is deleted there first doesn't use up its turn. Effects on sites 3, 3 and 5 play for the
      // indexes 0 and 2.
      if (isSiteEffectDeleteBuff(effect) || isByBuff(effect) || done.has(effect.site)) continue;
      done.add(effect.site);
      this.playPlaceEffect(action, params, i);
    }
  }

  /** As often as a site is hit, with the number of the hit. */
  private placeForEachHit(action: CmdBattleAction, params: readonly EffectParam[]): void {
    const { ecs, player } = this.system;
    const hits = new Map<number, number>();
    for (const { site } of action.tlCmdBattleSiteEffect) addTo(hits, site);
    // The map gives the number of blows for each site; the sites are then served in rising order,
    // all starting at the same moment.
    for (const [site, count] of [...hits].sort(([a], [b]) => a - b)) {
      const position = ecs.getSitePlayingSoldier(site)?.position;
      if (!position) continue;
      const play = (number: number): void => {
        for (const param of this.wanted(action, params)) {
          const title = player.playSkillAni(action, param, position)?.com.getChild('title') as Label | undefined;
          if (title) title.text = `X${number}`;
        }
      };
      play(1);
      // The first shows at once. With a count of 3, X2 follows after 250 ms and X3 after 500 ms,
      // without holding up the next step.
      for (let i = 1; i < count; i++) this.system.after(BETWEEN_HITS * i, () => play(i + 1));
    }
  }

  /** Those that are to be shown for the side that acts. */
  private wanted(action: CmdBattleAction, params: readonly EffectParam[]): readonly EffectParam[] {
    const acting = this.system.places.getAttacker(action);
    // An action whose attacker can't be found counts as 'def' here, so params marked 'atk' are
    // dropped for it. Params without a playerType show for both sides.
    const side = acting?.soldier.attack ? 'atk' : 'def';
    return params.filter(({ playerType, url }) => url && (!playerType || playerType === side));
  }

  // ---- Flights ----

  /** From their places to the target, or to the middle of the field. */
  private flyOut(action: CmdBattleAction, params: readonly EffectParam[]): void {
    const { places, player } = this.system;
    const attacker = places.getAttacker(action);
    if (!attacker) return;
    for (const param of this.wanted(action, params)) {
      const place = places.skillClsPos2RealPos(action, param);
      if (!place) continue;
      // The flight starts at the place of the param itself. Only 'def' ends at the defenders;
      // other types head for the middle, at most as REACH allows where the way never crosses it.
      // The offsets of the param are added to either end.
      const end = param.flyToType === 'def' ? places.getDefPos(action) : places.getCentre(attacker, place, REACH);
      if (!end) return;
      const to = { x: end.x + (param.endOffsetX ?? 0), y: end.y + (param.endOffsetY ?? 0) };
      player.playSkillAni(action, param, { ...place, to });
    }
  }

  /** From the sky, or from the middle of the field, to each target. */
  private flyIn(action: CmdBattleAction, params: readonly EffectParam[]): void {
    const { places, player } = this.system;
    const attacker = places.getAttacker(action);
    // Effects on the acting side get no flight, since nothing has to cross the field to reach
    // them. Without a site for the action no effect counts as its own, and all may be flown to.
    const isOwn = ({ site }: CmdBattleSiteEffect): boolean => !!action.site && isDefenceSite(site) === isDefenceSite(action.site);
    for (const [i, effect] of action.tlCmdBattleSiteEffect.entries()) {
      if (isSiteEffectDeleteBuff(effect) || isByBuff(effect) || isOwn(effect)) continue;
      for (const param of this.wanted(action, params)) {
        const to = places.skillClsPos2RealPos(action, param, i);
        if (!to) continue;
        // False for other types and undefined when the defender has no position. The second branch
        // tests the type again, so that an 'upDown' flight without a position is left out instead
        // of coming from the middle.
        const fallsAt = param.flyToType === 'upDown' && places.getDefPos(action, i);
        if (fallsAt)
          player.playSkillAni(action, param, { x: fallsAt.x, y: SKY, to: { x: to.x, y: Math.max(HIGHEST, to.y - LIFT) } });
        else if (param.flyToType !== 'upDown' && attacker)
          player.playSkillAni(action, param, { ...places.getCentre(attacker, to, -REACH), to });
      }
    }
  }

  // ---- Hits ----

  private trigger(action: CmdBattleAction, param: StepParam | undefined): void {
    const effects = action.tlCmdBattleSiteEffect;
    const kind = param?.clsType;
    // 'beattack' adds skill tips, buffs and staggered numbers to the blows; 'buff' only brings
    // life up to date; the kinds in HITS show life and numbers together, without stagger. Other
    // kinds do nothing.
    if (kind === 'beattack') this.beattack(action);
    else if (kind === 'buff') for (const effect of effects) this.system.updateSoldierHp(effect);
    else if (kind && HITS.includes(kind)) {
      // Of the kinds in HITS only this one makes the attacker strike; for the others a step of its
      // own has to move the soldiers.
      if (kind === 'commonattack') this.act(attackerOf(this.system, action), { actionType: 'attack' });
      for (const effect of effects) this.hit(effect);
    }
  }

  /** Blows that fall on the same site show their numbers one after the other. */
  private beattack(action: CmdBattleAction): void {
    const hits = new Map<number, number>();
    for (const effect of action.tlCmdBattleSiteEffect) {
      // Counts the earlier blows on this site. Three blows on one site get the delays 0, 99 and
      // 198 ms, while the first blow on another site starts again at 0.
      const before = hits.get(effect.site) ?? 0;
      hits.set(effect.site, before + 1);
      this.hit(effect, before * BETWEEN_NUMBERS);
      this.skillTip(action, effect);
      this.system.buffs.skillBuff(effect);
    }
  }

  /**
   * The life changes right away even when the number is delayed, so the soldiers may thin out
   * before the last number appears. Buffs get no number, and updateSoldierHp passes over them too.
   */
  private hit(effect: CmdBattleSiteEffect, delay = 0): void {
    this.system.updateSoldierHp(effect);
    if (!isBuff(effect)) this.system.showSoldierHpTip(effect, delay);
  }

  private pushBack({ tlCmdBattleSiteEffect }: CmdBattleAction): void {
    for (const { tlCmdBattleEffectEntity } of tlCmdBattleSiteEffect) {
      const [first] = tlCmdBattleEffectEntity;
      // Only the first army of each effect is pushed back, and only if it lives; one at 0 is about
      // to fall. The life is a bigint, hence 0n.
      if (first && first.soldierLife > 0n) this.system.ecs.soldiers.playBackAction(first.effecterId);
    }
  }

  // ---- What tells of a skill ----

  private showFace(action: CmdBattleAction, param: StepParam | undefined): void {
    const { ecs } = this.system;
    ecs.ui.playHeroSkill(action.battleHeroId, action.playerId, param?.battleicon, param?.nameUrl);
    // The arrow needs the site of an acting army. A hero who acts without one shows only the face.
    if (action.site) this.playPlaceEffect(action, [{ url: ARROW, target: 'atk' }]);
  }

  private skillTip({ skillRefId }: CmdBattleAction, { site }: CmdBattleSiteEffect): void {
    // Actions without a skill have nothing to tell, and a site without a position is passed over.
    const place = skillRefId ? this.system.ecs.getBattleSitePos(site) : undefined;
    if (place) this.skillTipBySkillRefId(skillRefId, place);
  }

  /** A skill tells of its hits or of its buffs. */
  skillTipBySkillRefId(skillRefId: number, place: Readonly<Point>, isBuffTip = false): void {
    const info = Game.RefMgr.RefHeroSkillEffectInfo.getData(skillRefId, false)?.effectInfo;
    // Blows ask with false and BuffEffects with true, so a skill whose isBuffTip is 1 stays silent
    // when it hits and shows its tip only with its buff. A skill without a row shows none.
    if (!info || (info.isBuffTip === 1) !== isBuffTip) return;
    // No action is passed, so the player puts no soldiers into the tip. The result may be
    // undefined while the package isn't loaded, and the icon is then skipped.
    const tip = this.system.player.playSkillAni(undefined, info.effectParam ?? { url: SKILL_TIP }, { ...place, scale: 1 });
    const icon = tip?.com.getChild('icon_skill_tip') as { url?: string } | undefined;
    if (icon && info.url) icon.url = RefGame.urlOf(info.url);
  }

  private playSound(action: CmdBattleAction, param: StepParam | undefined): void {
    // A sound named by the step wins, key before soundKey. Otherwise the soldiers' own sounds are
    // used, those of the targets for 'def' and those of the attacker in every other case.
    const sound = param?.key ?? param?.soundKey;
    if (sound !== undefined) Game.CtrlMgr.CtrlMusic.playSound(sound);
    else if (param?.target === 'def') this.playSoundDef(action, param);
    else this.playSoundAtk(action, param);
  }

  private playSoundAtk(action: CmdBattleAction, param: StepParam | undefined): void {
    const army = this.system.places.getAttacker(action)?.soldier;
    const soldier = army && Game.RefMgr.RefSoldier.getData(army.soldierRefId, false);
    // Soldiers have two sounds, and toAtk set to 1 picks normalAtkMusic instead of the usual
    // normalAttackMusic.
    Game.CtrlMgr.CtrlMusic.playSound(param?.toAtk === 1 ? soldier?.normalAtkMusic : soldier?.normalAttackMusic);
  }

  private playSoundDef(action: CmdBattleAction, { playOne }: StepParam): void {
    const { battleHelp } = this.system.ecs;
    for (const army of targetsOf(action)) {
      const refId = battleHelp.getCmdBattleArmyById(army)?.soldierRefId ?? 0;
      Game.CtrlMgr.CtrlMusic.playSound(Game.RefMgr.RefSoldier.getData(refId, false)?.normalAttackMusic);
      // With playOne set to 1 only the first target is heard; otherwise one sound starts for every
      // target in the same frame.
      if (playOne === 1) return;
    }
  }

  // ---- The armies ----

  private act(armies: readonly number[], param: StepParam | undefined): void {
    // A step without an actionType leaves the soldiers as they are.
    if (param?.actionType) for (const army of armies) this.system.ecs.soldiers.playSoldierAction(army, param.actionType);
  }

  /**
   * Only a visible of 1 shows them; 0, a missing value or a missing param hides them. Armies that
   * aren't on the field are skipped.
   */
  private setVisible(armies: readonly number[], param: StepParam | undefined): void {
    for (const army of armies) {
      const soldier = this.system.getSoldier(army);
      if (soldier) soldier.visible = param?.visible === 1;
    }
  }

  /** The last target is the one that it leaps at. */
  private moveTo(action: CmdBattleAction, [own, others]: readonly StepParam[]): void {
    const attacker = this.system.places.getAttacker(action);
    if (!attacker) return;
    const { soldier } = attacker;
    // The first param is for an attacker, the second for a defender who acts. With a single param
    // both use it.
    const param = soldier.attack ? own : (others ?? own);
    soldier.isBattleActionAtk = true;
    for (const effect of action.tlCmdBattleSiteEffect) {
      const [first] = effect.tlCmdBattleEffectEntity;
      const target = first && !isByBuff(effect) && !isSiteEffectDeleteBuff(effect) && this.system.getArmy(first.effecterId);
      if (!target) continue;
      target.soldier.isBattleActionDef = true;
      // The value is the text '0', not a number. The targets are still marked as being struck, but
      // the soldier gets no place to leap to.
      if (param?.jumpTo === '0') continue;
      soldier.moveToOffsetX = target.position.x + (param?.offsetX ?? 0);
      soldier.moveToOffsetY = target.position.y + (param?.offsetY ?? 0);
    }
  }
}

function attackerOf(system: SystemBattleEffect, action: CmdBattleAction): number[] {
  // An id of 0 counts as no attacker, just like undefined, and callers then loop over nothing.
  const id = system.getActionAttackerId(action);
  return id ? [id] : [];
}
