import {
  any,
  button,
  column,
  countdown,
  loader,
  mapCard,
  pages,
  portrait,
  priceButton,
  rewards,
  round,
  row,
  text,
} from '../blocks';
import type { Piece, Pieces } from '../blocks';

const 内容 = pages('内容', '无', '有');
const 图标 = pages('图标', '无', '有');
const 要塞 = pages('要塞', '有', '无');
const 刷新中 = pages('刷新中', '否', '是');
const 倒计时 = pages('倒计时', '无', '有');
const 按钮显示 = pages('按钮显示', '无', '攻击侦查', '放弃求援查看', '协防查看', '前往');

const 时间 = pages('时间', '否', '是');
const 战时按钮 = pages('按钮显示', '攻击侦查', '增援', '前往');

const badge = loader('装载器_联盟', 30, { shown: 图标('有') });

const place = (more: Pieces = []): Piece =>
  row({ gap: 8 }, [
    column({ grow: 1, gap: 4 }, [text('文本_名字', 'heading'), ...more]),
    text('文本_坐标', 'note', '', { ink: 'link' }),
  ]);

/** Who holds it. */
const holder = row({ gap: 12 }, [
  portrait('组件_头像', 72),
  column({ grow: 1, gap: 4 }, [
    text('文本_占领者', 'label'),
    row({ gap: 6 }, [badge, text('文本_联盟', 'note', '', { grow: 1, wrap: true })]),
  ]),
]);

const signs = row({ gap: 10, along: 'end' }, [
  round('按钮_通用_问号', 'help', { size: 56 }),
  round('按钮_收藏', 'favourite', { size: 56 }),
  round('按钮_分享', 'share', { size: 56 }),
]);

export default {
  // The stronghold of a zone: who holds it, and what it brings
  组件_世界_要塞信息弹窗: mapCard([
    place([text('文本_等级', 'note', '', { ink: 'inkSoft' })]),
    column({ gap: 10, shown: 内容('有') }, [
      column({ gap: 10, shown: 要塞('有') }, [holder, rewards('list', 66), text('文本_等级限制', 'note', '', { ink: 'bad' })]),
      row({ gap: 8, shown: 倒计时('有') }, [text('文本_状态', 'label', '', { grow: 1 }), countdown('文本_时间')]),
    ]),
    signs,
    column({ gap: 8, shown: 内容('有') }, [
      column({ shown: 按钮显示('无') }, [priceButton('按钮_刷新', 'primary', '立即刷新', { shown: 刷新中('是') })]),
      row({ gap: 8, shown: 按钮显示('攻击侦查') }, [
        button('按钮_侦查', 'small', '侦查', { sign: 'scout', grow: 1 }),
        button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack', grow: 1 }),
      ]),
      row({ gap: 8, shown: 按钮显示('放弃求援查看') }, [
        button('按钮_放弃', 'small', '放弃', { sign: 'remove', grow: 1 }),
        button('按钮_求援', 'small', '求援', { sign: 'horn', grow: 1 }),
      ]),
      button('按钮_协防', 'smallPrimary', '协防', { sign: 'defend', shown: 按钮显示('协防查看') }),
      button('按钮_查看', 'small', '驻军', { sign: 'eye', shown: any(按钮显示('放弃求援查看'), 按钮显示('协防查看')) }),
      button('按钮_前往', 'primary', '前往', { shown: 按钮显示('前往') }),
    ]),
  ]),
  // The same while two servers fight for it
  组件_世界_跨服战要塞信息: mapCard([
    place(),
    column({ gap: 10, shown: 内容('有') }, [
      holder,
      row({ gap: 8 }, [text('文本_状态', 'label', '争夺状态', { grow: 1 }), countdown('文本_时间', { shown: 时间('是') })]),
    ]),
    signs,
    column({ gap: 8, shown: 内容('有') }, [
      row({ gap: 8, shown: 战时按钮('攻击侦查') }, [
        button('按钮_侦查', 'small', '侦查', { sign: 'scout', grow: 1 }),
        button('按钮_攻击', 'smallPrimary', '攻击', { sign: 'attack', grow: 1 }),
      ]),
      button('按钮_增援', 'smallPrimary', '增援', { sign: 'defend', shown: 战时按钮('增援') }),
      button('按钮_前往', 'primary', '前往', { shown: 战时按钮('前往') }),
    ]),
  ]),
};
