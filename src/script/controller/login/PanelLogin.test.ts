/*
 * Operates the login form by typing and tapping, with a mocked platform SDK behind it. Results
 * show in three places: the tips on the screen, the reports to the form's callback, and the
 * account kept on the device. Each test begins with fresh servers and with these three empty.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, type } from '../../../../tests/kit';
import { open, settled } from '../../../../tests/kit/game';
import { freshServers } from '../../../../tests/kit/servers';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { PanelLogin } from './PanelLogin';

let world: Awaited<ReturnType<typeof freshServers>>;
let kept: { account: string; password: string } | undefined;
let reports: boolean[];
/**
 * Both requests resolve to undefined on success and to a message on failure.
 */
const login = vi.fn(async (): Promise<string | undefined> => undefined);
const registAccount = vi.fn(async (): Promise<string | undefined> => undefined);

beforeEach(async () => {
  world = await freshServers();
  kept = undefined;
  reports = [];
  // A reset also removes answers that an earlier test queued but didn't use up. A login that
  // succeeds leaves an account in the SDK.
  login.mockReset().mockImplementation(async () => void (Game.AppSdk.sdk.accountInfo = { openId: '1', userType: 0, token: '' }));
  registAccount.mockReset().mockResolvedValue(undefined);
  Object.assign(Game.AppSdk.sdk, {
    accountInfo: undefined,
    login,
    registAccount,
    getLocalAccountInfo: async () => kept,
    setLocalAccountInfo: async (account: string, password: string) => void (kept = { account, password }),
  });
  // Puts the waiting notice among the other tips, so that one list shows their order.
  vi.spyOn(Game, 'showTipWait').mockImplementation(() => void world.tips.push('wait'));
});

const openForm = (): Promise<PanelLogin> => open(PanelLogin, { callback: (success) => reports.push(success) });

async function fillIn(form: PanelLogin): Promise<void> {
  await type(form.com.tm('文本输入_账号'), 'Mira');
  await type(form.com.tm('文本输入_密码'), 'golden');
}

it('wants a name and a password', async () => {
  const form = await openForm();
  // The name is asked for first. Once it is filled in, the other button complains about the
  // password, so both buttons check the fields.
  await tap(form.com, '按钮_登录');
  await type(form.com.tm('文本输入_账号'), 'Mira');
  await tap(form.com, '按钮_注册');
  expect(world.tips).toEqual(['Please enter account', 'Please enter password']);
  expect([login, registAccount].some((request) => request.mock.calls.length)).toBe(false);
});

it('registers an account and logs it in, which this device remembers', async () => {
  const form = await openForm();
  await fillIn(form);
  // Holds for the first tap only; the second gets the default answer and succeeds.
  registAccount.mockResolvedValueOnce('This name is taken');
  for (const _ of [1, 2]) await tap(form.com, '按钮_注册');
  // Registering alone neither reports to the callback nor keeps the account; both come with the
  // login.
  expect([world.tips, reports, kept]).toEqual([['This name is taken', 'Your account is ready'], [], undefined]);
  await tap(form.com, '按钮_登录');
  await settled();
  expect([world.tips.at(-1), reports, FW.GamePanelMgr.isNoPanel(true)]).toEqual(['Welcome!', [true], true]);

  const again = await openForm();
  expect([again.com.tm('文本输入_账号').text, again.com.tm('文本输入_密码').text]).toEqual(['Mira', 'golden']);
});

it('opens before the browser gives out what it keeps, and overwrites nothing with that', async () => {
  let remember!: (account: typeof kept) => void;
  // The promise stays open until the test calls `remember`, which lets the typing come first.
  Object.assign(Game.AppSdk.sdk, { getLocalAccountInfo: () => new Promise((resolve) => (remember = resolve)) });
  const { com } = await openForm();
  await type(com.tm('文本输入_账号'), 'Noor');
  remember({ account: 'Mira', password: 'golden' });
  await advance(50);
  // The kept password is left out too, as it belongs to 'Mira' and not to the name typed.
  expect([com.tm('文本输入_账号').text, com.tm('文本输入_密码').text]).toEqual(['Noor', '']);
});

it('reports each attempt in vain, and a player who gives up', async () => {
  const form = await openForm();
  await fillIn(form);
  // An empty message is a failure as well, and gets the general text.
  login.mockResolvedValueOnce('Wrong name or password').mockResolvedValueOnce('');
  for (const _ of [1, 2]) await tap(form.com, '按钮_登录');
  expect([world.tips, reports, kept]).toEqual([['Wrong name or password', 'Login failed'], [false, false], undefined]);
  await tap(form.com, '按钮_返回');
  await settled();
  // Two failed attempts and the way back make three reports.
  expect(reports).toEqual([false, false, false]);
});

it('sends one request at a time', async () => {
  const form = await openForm();
  await fillIn(form);
  let answer: ((failure: string) => void) | undefined;
  // Keeps the registration pending, so the tap on login only brings the waiting notice. Once the
  // answer is there, even a failed one, the form accepts the next request.
  registAccount.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await tap(form.com, '按钮_注册');
  await tap(form.com, '按钮_登录');
  expect([world.tips, login.mock.calls.length]).toEqual([['wait'], 0]);
  answer!('No answer');
  await advance(50);
  await tap(form.com, '按钮_登录');
  expect(login).toHaveBeenCalledWith('Mira', 'golden');
});
