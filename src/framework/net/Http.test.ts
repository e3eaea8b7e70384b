import { readFile } from 'node:fs/promises';
import { runInThisContext } from 'node:vm';
import { beforeAll, beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { serveSite } from '../../../localserver/site';
import type { Site } from '../../../localserver/site';
import { newOperator } from '../../../localserver/routes';
import type { Question } from '../../../localserver/web';
import { advance } from '../../../tests/kit';
import { clock, host } from '../../engine';
import { logSink } from '../base/log';
import { Http } from './Http';
import { HttpQueue } from './HttpQueue';
import { ProtoHttp } from './ProtoHttp';

let site: Site;
let linkKey: string;
const asked: { query: string; body: string; type?: string | undefined }[] = [];
const lines: string[] = [];
let release = (): void => {};

const keep = ({ query, body, headers }: Question): void =>
  void asked.push({ query: query.toString(), body: body.toString(), type: headers['content-type'] });

beforeAll(async () => {
  runInThisContext(await readFile('build/site/subproto/gcprotoCompiled.js', 'utf8'));
  ProtoHttp.init();
  const { http, accounts } = newOperator();
  linkKey = accounts.add('Mira').key;
  site = await serveSite('build/site', {
    routes: {
      http: {
        ...http,
        '/json': (question) => (keep(question), { code: 7 }),
        '/text': (question) => (keep(question), '<p>no JSON</p>'),
        '/slow': async (question) => {
          keep(question);
          await new Promise<void>((resolve) => (release = resolve));
          return {};
        },
      },
      sockets: {},
    },
  });
  return () => site.close();
});

beforeEach(() => {
  const own = host.fetch;
  host.fetch = fetch;
  onTestFinished(() => void (host.fetch = own));
  asked.length = lines.length = 0;
  const write = vi.spyOn(logSink, 'write').mockImplementation((_, ...parts) => void lines.push(parts.join(' ')));
  onTestFinished(() => write.mockRestore());
});

const http = Http.instance;
const at = (path: string): string => new URL(path, site.address).href;

it('sends arguments as a query or as a form, and neither stands in the log', async () => {
  const args = { password: 'a b&c', id: 9_007_199_254_740_993n };
  expect(await http.get(at('/json?x=1'), args)).toEqual({ code: 7 });
  expect(await http.post(at('/json?token=secret'), args)).toEqual({ code: 7 });
  const [, { body, type }] = asked as [unknown, { body: string; type: string }];
  const form = await new Response(body, { headers: { 'content-type': type } }).formData();
  expect(form.get('password')).toBe('a b&c');
  expect(asked).toMatchObject([
    { query: expect.stringMatching(/^x=1&password=a\+b%26c&id=9007199254740993&h5t=\d+$/) as string, body: '' },
    { query: expect.stringMatching(/^token=secret&h5t=\d+$/) as string, body: 'password=a%20b%26c&id=9007199254740993' },
  ]);
  expect(lines.join('\n')).toContain('/json');
  expect(lines.join('\n')).not.toMatch(/a b|a%20b|secret|9007199/);
});

it('sends a text that was cut within an emoji', async () => {
  await http.post(at('/json'), { text: 'hi😀'.slice(0, 3) });
  expect(asked[0]!.body).toBe('text=hi%EF%BF%BD');
});

it('takes a text for an answer only where JSON was not asked for', async () => {
  expect(await http.get(at('/text'))).toBe('<p>no JSON</p>');
  expect(await http.post(at('/text'), {}, false)).toBe('<p>no JSON</p>');
  expect(await http.post(at('/text'))).toBeUndefined();
  expect(await http.posBuffer(at('/json'), Uint8Array.of(65, 66), true)).toEqual({ code: 7 });
  expect(asked.at(-1)!.body).toBe('AB');
});

it('gives up after six seconds, in a fast battle too, and a reply that comes later changes nothing', async () => {
  clock.scale = 2;
  onTestFinished(() => void (clock.scale = 1));
  const told: string[] = [];
  const listener = (): unknown => told.push('receive');
  Http.msgEventProxy.addFunctionListener('receive', listener);
  onTestFinished(() => Http.msgEventProxy.removeFunctionListener('receive', listener));
  const waiting = http.get2(at('/slow'));
  await vi.waitFor(() => expect(asked).toHaveLength(1));
  await advance(5900);
  expect(told).toEqual([]);
  await advance(200);
  const record = await waiting;
  release();
  await http.get(at('/json'), {}, false);
  expect([record.result, record.rsp, told]).toEqual([false, undefined, ['receive']]);
});

it('has words for the player when there is no connection at all', async () => {
  const { result, rsp } = await http.get2('http://127.0.0.1:1/');
  expect([result, rsp]).toEqual([false, '网络不通,请检查网络连接是否开启']);
});

it('sends queued reports one after another, also after a failure', async () => {
  HttpQueue.send('get', 'http://127.0.0.1:1/');
  HttpQueue.send('post', at('/slow'), { step: 1 });
  HttpQueue.send('get', at('/json'), { step: 2 });
  await vi.waitFor(() => expect(asked).toHaveLength(1));
  release();
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  expect([asked[0]!.body, asked[1]!.query]).toEqual(['step=1', expect.stringContaining('step=2')]);
});

it('talks to the account server', async () => {
  const cmdUser = { id: 0n, userType: 0, linkKey, sdkLinkey: 'secret-key' };
  const login = await ProtoHttp.post(at('/center'), 'CmdUserLoginReqMsg', { cmdUser });
  expect([login.result, login.rsp]).toEqual([true, expect.objectContaining({ utc: 8 })]);
  expect(login.serverTime).toBeGreaterThan(1_700_000_000);
  const refused = await ProtoHttp.post(at('/center'), 'CmdServerListReqMsg');
  expect([refused.result, refused.rsp]).toEqual([false, 'Not on this machine']);
  expect((await ProtoHttp.post(at('/text'), 'CmdUserLoginReqMsg', { cmdUser })).result).toBe(false);
  expect((await ProtoHttp.post(at('/center'), 'CmdNoReqMsg')).result).toBe(false);
  const misplaced = { userId: '11010519491231002X', identity: '' };
  expect((await ProtoHttp.post(at('/center'), 'CmdUserIdentityCardUpadateReqMsg', misplaced)).result).toBe(false);
  expect(lines.join('\n')).not.toMatch(new RegExp(`${linkKey}|secret-key|1101051949`));
});
