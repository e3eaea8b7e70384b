import path from 'node:path';
import type { Browser } from 'playwright-core';
import type { GameServer } from '../../localserver/game/GameServer';
import type { Session } from '../../localserver/game/Session';
import { newOperator } from '../../localserver/routes';
import { serveSite } from '../../localserver/site';
import type { Site } from '../../localserver/site';
import { BELOW_PAGES, buildScript } from '../../tools/build/scripts';
import { root } from '../../tools/paths';
import type * as CityPage from './cityPage';
import { newVisitor, SELDOM } from './visitor';
import type { Visitor, VisitorOptions } from './visitor';

declare const CITY: typeof CityPage;

const SCRIPT = path.join(root, 'build/tests/city.js');

let script: Promise<void> | undefined;

/** Somebody in his city, on a local server of his own. His page has `CITY`. */
export class CityVisit {
  session!: Session;

  private constructor(
    readonly visitor: Visitor,
    readonly server: GameServer,
    private readonly site: Site,
  ) {}

  static async begin(browser: Browser, name: string, options: VisitorOptions = {}): Promise<CityVisit> {
    await (script ??= buildScript({ input: 'tests/browser/cityPage.ts', global: 'CITY', reads: BELOW_PAGES }, SCRIPT, true));
    const operator = newOperator();
    const site = await serveSite('build/site', { routes: operator });
    const visitor = await newVisitor(browser, { ...SELDOM, ...options });
    await visitor.page.goto(`${site.address}?lang=en-US`);
    await visitor.logIn(name);
    await visitor.refuseNews();
    const visit = new CityVisit(visitor, (await operator.servers()).games[0]!, site);
    await visit.enter();
    // Else one invites him somewhere in the middle
    visit.session.put('CmdPlayerLeagueInfo', { hasJoinLeague: true });
    // And the shop makes its first offer
    visit.session.put('CmdRecharge', { firstRechargeDayTime: 1 });
    return visit;
  }

  async enter(): Promise<void> {
    const { page } = this.visitor;
    await this.visitor.enter();
    await page.addScriptTag({ path: SCRIPT });
    [this.session] = [...this.server.sessions] as [Session];
    await page.evaluate(() => CITY.rest());
  }

  /** Answers all that went wrong. */
  async end(): Promise<string[]> {
    const faults = await this.visitor.allFaults();
    await this.visitor.page.context().close();
    await this.site.close();
    return faults;
  }
}
