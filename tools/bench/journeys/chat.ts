/*
 * Fills a chat room with 1,000 further lines and hands the steps to `onPhone`, for one journey
 * that scrolls through them and one that opens the panel. New lines are copies of the room's first
 * record with another id, time and content. They go into the model, and opening then waits until
 * the tab has its room.
 */
import type { boot } from '../../../src/framework/boot';
import type * as Framework from '../../../src/framework/FW';
import type { TabChat } from '../../../src/script/controller/chat/TabChat';
import type { ChatRecord } from '../../../src/script/model/chat/records';
import type * as Client from '../../../src/script/Game';
import type * as Kit from '../../../src/uikit';
import * as onPhone from '../onPhone';

// In the page
declare const myrequireObj: NonNullable<typeof boot.myrequireObj>;

/** The room says all that can be said there, over and over. */
function prepare(): void {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(1);
  // The room must already hold a record: its fields are the pattern for the others.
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
  for (let i = 1; i <= 1000; i++) {
    // Ids are bigints, and no two of the new ones are alike: they lie 1,000,001 to 1,001,000 above
    // the first record's.
    const id = cmdChatItem.id + 1_000_000n + BigInt(i);
    // Times rise with the ids, from 90,120 after the first record to 210,000 after it, in steps of
    // 120.
    const item = {
      ...cmdChatItem,
      id,
      sendTime: cmdChatItem.sendTime + 90_000 + i * 120,
      cmdChatContent: contents[i % contents.length]!,
    };
    // The id stands in the record and in its item, and both must agree.
    room.addCmdChatContent({ ...first, id, cmdChatItem: item });
  }
}

async function open(): Promise<void> {
  const { Game } = myrequireObj.modules['script/Game']!.exports as typeof Client;
  const panel = await Game.CtrlMgr.CtrlChat.showPanelChat('TabChatWorld');
  // The tab may be missing at first, or be there without a room; both count as not ready.
  const isThere = (): boolean => !!(panel!.getRunningGameTab() as TabChat | undefined)?.getObjChatRoom();
  while (!isThere()) await new Promise(requestAnimationFrame);
  await new Promise(requestAnimationFrame);
}

async function scroll(frames: number): Promise<void> {
  const { FW } = myrequireObj.modules['framework/FW']!.exports as typeof Framework;
  const view = FW.GamePanelMgr.getRunningGamePanel()!.com as Kit.ViewAt<'ui://chat/组件_聊天_主界面new'>;
  const pane = view.tm('聊天_世界', 'list').scrollPane!;
  // Every run starts from the same end, whatever the last one left.
  pane.scrollTop();
  for (let i = 0; i < frames; i++) {
    // A quick flick
    pane.scrollY += 60;
    await new Promise(requestAnimationFrame);
  }
}

const screen = { what: 'a chat of 1,000 lines', prepare, open };

export const journey = onPhone.scrolling(screen, scroll);
export const opening = onPhone.opening(screen);
