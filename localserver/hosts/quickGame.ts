/*
 * Makes the globals that a quick game finds on vivo, oppo or xiaomi: the `qg` API and the
 * publisher's SDK class under the name that platform uses. The class passes its calls to one
 * `Publisher`, so all its instances share a sign-in. `update` settles beforehand what the game
 * will hear about a new version, and `tell` gets whatever a person would see.
 */
import type { Payment, PublisherCallback, QuickGameSdkClass, RoleData } from '../../src/script/sdk/publisher/PublisherSdk';
import type { QuickGameApi } from '../../src/script/sdk/publisher/quickGame';
import type { Backing } from './Backing';
import type { Manners } from './Manners';
import { Publisher } from './publisher';
import type { PublisherCall, Tell } from './publisher';

const SDKS = { vivo: 'VivoQGSdk', oppo: 'OppoQGSdk', xiaomi: 'XiaoMiQGSdk' } as const;

export type QuickGamePlatform = keyof typeof SDKS;
/** What becomes of a new version. */
export type Update = 'none' | 'ready' | 'failed';

/** The globals of a platform: its own API, and the publisher's SDK for it. */
export function quickGameHost(
  platform: QuickGamePlatform,
  backing: Backing,
  manners: Manners<PublisherCall>,
  tell: Tell = () => {},
  update: Update = 'none',
): Readonly<Record<string, unknown>> & { readonly qg: QuickGameApi } {
  const qg = platformApi(platform, manners, tell, update);
  return { qg, [SDKS[platform]]: { Main: sdkClass(platform, new Publisher(backing, manners, tell)) } };
}

function sdkClass(platform: QuickGamePlatform, publisher: Publisher): QuickGameSdkClass {
  // Declared inside the function so that each host has its own static callbacks. They are read
  // when a method is called, so the game sets them on the class beforehand.
  return class Main {
    static platform?: string;
    static onInitCallback?: PublisherCallback;
    static onLoginCallback?: PublisherCallback;
    static onPayCallback?: PublisherCallback;

    constructor(name = Main.platform) {
      // Creating one with neither an argument nor `Main.platform` set throws as well, since
      // undefined matches no platform.
      if (name !== platform) throw new Error(`This is the SDK for ${platform}, not for ${name}`);
    }

    init(): void {
      publisher.begin(Main.onInitCallback);
    }

    login(): void {
      void publisher.signIn(Main.onLoginCallback);
    }

    pay(payment: Payment): void {
      void publisher.sell(payment, Main.onPayCallback);
    }

    pushData(data: RoleData): void {
      publisher.hear(data);
    }
  };
}

function platformApi(platform: QuickGamePlatform, manners: Manners<PublisherCall>, tell: Tell, update: Update): QuickGameApi {
  const applyUpdate = (): void => tell('update');
  const after = (outcome: Update, listener: (told: { errMsg: string }) => void): void => {
    // Listeners for the other outcome stay silent: with 'ready', `onUpdateFailed` never fires, and
    // with 'none' neither does. The last argument of `setTimeout` is what the listener receives.
    if (update === outcome) setTimeout(listener, 0, { errMsg: '' });
  };
  return {
    setClipboardData({ text, success }) {
      tell(`clipboard ${text}`);
      setTimeout(() => success?.({ errMsg: '' }));
    },
    showToast: ({ message }) => tell(`toast ${message}`),
    exitApplication: () => tell('exit'),
    applyUpdate,
    ...(platform === 'vivo' && {
      // One listener serves both outcomes and gets a number: 1 for 'ready', 2 for 'failed'.
      onUpdateReady(listener) {
        if (update !== 'none') setTimeout(listener, 0, update === 'ready' ? 1 : 2);
      },
    }),
    ...(platform === 'xiaomi' && {
      // Here the question whether there is an update goes through `manners`, and an empty answer
      // doesn't reach the listener. A failed update also counts as `hasUpdate`. Oppo has neither
      // this manager nor `onUpdateReady`.
      getUpdateManager: () => ({
        onCheckForUpdate: (listener) =>
          manners.answer('checkForUpdate', { hasUpdate: update !== 'none' }, (told) => told && listener(told)),
        onUpdateReady: (listener) => after('ready', listener),
        onUpdateFailed: (listener) => after('failed', listener),
        applyUpdate,
      }),
    }),
  };
}
