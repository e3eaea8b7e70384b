import type { SchemaData } from './net/Schema';

/** What the boot scripts leave behind for the client, all of it optional. Only this module reads the page's globals. */
export interface BootGlobals {
  /** Chinese source text to translated text. */
  _language_translate_?: Record<string, string>;
  _language_translate_server_?: Record<string, string>;
  /** Logical file name to published file name. */
  fnVersionFileInfo?: Record<string, string>;
  /** 1 for high-definition pictures. */
  app_hd_res?: number;
  _app_run_type_?: string;
  _showViewLog_?: number;
  /** Milliseconds of the wall clock at which the boot page began. */
  _startime_?: number;
  setLoadTimeStart?: (key: string) => void;
  setLoadTimeEnd?: (key: string) => void;
  gShowStageLog?: (text: string) => void;
  /** Definitions of the game's protocol and of the account server's, there once their scripts have loaded. */
  protobufRoot?: SchemaData;
  gcprotobufRoot?: SchemaData;
  /** Key of the request cipher, 32 hexadecimal characters that the server knows too. */
  _crypto_key_?: string;
  /** Set later by others: read them at each use. */
  isShowReceiveLog?: number;
  _crypto_net_?: number;
}

export const boot = globalThis as typeof globalThis & BootGlobals;
