/*
 * Plays a client against the local server and checks that its models agree with the server after
 * the connection was lost. Tests replace handlers in `server.answers`, often keeping the former
 * one to pass requests on to, and change the server's data in the callback given to `reconnect`.
 * What a model shows afterwards must then come from asking again, not from what it knew. Game time
 * passes through `advance`, so stocks and waits don't depend on the real clock.
 */
import { expect, it } from 'vitest';
import { addBuilding, infoOf, setInfo } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { Refusal } from '../../../localserver/game/requests';
import { say } from '../../../localserver/game/people/chat';
import { advance, expectReport, until } from '../../../tests/kit';
import { enterGame, reconnect, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { CmdActivityTypeEnum, CmdChatSubType, CmdEnumChatRoom } from '../../netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../netProto/messages';
import { Game } from '../Game';
import { serverNow } from '../utils/serverCalendar';

// What models have asked for while the player entered, or reckon on with themselves

const HARVESTER = 110_003;
const WORLD = CmdEnumChatRoom.ChatRoom_World;
const EVERYBODY = '-1';

// With two attempts, the first subscription after the loss is cut off as well, so the models must
// also survive a reconnection that breaks halfway.
it.each([1, 2])('the harvester and dwellings go on as the server has them, back at attempt %i', async (attempts) => {
  const client = await enterGame();
  const { player, server } = client;
  const { store } = player;
  const city = Game.ModelMgr.ModelBaseBuilding;
  const id = player.change(() => addBuilding(store, HARVESTER, 1, freeCell(store, HARVESTER)));
  await advance(200_000);
  const stock = city.getCmdHarvesterInfo()!.num;
  // Without this, an empty stock would let the comparison at the end pass without proving
  // anything.
  expect(Number(stock)).toBeGreaterThan(0);
  // The server pays, but its answer is lost
  const { CmdBaseBuildingProductGetReqMsg: pay } = server.answers;
  server.answers.CmdBaseBuildingProductGetReqMsg = (request, session) => {
    // The real handler runs before the socket is cut. The other order would test a request that
    // was never carried out, while here the server has paid and the client gets `undefined`.
    const answer = pay!(request, session);
    session.socket.terminate();
    return answer;
  };
  // Follows a collection that seems to have failed: the count is reset before the request and the
  // old stock handed back after it. The client now reckons with a stock that the server has
  // already paid out, which reconnecting has to correct.
  city.resetBuildSgjLastNum();
  expect(await Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId: id })).toBeUndefined();
  city.restoreBuildSgjNum(stock);
  const { CmdCacheSubReqMsg: subscribe } = server.answers;
  let failures = attempts - 1;
  // Some rows have come by then
  server.answers.CmdCacheSubReqMsg = (request, session) => {
    // `failures` is 0 for one attempt, so nothing is cut; for two it is 1, so the first
    // subscription loses its socket and the next one passes.
    if (failures-- > 0) session.socket.terminate();
    return subscribe!(request, session);
  };
  if (attempts > 1) {
    // The failure has to be reported before the next attempt is started by hand; otherwise that
    // attempt could overlap the one still failing.
    await until(() => expectReport('重连失败'));
    void Game.AppNetwork.netTipConnection();
  }
  await reconnect(client);
  const harvester = store.get('CmdBaseBuilding', String(id))!;
  // Compared with the server's own row, not with `stock`, since the stock handed back above is the
  // wrong answer here.
  expect(city.getCmdHarvesterInfo()!.num).toBe(infoOf(store, harvester, 'zidongshougeji').num);
  expect(city.tlCmdBaseDwellings).toEqual(store.get('CmdBase')!.tlCmdBaseDwellings);
});

it('the harvester counts on where the server reckons only when it pays, and tells of work later', async () => {
  const client = await enterGame();
  const { player, server } = client;
  const { store } = player;
  const id = player.change(() => addBuilding(store, HARVESTER, 1, freeCell(store, HARVESTER)));
  // A function, so that each use reads the row as the store has it at that moment; the handlers
  // below replace or change it.
  const harvester = (): CmdBaseBuilding => store.get('CmdBaseBuilding', String(id))!;
  const { CmdPlayerLoginReqMsg: login } = server.answers;
  server.answers.CmdPlayerLoginReqMsg = (request, session) => {
    // Both rows are taken before the login handler runs and put back after it, which undoes
    // whatever it reckons in them. The client is thus sent the older stock and has to keep its own
    // count.
    const [work, stock] = [store.get('CmdBase')!, harvester()];
    const answer = login!(request, session);
    store.put('CmdBase', work);
    store.put('CmdBaseBuilding', stock, id);
    return answer;
  };
  server.answers.CmdBaseBuildingProductGetReqMsg = () => {
    // Paying is the one place in this test where the server sets the stock itself, so a shown 0
    // can only stem from the collection.
    setInfo(store, harvester(), 'zidongshougeji', { num: '0' });
    return { isDouble: false, tlBaseBuildingType: [] };
  };
  const shown: string[] = [];
  const look = async (milliseconds: number): Promise<unknown> => {
    await advance(milliseconds);
    return shown.push(Game.ModelMgr.ModelBaseBuilding.getCmdHarvesterInfo()!.num);
  };
  await look(200_000);
  await reconnect(client);
  await look(4000);
  await (await Game.CtrlMgr.CtrlTaxCenter.showPanelTaxCenter())!['collect']();
  await look(4000);
  // 200 seconds bring 160. The older stock sent on reconnecting must not push that back, and after
  // collecting the server's 0 must win.
  expect(shown).toEqual(['160', '160', '0']);
});

it('the harvester goes on while the app is hidden', async () => {
  const { player } = await enterGame();
  const { store } = player;
  const city = Game.ModelMgr.ModelBaseBuilding;
  const baseBuildingId = player.change(() => addBuilding(store, HARVESTER, 1, freeCell(store, HARVESTER)));
  await advance(5000);
  sleep(600_000);
  await advance(8000);
  // Read before the request, because paying empties the stock that the gold is compared with.
  const stock = Number(city.getCmdHarvesterInfo()!.num);
  const before = Number(store.get('CmdPlayer')!.gold);
  const { isDouble } = (await Game.AppNetwork.send('CmdBaseBuildingProductGetReqMsg', { baseBuildingId }))!;
  // At the 160 per 200 seconds expected above, the 13 seconds awake would bring about 10, so more
  // than 100 shows that the hidden time counted. The gold gained must equal the shown stock, or
  // twice that if the server doubled it.
  expect([stock > 100, Number(store.get('CmdPlayer')!.gold) - before]).toEqual([true, stock * (isDouble ? 2 : 1)]);
});

it('what the player chose without a connection holds, and the server hears of it', async () => {
  const client = await enterGame();
  const { ModelLocalGameCache: choices } = Game.ModelMgr;
  await choices.saveLocalGameCache('speed', '1');
  await reconnect(client, () => choices.saveLocalGameCache('speed', '2'));
  expect(choices.getLocalGameCache('speed')).toBe('2');
  // Asks the server itself, as the local choice would read 2 even if it had never been sent. The
  // single entry shows that 2 replaced the 1 saved earlier.
  const saved = await Game.AppNetwork.send('CmdPlayerEnterReqMsg');
  expect(saved!.tlCmdPlayerClientFunction).toEqual([{ key: 'speed', value: '2' }]);
});

// `change` alters the answer no earlier than during the reconnection, and `read` must differ from
// `expected` before it. A model that keeps its first answer therefore fails.
it.each<[what: string, read: () => unknown, change: (client: Player) => unknown, expected: unknown]>([
  [
    'rewards for purchases',
    () => Game.ModelMgr.ModelActivity.isOpenTotalRecharge(),
    ({ server }) => (server.answers.CmdRechargeAccumInfoReqMsg = () => ({ tlId: Array.from({ length: 99 }, (_, i) => i) })),
    false,
  ],
  [
    'the hero of the week',
    () => Game.ModelMgr.ModelHeroLimitTimeRecruit.getHeroRefId(),
    ({ server }) => {
      const content = JSON.stringify({ drawcardLimitConfig: [{ key: 'heroId', value: 7 }] });
      server.answers.CmdActivityDrawcardLimitInfoReqMsg = () => ({ cmdActivityTime: {}, content });
    },
    7,
  ],
  [
    'the openings until the best of a box',
    () => Game.ModelMgr.ModelItem.getNumberBox3TimesGet(),
    ({ server }) => (server.answers.CmdItemBoxCertainlyRewardNumReqMsg = () => ({ times: 3 })),
    3,
  ],
  [
    'the strongest monster he has beaten',
    () => Game.ModelMgr.ModelWorldExporer.worldExporerHighestLevel,
    ({ server }) => (server.answers.CmdWorldSearchNpcLevelReqMsg = () => ({ defeatJungleLevel: 12 })),
    12,
  ],
])('asks again for %s', async (_, read, change, expected) => {
  const client = await enterGame();
  expect(read()).not.toBe(expected);
  await reconnect(client, () => change(client));
  expect(read()).toBe(expected);
});

it('what was asked for in vain is asked for again, and nothing else is', async () => {
  const client = await enterGame();
  const { player, server } = client;
  const { ModelActivity, ModelActivityNewYear, ModelWorldDragonBoat } = Game.ModelMgr;
  const { CmdActivityJsonReqMsg: tablesOf } = server.answers;
  const asked: string[] = [];
  server.answers.CmdActivityJsonReqMsg = (request) => {
    // Names are noted before the refusal, so `asked` also holds the requests that failed.
    asked.push(...request.tlJsonName);
    throw new Refusal('');
  };
  // Puts the model in the state of having no answer, so that it counts among those that must ask
  // again.
  ModelActivity.setDataTotalRecharge(undefined);
  const cmdActivityTime = { startTime: serverNow() - 1, endTime: serverNow() + 1_000_000 };
  const content = '{"newYear2021RedPacket":[{"id":1,"time":60}],"dragonBoatConfig":[{"key":"totalTime","value":9}]}';
  player.put('CmdActivitySimple', { id: 905, cmdActivityTypeEnum: CmdActivityTypeEnum.new_year_2021, cmdActivityTime }, 905);
  player.put('CmdActivitySimple', { id: 906, cmdActivityTypeEnum: CmdActivityTypeEnum.dragon_boat, cmdActivityTime }, 906);
  await ModelWorldDragonBoat.getAsyncActivityCofig(906);
  // Nothing here calls for the new year's table directly, so the test waits until the request was
  // seen; reconnecting earlier could make the first request pass for a repeated one.
  await until(() => asked.includes('newYear2021RedPacket'));
  const known = (): unknown[] => [
    ModelActivity.isOpenTotalRecharge(),
    ModelActivityNewYear.isLoadedPacketData,
    ModelWorldDragonBoat.dragonBoatConfig?.get('totalTime')?.value,
  ];
  expect(known()).toEqual([false, false, undefined]);
  await reconnect(client, () => {
    server.answers.CmdActivityJsonReqMsg = (request, session) => {
      asked.push(...request.tlJsonName);
      // Both activities, 905 and 906, get the same text, which holds a table for each; other ids
      // go to the handler kept from before the refusals.
      return request.activityId > 904 ? { content } : tablesOf!(request, session);
    };
  });
  expect(known()).toEqual([true, true, 9]);
  // `asked` is never cleared, so this covers the time before the reconnection as well as after it.
  expect(asked).not.toContain('halloweenConfig');
});

it('technologies and the office that the server didn’t want to send with the rest are asked for once more', async () => {
  const client = await enterGame('veteran');
  const { ModelCommandCollege: college, ModelTech: tech } = Game.ModelMgr;
  const { answers } = client.server;
  const { store } = client.player;
  const { CmdCacheSubReqMsg: subscribe } = answers;
  const [first, second] = tech.getTlCmdTech();
  const job = college.getJob();
  const seen: unknown[] = [];
  answers.CmdCacheSubReqMsg = (request, session) => {
    // Subscriptions are refused just while the socket is reconnecting; the later request has to
    // pass, or the new rows could never arrive.
    if (!Game.AppNetwork.netSocket.isReconnecting) return subscribe!(request, session);
    // What was there isn't gone for that
    seen.push(college.getJob(), tech.getCmdTech(second!.refId));
    throw new Refusal('');
  };
  await reconnect(client, () => {
    store.put('CmdTech', { level: 77 }, first!.refId);
    store.remove('CmdTech', { refId: second!.refId }, second!.refId);
  });
  // Sets drop repeats, so the number of refused subscriptions doesn't matter, but a single
  // `undefined` among the values seen would fail.
  expect(new Set(seen)).toEqual(new Set([job, second]));
  // The removed technology must be gone, so adding the new rows to the old ones would not be
  // enough.
  expect([tech.getCmdTech(first!.refId)?.level, tech.getCmdTech(second!.refId), college.getJob()]).toEqual([77, undefined, job]);
});

it.each([
  { said: 5, asks: 0 },
  { said: 30, asks: 1 },
])('chats page back through all that was said meanwhile: $said lines', async ({ said, asks }) => {
  const client = await enterGame();
  const { server } = client;
  const room = Game.ModelMgr.ModelChat.getOrCreateObjChatRoom(WORLD, EVERYBODY);
  await room.prepare_cor();
  const times = (): number => server.received.filter((name) => name === 'CmdChatGetContentReqMsg').length;
  // Counted after the room was first prepared, so that its own requests for content don't blur the
  // difference.
  const before = times();
  await reconnect(client, () => {
    for (let i = 0; i < said; i++) {
      const cmdChatContent = { content: `line ${i}`, cmdChatSubType: CmdChatSubType.chatroom_player };
      say(server, WORLD, EVERYBODY, { playerId: 5n, cmdChatPlayerInfo: null, cmdChatContent });
    }
  });
  await room.prepare_cor();
  // Checked before paging back, which sends requests of its own: 5 lines need none on return, 30
  // need exactly one.
  expect(times() - before).toBe(asks);
  while (!room.getIsNoHistory()) await room.requestHistory();
  const words = room.getTlCmdChatContent().map(({ cmdChatItem }) => cmdChatItem.cmdChatContent?.content ?? '');
  // Other messages of the room are filtered out; the rest must be there once and in order, so a
  // gap or an overlap between pages fails.
  expect(words.filter((line) => line.startsWith('line'))).toEqual(Array.from({ length: said }, (_, i) => `line ${i}`));
});
