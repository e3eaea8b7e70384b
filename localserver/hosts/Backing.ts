/** A login at a platform, as its host hands it to the client. The operator's account service can tell that it is genuine. */
export interface PlatformLogin {
  readonly uid: string;
  readonly sign: string;
  /** Seconds. */
  readonly timeStamp: number;
  readonly username: string;
}

/**
 * What stands behind a host: its accounts, its till and its advertisers. Tests answer at once; in a page that plays a host, a
 * person does by small questions over the game.
 */
export interface Backing {
  /** Nothing when the player closes the login. */
  signIn(): Promise<PlatformLogin | undefined>;
  /** Answers whether the player has paid. The operator hears of it by itself and has the game server deliver the goods. */
  buy(queryId: string, title: string): Promise<boolean>;
  watchAd(): Promise<'watched' | 'closed' | 'none'>;
}
