import type { ExerciseConfig } from '../../../src/script/ref/rows/contests';
import { settingsIn } from '../../tables';
import { findBuilding, infoOf, setInfo } from '../city/buildings';
import { daily } from '../daily';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

const rules = settingsIn<ExerciseConfig>('exerciseConfig');

export const ruleOf = <K extends keyof ExerciseConfig>(key: K): ExerciseConfig[K] => rules[key];

const HALL = 'zanzhengdating';

/** How often a player has fought today. */
export const attemptsOf = daily(() => ({ personal: 0, national: 0 }));

const MOST = { personal: ruleOf('maxAttackTimes'), national: ruleOf('exerciseNationalMaxAttackTimes') };

/** The war hall tells of them. */
export function noteAttempts(store: Store): void {
  const hall = findBuilding(store, HALL);
  if (!hall) return;
  const { national: nationalAttackTimes, personal: personalAttackTimes } = attemptsOf(store);
  const told = infoOf(store, hall, HALL);
  if (told.personalAttackTimes === personalAttackTimes && told.nationalAttackTimes === nationalAttackTimes) return;
  setInfo(store, hall, HALL, { personalAttackTimes, nationalAttackTimes });
}

export function takeAttempt(store: Store, kind: keyof typeof MOST): void {
  const today = attemptsOf(store);
  if (!findBuilding(store, HALL) || today[kind] >= MOST[kind]) throw new Refusal(keyed('no_attempts'));
  today[kind]++;
  noteAttempts(store);
}
