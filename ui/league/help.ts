import { button, column, icon, list, pages, popup, portrait, progress, row, sign, text } from '../blocks';

const 我的 = pages('我的', '无', '有');
const 盟友 = pages('盟友', '无', '有');
const 性别 = pages('性别', '男', '女');
const 自己 = pages('自己', '否', '是');

const nobody = (words: string, shown: ReturnType<typeof 我的>) =>
  row({ height: 64, along: 'center', shown }, [text('', 'note', words, { ink: 'inkSoft' })]);

export default {
  /** Members who wait for help, and what the player has earned by giving it. */
  组件_联盟_帮助: popup('联盟帮助', { width: 600, height: 1040, tall: true, gap: 10 }, [
    column({ skin: 'card.normal', gap: 10 }, [
      row({ gap: 10 }, [
        icon('medal', 40),
        text('', 'body', '联盟贡献', { grow: 1 }),
        text('文本_总贡献', 'heading'),
        sign('按钮_说明', 'help'),
      ]),
      row({ gap: 12 }, [
        text('', 'note', '今日帮助', { ink: 'inkSoft' }),
        row({ grow: 1, along: 'center' }, [
          progress('进度条', 'marigold', { pin: 0 }),
          text('文本_今日贡献', 'number', '', { on: 'bar.track', keep: true }),
        ]),
      ]),
    ]),
    text('', 'label', '我的求助'),
    list('列表_自己', 'ui://league/组件_联盟_帮助_行', { gap: 8, scroll: false }),
    nobody('研究科技时可以向盟友求助', 我的('无')),
    text('', 'label', '盟友求助'),
    column({ grow: 1 }, [
      list('列表_盟友', 'ui://league/组件_联盟_帮助_行', { grow: 1, gap: 8 }),
      nobody('现在没有人需要帮助', 盟友('无')),
    ]),
    button('按钮_全部帮助', 'claim', '全部帮助', { sign: 'friends', greys: true }),
  ]),

  组件_联盟_帮助_行: row({ skin: 'row.odd', minHeight: 92, gap: 12, when: [[自己('是'), { skin: 'row.own' }]] }, [
    portrait('组件_通用_头像', 72),
    column({ grow: 1, gap: 6 }, [
      row({ gap: 8 }, [
        text('文本_名字', 'label'),
        icon('man', 24, { when: [[性别('女'), { icon: 'woman' }]] }),
        text('文本_等级', 'note', '', { ink: 'inkSoft' }),
      ]),
      row({ along: 'center' }, [
        progress('进度条', 'leaf', { pin: 0 }),
        text('文本_进度', 'number', '', { on: 'bar.track', keep: true }),
      ]),
    ]),
    button('按钮_取消', 'small', '取消', { shown: 自己('是'), minWidth: 110 }),
  ]),
};
