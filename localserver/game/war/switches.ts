import { isServerWar, switchServerWar } from './serverWar';
import { isTowerWar, switchTowerWar } from './towerRuns';

/** What developers begin and end beside activities. */
interface Switch {
  readonly id: number;
  readonly name: string;
  readonly isOn: () => boolean;
  readonly turn: (isOn: boolean) => void;
}

export const wars: readonly Switch[] = [
  { id: 200, name: '发射塔争夺战', isOn: isTowerWar, turn: switchTowerWar },
  { id: 201, name: '跨服战', isOn: isServerWar, turn: switchServerWar },
];
