/** As much of a host's API as the engine needs. QQ and the makers of phones have taken it over from WeiXin. */
export type Api = Pick<
  WechatMinigame.Wx,
  | 'connectSocket'
  | 'createCanvas'
  | 'createImage'
  | 'env'
  | 'getFileSystemManager'
  | 'getStorageSync'
  | 'getSystemInfoSync'
  | 'hideKeyboard'
  | 'onHide'
  | 'onKeyboardComplete'
  | 'onKeyboardConfirm'
  | 'onKeyboardInput'
  | 'onShow'
  | 'onTouchCancel'
  | 'onTouchEnd'
  | 'onTouchMove'
  | 'onTouchStart'
  | 'removeStorageSync'
  | 'request'
  | 'setStorageSync'
  | 'showKeyboard'
> &
  // Not every host has these
  Partial<
    Pick<
      WechatMinigame.Wx,
      'createWebAudioContext' | 'decode' | 'encode' | 'loadFont' | 'onNetworkStatusChange' | 'onWindowResize' | 'updateKeyboard'
    >
  >;

const { qg, qq, wx } = globalThis as { wx?: Api; qq?: Api; qg?: Api };

export const api = (wx ?? qq ?? qg)!;
