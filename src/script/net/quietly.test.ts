/*
 * Checks that requests nobody has tapped for don't bring up the veil that takes touches away. Each
 * row prepares the game in `begin` and returns the trigger; the test pulls it, waits until the
 * server has received one more request of that name, and then looks at the calls of
 * `showNetLoading`.
 */
import { expect, it, vi } from 'vitest';
import { advance, until } from '../../../tests/kit';
import { enterGame, open, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { PanelMoneyTree } from '../../moduleDelay/moneyTree/PanelMoneyTree';
import { PanelTowerShop } from '../../moduleDelay/tower/PanelTowerShop';
import { Game } from '../Game';
import type { RequestName } from './messages';

it.each<[what: string, request: RequestName, begin: (client: Player) => Promise<() => unknown>]>([
  [
    'the tower’s shop has new goods',
    'CmdTowerShopInfoReqMsg',
    async () => {
      await open(PanelTowerShop);
      // One day in milliseconds.
      return () => sleep(86_400_000);
    },
  ],
  [
    'a decoration that the money tree counts is gone',
    'CmdBaseMoneyTreeInfoReqMsg',
    async ({ player }) => {
      await open(PanelMoneyTree);
      const [row] = Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding();
      return () => player.remove('CmdDecorateBuilding', { id: row!.id }, row!.id);
    },
  ],
  [
    'a decoration has stood long enough',
    'CmdDecorateBuildingDeleteReqMsg',
    async ({ player }) => {
      const [row] = Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding();
      // With the server's present time as its end, the decoration's time is up at once.
      return () => player.put('CmdDecorateBuilding', { continueTime: Game.ModelMgr.ModelTime.serverTime! }, row!.id);
    },
  ],
])('takes no touches away when %s', async (_, request, begin) => {
  const client = await enterGame('veteran');
  const happen = await begin(client);
  await settled();
  // Spied on only after everything has settled, as opening the panel by hand may rightly show the
  // veil for the same request.
  const veil = vi.spyOn(Game.CtrlMgr.CtrlLoading, 'showNetLoading');
  const asked = (): number => client.server.received.filter((name) => name === request).length;
  const before = asked();
  happen();
  await until(() => asked() > before);
  // Leaves time for a veil that would come a little after the request.
  await advance(100);
  expect(veil).not.toHaveBeenCalledWith(request);
});
