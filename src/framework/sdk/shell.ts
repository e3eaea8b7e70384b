import { boot } from '../boot';
import { readJson } from '../utils/json';

/** A class of the native shell. Its static methods take one text and answer by the callback, once, never or again and again. */
export interface ShellClass {
  call(method: string, text: string, callback: (answer?: string | null) => void): void;
}

/** What the runtime offers in which the client of the native app runs. */
export interface NativeRuntime {
  readonly os: 'ios' | 'android' | 'other';
  readonly version?: string;
  bind(className: string): ShellClass;
  /** Called for the back key of Android. By default it ends the app. */
  onBackKey?: () => void;
}

/** What client and shell tell each other. Numbers may come as texts: on iOS they do. */
export interface ShellMessage {
  readonly msgType?: string;
  readonly [field: string]: unknown;
}

const CLASSES = { ios: 'JSClientMessage', android: 'demo.JSClientMessage', other: undefined };

/** The class through which the shell is reached; none in a browser. It is bound once. */
export function bindShell(): ShellClass | undefined {
  const { nativeRuntime } = boot;
  const name = nativeRuntime && CLASSES[nativeRuntime.os];
  return name ? (boot._clientMessage_ ??= nativeRuntime.bind(name)) : boot._clientMessage_;
}

/** The shell's own name of a static method. */
export const shellMethod = (name: string): string => (boot.nativeRuntime?.os === 'ios' ? `${name}:` : name);

/** Nothing for a text that is no message. It may hold secrets even then, so nobody should log it. */
export function readMessage(text: string | null | undefined): ShellMessage | undefined {
  try {
    const message = readJson(text ?? '');
    return message && typeof message === 'object' && !Array.isArray(message) ? (message as ShellMessage) : undefined;
  } catch {
    return undefined;
  }
}
