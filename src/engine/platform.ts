/** Where the app runs, as far as the browser tells. */
export interface Platform {
  readonly userAgent: string;
  readonly mobile: boolean;
  readonly pc: boolean;
  readonly ios: boolean;
  readonly iphone: boolean;
  readonly ipad: boolean;
  readonly mac: boolean;
  readonly android: boolean;
  readonly windowsPhone: boolean;
  readonly ie: boolean;
  readonly edge: boolean;
  readonly safari: boolean;
  readonly firefox: boolean;
  readonly qqBrowser: boolean;
  readonly mobileQQBrowser: boolean;
  readonly weiXin: boolean;
  /** Our own app shell around the client. */
  readonly native: boolean;
  /** That of WeiXin, or any that has no flag of its own. */
  miniGame: boolean;
  bilibiliGame: boolean;
  baiduGame: boolean;
  xiaomiGame: boolean;
  oppoGame: boolean;
  qqGame: boolean;
  vivoGame: boolean;
}

/** Hosts of mini games and quick games. */
export type MiniGameHost = 'weiXin' | 'qq' | 'bilibili' | 'baidu' | 'vivo' | 'oppo' | 'xiaomi';

export function readPlatform(userAgent: string, touchPoints = 0, host?: MiniGameHost): Platform {
  const has = (pattern: RegExp): boolean => pattern.test(userAgent);
  const windowsPhone = has(/Windows Phone/);
  // An iPad calls itself a Mac, but no Mac has a touch screen
  const ipad = has(/iPad/) || (has(/Macintosh/) && touchPoints > 1);
  const iphone = has(/iPhone|iPod/) && !windowsPhone;
  const ios = ipad || iphone;
  const android = has(/Android/) && !windowsPhone;
  const mobile = ios || android || windowsPhone || has(/Mobile/);
  const ie = has(/MSIE|Trident/);
  const edge = has(/Edge?\/|EdgA|EdgiOS/);
  const qq = has(/QQBrowser/);
  const weiXin = has(/MicroMessenger/);
  return {
    userAgent,
    mobile,
    pc: !mobile,
    ios,
    iphone,
    ipad,
    mac: has(/Macintosh/) && !ipad,
    android,
    windowsPhone,
    ie,
    edge,
    safari: has(/Safari/) && !has(/Chrome|Chromium|CriOS|FxiOS|Android/) && !edge && !qq && !weiXin,
    firefox: has(/Firefox|FxiOS/),
    qqBrowser: qq && !mobile,
    mobileQQBrowser: qq && mobile,
    weiXin,
    native: has(/NativeShell/),
    miniGame: host === 'weiXin',
    bilibiliGame: host === 'bilibili',
    baiduGame: host === 'baidu',
    xiaomiGame: host === 'xiaomi',
    oppoGame: host === 'oppo',
    qqGame: host === 'qq',
    vivoGame: host === 'vivo',
  };
}

const { userAgent, maxTouchPoints } = (globalThis.navigator ?? { userAgent: '' }) as Partial<Navigator>;

/** What starts the client on such a host says so in a global. */
const { miniGameHost } = globalThis as { miniGameHost?: MiniGameHost };

export const platform = readPlatform(userAgent ?? '', maxTouchPoints, miniGameHost);
