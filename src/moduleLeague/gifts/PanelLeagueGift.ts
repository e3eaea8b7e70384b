import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { readJson } from '../../framework/utils/json';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdLeaguePresentType } from '../../netProto/CmdInterface';
import type { CmdLeaguePresent, CmdLeaguePresentGetRspMsg, CmdLeaguePresentInfoRspMsg } from '../../netProto/messages';
import { setExplain } from '../../script/base/panelView';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { showBadge, waiting } from '../../script/controller/hud/badges';
import { Game } from '../../script/Game';
import type { TextRef } from '../../script/model/texts/keyed';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';
import { nextHour } from '../../script/utils/serverCalendar';
import type { ShowRows, ViewAt } from '../../uikit';
import { commonLeft, leftOf, Shelf } from './Shelf';

const {
  CmdLeaguePresentType_collection: CHEST,
  CmdLeaguePresentType_normal: COMMON,
  CmdLeaguePresentType_rare: RARE,
} = CmdLeaguePresentType;
type Kind = typeof COMMON | typeof RARE;

type Row = ViewAt<'ui://leagueGift/组件_联盟_礼物_行'>;

const PAGE = 8;
/** With fewer presents on the screen the next ones come by themselves. */
const FEW = 4;

const KINDS = [
  { kind: COMMON, tab: '按钮_普通', list: '列表_普通', badge: RedDotType.RDLeagueGiftNormal },
  { kind: RARE, tab: '按钮_稀有', list: '列表_稀有', badge: RedDotType.RDLeagueGiftRare },
] as const;

/** Presents that members of the league have from each other. Each fills a collection, which brings chests. */
export class PanelLeagueGift extends PanelFullBase {
  static override readonly __cname: string = 'PanelLeagueGift';

  private kind: Kind | undefined;
  private readonly shelves: Readonly<Record<Kind, Shelf>> = { [COMMON]: new Shelf(), [RARE]: new Shelf() };
  /** As the badges count them. */
  private readonly waiting = new Map<Kind, number>();
  private readonly showRows = new Map<Kind, ShowRows<CmdLeaguePresent>>();
  /** As the server counts them. */
  private commonToday = 0;
  private rare = 0;

  getPoolUrl() {
    return 'ui://leagueGift/组件_联盟_礼物' as const;
  }

  init(): void {
    const { com } = this;
    setExplain(com, 'lianmengliwu');
    com.tm('按钮_一键领取').setClick(this, this.takeAll);
    com.tm('按钮_宝箱').setClick(this, this.openChest);
    for (const { badge, kind, list, tab } of KINDS) {
      const show = com
        .tm(list)
        .initVirtualList(this, this.renderPresent)
        .keyedBy(({ id }) => id);
      this.showRows.set(kind, show);
      show([]);
      com.tm(list).setOn('pullUp', this, () => this.request());
      com.tm(tab).setClick(this, this.choose, [kind]);
      Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(badge, this, this.showBadges);
    }
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDLeagueGiftCollection, this, this.showBadges);
    this.showBadges();
    renews(this, this.beginDay);
    this.choose(waiting(RedDotType.RDLeagueGiftRare) && !waiting(RedDotType.RDLeagueGiftNormal) ? RARE : COMMON);
    countdown(this, { until: () => nextHour(0), tick: this.tick });
  }

  private get chests(): number {
    return waiting(RedDotType.RDLeagueGiftCollection);
  }

  private beginDay(): Promise<void> {
    this.commonToday = 0;
    return this.request();
  }

  private showBadges(): void {
    const { chests, com } = this;
    for (const { badge, kind, tab } of KINDS) {
      const count = waiting(badge);
      const isMore = count > (this.waiting.get(kind) ?? count);
      this.waiting.set(kind, count);
      showBadge(com.tm(tab), count);
      if (isMore && kind === this.kind) void this.fill(true);
    }
    showBadge(com.tm('按钮_宝箱'), chests);
    com.tm('按钮_宝箱', '文本_数量').text = `x${chests}`;
  }

  // ---- Presents of a kind ----

  private get shelf(): Shelf {
    return this.shelves[this.kind!];
  }

  private choose(kind: Kind): void {
    if (kind === this.kind) return;
    this.kind = kind;
    this.com.tmc('类型').selectedPage = kind === RARE ? '稀有' : '普通';
    this.show();
    void this.fill();
  }

  /** `isQuiet` where the player hasn't tapped for it. */
  private async fill(isQuiet = false): Promise<void> {
    if (this.shelf.all.length < FEW) await this.request(isQuiet);
  }

  /** The next page. */
  private async request(isQuiet = false): Promise<void> {
    const { kind, shelf } = this;
    const lastPresentId = shelf.cursor;
    const question = { cmdLeaguePresentType: kind!, pageNum: PAGE, lastPresentId };
    const way = isQuiet ? 'sendQuiet' : 'send';
    const answer = await Game.AppNetwork[way]('CmdLeaguePresentInfoReqMsg', question, this);
    // The same page may have been asked for twice
    if (!answer || shelf.cursor !== lastPresentId) return;
    shelf.add(answer.tlCollectionPresent);
    this.note(answer, kind!);
    this.show();
  }

  private note(
    { dailyPresentNum, rarePresentNum, ...collection }: CmdLeaguePresentInfoRspMsg | CmdLeaguePresentGetRspMsg,
    kind: number,
  ): void {
    if (kind === COMMON) this.commonToday = dailyPresentNum ?? 0;
    if (kind === RARE) this.rare = rarePresentNum ?? 0;
    this.showCollection(collection);
  }

  // ---- What is shown ----

  private showCollection(
    collection: Pick<CmdLeaguePresentInfoRspMsg, 'collectionLevel' | 'collectionExp' | 'collectionKey'>,
  ): void {
    const { com } = this;
    const { collectionExp, collectionKey, collectionLevel } = collection;
    const { exp = 0, key = 0 } = Game.RefMgr.RefLeagueCollectionPresent.getData(collectionLevel) ?? {};
    const share = (has: string, needs: number): string => `${BigNumberUtil.shotNumber(has)}/${BigNumberUtil.shotNumber(needs)}`;
    com.tm('文本_等级').text = `Lv. ${collectionLevel}`;
    com.tm('进度条').max = exp;
    com.tm('进度条').value = Number(collectionExp);
    com.tm('进度条', 'title').text = share(collectionExp, exp);
    com.tm('文本_钥匙').text = share(collectionKey, key);
  }

  private show(): void {
    const { com, kind } = this;
    const { RefLeagueConfig } = Game.RefMgr;
    com.tm('文本_每日').fill({ count: this.commonToday, max: RefLeagueConfig.setting('dailyLeaguePresentLimit') ?? 0 });
    const enough = RefLeagueConfig.setting('oneKeyGetPresentNum') ?? 0;
    com.tm('文本_一键领取').fill({ num: enough });
    const isOffered = kind === COMMON || this.rare >= enough;
    com.tmc('一键领取').selectedPage = isOffered ? '有' : '无';
    this.shelf.expire();
    this.showPresents();
    this.tick();
  }

  /** What is over goes by itself. */
  private tick(): void {
    const { com, kind, shelf } = this;
    if (kind === COMMON) com.tm('文本_倒计时').fill({ time: TimeUtil.timeSec2HMSStr(commonLeft()) });
    const before = shelf.all;
    shelf.expire();
    if (shelf.all !== before) return this.showPresents();
    for (const { kind: each, list } of KINDS)
      if (each === kind) com.tm(list).updateShowItem(this, (index, row) => shelf.all[index] && showTime(row, shelf.all[index]));
  }

  private showPresents(): void {
    const { kind, shelf } = this;
    this.com.tmc('空').isOn = shelf.isKnown && !shelf.all.length;
    this.com.tm('按钮_一键领取').greyed = !shelf.all.length;
    this.showRows.get(kind!)!(shelf.all);
  }

  private renderPresent(_index: number, row: Row, present: CmdLeaguePresent): void {
    const { icon, message = '', name = '' } = Game.RefMgr.RefLeaguePresent.getData(present.resourceId ?? 0) ?? {};
    row.tmc('类型').selectedPage = present.CmdLeaguePresentType === RARE ? '稀有' : '普通';
    row.tm('icon').url = RefGame.urlOf(icon);
    row.tm('文本_名字').text = name;
    row.tm('文本_描述').text = Game.ModelMgr.ModelMultiLanguage.getLanguageContentReplaceParam(message, namesOf(present));
    showTime(row, present);
    row.tm('按钮_领取').setClick(this, this.take, [present]);
  }

  // ---- Taking them ----

  private take({ CmdLeaguePresentType: kind, id }: CmdLeaguePresent): void {
    void this.claim(kind, id);
  }

  private takeAll(): void {
    if (this.shelf.all.length) void this.claim(this.kind!);
    else Game.showTip(FW.G_W('当前没有可领取的礼物'));
  }

  private openChest(): void {
    if (this.chests) void this.claim(CHEST);
    else Game.showTip(FW.G_W('暂无礼物可领，请耐心等待'));
  }

  private async claim(kind: CmdLeaguePresentType, presentId?: number): Promise<void> {
    const isOneKey = kind !== CHEST && presentId === undefined;
    const claim = { cmdLeaguePresentType: kind, isOneKey, presentId };
    const answer = await Game.AppNetwork.send('CmdLeaguePresentGetReqMsg', claim, this);
    if (!answer) return;
    if (kind !== CHEST) this.shelves[kind].take(answer, presentId);
    this.note(answer, kind);
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
    this.show();
    await this.fill();
  }
}

const showTime = (row: Row, present: CmdLeaguePresent): unknown =>
  row.tm('文本_时间').fill({ time: TimeUtil.timeSec2HMSStr(Math.max(0, leftOf(present))) });

/** Who has given it, or what it is for. */
function namesOf({ tlParams }: CmdLeaguePresent): TextRef[] {
  const [only = ''] = tlParams;
  if (tlParams.length !== 1 || !Game.ModelMgr.ModelMultiLanguage.isJsonString(only)) return tlParams.map((key) => ({ key }));
  return [readJson<TextRef | TextRef[]>(only)].flat();
}
