import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import type { CmdSoldier } from '../../../netProto/messages';
import { Game } from '../../Game';
import { ModelJungleAttackLevel } from '../../model/ModelJungleAttackLevel';
import { CAPACITY, sitesFor } from '../../ref/armySize';
import { monsterPowerAt } from '../../ref/monsterLevels';

/** By so much an army has to be stronger to win all of its fights. */
const SURE = 1.5;

const sum = (powers: readonly number[]): number => powers.reduce((total, each) => total + each, 0);

/** Of each site that they can fill. */
function groupPowers(soldiers: readonly CmdSoldier[]): number[] {
  const kinds = new Map<number, number>();
  for (const { refId } of soldiers) kinds.set(refId, (kinds.get(refId) ?? 0) + 1);
  return [...kinds].flatMap(([refId, count]) => {
    const power = Game.RefMgr.RefSoldier.getData(refId)?.fightPower ?? 0;
    return Array.from({ length: Math.ceil(count / CAPACITY) }, (_, i) => power * Math.min(CAPACITY, count - i * CAPACITY));
  });
}

/** What the best army of the soldiers at home has of the player's power. */
function powerAtHome(): number {
  const { ModelPlayer, ModelSoldier } = Game.ModelMgr;
  const { fightPower = 0, level = 1 } = ModelPlayer.getCmdPlayer() ?? {};
  const all = sum(groupPowers(ModelSoldier.getTlCmdSoldier().filter(({ status }) => status !== CmdSoldierStatus.building)));
  const groups = groupPowers(ModelSoldier.getCanBattleTlCmdSoldier()).sort((a, b) => b - a);
  return all ? (Number(fightPower) * sum(groups.slice(0, sitesFor(level)))) / all : 0;
}

/** The level of the best monsters that the player surely beats now, up to his own or what he has beaten already. */
export function beatableLevel(): number {
  const [low, own] = ModelJungleAttackLevel.instance.getPlayerRange();
  const beaten = Game.ModelMgr.ModelWorldExporer.worldExporerHighestLevel;
  const powers = Game.RefMgr.RefJungleConfig.setting('playerPowers', false);
  // Nobody knows how strong monsters are
  if (!powers) return beaten || own;
  const most = Math.max(own, beaten);
  const power = powerAtHome();
  let level = most;
  while (level > low && monsterPowerAt(powers, level) * SURE > power) level--;
  return level;
}
