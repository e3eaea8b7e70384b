/*
 * Sends a request to the account server by POST and completes a MsgResult with what comes back.
 * post makes the record, starts the exchange without waiting and returns the record's promise; the
 * exchange encodes, sends and decodes, and whatever it throws ends in Http.fail. init has to fill
 * the two id tables first, as encoding and decoding look names and ids up there.
 */
import { requestBytes } from '../../engine';
import { logSink } from '../base/log';
import { boot } from '../boot';
import { Http } from './Http';
import { MsgResult, nameOf } from './MsgResult';
import { NetFunc } from './NetFunc';
import { Schema } from './Schema';

/**
 * The part of the reply envelope that is read here. With result false, data holds a text instead
 * of a message.
 */
interface CmdMessage {
  readonly messageId: number;
  readonly data: Uint8Array;
  readonly result: boolean;
  readonly serverTime: number;
}

/** Milliseconds after which an answer is lost. Requests wait for each other. */
const MOST_TIME = 12_000;

/** Client of the account server: one envelope a POST, and one in its reply. */
export class ProtoHttp {
  private static protoPackage: Schema | undefined;
  private static readonly requestIds = new Map<string, number>();
  private static readonly answers = new Map<number, string>();
  /**
   * Raised before use, so the first envelope carries 2.
   */
  private static index = 1;

  /** To be called when the protocol's script has loaded; later calls do nothing. */
  static init(): void {
    if (ProtoHttp.protoPackage) return;
    // Thrown before anything is stored, so init can be called again once the script is there.
    if (!boot.gcprotobufRoot) throw new Error('The protocol of the account server is not loaded yet');
    ProtoHttp.protoPackage = new Schema(boot.gcprotobufRoot);
    for (const [name, id] of ProtoHttp.protoPackage.members('MessageId')) {
      // The enum lists answers only, so a request is filed under the name of its answer with
      // RspMsg turned into ReqMsg, and both share one id.
      ProtoHttp.requestIds.set(name.replace('RspMsg', 'ReqMsg'), id);
      ProtoHttp.answers.set(id, name);
    }
  }

  /**
   * Wraps the encoded message in an envelope. A name without an id is logged and thrown; in post
   * this becomes a failed record.
   */
  static encode(messageName: string, fields?: object): Uint8Array<ArrayBuffer> {
    const messageId = ProtoHttp.requestIds.get(messageName);
    if (messageId === undefined) {
      logSink.write('error', `ProtoHttp encode messageId null: ${messageName}`);
      throw new Error(`The account server has no request ${messageName}`);
    }
    const data = ProtoHttp.schema.encode(messageName, fields);
    return ProtoHttp.schema.encode('CmdMessage', { index: ++ProtoHttp.index, messageId, data, result: true });
  }

  /** Completes with the record, also when there is no answer. */
  static post(url: string, messageName: string, fields?: object, tells = true): Promise<MsgResult> {
    const record = new MsgResult(messageName, fields);
    record.time = Date.now();
    logSink.write('log', `ProtoHttp ${nameOf(url)}`);
    if (tells) {
      Http.msgEventProxy.dispatchEvent('send', url, fields);
      // Hangs on the record's promise, so "receive" follows a failed exchange as well as a good
      // one, provided the record completes.
      void record.done.then(() => Http.msgEventProxy.dispatchEvent('receive', url));
    }
    ProtoHttp.exchange(url, record).catch((error: unknown) => Http.fail(record, error));
    return record.done;
  }

  private static async exchange(url: string, record: MsgResult): Promise<void> {
    const body = ProtoHttp.encode(record.messageName, record.req as object | undefined);
    const reply = await requestBytes(url, {
      method: 'post',
      body,
      headers: { 'Content-Type': 'application/json' },
      patience: MOST_TIME,
    });
    const { schema, answers } = ProtoHttp;
    const { messageId, data, result, serverTime } = schema.decode<CmdMessage>('CmdMessage', reply);
    if (!result) {
      // A refusal carries its reason as UTF-8 text, so data must not be decoded as a message. It
      // completes the record without going through Http.fail.
      record.refusal = NetFunc.utf8ArrayToStr(data);
      record.onTimeOut(record.refusal);
      return;
    }
    // The class of the answer follows from the id in the reply, not from the request.
    const answer = answers.get(messageId);
    if (answer === undefined) throw new Error(`The account server answered with the unknown message ${messageId}`);
    // Set before onReceive, so that the time already stands when the answer is handed over.
    record.serverTime = serverTime;
    record.onReceive(schema.decode(answer, data), true);
  }

  private static get schema(): Schema {
    if (!ProtoHttp.protoPackage) throw new Error('The protocol of the account server is not loaded yet');
    return ProtoHttp.protoPackage;
  }
}
