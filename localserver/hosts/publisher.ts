/*
 * Plays the publisher's SDK: takes the game's calls, passes sign-ins and purchases to a `Backing`,
 * and answers with JSON text through callbacks. `Publisher` does the work and keeps the `uid` of
 * the last successful sign-in, from which later answers derive the union id. `SDKDravo` is the
 * shape the game sees; it picks a callback from its own fields and hands it on. Answers go out
 * through `Manners`, while role data, shares and the like are merely put into words for `tell`.
 */
import type {
  Capabilities,
  Payment,
  PublisherCallback,
  PublisherMessage,
  PublisherSdk,
  RoleData,
  Share,
} from '../../src/script/sdk/publisher/PublisherSdk';
import type { Backing } from './Backing';
import type { Manners } from './Manners';

export type PublisherCall = 'init' | 'login' | 'pay' | 'getUserInfo' | 'subscribe' | 'checkForUpdate';

/** Tells in words what a person would see on the host. */
export type Tell = (words: string) => void;

/** Cut off in the middle. */
const GARBLED = '{"status":"1","da';

type Give = PublisherCallback | undefined;

/** What all SDKs of the publisher do, whatever they are called by. */
export class Publisher {
  /**
   * Stays as it was when a later sign-in is called off.
   */
  private uid: string | undefined;

  constructor(
    private readonly backing: Backing,
    private readonly manners: Manners<PublisherCall>,
    readonly tell: Tell,
  ) {}

  begin(give: Give, query?: object): void {
    // The query is JSON inside JSON: `{ a: '1' }` arrives as the text `{"a":"1"}` in `data.query`.
    // Without a query the field is missing, since `JSON.stringify` leaves out undefined values.
    this.answer('init', give, { status: '1', data: { query: query && JSON.stringify(query) } });
  }

  async signIn(give: Give): Promise<void> {
    const login = await this.backing.signIn();
    // Must be set before the answer is built, because `unionId` reads it: for a uid of 7 the game
    // gets `union-7` beside the fields of the login.
    if (login) this.uid = login.uid;
    this.answer('login', give, login ? { status: '1', data: { ...login, unionid: this.unionId } } : { status: '0' });
  }

  async sell({ outOrderid = '', productName, money }: Payment, give: Give): Promise<void> {
    // The title carries the price, so a product "Gems" for 6 is offered as "Gems (6)".
    const isPaid = await this.backing.buy(outOrderid, `${productName} (${money})`);
    this.answer('pay', give, { status: isPaid ? '1' : '0' });
  }

  describe(give: Give): void {
    this.answer('getUserInfo', give, { status: '1', data: { userInfo: { unionId: this.unionId } } });
  }

  follow(isFollowing: boolean, give: (answer?: { readonly subscribe?: number }) => void): void {
    this.manners.answer('subscribe', { subscribe: isFollowing ? 1 : 0 }, give);
  }

  hear({ type, roleName, level }: RoleData): void {
    this.tell(`role ${roleName}, level ${level}, event ${type}`);
  }

  /**
   * Undefined before the first sign-in; `describe` then answers with an empty `userInfo`.
   */
  private get unionId(): string | undefined {
    return this.uid && `union-${this.uid}`;
  }

  private answer(call: PublisherCall, give: Give, message: PublisherMessage): void {
    // The message is made into text here, once for all calls, and the broken text goes along for
    // `Manners` to use. A game that set no callback gets no answer, and no error either.
    this.manners.answer<string>(call, JSON.stringify(message), (text) => give?.(text), GARBLED);
  }
}

/** The SDK of web editions and mini games, with all that any version of it has. A test or a page takes away what it doesn't want. */
export class SDKDravo implements PublisherSdk {
  sdkInterface?: Capabilities = {
    share: true,
    subscribe: true,
    canPay: true,
    userInfo: true,
    openCustomerService: true,
    dataPlacement: true,
  };
  isFollowing = false;
  /** With what the player comes. */
  query: object | undefined;

  /**
   * The game assigns these before it makes the call they belong to: `init`, `login` and `pay` read
   * them at that moment, so one assigned while a sign-in is under way isn't used for it. If both
   * forms are set, the one without "on" wins.
   */
  activeCallback?: PublisherCallback;
  loginCallback?: PublisherCallback;
  payCallback?: PublisherCallback;
  onActiveCallback?: PublisherCallback;
  onLoginCallback?: PublisherCallback;
  onPayCallback?: PublisherCallback;
  onUserInfoCallback?: PublisherCallback;

  private readonly publisher: Publisher;

  constructor(backing: Backing, manners: Manners<PublisherCall>, tell: Tell = () => {}) {
    this.publisher = new Publisher(backing, manners, tell);
  }

  init(): void {
    this.publisher.begin(this.activeCallback ?? this.onActiveCallback, this.query);
  }

  /** The player may also log in by himself, in the publisher's interface. */
  login(): void {
    void this.publisher.signIn(this.loginCallback ?? this.onLoginCallback);
  }

  pay(payment: Payment): void {
    void this.publisher.sell(payment, this.payCallback ?? this.onPayCallback);
  }

  pushData(data: RoleData): void {
    this.publisher.hear(data);
  }

  share(share?: Share): void {
    this.publisher.tell(`share ${share ? `${share.title} ${share.query}` : ''}`);
    // Called at once, before `share` returns, and without asking anybody. A call with no argument
    // is told but has nobody to answer.
    share?.success();
  }

  subscribe(callback: (answer?: { readonly subscribe?: number }) => void): void {
    this.publisher.follow(this.isFollowing, callback);
  }

  getUserInfo(): void {
    this.publisher.describe(this.onUserInfoCallback);
  }

  openCustomerService(): void {
    this.publisher.tell('customer service');
  }

  customerService(): void {
    this.openCustomerService();
  }

  canPay(): boolean {
    return true;
  }

  dataPlacement({ action }: { readonly action: number }): void {
    this.publisher.tell(`step ${action}`);
  }
}
