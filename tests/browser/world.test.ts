import { expect, it, onTestFinished, vi } from 'vitest';
import type { Session } from '../../localserver/game/Session';
import { worldOf } from '../../localserver/game/world/World';
import { now } from '../../localserver/protocol';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import { CmdMarchStatus } from '../../src/netProto/CmdInterface';
import { launch } from './browser';
import { newVisitor, SELDOM } from './visitor';
import type { Visitor } from './visitor';

// Milliseconds, on a busy machine
const WHOLE = 500_000;
const PATIENCE = 90_000;

const ARMY = '组件_通用_行军';

it('shows two players each other’s cities and armies', { timeout: WHOLE }, async () => {
  const operator = newOperator();
  const site = await serveSite('build/site', { routes: operator });
  onTestFinished(() => site.close());
  const server = (await operator.servers()).games[0]!;
  const world = worldOf(server);
  // No others march meanwhile
  vi.spyOn(world, 'random').mockReturnValue(0.99);

  const join = async (account: string): Promise<[Visitor, Session]> => {
    const browser = await launch();
    onTestFinished(() => browser.close());
    const visitor = await newVisitor(browser, SELDOM);
    visitor.page.setDefaultTimeout(PATIENCE);
    await visitor.page.goto(`${site.address}?lang=en-US`);
    await visitor.logIn(account);
    await visitor.refuseNews();
    await visitor.enter();
    return [visitor, [...server.sessions].at(-1)!];
  };

  const [newcomer, own] = await join('beginner');
  // Else the shop makes its first offer
  own.put('CmdRecharge', { firstRechargeDayTime: 1 });
  own.put('CmdPlayer', { level: 9, name: 'Newcomer' });
  await newcomer.tap('按钮_确定');
  await newcomer.tap('按钮_世界');
  // He takes any flag, and the zone that is suggested
  await newcomer.tap('Cancel');
  await newcomer.see('Found Your City');
  await newcomer.tap('OK');
  await newcomer.see('My city');

  const [neighbour, other] = await join('veteran');
  const { role, store } = other;
  for (const { id } of world.marches.ownOf(role!)) other.remove('CmdMarch', { id }, id);
  const home = world.homeOf(own.role!)!;
  const near = [6, 7, 8, 9, 10].flatMap((row) => [0, 1, -1].map((column) => ({ x: home.x + column, y: home.y + row })));
  const free = near.find((cell) => world.isFree(cell, 2))!;
  const place = world.move(role!, free);
  // His client gets the whole row, and with it the place
  other.put('CmdPlayer', { name: 'Neighbour' });
  await newcomer.see('[OAK] Neighbour');
  await neighbour.tap('按钮_世界');
  await neighbour.see('Newcomer');
  await neighbour.gone('PanelMainWorldChange');

  const { id } = world.marches.send({ role: role!, store }, place, home);
  // Half way, where both see it
  other.put('CmdMarch', { startTime: now() - 600, endTime: now() + 600 }, id);
  const march = () => store.get('CmdMarch', String(id));
  await newcomer.see(ARMY);
  await newcomer.picture('world enemy');
  const follow = async (): Promise<void> => {
    const { x, y } = await neighbour.see(ARMY);
    await neighbour.page.mouse.click(x, y, { delay: 50 });
  };
  await follow();
  await neighbour.tap('按钮_加速');
  await neighbour.tap('Use');
  await expect.poll(() => march()?.speedUpTimes).toBe(1);
  await neighbour.tap('按钮_关闭');
  await follow();
  await neighbour.see('按钮_召回');
  await neighbour.picture('world army');
  await neighbour.tap('按钮_召回');
  await expect.poll(() => march()?.cmdMarchStatus).toBe(CmdMarchStatus.march_back);
  other.remove('CmdMarch', { id }, id);
  await newcomer.gone(ARMY);
  expect([await newcomer.allFaults(), await neighbour.allFaults()]).toEqual([[], []]);
});
