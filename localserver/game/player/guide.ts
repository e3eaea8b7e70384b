import type { Schema } from '../../../src/framework/net/Schema';
import { CmdBaseBuildingStatus, CmdClientAppendDataModleEnum } from '../../../src/netProto/CmdInterface';
import type { CmdClientAppendData, CmdGuide, CmdGuideList } from '../../../src/netProto/messages';
import type { GuideSection, GuideStep } from '../../../src/script/ref/rows/guide';
import { rowsOf } from '../../tables';
import { addBuilding } from '../city/buildings';
import { freeCell } from '../city/ground';
import { reward } from '../goods';
import type { Store } from '../Store';

const sections = new Map(rowsOf<GuideSection>('guideSection').map((section) => [section.id, section]));
const stepsOf = ({ stepJsonName }: GuideSection): readonly GuideStep[] => (stepJsonName ? rowsOf<GuideStep>(stepJsonName) : []);

/** The step of a section that is finished. */
const FINISHED = -1;

/** Nobody teaches it. Without it they close all panels. */
const NEW_FUNCTIONS = 102_300;

const DWELLING = 110_002;
/** On which the player repairs his first house. */
const RUIN_PLOT = 5;

const put = (store: Store, sectionRefId: number, stepRefId: number): void =>
  void store.put('CmdGuide', { sectionRefId, stepRefId }, sectionRefId);

/** For a player who begins with the tutorial. */
export function beginTutorial(store: Store): void {
  put(store, NEW_FUNCTIONS, FINISHED);
  addBuilding(store, DWELLING, 1, freeCell(store, DWELLING, RUIN_PLOT), CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage);
}

/** For all others: nothing begins by itself. */
export function skipTutorial(store: Store): void {
  put(store, NEW_FUNCTIONS, FINISHED);
  for (const { id, triggerType } of sections.values()) if (triggerType !== 1) put(store, id, FINISHED);
}

/** The player has come to a step of a section. He gets what the steps until then bring, once. */
function saveStep(store: Store, { sectionRefId, stepRefId }: CmdGuide): void {
  const section = sections.get(sectionRefId);
  const former = store.get('CmdGuide', String(sectionRefId))?.stepRefId ?? 0;
  if (!section || former === FINISHED) return;
  const steps = stepsOf(section);
  const done = stepRefId === FINISHED ? steps.length : Math.min(stepRefId, steps.length);
  if (stepRefId !== FINISHED && done <= former) return;
  for (const { rewards } of steps.slice(former, done)) {
    const goods = section.stepRewards?.[rewards ?? -1];
    if (goods) reward(store, goods);
  }
  put(store, sectionRefId, stepRefId === FINISHED ? FINISHED : done);
}

interface Thing {
  readonly refId: number;
  readonly level: number;
}

/** Steps that have given the player what they give, by section and number. */
const given = (store: Store): string[] => store.note('lessonsGiven', () => []);

/** Notes that a lesson gives the player these things, which none does twice. False if there is no such lesson. */
export function giveBy(store: Store, things: readonly Thing[]): boolean {
  const open = [...sections.values()].filter(({ id }) => store.get('CmdGuide', String(id))?.stepRefId !== FINISHED);
  const step = open.flatMap(stepsOf).find((each) => !given(store).includes(nameOf(each)) && gives(each, things));
  if (step) given(store).push(nameOf(step));
  return !!step;
}

const nameOf = ({ guideSectionRefId, id }: GuideStep): string => `${guideSectionRefId}_${id}`;

function gives({ script }: GuideStep, things: readonly Thing[]): boolean {
  const lists = (script ?? []).filter(({ type }) => type === 'createBuildBatch').map(({ params }) => params as Batch);
  const all = lists.flatMap(({ tlBuild, tlSoldier }) => tlBuild ?? tlSoldier ?? []);
  return (
    things.length <= all.length &&
    things.every(({ level, refId }) => all.some((each) => each.refId === refId && each.level === level))
  );
}

interface Batch {
  readonly tlBuild?: readonly Thing[];
  readonly tlSoldier?: readonly Thing[];
}

/** Steps that come beside any request. */
export function takeProgress(store: Store, schema: Schema, bytes: Uint8Array): void {
  const { tlCmdClientAppendDataModle: items } = schema.decode<CmdClientAppendData>('CmdClientAppendData', bytes);
  for (const { appendData, cmdClientAppendDataModleEnum: kind } of items)
    if (kind === CmdClientAppendDataModleEnum.CmdGuideList)
      for (const row of schema.decode<CmdGuideList>('CmdGuideList', appendData).tlCmdGuide) saveStep(store, row);
}
