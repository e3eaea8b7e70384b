import { logSink } from '../../../../framework/base/log';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../../script/Game';
import type { SkillStep, StepParam } from '../../../../script/ref/rows/battle';

/** Milliseconds that a template waits where its parameters don't say how long. */
const WAIT = 500;

/** What a step works with. */
export const paramsOf = ({ effectParam }: SkillStep): readonly StepParam[] => effectParam.map((param) => param ?? {});

/** The steps of a template with the parameters of a skill in their places. Skills share the rows, so it fills copies. */
export function getRefSkillEffectTemplate(
  key: string | undefined,
  paramKey?: string,
  forSoldiers = true,
): readonly SkillStep[] | undefined {
  if (!key) return undefined;
  const { RefMgr } = Game;
  const templates = forSoldiers ? RefMgr.RefSoldierSkillEffectTemplate : RefMgr.RefHeroSkillEffectTemplate;
  const steps = templates.get(key, false)?.map(({ data }) => data);
  if (!steps) return warn(`RefSkillEffectTemplate: ${key}`);
  if (!paramKey) return steps;
  const params = forSoldiers ? RefMgr.RefSoldierSkillEffectTemplateParam : RefMgr.RefHeroSkillEffectTemplateParam;
  const row = params.getData(paramKey, false);
  if (!row) return warn(`refSkillEffectTemplateParam: ${paramKey}`);
  const given = row.effectParam ?? {};
  const next = { url: 0, sound: 0, time: 0 };
  const fill = (type: string, param: StepParam): StepParam => {
    if (type === 'playSound') return 'soundKey' in param ? { ...param, soundKey: given.sound?.[next.sound++] ?? '' } : param;
    if (type === 'delay') return 'costTimeKey' in param ? { ...param, costTimeKey: given.time?.[next.time++] ?? WAIT } : param;
    return 'url' in param ? { ...param, url: given.url?.[next.url++] ?? '' } : param;
  };
  return steps.map((step) => ({
    effectType: step.effectType,
    effectParam: paramsOf(step).map((param) => fill(step.effectType, param)),
  }));
}

export const isUrlResReady = (url: string | undefined): boolean => !url || FW.PackageMgr.isPackageLoadedByUrl(url);

/** Whether the pictures of all steps are loaded. */
export const isTlEffectResReady = (steps: readonly SkillStep[]): boolean =>
  steps.every((step) => paramsOf(step).every(({ url }) => isUrlResReady(url)));

function warn(text: string): undefined {
  logSink.write('warn', 'SkillEffect', text);
}
