import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { only } from '../../framework/base/only';
import { boot } from '../../framework/boot';
import { FW } from '../../framework/FW';
import { Http } from '../../framework/net/Http';
import type { HttpArgs } from '../../framework/net/Http';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

const PATH = '/api/trans/vip/translate';
/** Milliseconds from one request to the next. */
const PAUSE = 1000;

interface Answer {
  readonly trans_result?: readonly { readonly dst?: string }[];
  readonly error_code?: string | number;
  readonly error_msg?: string;
}

/** Translates what players write, when somebody asks for it, and remembers the last translations. */
export class ModelTranslate extends ModelImpl {
  static override readonly __cname: string = 'ModelTranslate';

  static get instance(): ModelTranslate {
    return only(ModelTranslate);
  }

  readonly saveCountMax = 100;

  /** By text, the oldest first. */
  private readonly known = new Map<string, string>();
  /** When the next request may start, by the clock of the device. */
  private time = 0;

  /** The edition has a service, and may use it: by a key of its own, or through somebody who signs for it. */
  isReady(): boolean {
    const { _translateKey_, _translateRelay_ } = boot;
    return Game.AppSdk.isUseTranslate() && !!(_translateRelay_ || (_translateKey_ && this.host));
  }

  /** What is asked for too soon after another text is refused, and the player told so. */
  async parseString(text: string, from = 'auto', to = Game.AppSdk.getTranslateToLanguage()): Promise<string | undefined> {
    const known = this.getString(text);
    if (known) return known;
    const now = Date.now();
    if (now < this.time) {
      Game.showTip(FW.G_W('操作太快了'));
      return undefined;
    }
    this.time = now + PAUSE;
    const translation = await this.request(text, from, to);
    if (translation) this.addString(text, translation);
    return translation;
  }

  /** Never asks anybody. */
  getString(text: string): string | undefined {
    return this.known.get(text);
  }

  addString(text: string, translation: string): void {
    this.known.set(text, translation);
    if (this.known.size > this.saveCountMax) this.known.delete(this.known.keys().next().value!);
  }

  /** For another language. */
  clearString(): void {
    this.known.clear();
  }

  /** What players write to each other travels in the address, so the secure one goes first. */
  private get host(): string | undefined {
    return boot._translateHost_ || boot._translateHostPlain_;
  }

  private async request(q: string, from: string, to: string): Promise<string | undefined> {
    const signature = boot._translateRelay_ ? {} : await sign(q);
    const url = (boot._translateRelay_ || this.host) + PATH;
    const answer = signature && (await Http.instance.get<Answer>(url, { q, from, to, ...signature }, false));
    const { error_code, error_msg, trans_result } = answer ?? {};
    if (Array.isArray(trans_result))
      return trans_result
        .map(({ dst }) => dst)
        .filter(Boolean)
        .join('\r\n');
    if (error_code || error_msg) Game.showTip(`translate error_code:${error_code} error_msg:${error_msg}`);
    return undefined;
  }
}

/** Nothing while what it takes can't be loaded. */
async function sign(text: string): Promise<HttpArgs | undefined> {
  if (!(await Game.ModuleMgr.loadModuleByName('digests'))) return undefined;
  const { _translateAccount_: appid = '', _translateKey_: key = '' } = boot;
  const salt = String(Date.now());
  return { appid, salt, sign: bytesToHex(md5(utf8ToBytes(appid + text + salt + key))) };
}

export const model = ModelTranslate;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTranslate: ModelTranslate;
  }
}
