import type { Accounts } from './accounts';
import { now } from './protocol';
import type { Routes } from './web';

type Texts = Readonly<Record<string, string>>;

const NEWS: Texts = {
  'en-US': `Dear generals,

The lighthouse has a new lamp, and the harbour sleeps in its light.
We celebrate in the world chat tonight. Bring your own soup.

Until then:
- Two matching things become a better one. It works with houses, and with soldiers.
- Whoever has no league yet is welcome in the Oak League.
- Nobody on our staff will ever ask for your password.

Orla`,
  'zh-CN': `亲爱的将军：

灯塔换了新灯，夜里的港口亮多了。
今晚世界频道有一场小小的庆祝，汤请自带。

在那之前：
- 两个相同的东西能变成一个更好的，房子如此，士兵也如此。
- 还没有联盟的话，橡树联盟欢迎你。
- 工作人员绝不会索要你的密码。

奥菈`,
};

/** They run over the screen, each at an interval in seconds. */
const SCROLLING: readonly { readonly interval: number; readonly texts: Texts }[] = [
  {
    interval: 300,
    texts: {
      'en-US': 'There is a fair at the harbour tonight. Come, all of you!',
      'zh-CN': '今晚港口有集市，大家都来吧！',
    },
  },
  {
    interval: 480,
    texts: {
      'en-US': 'Lost: one goose, answers to "General". Please return it to the farm.',
      'zh-CN': '寻鹅启事：一只名叫“将军”的鹅走失，请送回农场。',
    },
  },
];

const YEAR = 365 * 86_400;

const inLanguage = (texts: Texts, language: string): string => texts[language] ?? texts['en-US']!;

/** Seconds between two turns of what is announced meanwhile, and until it has been told often enough. */
const [AGAIN, LONG] = [120, 1800];

interface Announcement {
  readonly content: string;
  readonly startTime: number;
}

const announced = new WeakMap<Accounts, Announcement[]>();

/** From now on it runs over the screen of whoever asks for such notices. */
export function announce(accounts: Accounts, content: string): void {
  announced.set(accounts, [...(announced.get(accounts) ?? []), { content, startTime: now() }]);
}

/** What the operator tells his players, in their language. */
export function notices(accounts: Accounts): Routes['http'] {
  const startTime = now();
  return {
    '/notice/'({ path }) {
      const [, , kind, , language = ''] = path.split('/');
      if (kind !== 'server') return { noticeList: [{ id: 7, content: inLanguage(NEWS, language) }] };
      const noticeList = SCROLLING.map(({ interval, texts }, i) => ({
        id: 101 + i,
        content: inLanguage(texts, language),
        intervalSecond: interval,
        startTime,
        endTime: startTime + YEAR,
      }));
      const latest = (announced.get(accounts) ?? []).map((each, i) => ({
        ...each,
        id: 201 + i,
        intervalSecond: AGAIN,
        endTime: each.startTime + LONG,
      }));
      return { noticeList: [...noticeList, ...latest.filter(({ endTime }) => endTime > now())] };
    },
  };
}
