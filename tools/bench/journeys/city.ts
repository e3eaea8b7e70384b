import { addBuilding, addSoldier } from '../../../localserver/game/city/buildings';
import { masses } from '../../../localserver/game/city/ground';
import { routes } from '../../../localserver/routes';
import type { Visitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { comparePans } from '../panning';
import { visit } from '../visit';

/** So small, since filling pixels is not the script's work. */
const SMALL = { viewport: { width: 64, height: 114 } };
const COUNT = 1000;
const BUILDINGS = [100_001, 110_002];
const SOLDIERS = [200_001, 200_002, 200_003];

/** Fingers press this plot: what stands under them would be dragged. */
const FREE = 4;

/** A player whose land is full but for one plot: four buildings on each, and so many soldiers among them. */
async function visitCity(visitor: Visitor, name: string): Promise<void> {
  await visitor.fillIn(name);
  await visitor.tap('按钮_注册');
  await visitor.see('Your account is ready');
  routes.accounts.byName(name)!.playsTutorial = false;
  await visitor.logIn();
  await visitor.enter();
  await visitor.leave();
  const { store } = routes.accounts.byName(name)!.roles[0]!;
  store.put('CmdBase', { tlOpenMassId: masses.map(({ id }) => id) });
  const built = masses.filter(({ id }) => id !== FREE);
  const cells = built.flatMap(({ massX, massY }) =>
    Array.from({ length: 16 }, (_, i) => ({ x: massX + (i % 4), y: massY + Math.floor(i / 4) })),
  );
  const corners = cells.filter(({ x, y }) => x % 2 && y % 2);
  corners.forEach((cell, i) => addBuilding(store, BUILDINGS[i % 2]!, 1 + (i % 9), cell));
  for (let i = corners.length; i < COUNT; i++) addSoldier(store, SOLDIERS[i % 3]!, cells[i % cells.length]!);
  await visitor.logIn();
  await visitor.enter();
}

let visits = 0;

export const journey: Journey = {
  name: `A frame while panning over a city of ${COUNT} buildings and soldiers, on a phone`,
  aim: 2.5,
  async begin(browser, address) {
    const visitor = await visit(browser, address, SMALL);
    await visitCity(visitor, `Mayor ${++visits}`);
    return comparePans(browser, address, visitor.page, COUNT);
  },
};
