/*
 * Runs WxSdk against a simulated phone and mini game host, with host.fetch playing the three
 * services behind it: login check, bridge and payment. Tests steer these through `manners`,
 * `answers` and `pays`, start a client and look at two traces: the lines in `requests` and the
 * open orders under 'orderQueryId' in the phone's storage. The phone outlives a call of start
 * while the singletons do not, which is how a restart is played. The main rule under test is that
 * a paid order stays stored until the payment service has confirmed it or refused it for good.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Manners } from '../../../localserver/hosts/Manners';
import { Phone } from '../../../localserver/hosts/miniGame';
import type { MiniGameCall } from '../../../localserver/hosts/miniGame';
import { weiXinHost } from '../../../localserver/hosts/weiXin';
import { clock, host } from '../../engine';
import { logSink } from '../base/log';
import { forgetAll } from '../base/only';
import { boot } from '../boot';
import { FW } from '../FW';
import { Http } from '../net/Http';
import { WxUtil } from '../utils/WxUtil';
import type { PayOrder } from './records';
import { SdkConfig } from './SdkConfig';
import { WxSdk } from './WxSdk';

let phone: Phone;
let manners: Manners<MiniGameCall>;
let lines: string[];
/** Requests to the operator. */
let requests: string[];
/** What the payment service answers to each order, and whether the player buys coins. */
let answers: Record<string, string>;
let pays: boolean;

beforeEach(() => {
  const { fetch } = host;
  const { SdkConfig: channel, Http: http } = FW;
  phone = new Phone();
  manners = new Manners();
  [lines, requests, answers, pays] = [[], [], {}, true];
  vi.spyOn(logSink, 'write').mockImplementation((...parts) => void lines.push(JSON.stringify(parts)));
  // A real timer moves the engine's clock by 100 a tick, so pauses between tries and time limits
  // pass quickly. It has to be cleared at the end, or it would run on into the next test.
  const frames = setInterval(() => clock.advance(100), 1);
  FW.Http = Http.instance;
  FW.SdkConfig = new SdkConfig();
  FW.SdkConfig.parseBackgroundData({
    gameConfig: {
      channelCode: 'wx-1',
      smallChannelSimpleName: 'wx',
      payUrl: 'http://pay/api',
      bridgeUrl: 'http://bridge',
      checkUserLoginUrl: 'http://verify/?data=$jsonData',
    },
    updateConfig: {},
  });
  let codes = 0;
  const backing = {
    signIn: async () => ({ uid: 'mira', sign: `code-${++codes}`, timeStamp: 1, username: '' }),
    topUp: async () => pays,
    buy: async () => false,
    watchAd: async () => 'none' as const,
  };
  boot.wx = weiXinHost(phone, backing, manners).api;
  host.fetch = async (address, options) => {
    const url = new URL(address);
    if (url.host === 'verify') {
      const { sign, userType } = JSON.parse(url.searchParams.get('data')!) as { sign: string; userType: number };
      requests.push(`verify ${sign} ${userType}`);
      // The first code is refused (returnCode 0), so the first login of a test needs a second one.
      // The key sent with the acceptance comes back as session_key in the payment requests below.
      return Response.json(sign === 'code-1' ? { returnCode: 0 } : { returnCode: 1, openId: 'mira', other: 'secret-key' });
    }
    if (url.host === 'bridge') {
      requests.push(`active ${url.searchParams.get('openId')} ${url.searchParams.get('pt')}`);
      return new Response('');
    }
    const form = new URLSearchParams(options?.body as string);
    const order = form.get('query_id')!;
    requests.push(`${url.pathname} ${order} ${form.get('session_key')}`);
    return new Response(answers[order] ?? 'success');
  };
  onTestFinished(() => {
    clearInterval(frames);
    host.fetch = fetch;
    Object.assign(FW, { SdkConfig: channel, Http: http });
    delete boot.wx;
    vi.restoreAllMocks();
  });
});

/** The client, started again on the same phone. */
async function start(): Promise<WxSdk> {
  // Drops the singletons, so the new client knows nothing but what the phone has stored.
  forgetAll();
  const sdk = new WxSdk();
  vi.spyOn(sdk, 'wxActiveInfo').mockResolvedValue();
  await sdk.loginAdvance();
  requests.length = 0;
  return sdk;
}

const order = (queryId: string): PayOrder => ({
  queryId,
  playerId: '7',
  serverid: 1,
  serverName: 'S1',
  payurl: 'http://pay/api',
  price: 1.1,
  ratio: 10,
  channel: 'wx',
  orderid: '',
  goodsid: '',
  payRefId: 1,
  linkId: 'p1',
  name: 'Gems',
});

const confirming = (id: string): string => `/api/confirm/midas/wx ${id} secret-key`;
const kept = (): unknown => phone.storage.get('orderQueryId');

it('logs in with a new code after each refusal, and writes no secret to the log', async () => {
  const sdk = new WxSdk();
  await sdk.loginAdvance();
  expect(requests.slice(0, 2)).toEqual(['verify code-1 10000', 'verify code-2 10000']);
  expect(sdk.accountInfo).toMatchObject({ openId: 'mira', userType: 10000 });
  expect(await sdk.pay(order('q1'))).toBeUndefined();
  expect(lines.join()).not.toMatch(/secret|code-/);
});

it('has an order confirmed after a restart when the payment service was out of order', async () => {
  const sdk = await start();
  answers.q1 = 'failure';
  expect(await sdk.pay(order('q1'))).toBe('请求扣费失败!');
  // Six tries without success end the payment with an error, but the order stays stored, since the
  // player has already bought the coins.
  expect([requests, kept()]).toEqual([Array(6).fill(confirming('q1')), ['q1']]);

  answers = {};
  const next = await start();
  const paid = vi.fn();
  // The new payment first has the old order confirmed and then its own. The callback still runs
  // once, not once per order.
  expect(await next.pay(order('q2'), paid)).toBeUndefined();
  expect([requests, kept(), paid.mock.calls.length]).toEqual([[confirming('q1'), confirming('q2')], [], 1]);
});

it.each(['"success"', 'success\n'])('takes %j for a confirmation', async (answer) => {
  const sdk = await start();
  answers.q1 = answer;
  expect(await sdk.pay(order('q1'))).toBeUndefined();
  expect([requests, kept()]).toEqual([[confirming('q1')], []]);
});

it('has orders confirmed that were kept with numbers', async () => {
  // 17 is confirmed as the text '17', and null is dropped.
  phone.storage.set('orderQueryId', [17, null]);
  const sdk = await start();
  await sdk.checkRemainOrder(undefined, '7');
  expect([requests, kept()]).toEqual([[confirming('17')], []]);
});

it('loses no order when the host could not read the former ones', async () => {
  phone.storage.set('orderQueryId', ['q1']);
  const sdk = await start();
  answers = { q1: 'failure', q2: 'failure' };
  // Both for the look at the former ones and for the new one
  manners.next('getStorage', ...Array<'empty'>(6).fill('empty'));
  const payment = sdk.pay(order('q2'));
  await vi.waitFor(() => expect(requests).toContain(confirming('q2')));
  // The former list could not be read, so ['q2'] must not be written over it, or q1 would be lost.
  // Once reading works again, the check below leaves both in the storage.
  expect(kept()).toEqual(['q1']);
  await payment;
  await sdk.checkRemainOrder(undefined, '7');
  expect(kept()).toEqual(['q1', 'q2']);
});

// Unlike 'failure' above, the answer '"0"' ends the order after its six tries, and it is not kept
// for a restart. A payment that is called off does not reach the service at all.
it.each([
  { what: 'nobody has coins for', answer: '"0"', buys: true, result: '请求扣费失败!', posts: 6 },
  { what: 'the player calls off', answer: 'success', buys: false, result: '充值取消', posts: 0 },
])('forgets an order that $what', async ({ answer, buys, result, posts }) => {
  const sdk = await start();
  answers.q1 = answer;
  pays = buys;
  expect(await sdk.pay(order('q1'))).toBe(result);
  expect([requests.length, kept()]).toEqual([posts, []]);
});

it('logs in and has an order confirmed although the host loses a question', async () => {
  // A call with the manner 'never' gets no reply, so the test passes only if WxSdk stops waiting
  // by itself; otherwise start would hang.
  manners.next('login', 'never');
  const sdk = await start();
  manners.next('checkSession', 'never');
  expect(await sdk.pay(order('q1'))).toBeUndefined();
});

it('leaves a payment alone that takes long, and has it confirmed as soon as the player has paid', async () => {
  const sdk = await start();
  let pay!: () => void;
  // Holds the success callback back until the test calls pay. Meanwhile the payment returns
  // 'payfinish' with the order stored and no confirmation requested; the late success still leads
  // to one.
  boot.wx!.requestMidasPayment = ({ success }) => void (pay = () => success?.({ errMsg: '' }));
  expect(await sdk.pay(order('q1'))).toBe('payfinish');
  expect([requests, kept()]).toEqual([[], ['q1']]);
  pay();
  await vi.waitFor(() => expect([requests, kept()]).toEqual([[confirming('q1')], []]));
});

it.each([1, 7])('asks for no coins after a payment that the player has called off by the code %d', async (errCode) => {
  const sdk = await start();
  boot.wx!.requestMidasPayment = ({ fail }) => fail?.({ errCode, errno: errCode, errMsg: 'requestMidasPayment:fail' });
  expect(await sdk.pay(order('q1'))).toBe('充值取消');
  expect([requests, kept()]).toEqual([[], []]);
});

it('leads to the club of the game where the edition says so', () => {
  const seen: string[] = [];
  const button = { show: () => seen.push('show'), hide: () => seen.push('hide'), destroy: () => seen.push('destroy') };
  Object.assign(phone, { layButton: ({ left }: { left: number }) => (seen.push(`at ${left}`), button) });
  const { instance } = WxUtil;
  instance.setGameClubButtonVisible(true);
  expect(seen).toEqual([]);
  instance.clubButtonPlace = { image: 'club.png', x: 9, y: 9, width: 40, height: 40 };
  // The button is laid once: the first true creates it without a call of show, and the next two
  // hide and show the same button. Before clubButtonPlace was set, the same call did nothing.
  for (const visible of [true, false, true]) instance.setGameClubButtonVisible(visible);
  instance.removeGameClubButton();
  expect(seen).toEqual(['at 9', 'hide', 'show', 'destroy']);
});

it('tells the operator once for each account of a device where the player has come from', async () => {
  phone.storage.set('wxActive', 'nerea');
  phone.launch = { query: { pt: 'poster' } };
  // The second run has fresh singletons on the same phone, so only what the phone has stored can
  // hold back a second report. The account stored at first differs from 'mira', so the first run
  // reports and the old value ends up under 'oldOpenId'.
  for (let run = 0; run < 2; run++) {
    forgetAll();
    const sdk = new WxSdk();
    await sdk.verifyAccount('', 1, 'code-9');
    await (sdk as unknown as { host: { init(): Promise<unknown> } }).host.init();
    await sdk.wxActiveInfo();
  }
  await vi.waitFor(() => expect(requests.filter((each) => each.startsWith('active'))).toEqual(['active mira poster']));
  expect([phone.storage.get('wxActive'), phone.storage.get('oldOpenId')]).toEqual(['mira', 'nerea']);
});
