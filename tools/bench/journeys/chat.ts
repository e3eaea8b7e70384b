import type { Browser, Page } from 'playwright-core';
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type { ChatRecord } from '../../../src/script/model/chat/records';
import type * as Client from '../../../src/script/Game';
import type * as Kit from '../../../src/uikit';
import { newVisitor } from '../../../tests/browser/visitor';
import type { Journey } from '../journey';
import { scriptClock } from '../scriptTime';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** Filling pixels is not the script's work. */
const SMALL = { viewport: { width: 320, height: 568 } };
/** Milliseconds until all is there that comes with the city. */
const ARRIVED = 5000;
const LINES = 1000;
const FRAMES = 200;
const OPENINGS = 10;
/** Of a 60 Hz screen, and what an opening may take. Milliseconds. */
const FRAME = 1000 / 60;
const OPENING = 50;

async function enter(browser: Browser, address: string): Promise<Page> {
  const visitor = await newVisitor(browser, SMALL);
  const { page } = visitor;
  await page.goto(address);
  await visitor.logIn('veteran');
  await visitor.enter();
  await page.waitForTimeout(ARRIVED);
  await closeChat(page);
  await openChat(page);
  return page;
}

/** Until its messages are to be seen. */
const openChat = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
    const panel = await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
    const list = panel!.com.tm('聊天_世界', 'list');
    while (!list.numItems) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
  });

const closeChat = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
    await FW.GamePanelMgr.removeAllGamePanel();
    for (let i = 0; i < 20; i++) await new Promise(requestAnimationFrame);
  });

/** Has the room say all that can be said there, over and over. */
function talk(count: number): void {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(1);
  const [first] = room.getTlCmdChatContent() as [ChatRecord];
  const card = (key: string, click: object, shareType: number): string =>
    JSON.stringify({
      click: [click],
      content: { fileName: 'mLChat', keyName: 'key', key, fieldName: 'value' },
      param: [{ shareType }, { key: 'Bram' }],
    });
  const contents = [
    { content: 'Good morning', cmdChatSubType: 2 },
    { content: 'The lighthouse has a new lamp. Come and see it tonight, and bring your own soup! #24#', cmdChatSubType: 2 },
    { content: '120,340', cmdChatSubType: 2 },
    { content: card('worldBuild', { x: 12, y: 34, icon: 'heads/avatar05.png' }, 0), cmdChatSubType: 1 },
    { content: card('league', { leagueId: 1 }, 2), cmdChatSubType: 1 },
  ];
  const { cmdChatItem } = first;
  for (let i = 1; i <= count; i++) {
    const id = cmdChatItem.id + 1_000_000n + BigInt(i);
    const item = {
      ...cmdChatItem,
      id,
      sendTime: cmdChatItem.sendTime + 90_000 + i * 120,
      cmdChatContent: contents[i % contents.length]!,
    };
    room.addCmdChatContent({ ...first, id, cmdChatItem: item });
  }
  room.dispatchNewChatContet();
}

/** Through all lines; answers when so many frames are over. */
async function scroll(frames: number): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const view = FW.GamePanelMgr.getRunningGamePanel()!.com as Kit.ViewAt<'ui://chat/组件_聊天_主界面new'>;
  const pane = view.tm('聊天_世界', 'list').scrollPane!;
  pane.scrollTop();
  for (let i = 0; i < frames; i++) {
    // A quick flick
    pane.scrollY += 60;
    await new Promise(requestAnimationFrame);
  }
}

export const journey: Journey = {
  name: 'A frame of scrolling through 1,000 lines of chat, on a phone, and of a 60 Hz screen',
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address);
    await page.evaluate(talk, LINES);
    const spent = await scriptClock(page);
    await page.evaluate(scroll, FRAMES);
    const before = await spent();
    await page.evaluate(scroll, FRAMES);
    const ours = ((await spent()) - before) / FRAMES;
    await page.context().close();
    return { ours, raw: FRAME };
  },
};

export const opening: Journey = {
  name: 'Opening the chat on a phone, and what that may take',
  aim: 1,
  async run(browser, address) {
    const page = await enter(browser, address);
    const spent = await scriptClock(page);
    let sum = 0;
    for (let i = 0; i < OPENINGS; i++) {
      await closeChat(page);
      const before = await spent();
      await openChat(page);
      sum += (await spent()) - before;
    }
    const ours = sum / OPENINGS;
    await page.context().close();
    return { ours, raw: OPENING };
  },
};
