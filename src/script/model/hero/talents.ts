/*
 * Tells which heroes show talents, how far a talent has grown and whether a newly drawn one awaits
 * the player's choice. Growth joins the talent's own added value with limits from a table that is
 * looked up by talent and hero quality. Values stay whole numbers until they are formatted as
 * text.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { StringUtil } from '../../../framework/utils/StringUtil';
import type { CmdHero, CmdHeroTalent } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { HeroTalentQuality } from '../../ref/rows/heroes';
import { heroOf } from './rows';

/** How far a talent has grown, in hundredths of a percent. */
export interface TalentProgress {
  readonly prgcur0: number;
  readonly value: number;
  readonly max: number;
  readonly prgDesc: string;
}

// Talents that heroes have from some star on.

export function checkShowTalent(hero: Pick<CmdHero, 'starRefId'> | undefined): boolean {
  return !!hero && hero.starRefId >= (Game.RefMgr.RefHeroConfig.setting('telentLimitStart') ?? 0);
}

export function getTalentRefreshTimes(): number {
  return GameCacheMgr.instance.get('CmdHeroPlayer')?.talentRefreshTimes ?? 0;
}

export function getRefHeroTalentQualityByHero(talentRefId: number, hero: number): HeroTalentQuality | undefined {
  // An unknown hero is treated as one of quality 1.
  return Game.RefMgr.RefHeroTalentQuality.getData({ talentRefId, quality: heroOf(hero)?.quality ?? 1 });
}

export function getDataHeroTalentPrg(talent: CmdHeroTalent | undefined, hero: number): TalentProgress | undefined {
  const row = talent?.refId ? getRefHeroTalentQualityByHero(talent.refId, hero) : undefined;
  if (!talent || !row) return undefined;
  const { realizeInit, realizeMax } = row;
  // The text shows start and growth together, while `value` holds the growth alone: 500 and 250
  // give '+7.50%' and a `value` of 250.
  const prgDesc = getStrTalentValue(realizeInit + talent.addValue);
  return { prgcur0: realizeInit, value: talent.addValue, max: realizeMax, prgDesc };
}

export function getStrTalentValue(value: number): string {
  return StringUtil.format('+{0}%', (value / 100).toFixed(2));
}

/** The talent for which another one was drawn that the player hasn't taken or refused yet. */
export function getIndexHaveTalentRefreshIng(talents: readonly CmdHeroTalent[]): number | null {
  // A `refreshRefId` of 0 means that nothing was drawn.
  const index = talents.findIndex(({ refreshRefId }) => refreshRefId);
  // Index 0 is a valid find, so callers must compare with null and not test for truth.
  return index < 0 ? null : index;
}

export function checkHaveTalentRefreshIng(talents: readonly CmdHeroTalent[]): boolean {
  return getIndexHaveTalentRefreshIng(talents) !== null;
}
