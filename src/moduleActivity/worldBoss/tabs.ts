/*
 * Registers the boss and the daily chests as tabs of the main hub, and works out whether the boss
 * is there at the moment.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { wallClock } from '../../script/utils/serverCalendar';
import type { Tabs } from '../activity/hubs';
import { TabBoss } from './TabBoss';
import { TabDailyTreasure } from './TabDailyTreasure';

function isBossThere(): boolean {
  const hour = wallClock().getUTCHours();
  const visits = Game.RefMgr.RefWorldBossConfig.setting('worldBossOpenTimeRange') ?? [];
  // The closing hour is no longer part of a visit: [12, 14] holds from 12:00 until 13:59.
  return visits.some(([from, to]) => from <= hour && hour < to);
}

export const tabs: Tabs = {
  main: [
    { _class: TabBoss, btnKey: 'bosslaixi', isLive: isBossThere },
    { _class: TabDailyTreasure, btnKey: 'tianjiangbaoxiang', badge: RedDotType.RDDailyTreasure, isDot: true, hasDiamonds: true },
  ],
};
