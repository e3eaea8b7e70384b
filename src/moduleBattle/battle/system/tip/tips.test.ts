/*
 * Feeds made-up site effects to the battle's tips and reads back which view each one shows and its
 * text. Tips pile up on one layer until the closing frames run, so the counts at the end depend on
 * every earlier call.
 */
import { expect, it, vi } from 'vitest';
import { expectReport } from '../../../../../tests/kit';
import { battleReport, siteEffect } from '../../../../../tests/kit/battle';
import { frames, openField } from '../../../../../tests/kit/battlefield';
import { enterGame } from '../../../../../tests/kit/game';
import { Game } from '../../../../script/Game';
import type { ViewAt } from '../../../../uikit';

const FIRE = 15_181;

it('shows what was lost, how it came and what a buff has brought', async () => {
  await enterGame();
  const battle = await openField({
    report: battleReport({ attackers: [{ 1: [9000] }], defenders: [{ 1: [9000] }], heroes: [1_200_018], skill: FIRE }),
  });
  frames(battle, 8);
  const layer = battle.tips.getGCompont()!;
  const tell = (more: Parameters<typeof siteEffect>[1]): string => {
    battle.tips.showEffectTip(siteEffect(1001, more));
    // The newest tip is the last child, so this must be read before another is shown.
    const tip = layer.children.at(-1) as ViewAt<'ui://battle/组件_飘字_hp'>;
    return `${tip.resourceURL2!.split('飘字_')[1]} ${tip.tm('组件_飘字', 'font_hp').text}`;
  };
  // The sign doesn't follow the number's own: 40n and -50n both show a minus, while 50n with
  // cmdBattleEffectEnum 2 shows none.
  expect([
    tell({ showNumber: 40n }),
    tell({ showNumber: 12_400n, crit: true }),
    tell({ showNumber: 0n, crit: true, dodge: true }),
    tell({ showNumber: 0n, dodge: true }),
    tell({ showNumber: -50n }),
    tell({ showNumber: 50n, cmdBattleEffectEnum: 2 }),
    tell({ showNumber: 20n, fromBuffId: 1 }),
  ]).toEqual(['hp -40', 'hp_暴击 -12.4K', 'hp_暴击_闪避 -0', 'hp_闪避 -0', 'hp -50', 'hp 50', 'hp_燃烧 -20']);
  const burning = Game.RefMgr.RefHeroSkillBuffEffect.getData(FIRE)!;
  vi.spyOn(Game.RefMgr.RefHeroSkillBuffEffect, 'getData').mockReturnValue({ ...burning, effectTipUrl: 'ui://battle/none' });
  expect(tell({ showNumber: 20n, fromBuffId: 1 })).toBe('hp -20');
  expectReport('ui://battle/none');
  battle.tips.showEffectTip(siteEffect(1009));
  // Seven tips from the list and one from the changed row make 8, so this last effect added none.
  expect(layer.numChildren).toBe(8);
  frames(battle, 60);
  expect(layer.numChildren).toBe(0);
});
