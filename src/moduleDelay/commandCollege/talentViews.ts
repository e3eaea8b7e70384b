/*
 * Reads a talent's state from the models and draws it for the panels of the college. showInfo is
 * the widest view: it takes level and maximum from the model, and gainsOf turns the present and
 * the next lesson into lines of text. Those come from works on fields if the talent has any,
 * otherwise from its effect, with fighting power added where it matters.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ConductTalent, ConductTalentLevel } from '../../script/ref/rows/technology';
import type { ViewAt } from '../../uikit';

/** What a talent brings, now and with its next level. */
interface Gain {
  readonly name: string;
  readonly now: string;
  /**
   * Undefined at the highest level, where nothing follows.
   */
  readonly next: string | undefined;
}

/** The player can learn it once the server has a row for it. */
export const isLocked = ({ id }: ConductTalent): boolean => !Game.ModelMgr.ModelCommandCollege.getCmdConductTalent(id);

/**
 * Gives 0 both for a locked talent and for one that is open but not yet learned; isLocked tells
 * them apart.
 */
export const levelOf = (id: number): number => Game.ModelMgr.ModelCommandCollege.getCmdConductTalent(id)?.level ?? 0;

export const lessonOf = (id: number, level: number): ConductTalentLevel | undefined =>
  Game.RefMgr.RefConductTalentLevel.getData({ id, level }, false);

export function showTalent(
  view: ViewAt<'ui://commandCollege/组件_指挥学院_天赋'>,
  talent: ConductTalent,
  locked = isLocked(talent),
): void {
  view.tm('图片_背景').url = RefGame.urlOf(talent.bg);
  view.tm('icon').url = RefGame.urlOf(talent.icon);
  view.tmc('锁').isOn = locked;
}

/** What it is, how far the player has come, and what more brings. */
export function showInfo(view: ViewAt<'ui://commandCollege/组件_指挥学院_天赋信息'>, talent: ConductTalent): void {
  const { isMax, prgCur: level, prgMax } = Game.ModelMgr.ModelCommandCollege.getTalentPrgInfo(talent);
  showTalent(view.tm('组件_天赋'), talent);
  view.tm('文本_描述').text = talent.desc;
  view.tm('文本_等级').text = `Lv. ${level}`;
  view.tm('文本_下一级').text = `Lv. ${level + 1}`;
  view.tmc('满级').isOn = isMax;
  view.tm('进度条').max = prgMax;
  view.tm('进度条').value = level;
  // At the maximum the level itself is passed as the next one, which tells gainsOf that nothing
  // follows.
  view.tm('list').initVirtualList(talent, showGain)(gainsOf(talent.id, level, isMax ? level : level + 1));
}

function gainsOf(id: number, level: number, nextLevel: number): Gain[] {
  // At level 3 of 5 these are lessons 3 and 4. At 5 of 5 nextLevel is 5 too, so next stays
  // undefined.
  const [now, next] = [lessonOf(id, level), nextLevel > level ? lessonOf(id, nextLevel) : undefined];
  const power = { name: FW.G_W('部队战斗力'), now: String(now?.fightPower ?? 0), next: next && String(next.fightPower) };
  const helpsArmies = !!(now?.fightPower || next?.fightPower);
  // The line for power is left out if neither lesson gives any.
  return [worksOf(id, level, nextLevel, (now ?? next)?.effectDesc) ?? effectOf(now, next), ...(helpsArmies ? [power] : [])];
}

/** How long works on fields stand, for talents that let players build them. */
function worksOf(id: number, level: number, nextLevel: number, name = ''): Gain | undefined {
  const { RefConductTalentBuild } = Game.RefMgr;
  // At the highest level both lookups find the same row, so isMore has to drop the second.
  const [now, next] = [level, nextLevel].map((each) => RefConductTalentBuild.getData({ id, level: each }, false)?.defendTime);
  // Undefined sends gainsOf on to effectOf.
  if (!now && !next) return undefined;
  const isMore = nextLevel > level && next !== undefined;
  return { name, now: now ? TimeUtil.timeSec2HMSStr(now) : '0', next: isMore ? TimeUtil.timeSec2HMSStr(next) : undefined };
}

function effectOf(now: ConductTalentLevel | undefined, next: ConductTalentLevel | undefined): Gain {
  const { ModelCommandCollege } = Game.ModelMgr;
  const [effect, more] = [now, next].map((lesson) => lesson && ModelCommandCollege.getEffect(lesson));
  // If there is only a next lesson, the present value is a zero in the same form: 0% before a gain
  // in per cent, otherwise 0.
  const none = more?.isPer ? '0%' : '0';
  return { name: (now ?? next)?.effectDesc ?? '', now: effect?.number ?? (more ? none : ''), next: more?.number };
}

function showGain(_index: number, row: ViewAt<'ui://commandCollege/组件_指挥学院_属性'>, { name, next, now }: Gain): void {
  row.tm('title').text = name;
  row.tm('文本_当前').text = now;
  row.tm('文本_下一级').text = next ?? '';
  row.tmc('add').isOn = !!next && next !== '0';
}
