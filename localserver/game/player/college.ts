import type { CmdConductTalent } from '../../../src/netProto/messages';
import type { GoodsList, Item } from '../../../src/script/ref/rows/goods';
import type { ConductTalentLevel } from '../../../src/script/ref/rows/technology';
import { priceOfTime, returnsOf } from '../../../src/script/ref/talentWorth';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { findBuilding } from '../city/buildings';
import { DIAMOND, grant, pay, takeItem } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { armyHelp } from './effects';
import { applyResearch } from './research';
import { effectOf, setSupport } from './support';
import { jobs, openTalents, talents } from './talents';

const lessons = new Map(
  rowsOf<ConductTalentLevel>('conductTalentLevel').map((lesson) => [`${lesson.id}_${lesson.level}`, lesson]),
);
const settings = settingsIn<{
  talentAccelerateConsume: number;
  talentAccelerateTime: number;
  jobFirstChangeConsume: GoodsList;
}>('conductConfig');

/** Items that make lessons shorter, the smallest first, and the seconds that each saves. */
const lamps = new Map(
  rowsOf<Item>('itemDaoJu')
    .filter(({ key }) => key.endsWith('fenzhongzhiyetianfujiasu'))
    .map(({ effect, id }) => [id, effect![0]!.number]),
);

/** Clients tell of the end a second early. */
const EARLY = 1;

const lessonOf = (refId: number, level: number): ConductTalentLevel | undefined => lessons.get(`${refId}_${level}`);

const priceOf = (seconds: number): GoodsList => [
  { refId: DIAMOND, number: priceOfTime(seconds, settings.talentAccelerateTime, settings.talentAccelerateConsume) },
];

const isRunning = ({ levelUpEndTime }: CmdConductTalent): boolean => !!levelUpEndTime;

/** Lets what the player has learned help him from now on. */
export function applyTalents(store: Store): void {
  const effects = store.rows('CmdConductTalent').flatMap(({ level, refId }) => lessonOf(refId, level)?.effect ?? []);
  setSupport(store, 'college', { effects, army: armyHelp(effects) });
  applyResearch(store);
  const techConsumeadd = effectOf(store, 4, 1);
  if (techConsumeadd !== (store.get('CmdTechConsume')?.techConsumeadd ?? 0)) store.put('CmdTechConsume', { techConsumeadd });
}

function raise(store: Store, { level, refId }: CmdConductTalent): void {
  store.put('CmdConductTalent', { level: level + 1, levelUpStartTime: 0, levelUpEndTime: 0 }, refId);
  openTalents(store);
  applyTalents(store);
}

/** Ends a lesson whose time is over, and tells whether there was one. */
export function finishLesson(store: Store): boolean {
  const finished = store.rows('CmdConductTalent').find((talent) => isRunning(talent) && talent.levelUpEndTime <= now() + EARLY);
  if (finished) raise(store, finished);
  return !!finished;
}

/** Gives the player an office. Whoever has one already pays, forgets all that he has learned, and gets back what that has cost. */
export function takeJob(store: Store, jobId: number): void {
  const job = jobs.get(jobId);
  if (!findBuilding(store, 'zhanzhengxueyuan') || !job || job.preJob) throw new Refusal(keyed('no_such'));
  if (store.get('CmdConduct')?.jobId) {
    pay(store, settings.jobFirstChangeConsume);
    const learned = store.rows('CmdConductTalent');
    const [lamp] = [...lamps].map(([refId, number]) => ({ refId, number }));
    const left = (talent: CmdConductTalent) => (isRunning(talent) ? Math.max(0, talent.levelUpEndTime - now()) : undefined);
    grant(
      store,
      returnsOf(
        learned.map((talent) => ({ ...talent, left: left(talent) })),
        lessonOf,
        lamp,
      ),
    );
    for (const { refId } of learned) store.remove('CmdConductTalent', { refId }, refId);
  }
  store.put('CmdConduct', { jobId });
  openTalents(store);
  applyTalents(store);
}

function talentOf(store: Store, refId: number): CmdConductTalent {
  const talent = store.get('CmdConductTalent', String(refId));
  if (!talent) throw new Refusal(keyed('no_such'));
  return talent;
}

/** Begins a lesson. With diamonds it is over at once. */
export function study(store: Store, refId: number, forDiamonds: boolean): void {
  finishLesson(store);
  const talent = talentOf(store, refId);
  const lesson = lessonOf(refId, talent.level + 1);
  if (!lesson || talent.level >= talents.get(refId)!.levelLimit) throw new Refusal(keyed('max_level'));
  if (store.rows('CmdConductTalent').some(isRunning)) throw new Refusal(keyed('busy'));
  pay(store, forDiamonds ? [...lesson.consume, ...priceOf(lesson.consumeTime)] : lesson.consume);
  if (forDiamonds) return raise(store, talent);
  const times = { levelUpStartTime: now(), levelUpEndTime: now() + lesson.consumeTime };
  store.put('CmdConductTalent', times, refId);
}

/** Makes a lesson shorter by items, or ends it for diamonds. */
export function hurry(store: Store, refId: number, itemId: number, count: number): void {
  const talent = talentOf(store, refId);
  if (!isRunning(talent)) throw new Refusal(keyed('no_such'));
  if (!itemId) {
    pay(store, priceOf(talent.levelUpEndTime - now()));
    return raise(store, talent);
  }
  const seconds = lamps.get(itemId);
  if (!seconds) throw new Refusal(keyed('no_such'));
  takeItem(store, itemId, count);
  const levelUpEndTime = talent.levelUpEndTime - seconds * count;
  if (levelUpEndTime <= now()) raise(store, talent);
  // All of it moves back, so that what has passed grows
  else store.put('CmdConductTalent', { levelUpStartTime: talent.levelUpStartTime - seconds * count, levelUpEndTime }, refId);
}
