import type { CmdBattleAction, CmdBattleSiteEffect } from '../../../../netProto/messages';
import { CmdBattleEffectEnum } from '../../../../netProto/CmdInterface';

// What the record of a buff tells
export const BUFF_ADDED = 1;
export const BUFF_REMOVED = 2;

/** Whether it takes a buff off. */
export const isSiteEffectDeleteBuff = ({ tlCmdBattleBuff }: CmdBattleSiteEffect): boolean =>
  tlCmdBattleBuff.some(({ status }) => status === BUFF_REMOVED);

/** Whether a buff has caused it. */
export const isByBuff = ({ fromBuffId }: CmdBattleSiteEffect): boolean => fromBuffId > 0;

/** Whether it tells of a buff and not of damage. */
export const isBuff = ({ cmdBattleEffectEnum }: CmdBattleSiteEffect): boolean =>
  cmdBattleEffectEnum === CmdBattleEffectEnum.enter_buff || cmdBattleEffectEnum === CmdBattleEffectEnum.persist_buff;

/** Ids of the armies that stand in front where an action has its effects. */
export const targetsOf = ({ tlCmdBattleSiteEffect }: CmdBattleAction): number[] =>
  tlCmdBattleSiteEffect.flatMap(({ tlCmdBattleEffectEntity: [first] }) => (first ? [first.effecterId] : []));
