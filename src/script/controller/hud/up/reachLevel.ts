/*
 * Runs what depends on a new level: an analytics event, introductions of features, the
 * first-purchase offer and a league reminder. The playerLvUp event goes out last, so its listeners
 * already find the reminder flag set.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { Game } from '../../../Game';
import { ModelLeague } from '../../../model/ModelLeague';
import { EventCenterEventType } from '../../EventCenter';

/** The player has risen to a level: what opens exactly there is announced, and then everybody is told. */
export function reachLevel(level: number, before: number): void {
  const { CtrlUI } = Game.CtrlMgr;
  const { ModelFunctionLimit, ModelLeague: league, ModelRecharge } = Game.ModelMgr;
  const opens = (key: string): boolean => ModelFunctionLimit.isFunctionLimitSameByKey(key);
  if (opens('adjust_level_5')) Game.AppSdk.sendAdjustEvent('Level_5');
  if (opens('quick_compose')) CtrlUI.showPanelNewQuickCompose();
  if (opens('remove_building')) CtrlUI.showPanelNewRemove();
  if (opens('collection_soldier')) CtrlUI.showPanelNewQuickGather();

  const offerLevel = Number(Game.RefMgr.RefGameConfig.setting('shouchongtanchu'));
  const hasPaid = ModelRecharge.isHavePay(GameCacheMgr.instance.get('CmdRecharge') ?? undefined);
  // Tests for crossing, so a jump also counts: with an offer level of 10, 9 to 12 passes, 10 to 12
  // does not.
  if (!hasPaid && before < offerLevel && level >= offerLevel) void CtrlUI.offerFirstPurchase();

  const { LeagueMoveLevel } = ModelLeague;
  // Unlike the offer, this needs a single step onto the exact level.
  if (before === LeagueMoveLevel - 1 && level === LeagueMoveLevel) league.needShowMoveTips = true;
  Game.dispatchEvent(EventCenterEventType.playerLvUp);
}
