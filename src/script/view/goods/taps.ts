import type { CmdHeroTalent } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import { raisedBy } from '../../ref/heroBonus';

/** A piece of equipment: the player's own, one that somebody else wears, or the row of one. */
export interface Piece {
  readonly id: number;
  /** Its row, unless it is one. */
  readonly refId?: number;
  readonly level?: number;
  /** Who wears it, 0 for nobody. */
  readonly heroId?: number;
  /** The player whose it is, unless it is one's own. */
  readonly playerId?: bigint;
  readonly fightPower?: number;
  /** Rows that refining has brought it. */
  readonly cmdEquipRefine?: { readonly cur: readonly number[] };
  /** How many pieces of its set somebody else's hero wears. */
  readonly __custom_actCount?: number;
}

/** Opens the page of a hero, on which nothing can be done to him. */
export async function showHero(refId: number): Promise<void> {
  const controller = await Game.CtrlMgr.getCtrlHero();
  const { ModelHero } = Game.ModelMgr;
  const hero = ModelHero.getCmdHero(refId);
  if (hero) await controller?.showPanelOtherHero(hero, ModelHero.getFightPower(hero));
  else await controller?.showPanelHero(refId, undefined, true);
}

/** Tells how far a hero's talent has grown. */
export function showTalent(cell: Component, talent: CmdHeroTalent, hero: number): void {
  const { CtrlMgr, ModelMgr, RefMgr } = Game;
  const row = RefMgr.RefHeroTalent.getData(talent.refId, false);
  const skill = row && RefMgr.RefSkill.getData(row.skillRefId, false);
  const progress = ModelMgr.ModelHero.getDataHeroTalentPrg(talent, hero);
  if (!skill || !progress) return;
  const { icon, typeIcon, typeIconBg } = row;
  const desc = `${raisedBy(talent.refId)} ${progress.prgDesc}`;
  const { x, y } = cell.localToGlobal();
  void CtrlMgr.CtrlTip.showPanelNotItemInfo({ x, y, name: skill.name, desc, icon, typeIcon, typeIconBg, quality: 1 });
}

/** Opens what there is to know of a piece, beside its cell. */
export async function showEquip(cell: Component, piece: Piece): Promise<void> {
  const { id: equipId, playerId, __custom_actCount } = piece;
  let data: Piece | undefined = piece;
  if (playerId !== undefined) {
    const answer = await Game.AppNetwork.send('CmdEquipInfoReqMsg', { equipId, playerId }, cell);
    data = answer?.cmdEquipInfo && { ...answer.cmdEquipInfo, __custom_actCount };
  }
  const controller = data && (await Game.CtrlMgr.getCtrlHeroEquip());
  if (data && cell.onStage) await controller?.showPanelHeroEquipAttribute(cell, { data, isNoOpt: true });
}
