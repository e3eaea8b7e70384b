/*
 * Plays a city in a real browser against a game server that the test holds as an object, so one
 * step can be checked on both sides: in the server's store and on the page. One browser serves the
 * file, while beforeEach opens a new visit for each test and afterEach ends it. The helpers act on
 * the visitor of the current visit. They ask CITY, in the page, where things lie, send real mouse
 * or touch input there, and then let the game's time run until the city is still.
 */
import type { Browser } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, onTestFinished } from 'vitest';
import { addBuilding, addSoldier, findBuilding } from '../../localserver/game/city/buildings';
import type { GameServer } from '../../localserver/game/GameServer';
import { beat } from '../../localserver/game/life';
import type { Session } from '../../localserver/game/Session';
import { namesOf } from '../kit/cityDrags';
import { grown, refill } from '../kit/cityThings';
import type { Spot } from '../kit/sight';
import { CmdSoldierStatus } from '../../src/netProto/CmdInterface';
import { launch } from './browser';
import type * as CityPage from './cityPage';
import { CityVisit } from './CityVisit';
import type { Visitor } from './visitor';

/**
 * Exists only in the page. The import is of types alone, so CITY may be named only inside
 * functions that evaluate or waitForFunction send there.
 */
declare const CITY: typeof CityPage;

// Milliseconds
const DAY = 86_400_000;
/** Of the game, until effects are over and tiles have come. */
const SETTLED = 4000;
/** Pictures that nothing shows any more go after a while of the game. */
const WHILE = 10_000;
/**
 * Real time, unlike the two above: how long the last poll may go on asking whether everything has
 * been given back.
 */
const CLEANED = 150_000;
/** Of all that a busy machine draws in software. */
const WHOLE = 400_000;

/**
 * Values of refId, which tells what kind of thing a row is; the id of a single building or soldier
 * is another number.
 */
const BARRACKS = 100_001;
const DWELLING = 110_002;
const MONEY_TREE = 140_001;
const SWORDHAND = 200_003;
/** What has been learned of it is how high barracks can merge. */
const BARRACKS_PLANNING = 300_004;

/**
 * Shared by all helpers and replaced before each test, so the tests of this file can't run side by
 * side.
 */
let browser: Browser;
let visit: CityVisit;
let visitor: Visitor;
let server: GameServer;
let session: Session;

beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

beforeEach(async () => {
  visit = await CityVisit.begin(browser, 'beginner');
  ({ server, session, visitor } = visit);
});

// Fails a test whose own steps all passed if the visit still has something to report at its end.
afterEach(async () => expect(await visit.end()).toEqual([]));

/**
 * Returns once files, answers and movements are done and the map lay in the same place at two
 * looks in a row.
 */
const rest = (): Promise<void> => visitor.page.evaluate(() => CITY.rest());
/** Milliseconds of the game. */
const pass = (time: number): Promise<void> => visitor.page.evaluate((milliseconds) => CITY.pass(milliseconds), time);

/** Once it stands still. */
const spotOf = async (id: number): Promise<Spot> =>
  (await (await visitor.page.waitForFunction((each) => CITY.spotOf(each), id)).jsonValue())!;

/**
 * Leaves the button down, so that the caller can look at what is held; the caller must release it.
 * The eight steps give the page moves on the way instead of one jump.
 */
async function hold(from: Spot, to: Spot): Promise<void> {
  const { mouse } = visitor.page;
  await mouse.move(from.x, from.y);
  await mouse.down();
  await mouse.move(to.x, to.y, { steps: 8 });
}

/**
 * Rests at the end, so that places asked for afterwards are those of a map that no longer glides.
 */
async function drag(from: Spot, to: Spot): Promise<void> {
  await hold(from, to);
  await visitor.page.mouse.up();
  await rest();
}

/** Fingers draw apart, or together. */
async function pinch(from: number, to: number): Promise<void> {
  // Playwright's own touchscreen can only tap, so two fingers need raw events of the browser's
  // protocol.
  const touch = await visitor.page.context().newCDPSession(visitor.page);
  // Each finger lies the given distance from x 320: 60 puts them at 260 and 380, 200 at 120 and
  // 520. The index serves as id, so each finger stays the same one through all moves.
  const fingers = (distance: number) => [-1, 1].map((side, id) => ({ id, x: 320 + side * distance, y: 560 }));
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(from) });
  for (let step = 1; step <= 8; step++)
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(from + ((to - from) * step) / 8) });
  // The protocol wants an empty list here: no finger is left on the screen.
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

async function click({ x, y }: Spot): Promise<void> {
  await visitor.page.mouse.click(x, y, { delay: 50 });
  await rest();
}

/**
 * signOf answers nothing until the sign is there, and waitForFunction asks again until it does.
 */
async function tapSign(id: number): Promise<void> {
  const sign = await visitor.page.waitForFunction((each) => CITY.signOf(each), id);
  await click((await sign.jsonValue())!);
}

it('plays the road from the first merge to the treasury of the next day', { timeout: WHOLE }, async () => {
  const { store } = session;
  const { page } = visitor;
  const see = async (name: string): Promise<void> => {
    await pass(400);
    await visitor.picture(`city ${name}`);
  };
  await see('01 entered');
  // High enough that merging brings no more levels
  session.put('CmdPlayer', { gold: '100000', level: 9 });
  session.put('CmdTech', { refId: BARRACKS_PLANNING, level: 6 }, BARRACKS_PLANNING);
  await visitor.see('按钮_确定');
  await see('01 new level');
  await visitor.tap('按钮_确定');
  await visitor.gone('按钮_确定');

  // The same cell is measured before and after the drag; only a map that moved puts it elsewhere
  // on the page.
  const before = await page.evaluate(() => CITY.cellSpot(57, 35));
  await drag({ x: 320, y: 800 }, { x: 480, y: 600 });
  expect(await page.evaluate(() => CITY.cellSpot(57, 35))).not.toEqual(before);
  await see('02 panned');
  await pinch(60, 200);
  expect(await page.evaluate(() => CITY.scale())).toBeGreaterThan(0.9);
  await see('03 near');
  await pinch(200, 60);
  await drag({ x: 320, y: 700 }, { x: 200, y: 900 });

  // Both barracks have the same refId and level 5, which lets them merge, and the planning of
  // level 6 set above allows the result. The calls answer with the ids by which the page and the
  // store are asked later.
  const [target, dragged, soldier] = session.change(() => [
    addBuilding(store, BARRACKS, 5, { x: 57, y: 35 }),
    addBuilding(store, BARRACKS, 5, { x: 59, y: 35 }),
    addSoldier(store, SWORDHAND, { x: 57, y: 37 }),
  ]);
  await hold(await spotOf(dragged), await spotOf(target));
  await see('04 held over its like');
  await page.mouse.up();
  // Takes its picture directly, since see would let another 400 milliseconds go by and the merging
  // would be further on.
  await pass(300);
  await visitor.picture('city 05 merging');
  await visitor.see('New Level!');
  await see('06 new level');
  await visitor.tap('OK');
  await visitor.gone('New Level!');
  // The building that was dropped on keeps its id and rises from 5 to 6.
  expect(store.get('CmdBaseBuilding', String(target))?.level).toBe(6);
  await see('07 merged');

  // A refusal lets it glide back
  server.misbehaviour.refuse = { name: 'CmdBaseBuildingMoveReqMsg', content: 'Not there' };
  const place = await spotOf(soldier);
  await drag(place, await page.evaluate(() => CITY.cellSpot(59, 37)));
  await visitor.see('Not there');
  await see('08 refused');
  expect(await spotOf(soldier)).toEqual(place);
  // From here the server accepts moves again. The same drag can be repeated from the same place
  // because the soldier has just been found back there.
  delete server.misbehaviour.refuse;
  await drag(place, await page.evaluate(() => CITY.cellSpot(59, 37)));
  expect(store.get('CmdBaseBuilding', String(soldier))?.cmdBaseBuildingLocation).toMatchObject({ x: 59, y: 37 });
  await see('09 moved');

  await visitor.tap('按钮_建造');
  await see('10 build');
  await visitor.tap('Dwelling');
  await see('11 place');
  await visitor.tap('按钮_创建');
  // Counts all dwellings in the store, not just the new one. It polls because the tap returns
  // before the server has dealt with the request.
  await expect.poll(() => store.rows('CmdBaseBuilding').filter(({ refId }) => refId === DWELLING).length).toBe(3);
  await see('12 built');
  await visitor.tap('按钮_关闭');
  await visitor.gone('按钮_关闭');

  await click(await spotOf(target));
  await see('13 selected');
  await tapSign(target);
  const inTraining = () => store.rows('CmdSoldier').filter(({ status }) => status === CmdSoldierStatus.building).length;
  await expect.poll(inTraining).toBe(1);
  await see('14 training');

  // The store keeps ids as text, while the page compares them with numbers.
  const tree = Number(store.rows('CmdBaseBuilding').find(({ refId }) => refId === MONEY_TREE)!.id);
  await tapSign(tree);
  await see('15 witch');
  await expect.poll(() => store.get('CmdBaseBuilding', String(tree))?.status).toBe(1);
  await see('16 repaired');

  await click(await page.evaluate(() => CITY.cellSpot(62, 33)));
  await see('17 land');
  await visitor.tap('按钮_地块解锁');
  await expect.poll(() => store.get('CmdBase')!.tlCmdBattlingMass).toHaveLength(1);
  await see('18 unlocked');
  // The badge of the battles comes down
  await pass(2000);
  await click(await page.evaluate(() => CITY.cellSpot(62, 32)));
  // The land counts as won once its number is in the list of open ones.
  const isOpen = () => store.get('CmdBase')!.tlOpenMassId.includes(6);
  await visitor.tap('按钮_发起进攻');
  await visitor.tap('按钮_一键上阵');
  // One round is one battle. The progress is read only while the land is still closed, and it goes
  // into the picture's name to tell the rounds apart.
  for (;;) {
    await see(`19 army ${store.get('CmdBase')!.tlCmdBattlingMass[0]!.progress}`);
    await visitor.tap('按钮_战斗');
    await visitor.tap('按钮_跳过');
    await visitor.see('按钮_关闭');
    if (isOpen()) break;
    // The same soldiers fight on
    await visitor.tap('按钮_下一场');
  }
  await visitor.tap('按钮_关闭');
  await see('20 new land');

  await visitor.leave();
  await visitor.see('按钮_登录');
  const { now } = Date;
  // Moves the clock of the test's process, where the server runs, and not that of the page. It has
  // to happen before the login, so that the player comes back on the next day. The original is put
  // back even if a later step fails.
  Date.now = () => now() + DAY;
  onTestFinished(() => void (Date.now = now));
  await visitor.logIn();
  await visitor.refuseNews();
  await visit.enter();
  await see('21 next day');
  // Taken before the treasury is opened, as the amount to compare with. Gold is text in the store,
  // so both sides are turned into numbers; as text, "9" would be greater than "10".
  const { gold } = store.get('CmdPlayer')!;
  await tapSign(Number(findBuilding(store, 'zidongshougeji')!.id));
  await see('22 treasury');
  await visitor.tap('按钮_领取税收');
  await expect.poll(() => Number(store.get('CmdPlayer')!.gold)).toBeGreaterThan(Number(gold));
  await see('23 richer');
});

it('stands it when anything is dragged anywhere', { timeout: WHOLE }, async () => {
  const { page } = visitor;
  const { store } = session;
  refill(session);
  // Else one of the neighbours asks for his friendship in between, and the shop offers packs for the new level
  for (let i = 0; i < 2; i++) beat(server);
  const count = () => page.evaluate(() => CITY.holdings());
  const pictures = () => page.evaluate(() => CITY.pictures());
  // Brings the city to the same state and view each time, so that what is counted after one call
  // can be compared with what is counted after another.
  const begin = async (): Promise<void> => {
    refill(session);
    await page.evaluate(() => CITY.comeHome());
    await pass(SETTLED);
  };
  const play = async (drags: number): Promise<void> => {
    for (let i = 0; i < drags; i++) {
      const { from, to } = await page.evaluate(() => CITY.nextDrag());
      await drag(from, to);
      await page.evaluate(() => CITY.clear());
    }
    await pass(SETTLED);
    // After the drags the server's rows, the things drawn in the city and the client's own copy
    // must name the same things.
    const names = namesOf([...store.rows('CmdBaseBuilding'), ...store.rows('CmdDecorateBuilding')]);
    expect(await page.evaluate(() => CITY.standing())).toEqual({ shown: names, cached: names });
  };
  await page.evaluate(() => CITY.lookAround());
  await begin();
  await play(30);
  await begin();
  // Counted only after a look around and thirty drags, so that what is made once and then kept
  // belongs to the start and isn't taken for growth.
  const [before, known] = [await count(), await pictures()];
  await play(80);
  await visitor.picture('city after many drags');
  // Makes sure that the random drags included at least one merge.
  expect(server.received).toContain('CmdBaseBuildingComposeReqMsg');
  await begin();
  // Answers at once if nothing has grown. Otherwise it lets the game go on and answers with the
  // growth measured before that wait, along with the pictures that are new, so a failure names
  // them. Only the next round of the poll can find that they are gone.
  const left = async () => {
    const more = grown(before, await count());
    if (!more.length) return [];
    await pass(WHILE);
    return [...more, ...(await pictures()).filter((each) => !known.includes(each))];
  };
  await expect.poll(left, { timeout: CLEANED }).toEqual([]);
});
