/*
 * Sets up a browser, a site and a new account, then lets a `Pupil` play the tutorial in the
 * visitor's page. The caller's `trouble` gets the same game, pupil and visitor to disturb them.
 */
import { expect, onTestFinished } from 'vitest';
import { newOperator } from '../../localserver/routes';
import type { GameServer } from '../../localserver/game/GameServer';
import { serveSite } from '../../localserver/site';
import { launch } from './browser';
import { Pupil } from './Pupil';
import { newVisitor, SELDOM } from './visitor';
import type { Visitor } from './visitor';

interface Stage {
  readonly game: GameServer;
  readonly pupil: Pupil;
  readonly visitor: Visitor;
}

/** Has a new player go through the whole tutorial while `trouble` happens, with no other errors than those `expected`. */
export async function learnAll(trouble: (stage: Stage) => void | Promise<void> = () => {}, expected?: RegExp): Promise<void> {
  const operator = newOperator();
  const [browser, site] = await Promise.all([launch(), serveSite('build/site', { routes: operator }), Pupil.prepare()]);
  onTestFinished(async () => {
    await browser.close();
    for (const door of (await operator.servers()).doors.values()) door.close();
    await site.close();
  });
  const visitor = await newVisitor(browser, SELDOM);
  await visitor.page.goto(`${site.address}?lang=en-US`);
  await visitor.fillIn('Mira');
  await visitor.tap('按钮_注册');
  await visitor.see('Your account is ready');
  await visitor.logIn();
  await visitor.enter();
  const game = (await operator.servers()).games[0]!;
  const pupil = new Pupil(visitor, game);
  // This is awaited before the learning starts, so trouble that is to last must set itself going
  // and return.
  await trouble({ game, pupil, visitor });
  try {
    await pupil.learn();
  } catch (error) {
    // The picture has to be taken here, while the browser is still open.
    await visitor.picture('tutorial');
    throw error;
  }
  const faults = await visitor.allFaults();
  // Without `expected` each fault counts. A pattern with the `g` flag would carry its position
  // from one fault to the next.
  expect(faults.filter((fault) => !expected?.test(fault))).toEqual([]);
}
