import { it, vi } from 'vitest';
import { announceActivities, listActivities, switchActivity } from '../../localserver/game/activities';
import { FW } from '../../src/framework/FW';
import { Game } from '../../src/script/Game';
import { enterGame } from '../kit/game';
import { scout } from '../kit/ways';
import { expectGaps } from './gaps';
import type { Uses } from './Sources';

/** Its `tabName` is a place on the map. */
const EXPLORER = 'PanelExplorer';
/** Opens on the fourth day of its festival, so today decides. */
const COUPLETS = 'chunlian';

it('opens the tab that a way names', async () => {
  const client = await enterGame('veteran');
  const { accounts, player } = client;
  for (const { id } of listActivities(accounts)) switchActivity(accounts, id, true);
  player.change(() => announceActivities(accounts, player.store));
  const follow = scout(client);
  const { removeAllGamePanel } = FW.GamePanelMgr;
  const close = vi.spyOn(FW.GamePanelMgr, 'removeAllGamePanel');
  const gaps: Uses = new Map();
  for (const { data } of Game.RefMgr.RefGoto.getTlRef()) {
    const { tabName, view } = data.param?.[0] ?? {};
    if (!tabName || view === EXPLORER || data.key === COUPLETS) continue;
    let tab: string | undefined;
    close.mockImplementationOnce((...args) => {
      tab = FW.GamePanelMgr.getRunningGamePanel()?.getRunningGameTab()?.className;
      return removeAllGamePanel.apply(FW.GamePanelMgr, args);
    });
    const place = await follow(() => Game.CtrlMgr.CtrlCondition.onClickGotoKey(data.key));
    if (tab !== tabName) gaps.set(data.key, [`${view} ${tabName}`, `${place} ${tab}`]);
  }
  expectGaps(gaps, { 'a screen of its own': ['keyanzhongxinfazhan', 'baozangduihuan'] });
}, 120_000);
