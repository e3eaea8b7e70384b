import { logSink } from '../../../../framework/base/log';
import type { Point } from '../../../../framework/utils/DiamondMap';
import type { CmdBattleAction } from '../../../../netProto/messages';
import type { EffectParam } from '../../../../script/ref/rows/battle';
import type { Battle } from '../../Battle';
import { BattleHelp, isDefenceSite } from '../../BattleHelp';
import type { EntityBattleSoldier } from '../../entity/EntityBattleSoldier';
import { isSiteEffectDeleteBuff } from './siteEffects';

/** How far before an army the middle of the field counts as reached, where its way never crosses it. */
const REACH = 300;

/** Finds the places on the field that the steps of skills name. */
export class EffectPlaces {
  constructor(private readonly battle: Battle) {}

  /** The army that acts. Heroes act without one. */
  getAttacker({ site }: CmdBattleAction): EntityBattleSoldier | undefined {
    return site ? this.battle.getSitePlayingSoldier(site) : undefined;
  }

  /** The target counts among the action's effects. */
  skillClsPos2RealPos(action: CmdBattleAction, param: EffectParam, index = 0): Point | undefined {
    const isAttacker = param.target === 'atk' || param.target === 'attacker';
    const entity = isAttacker ? this.getAttacker(action) : this.getTarget(action, param, index);
    if (!entity) return undefined;
    const { x, y } = entity.position;
    const place = param.centerPos === 1 ? this.getCentre(entity, entity.position, isAttacker ? REACH : -REACH) : { x, y };
    place.x += param.offsetX ?? 0;
    place.y += param.offsetY ?? 0;
    return place;
  }

  getAtkPos(action: CmdBattleAction): Point | undefined {
    return this.skillClsPos2RealPos(action, { target: 'atk' });
  }

  getDefPos(action: CmdBattleAction, index = 0): Point | undefined {
    return this.skillClsPos2RealPos(action, { target: 'def' }, index);
  }

  /** Where the way of an army through a point crosses the middle of the field. */
  getCentre({ soldier }: EntityBattleSoldier, { x, y }: Readonly<Point>, reach: number): Point {
    const { moveNormalizePos: ahead } = soldier;
    const cross = BattleHelp.getCenterCrossPoint(x, y, x + ahead.x, y + ahead.y);
    return cross ? { ...cross } : { x: x + ahead.x * reach, y: y + ahead.y * reach };
  }

  private getTarget(action: CmdBattleAction, { target }: EffectParam, index: number): EntityBattleSoldier | undefined {
    if (target !== 'def' && target !== 'target' && target !== 'effect') {
      logSink.write('error', 'EffectPlaces', `skillClsPos2RealPos nothing: ${target}`);
      return undefined;
    }
    const { site, tlCmdBattleSiteEffect: effects } = action;
    const isOther = (other: number): boolean => !site || isDefenceSite(site) !== isDefenceSite(other);
    const effect = index
      ? effects[index]
      : (effects.find((each) => !isSiteEffectDeleteBuff(each) && isOther(each.site)) ?? effects.at(-1));
    return effect && this.battle.getSitePlayingSoldier(effect.site);
  }
}
