/*
 * Counts the buttons at both edges of the city when a festival and a league add to them. The clock
 * is moved before the game is entered, so that the client starts on the day of the festival.
 * League and level are set afterwards, and the buttons get time to follow before they are counted.
 */
import { expect, it } from 'vitest';
import { joinLeague } from '../../../../localserver/game/people/leagues';
import { advance } from '../../../../tests/kit';
import { daysLater } from '../../../../tests/kit/days';
import { enterGame } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';
import type { UIMainMainCityLeft } from './left/UIMainMainCityLeft';
import type { UIMainRight } from './right/UIMainRight';

const uiOf = (name: string) => FW.GameUIMgr.getGameUIByClassName(name);

/** Words of all buttons at both edges of the city. */
function words(): string[] {
  const left = uiOf('UIMainMainCityLeft') as UIMainMainCityLeft;
  const right = uiOf('UIMainRight') as UIMainRight;
  const columns = [left.com.tm('组件_容器'), right.com.tm('组件_容器')];
  return columns.flatMap(({ children }) => children.map((button) => (button as Component).tm('title')!.text));
}

it.each([
  { who: 'beginner', level: 12, most: 8, days: 230, festival: 'New Year' },
  { who: 'veteran', level: 39, most: 12, days: 230, festival: 'New Year' },
  { who: 'veteran', level: 39, most: 12, days: 55, festival: 'Summer' },
])('leaves the city room beside its buttons during a siege and a festival ($who, $festival)', async (each) => {
  daysLater(each.days);
  const { player } = await enterGame(each.who);
  player.change(() => joinLeague(player.store));
  player.put('CmdPlayer', { level: each.level });
  await advance(3000);
  const all = words();
  // The limit proves something only if the festival's button is really among those counted.
  expect(all).toContain(each.festival);
  // filter(Boolean) drops empty words, so a button without a caption makes the two counts differ.
  expect(all.filter(Boolean).length).toBe(all.length);
  expect(all.length).toBeLessThanOrEqual(each.most);
});
