import type { Browser, BrowserContextOptions } from 'playwright-core';
import { newVisitor } from '../../tests/browser/visitor';
import type { Visitor } from '../../tests/browser/visitor';

/** Filling pixels is not the script's work. */
const SMALL = { viewport: { width: 320, height: 568 } };
/** Milliseconds. A busy machine makes nothing fail. */
const PATIENCE = 300_000;

/** Somebody who has the client before him. */
export async function visit(browser: Browser, address: string, options: BrowserContextOptions = SMALL): Promise<Visitor> {
  const visitor = await newVisitor(browser, options);
  visitor.page.setDefaultTimeout(PATIENCE);
  await visitor.page.goto(address);
  return visitor;
}

/** The player who has something of everything, in his city. */
export async function visitVeteran(browser: Browser, address: string, options?: BrowserContextOptions): Promise<Visitor> {
  const visitor = await visit(browser, address, options);
  await visitor.logIn('veteran');
  await visitor.enter();
  return visitor;
}
