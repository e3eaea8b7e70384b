import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { ModelJungleAttackLevel } from '../../model/ModelJungleAttackLevel';
import { monsterPowerAt } from '../../ref/monsterLevels';

/** By so much an army has to be stronger to win all of its fights. */
const SURE = 1.5;

/** What the soldiers at home have of the player's power. */
function powerAtHome(): number {
  const { ModelPlayer, ModelSoldier } = Game.ModelMgr;
  const sum = (soldiers: readonly { readonly refId: number }[]): number =>
    soldiers.reduce((total, { refId }) => total + (Game.RefMgr.RefSoldier.getData(refId)?.fightPower ?? 0), 0);
  const all = sum(ModelSoldier.getTlCmdSoldier().filter(({ status }) => status !== CmdSoldierStatus.building));
  const power = Number(ModelPlayer.getCmdPlayer()?.fightPower ?? 0);
  return all ? (power * sum(ModelSoldier.getCanBattleTlCmdSoldier())) / all : 0;
}

/** The level of the best monsters that the player surely beats now, up to his own or what he has beaten already. */
export function beatableLevel(): number {
  const [low, own] = ModelJungleAttackLevel.instance.getPlayerRange();
  const most = Math.max(own, Game.ModelMgr.ModelWorldExporer.worldExporerHighestLevel);
  const powers = Game.RefMgr.RefJungleConfig.setting('playerPowers', false);
  if (!powers) return most;
  const power = powerAtHome();
  let level = most;
  while (level > low && monsterPowerAt(powers, level) * SURE > power) level--;
  return level;
}
