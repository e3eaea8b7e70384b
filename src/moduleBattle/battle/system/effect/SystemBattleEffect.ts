/*
 * Drives one battle action at a time through a small state machine that update() advances each
 * frame. playBattleAction_ picks the steps, the timeline carries out one per frame, then soldiers
 * are reset, fallen armies are shown and the action reports itself finished. Waiting is a state
 * too: playDelay lasts until a timer sets the state that follows. The helpers built in the
 * constructor share this object, its timers and its lookups of armies, and clear() stops the
 * timers, buffs and effects together.
 */
import { clock, guarded } from '../../../../engine';
import type { CmdBattleAction, CmdBattleRound, CmdBattleSiteEffect } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { SkillStep } from '../../../../script/ref/rows/battle';
import type { Battle } from '../../Battle';
import { ComBattleSoldier } from '../../com/ComBattleSoldier';
import type { EntityBattleSoldier } from '../../entity/EntityBattleSoldier';
import { SystemBattleBase } from '../../SystemBattleBase';
import { stepsOf } from './actionSteps';
import { BuffEffects } from './BuffEffects';
import { playOverAni } from './deaths';
import { EffectPlaces } from './EffectPlaces';
import { EffectPlayer } from './EffectPlayer';
import { EffectPlayType } from './EffectPlayType';
import { EffectTimeline } from './EffectTimeline';
import { isBuff } from './siteEffects';

/** Milliseconds in which armies fall. */
const FALL = 600;

/**
 * default is a reserved word and can't be taken out as a variable, so it is written as
 * EffectPlayType.default below.
 */
const { toPlayEffect, playEffect, playDelay, toResetInfo, resetInfo, toCheckOver, checkOver, toEnd, playEnd, toFinish, finish } =
  EffectPlayType;

/** What each waiting state becomes at the end of the frame. */
const NEXT: Partial<Record<EffectPlayType, EffectPlayType>> = {
  [toPlayEffect]: playEffect,
  [toResetInfo]: resetInfo,
  [toCheckOver]: checkOver,
  [toEnd]: playEnd,
  [toFinish]: finish,
};

/** Plays what armies and heroes do: one step a frame, until all have fallen who have to. */
export class SystemBattleEffect extends SystemBattleBase {
  static override readonly __cname: string = 'SystemBattleEffect';

  readonly places: EffectPlaces;
  readonly player: EffectPlayer;
  readonly timeline: EffectTimeline;
  readonly buffs: BuffEffects;

  /**
   * Leaves default only in playBattleAction_, and isBattleActionFinish turns true once it reaches
   * finish.
   */
  private effectPlayType = EffectPlayType.default;
  private cmdBattleAction: CmdBattleAction | undefined;
  private tlRefSkillEffect: readonly SkillStep[] = [];
  /**
   * The step played last; -1 before the first, because playStep counts up before it reads.
   */
  private playEffectIndex = -1;

  constructor(ecs: Battle) {
    super(ecs);
    this.places = new EffectPlaces(ecs);
    this.player = new EffectPlayer(ecs, this.places);
    this.timeline = new EffectTimeline(this);
    // The function looks up the timeline only when a buff calls it. The player is passed directly
    // and must exist by now, as must the places when the player is built.
    this.buffs = new BuffEffects(ecs, this.player, (skill, place) => this.timeline.skillTipBySkillRefId(skill, place, true));
  }

  override async init(): Promise<void> {
    this.effectPlayType = EffectPlayType.default;
  }

  // ---- What the battle tells ----

  playBattleRound({ tlCmdBattleSiteEffect: effects }: CmdBattleRound): void {
    this.buffs.clearBuffByData(effects);
    for (const effect of effects) this.buffs.skillBuff(effect);
  }

  playBattleAction_(action: CmdBattleAction): void {
    this.cmdBattleAction = action;
    this.playEffectIndex = -1;
    // An action that can't be shown is over
    this.effectPlayType = toResetInfo;
    // The state was set to toResetInfo beforehand, so an action without steps goes straight on to
    // the reset and the check for fallen armies, and still reaches finish.
    const steps = stepsOf(this.ecs, action);
    this.tlRefSkillEffect = steps ?? [];
    if (!steps) return;
    this.effectPlayType = toPlayEffect;
    this.showActing(action);
  }

  /** Whether all of the action has been played. */
  isBattleActionFinish(): boolean {
    return this.effectPlayType === finish;
  }

  private showActing(action: CmdBattleAction): void {
    const { playerId, skillRefId, tlCmdBattleSiteEffect } = action;
    const { ui } = this.ecs;
    // Tells the screen of the acting army first and then of the first army struck, if there is
    // one.
    ui.updatePlayingInfo(this.getActionAttackerId(action), playerId);
    const target = tlCmdBattleSiteEffect[0]?.tlCmdBattleEffectEntity[0];
    if (target) ui.updatePlayingInfo(target.effecterId);
    if (skillRefId && playerId) ui.playHeroHeadEffect(playerId);
  }

  // ---- Frames ----

  override update(): void {
    guarded(this.play, this);
    // Runs after play(), so a waiting state chosen in this frame becomes active for the next. A
    // step in frame 1 leaves toPlayEffect, which turns into playEffect here, and frame 2 plays the
    // next step. States without an entry, such as playDelay and finish, stay as they are.
    this.effectPlayType = NEXT[this.effectPlayType] ?? this.effectPlayType;
    this.buffs.follow();
  }

  /** Each state chooses the next before it does anything, so that nothing holds the fight up. */
  private play(): void {
    // May be undefined before the first action, but then the state is default and no case below
    // touches it.
    const action = this.cmdBattleAction!;
    switch (this.effectPlayType) {
      case playEffect:
        return this.playStep(action);
      case resetInfo:
        this.effectPlayType = toCheckOver;
        this.resetAtkInfo(action);
        return this.resetDefInfo(action);
      case checkOver:
        this.effectPlayType = toEnd;
        return this.checkOver(action);
      case playEnd:
        this.effectPlayType = toFinish;
        break;
      default:
    }
  }

  private playStep(action: CmdBattleAction): void {
    // Reading past the last step gives undefined, which is how the end of the action is noticed.
    // An empty list therefore goes on to the reset in its first turn.
    const step = this.tlRefSkillEffect[++this.playEffectIndex];
    // Has to come before the step is played: a delay step replaces this state with playDelay, and
    // setting it afterwards would cancel the wait.
    this.effectPlayType = step ? toPlayEffect : toResetInfo;
    if (step) this.timeline.playEffectTimeline(action, step);
  }

  private checkOver({ tlCmdBattleSiteEffect }: CmdBattleAction): void {
    // Buffs are cleared before the fallen are looked for, and this happens for actions that showed
    // nothing as well.
    this.buffs.clearBuffByData(tlCmdBattleSiteEffect);
    this.buffs.clearOverSites();
    let hasFallen = false;
    this.ecs.getEntityMap().work(({ position, soldier }) => {
      const ref = Game.RefMgr.RefSoldier.getData(soldier.soldierRefId);
      // Only armies that are in play, have lost everything and belong to the current batch fall
      // here. The batches of soldiers count one higher than that of the battle, so while the
      // battle stands at 0 the soldiers of batch 1 are meant.
      if (!ref || !soldier.isPlaying || !soldier.isOver() || soldier.batchIndex !== this.ecs.batchIndex + 1) return;
      hasFallen = true;
      playOverAni(this.player, ref.overEffectType, position);
      this.ecs.soldiers.playOverEffect(soldier.id);
    });
    // Replaces the toEnd that play() has already set, so the action ends 600 ms later. Without a
    // fallen army it ends without this pause.
    if (hasFallen) this.wait(FALL, toEnd);
  }

  // ---- Time ----

  /** The next step waits for so many milliseconds. */
  delayWait(milliseconds: number): void {
    // For 0 or undefined the state that playStep chose stands, and the next step comes in the next
    // frame.
    if (milliseconds) this.wait(milliseconds, toPlayEffect);
  }

  /** Calls once; several calls may be on their way. */
  after(milliseconds: number, call: () => void): void {
    // The system itself is given as the owner of the timer, which is what lets clear() cancel all
    // of them with one call. The final false keeps calls that are already waiting.
    clock.once(milliseconds, this, call, [], false);
  }

  private wait(milliseconds: number, next: EffectPlayType): void {
    // No frame changes playDelay, so only the timer ends the wait. If clear() drops that timer,
    // the state stays here until init() or the next action sets it.
    this.effectPlayType = playDelay;
    this.after(milliseconds, () => (this.effectPlayType = next));
  }

  // ---- Armies ----

  getArmy(armyId: number): EntityBattleSoldier | undefined {
    return this.ecs.getEntity(ComBattleSoldier.getEntityId(armyId));
  }

  getSoldier(armyId: number): ComBattleSoldier | undefined {
    return this.getArmy(armyId)?.soldier;
  }

  getActionAttackerId(action: CmdBattleAction): number | undefined {
    return this.places.getAttacker(action)?.soldier.id;
  }

  resetAtkInfo(action: CmdBattleAction): void {
    this.places.getAttacker(action)?.soldier.resetActionInfo();
  }

  resetDefInfo({ tlCmdBattleSiteEffect }: CmdBattleAction): void {
    for (const { site, tlCmdBattleEffectEntity } of tlCmdBattleSiteEffect) {
      // The army standing on the site and the first army that the effect names may differ, so both
      // are reset; when they are the same it is simply reset twice.
      this.ecs.getSitePlayingSoldier(site)?.soldier.resetActionInfo();
      const [first] = tlCmdBattleEffectEntity;
      if (first) this.getSoldier(first.effecterId)?.resetActionInfo();
    }
  }

  /** Buffs don't tell an army's life, and below 0 nothing does. */
  updateSoldierHp(effect: CmdBattleSiteEffect): void {
    if (isBuff(effect)) return;
    for (const { effecterId, soldierLife } of effect.tlCmdBattleEffectEntity) {
      if (soldierLife < 0n) continue;
      // The data of the battle is kept right even for an army that has no soldier on the field,
      // which the next line skips.
      this.ecs.battleHelp.setCmdBattleArmySoldierLife(effecterId, soldierLife);
      this.getSoldier(effecterId)?.setSoldierNumber(soldierLife);
    }
  }

  showSoldierHpTip(effect: CmdBattleSiteEffect, delay = 0): void {
    // The delay is for the tip only; a critical hit shakes the field as soon as this is called.
    this.ecs.tips.showEffectTip(effect, delay);
    if (effect.crit) this.ecs.playShake();
  }

  /** What still plays must not reach the next fight. */
  protected override clear(): void {
    clock.clearAll(this);
    this.buffs.clear();
    this.player.endAll();
  }
}
