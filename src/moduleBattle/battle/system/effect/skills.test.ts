/*
 * Checks the step templates that skills are shown with, once against the real tables and once
 * against small made-up ones. The first test resolves the steps of soldiers and skill books and
 * tries to create each picture they name, gathering complaints in one set so that a failure lists
 * them together. The second follows how `getRefSkillEffectTemplate` hands out urls, sounds and
 * times in order.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../../../tests/kit/game';
import { useTables } from '../../../../../tests/kit/tables';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../../script/Game';
import { getRefSkillEffectTemplate, paramsOf } from './templates';

it('shows everything that soldiers and heroes can do with pictures that are there', async () => {
  await enterGame();
  const { RefMgr } = Game;
  const missing = new Set<string>();
  const check = async (who: string, steps: ReturnType<typeof getRefSkillEffectTemplate>): Promise<void> => {
    if (!steps?.length) missing.add(`${who} does nothing`);
    for (const step of steps ?? [])
      for (const { soundKey, url } of paramsOf(step)) {
        if (soundKey && !RefMgr.RefMusic.getData(soundKey, false)) missing.add(`${who} sounds like ${soundKey}`);
        // An empty url is what the filling leaves when the parameters of a skill have fewer urls
        // than the template has places.
        if (url === '') missing.add(`${who} shows less than its template`);
        if (!url) continue;
        // The package has to be there before a component can be created from it, so this waits for
        // each one.
        await FW.PackageMgr.addUIPackage(FW.PackageMgr.getPackageNameByUrl(url)!);
        const view = FW.PackageMgr.createCom2(url, false);
        if (view) view.dispose();
        else missing.add(`${who}: ${url}`);
      }
  };
  for (const { data } of RefMgr.RefSoldier.getTlRef()) {
    const skill = RefMgr.RefSoldierSkill.getData(data.id, false);
    await check(
      `soldier ${data.id}`,
      getRefSkillEffectTemplate(skill?.skillEffectTemplateKey, skill?.skillEffectTemplateParamKey),
    );
  }
  for (const { data } of RefMgr.RefSkillBook.getTlRef()) {
    const skill = RefMgr.RefHeroSkillEffectInfo.getData(data.skillRefId, false);
    // `false` selects the hero tables. A missing row gives an undefined key, hence no steps, and
    // is reported as doing nothing.
    const steps = getRefSkillEffectTemplate(skill?.skillEffectTemplateKey, skill?.skillEffectTemplateParamKey, false);
    await check(`skill ${data.skillRefId}`, steps);
  }
  expect([...missing]).toEqual([]);
});

it('fills the steps of a template for each who uses it, and leaves them as they are', () => {
  const steps = [
    {
      key: 'hit',
      effectType: 'atkPlaceEffect',
      effectParam: [{ url: '' }, { target: 'def' as const }, { url: '' }, { url: '' }],
    },
    { key: 'hit', effectType: 'playSound', effectParam: [{ soundKey: '' }, { key: 'own' }] },
    { key: 'hit', effectType: 'delay', effectParam: [{ costTimeKey: 0 }, { costTimeKey: 0 }] },
    { key: 'hit', effectType: 'playShake', effectParam: [null] },
  ];
  useTables({
    RefSoldierSkillEffectTemplate: steps,
    RefSoldierSkillEffectTemplateParam: [
      { key: 'a', effectParam: { url: ['a1', 'a2'], sound: ['a'], time: [7] } },
      { key: 'b', effectParam: { url: ['b1'] } },
      { key: 'bare' },
    ],
  });
  // `??` passes over missing fields but keeps `''` and 0, so places that were filled with nothing
  // stay visible in the result.
  const filled = (param?: string): unknown =>
    getRefSkillEffectTemplate('hit', param)?.flatMap((step) =>
      paramsOf(step).map(({ costTimeKey, key, soundKey, url }) => url ?? soundKey ?? costTimeKey ?? key ?? '-'),
    );
  // Three places for urls meet two urls: a1, a2, then `''`. The parameter without a url uses none
  // up. Of the two delays the first gets 7 and the second falls back to 500.
  expect(filled('a')).toEqual(['a1', '-', 'a2', '', 'a', 'own', 7, 500, '-']);
  expect(filled('b')).toEqual(['b1', '-', '', '', '', 'own', 500, 500, '-']);
  expect(filled('bare')).toEqual(['', '-', '', '', '', 'own', 500, 500, '-']);
  // Without a parameter key the rows come back as they are. After three fillings they still hold
  // `''` and 0, so the fillings worked on copies.
  expect(filled()).toEqual(['', '-', '', '', '', 'own', 0, 0, '-']);
  // An unknown parameter key gives undefined, just as an unknown template does, and not the
  // unfilled steps.
  expect([filled('none'), getRefSkillEffectTemplate('none')]).toEqual([undefined, undefined]);
});
