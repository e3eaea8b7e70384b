import type { Page } from 'playwright-core';
import { routes } from '../../../localserver/routes';
import type { SchemaData } from '../../../src/framework/net/Schema';
import { NEVER } from '../../../tests/browser/drawing';
import type { Visitor, VisitorOptions } from '../../../tests/browser/visitor';
import { readDefinitions, toSchema } from '../../proto/schema';
import type { Journey } from '../journey';
import { plainTypes } from '../plainTypes';
import { visit } from '../visit';

const ROWS = 10_000;
/** Of unknown ones the client would write a warning each, which takes longer than all else. */
const KINDS = [100_001, 110_002];
/** Milliseconds. The clouds take 750 of them to close. */
const ALLOWED = 1000;
const ROW = 'CmdBaseBuilding';
/** The machine would wait for its own drawing in software, which a phone doesn't. */
const UNDRAWN: VisitorOptions = { viewport: { width: 320, height: 568 }, drawsEvery: NEVER };
const ENVELOPE = 'ServerCmdData';
const ANSWER = 'CmdPlayerEnterRspMsg';

interface Operation {
  tlCmdCacheOperater: { tlData: Uint8Array[] }[];
}

async function logIn(visitor: Visitor): Promise<void> {
  await visitor.tap('按钮_登录');
  await visitor.gone('按钮_登录');
}

/** An account whose role has built a lot, back on the login scene. */
async function prepare(visitor: Visitor, name: string): Promise<void> {
  await visitor.write('文本输入_账号', name);
  await visitor.write('文本输入_密码', name);
  await visitor.tap('按钮_注册');
  await visitor.see('Your account is ready');
  routes.accounts.byName(name)!.playsTutorial = false;
  await logIn(visitor);
  await visitor.tap('按钮_进入');
  await visitor.see('头像');
  const [game] = (await routes.servers()).games;
  for (let id = 1; id <= ROWS; id++)
    game!.store.put(
      ROW,
      {
        id: BigInt(id),
        refId: KINDS[id % 2]!,
        level: 1 + (id % 9),
        cmdBaseBuildingLocation: { x: id % 100, y: Math.floor(id / 100) },
        status: 1,
        // Some take the place of other kinds, which tell of themselves what these can't
        cmdBaseBuildingInfo: null,
      },
      id,
    );
  await visitor.leave();
  await logIn(visitor);
}

/** Milliseconds from the tap until the player sees the game. */
async function enter(visitor: Visitor): Promise<number> {
  const { page } = visitor;
  await page.evaluate(() => addEventListener('pointerup', () => performance.mark('tap'), { once: true, capture: true }));
  await visitor.tap('按钮_进入');
  await visitor.gone('按钮_进入');
  await visitor.gone('进度条');
  return page.evaluate(() => performance.now() - performance.getEntriesByName('tap')[0]!.startTime);
}

/** The largest frame that comes from now on. */
function largestFrame(page: Page): () => Buffer {
  let largest: Buffer = Buffer.alloc(0);
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      if (typeof payload !== 'string' && payload.length > largest.length) largest = payload;
    }),
  );
  return () => largest;
}

function decodeBare(messages: SchemaData['messages'], frame: Buffer): number {
  const typeOf = plainTypes(messages, ENVELOPE, ANSWER, ROW);
  const begun = performance.now();
  const { data } = typeOf(ENVELOPE).decode(frame) as unknown as { data: Uint8Array };
  const answer = typeOf(ANSWER).decode(data) as unknown as { CmdBaseBuildingCacheAppMsg: { cmdCacheOperaterList: Operation } };
  const rows = answer.CmdBaseBuildingCacheAppMsg.cmdCacheOperaterList.tlCmdCacheOperater[0]!.tlData;
  for (const row of rows) typeOf(ROW).decode(row);
  if (rows.length !== ROWS) throw new Error(`The answer has ${rows.length} rows`);
  return performance.now() - begun;
}

let visits = 0;

export const journey: Journey = {
  name: `From the tap on "enter" into the game with ${ROWS} buildings, and what that may take`,
  aim: 1,
  async begin(browser, address) {
    const visitor = await visit(browser, address, UNDRAWN);
    const frame = largestFrame(visitor.page);
    await visitor.see('按钮_注册');
    await prepare(visitor, `Visitor ${++visits}`);
    const { game, envelope } = await readDefinitions();
    const { messages } = toSchema({ messages: [...game.messages, ...envelope.messages], enums: game.enums });
    return async () => {
      const ours = await enter(visitor);
      const decoding = decodeBare(messages, frame());
      await visitor.leave();
      await logIn(visitor);
      return { ours, raw: ALLOWED, note: `bare decoding takes ${Math.round(decoding)} ms` };
    };
  },
};
