import { logSink } from '../../../../framework/base/log';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { CmdBattleBuff, CmdBattleSiteEffect } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { Battle } from '../../Battle';
import type { EffectPlay } from './EffectPlay';
import type { EffectPlayer } from './EffectPlayer';
import { BUFF_ADDED, BUFF_REMOVED } from './siteEffects';

/** Where armies stand under a buff, and what shows it. */
interface Shown {
  readonly play: EffectPlay;
  readonly site: number;
  readonly skillRefId: number;
  readonly skillEffectId: number;
}

/** What shines around armies as long as a buff lasts. It follows them. */
export class BuffEffects {
  /** By the ids of the buffs. */
  private readonly shown = new Map<number, Shown>();

  /** Tells of a buff of a skill that has come, at a place. */
  constructor(
    private readonly battle: Battle,
    private readonly player: EffectPlayer,
    private readonly tell: (skillRefId: number, place: Readonly<Point>) => void,
  ) {}

  /** Shows the buffs that come with an effect. */
  skillBuff({ site, tlCmdBattleBuff }: CmdBattleSiteEffect): void {
    const place = tlCmdBattleBuff.length ? this.battle.getBattleSitePos(site) : undefined;
    if (!place) return;
    for (const buff of tlCmdBattleBuff)
      if (buff.status === BUFF_ADDED && Game.RefMgr.RefHeroSkillBuffEffect.getData(buff.skillRefId, false)) {
        this.add(buff, place);
        this.tell(buff.skillRefId, place);
      }
  }

  /** Takes off those that end with the effects. */
  clearBuffByData(effects: readonly CmdBattleSiteEffect[]): void {
    for (const { tlCmdBattleBuff } of effects)
      for (const { id, status } of tlCmdBattleBuff)
        if (status === BUFF_REMOVED && !this.remove(id)) logSink.write('warn', 'BuffEffects', `delete buff err:${id}`);
  }

  /** Nobody is left there whom they could help. */
  clearOverSites(): void {
    for (const [id, { site }] of this.shown) if (this.battle.battleHelp.isBatchSiteOverAll(site)) this.remove(id);
  }

  follow(): void {
    for (const { play, site } of this.shown.values()) {
      const position = this.battle.getSitePlayingSoldier(site)?.position;
      const { com } = play;
      if (position && !play.isOver && (com.x !== position.x || com.y !== position.y)) com.setXY(position.x, position.y);
    }
  }

  clear(): void {
    for (const id of this.shown.keys()) this.remove(id);
  }

  private add(buff: CmdBattleBuff, place: Readonly<Point>): void {
    const { id, site, skillEffectId, skillRefId } = buff;
    const param = Game.RefMgr.RefHeroSkillBuffEffect.getData(skillRefId)?.effectParam;
    // Some have nothing but numbers of their own
    if (!param) return;
    if (param.skillEffectId && param.skillEffectId !== skillEffectId) return;
    if (param.only === 1 && this.has(buff, !!param.skillEffectId)) return;
    const play = this.player.playSkillAni(undefined, param, place);
    if (!play) return logSink.write('error', 'BuffEffects', `buff effect null: ${skillRefId}`, param);
    if (this.remove(id)) logSink.write('error', 'BuffEffects', `cmdBattleBuff.id had buff: ${id}`);
    this.shown.set(id, { play, site, skillRefId, skillEffectId });
  }

  /** Whether the skill, or this effect of it, is shown at the site already. */
  private has({ site, skillEffectId, skillRefId }: CmdBattleBuff, isExact: boolean): boolean {
    for (const each of this.shown.values())
      if (each.site === site && each.skillRefId === skillRefId && (!isExact || each.skillEffectId === skillEffectId)) return true;
    return false;
  }

  private remove(id: number): boolean {
    this.shown.get(id)?.play.end();
    return this.shown.delete(id);
  }
}
