/*
 * Talks with the native app's shell by JSON messages in two directions. Requests go out through
 * sendMessageToNative, whose promise is completed by the answer that bears the request's own type.
 * What the shell sends by itself arrives at the one current receiver and is passed on, by the
 * table PUSHES, to a method that subclasses override. init has to come first: it binds the shell,
 * listens, asks for the start and stores the device data which getSysInfo then completes. Until
 * the shell is bound, requests complete at once with undefined.
 */
import { clock } from '../../../engine';
import { settled } from '../../../framework/base/result';
import { boot } from '../../../framework/boot';
import { Func } from '../../../framework/Func';
import { FW } from '../../../framework/FW';
import type { NativeDeviceData } from '../../../framework/sdk/NativeDeviceData';
import type { Outcome } from '../../../framework/sdk/records';
import { bindShell, readMessage, shellMethod } from '../../../framework/sdk/shell';
import type { ShellClass, ShellMessage } from '../../../framework/sdk/shell';
import { Game } from '../../Game';
import { SdkBaseApp } from './SdkBaseApp';

/** Milliseconds after which the start goes on without an answer. The first one may have to wait for the player's consent. */
const PATIENCE_INIT = 10_000;
/**
 * For questions whose answer the client can do without: the system's data and the shape of the
 * screen.
 */
const PATIENCE = 3000;

/** The operation that takes each message which the shell sends by itself. */
const PUSHES = {
  bindInfo: 'bindInfo',
  bindAccount: 'bindAccount',
  switchAccount: 'switchAccount',
  switchAccountError: 'switchAccountError',
  logout: 'logout',
  ad: 'adFinish',
  FbShare: 'FbShare',
  getLocalGoodsList: 'getLocalGoodsList',
  firebaseToken: 'firebaseToken',
  firebaseMessage: 'firebaseMessage',
} as const;

/**
 * Own keys alone count, so that a type such as "toString" or "constructor" isn't taken for a known
 * message.
 */
const isPush = (type: string): type is keyof typeof PUSHES => Object.hasOwn(PUSHES, type);

/** Shells send ids as texts or as numbers. */
export const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' || typeof value === 'bigint' ? String(value) : undefined;

/** What the client's editions for the native app share: they ask its shell by messages. */
export class SdkBaseNative extends SdkBaseApp {
  static override readonly __cname: string = 'SdkBaseNative';

  protected clientMessage: ShellClass | undefined;
  /**
   * The listener of the newest start. Older ones compare themselves with it and stay silent.
   */
  private receiver: ((text?: string | null) => void) | undefined;

  protected get onAndroid(): boolean {
    return boot.nativeRuntime?.os === 'android';
  }

  protected get deviceData(): NativeDeviceData | undefined {
    return FW.SdkConfig.nativeDeviceData;
  }

  // ---- Start ----

  override async init(): Promise<Outcome> {
    this.clientMessage = bindShell();
    this.log('ts init');
    // Before the request for the start, so that what the shell sends meanwhile is heard.
    this.listen();
    const answer = await this.sendMessageToNative('init', undefined, PATIENCE_INIT);
    const failure = this.checkInitOK(answer);
    if (failure !== undefined) return failure;
    // The shell may have answered with the text "0". What is stored holds the number.
    this.initOk({ ...answer, result: 0 });
    // After initOk, because it writes into the object which that has stored.
    await this.getSysInfo();
    return undefined;
  }

  protected checkInitOK(answer: ShellMessage | undefined): Outcome {
    // Covers no shell, an answer that didn't come within the patience, and an answer without a
    // result.
    if (answer?.result == null) return 'init fail null';
    return Func.toNum(answer.result) === 0 ? undefined : 'init fail';
  }

  protected initOk(data: NativeDeviceData): void {
    FW.SdkConfig.nativeDeviceData = data;
  }

  protected async getSysInfo(): Promise<void> {
    if (!this.onAndroid) return;
    const answer = await this.sendMessageToNative('getSysInfo', undefined, PATIENCE);
    if (Func.toNum(answer?.result) !== 0) return;
    const { androidVersion, barHeight, manufacturer } = answer as NativeDeviceData;
    // Three fields are picked, so that the msgType and result of this answer don't overwrite those
    // of the start. Where no device data is held, they are dropped.
    Object.assign(this.deviceData ?? {}, { androidVersion, barHeight, manufacturer });
  }

  // ---- Messages ----

  /**
   * Completes with the shell's answer, at once with nothing where there is no shell. Without a patience, in milliseconds, it
   * waits for ever: the player may be busy in a view of the shell.
   */
  protected sendMessageToNative(msgType: string, fields?: object, patience?: number): Promise<ShellMessage | undefined> {
    const { clientMessage } = this;
    if (!clientMessage) return Promise.resolve(undefined);
    FW.setLoadTimeStart(`native_msg_: ${msgType}`);
    return new Promise((resolve) => {
      const giveUp = (): void => resolve(undefined);
      // giveUp is a new function for each request, so that clearing it stops this request's timer
      // and no other. An answer after the patience changes nothing, since a promise settles once.
      if (patience) clock.unscaledOnce(patience, this, giveUp);
      // msgType stands last, so that a field of the same name can't replace it.
      clientMessage.call(shellMethod('sendMessageToNative'), JSON.stringify({ ...fields, msgType }), (text) => {
        const answer = this.readAnswer(text, msgType);
        // An unfit answer doesn't end the request. It goes on waiting for a fitting one or for its
        // patience to run out.
        if (!answer) return;
        clock.clear(this, giveUp);
        resolve(answer);
      });
    });
  }

  /** Nothing for what doesn't answer the request. */
  private readAnswer(text: string | null | undefined, request: string): ShellMessage | undefined {
    if (text == null) {
      this.error(`receiveMessageCallBack msg null: ${request}`);
      return undefined;
    }
    const answer = readMessage(text);
    const type = textOf(answer?.msgType || answer?.callType);
    if (!type) {
      this.error(`ts fail, msgType null: ${request}`);
      return undefined;
    }
    FW.setLoadTimeEnd(`native_msg_: ${type}`);
    this.log(`ts ok: ${type}`);
    return type === request ? answer : undefined;
  }

  /** A start that is tried again listens anew. A shell that then tells both listeners is heard once. */
  private listen(): void {
    const receive = (text?: string | null): void => {
      // After a second start two listeners may be registered at the shell. The first then finds
      // another function in receiver and returns, so that a message isn't handled twice.
      if (this.receiver !== receive) return;
      const message = readMessage(text);
      if (message) void settled(() => this.receiveMessageToClient(message));
      else this.error('receiveMessageToClient unreadable');
    };
    this.receiver = receive;
    this.clientMessage?.call(shellMethod('sendMessageToClient'), '{}', receive);
  }

  private receiveMessageToClient(message: ShellMessage): Promise<void> | void {
    const type = textOf(message.msgType) ?? '';
    this.log(`receiveMessageToClient msgType =${type}`);
    // The type "ad", for example, leads to adFinish. The call goes through this, so that a
    // subclass's override receives it.
    if (isPush(type)) return this[PUSHES[type]](message);
    this.warn('receiveMessageToClient msg msgType = null');
  }

  /**
   * By default these messages have no effect. Subclasses override those they need, and may return
   * a promise where the signature allows it.
   */
  protected bindInfo(_message: ShellMessage): void {}
  protected bindAccount(_message: ShellMessage): void {}
  protected switchAccount(_message: ShellMessage): Promise<void> | void {}
  protected switchAccountError(_message: ShellMessage): void {}
  protected logout(_message: ShellMessage): Promise<void> | void {}
  protected adFinish(_message: ShellMessage): void {}
  protected FbShare(_message: ShellMessage): void {}
  protected getLocalGoodsList(_message: ShellMessage): void {}
  protected firebaseToken(_message: ShellMessage): Promise<void> | void {}
  protected firebaseMessage(_message: ShellMessage): void {}

  // ---- What every shell offers ----

  override copyContent(text: string): boolean {
    if (!this.clientMessage) return super.copyContent(text);
    // Not waited for: the tip and the result true tell that copying was asked for, not that the
    // shell has done it.
    void this.sendMessageToNative('copyContent', { content: text });
    // The settings have words of their own for the device's id
    if (text !== this.deviceData?.guid) Game.showTip(FW.G_W('复制成功'));
    return true;
  }

  override openUrl(url: string): void {
    void this.sendMessageToNative('openUrl', { url });
  }

  override updateAppByUrl(url: string): void {
    if (this.onAndroid) void this.openStore(url);
    else this.openUrl(url);
  }

  private async openStore(url: string): Promise<void> {
    const answer = await this.sendMessageToNative('openUrl2', { url });
    // On Android a result of 1, say, leads on to the plain openUrl, and 0 ends it here. Without a
    // shell there is no answer, and openUrl would reach nobody either.
    if (answer && Func.toNum(answer.result) !== 0) this.openUrl(url);
  }

  override async setItemLocal(key: string, value: string): Promise<void> {
    await this.sendMessageToNative('setItemLocal', { key, value });
  }

  override async getItemLocal(key: string): Promise<string | undefined> {
    const answer = await this.sendMessageToNative('getItemLocal', { key });
    this.log(`getItemLocal ${key}`);
    return textOf(answer?.value);
  }

  override async isLiuhai(): Promise<boolean | undefined> {
    const answer = await this.sendMessageToNative('isLiuhai', undefined, PATIENCE);
    const type = Func.toNum(answer?.liuhaiType);
    // 1 gives true and 0 gives false. Anything else, also silence beyond the patience, gives
    // undefined, so that callers can tell "unknown" from "no".
    return type === 0 || type === 1 ? type === 1 : undefined;
  }

  override exitApp(): void {
    void this.sendMessageToNative('exit');
  }

  override restartApp(): void {
    void this.sendMessageToNative('restart');
  }
}
