/** Under which keys the services of others know this build. A build for another operator has its own. */
export const settings = {
  /** The publisher's app. */
  kelvo_appId: 5813679,
  kelvo_appKey: '7e05f1a6c8d2b94e0f3a6c1d5b8e2f47',
  /** Events of the advertising service that come before any table is loaded. */
  adjustTokens: { Open: 'r8bnsa', Login: 'u6ycte', New_Login: 'k3vqom' },
  /** Of the same service: that a player has paid. */
  adjustPaymentToken: 'wm7hkx',
  /** Of the overseas app at the service that brings its videos. */
  videoAppKey: '7a91d0f4',
  /** The game as the services of the overseas app know it. */
  overseasTitle: 'Quillora',
};
