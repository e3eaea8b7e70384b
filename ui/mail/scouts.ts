import { button, column, icon, list, loader, pages, popup, portrait, round, row, tapArea, text } from '../blocks';

const 侦查邮件类型 = pages('侦查邮件类型', '侦查', '被侦查', '高级侦查');
const 名字2 = pages('名字2', '无', '有');
const 显示按钮 = pages('显示按钮', '有', '无');
const 翻页类型 = pages('翻页类型', '无', '左', '右', '左右');
const 邮件类型 = pages('侦查邮件类型', '侦查', '被侦查');
const 邮件状态 = pages('邮件状态', '未读', '已读');
const 收藏 = pages('收藏', '是', '否');
const 战力 = pages('战力', '无', '有');
const 掠夺 = pages('掠夺', '无', '有');

export default {
  组件_邮件_侦查邮件: popup('侦查报告', { width: 600, height: 1040, tall: true, gap: 14 }, [
    list('列表_侦查邮件', 'ui://mail/组件_邮件_侦查邮件_行', { grow: 1, gap: 10, pad: [0, 8], scroll: 'vertical' }),
    row({ height: 74, along: 'between' }, [
      round('按钮_删除', 'remove', { size: 66 }),
      row({ gap: 12 }, [
        row({ width: 64, shown: 翻页类型('左', '左右'), keep: true }, [round('按钮_左翻页', 'left', { size: 64 })]),
        text('文本_页码', 'label', '', { width: 70, align: 'center' }),
        row({ width: 64, shown: 翻页类型('右', '左右'), keep: true }, [round('按钮_右翻页', 'right', { size: 64 })]),
      ]),
    ]),
  ]),
  组件_邮件_侦查邮件_行: row({ press: 'card', width: 528, gap: 12, when: [[邮件状态('已读'), { skin: 'row.odd' }]] }, [
    portrait('组件_通用_头像', 76),
    column({ grow: 1, gap: 2 }, [
      row({ gap: 8 }, [
        icon('scout', 28, { when: [[邮件类型('被侦查'), { icon: 'eye' }]] }),
        text('文本_标题', 'label', '', { grow: 1 }),
        text('文本_时间', 'note', '', { ink: 'inkSoft' }),
      ]),
      row({ gap: 8 }, [text('文本_名字', 'body'), text('文本_等级', 'note', '', { ink: 'inkSoft' })]),
      text('文本_名字2', 'note'),
      text('文本_坐标', 'note', '', { ink: 'link' }),
    ]),
  ]),

  组件_邮件_侦查邮件详细信息: popup('侦查报告', { width: 600, height: 900, tall: true, gap: 14 }, [
    row({ on: 'panel.dark', pad: [6, 16], gap: 8 }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/night' }),
      row({ width: 64 }, [round('按钮_左翻页', 'left', { size: 64 })]),
      row({ grow: 1, gap: 16 }, [
        portrait('组件_通用_头像', 110),
        column({ grow: 1, gap: 4 }, [
          text('文本_名字', 'heading'),
          text('文本_名字2', 'label', '', { shown: 名字2('有') }),
          text('文本_等级', 'label'),
          row({ gap: 6, shown: 侦查邮件类型('侦查', '高级侦查') }, [
            icon('location', 28),
            text('文本_坐标', 'number', '', { ink: 'gold' }),
            tapArea('按钮_坐标', { pin: { left: -10, right: -10, top: -20, bottom: -18 } }),
          ]),
        ]),
      ]),
      row({ width: 64 }, [round('按钮_右翻页', 'right', { size: 64 })]),
    ]),
    column({ grow: 1, gap: 16, along: 'center', across: 'center', shown: 侦查邮件类型('被侦查', '高级侦查') }, [
      icon('eye', 150),
      text('文本_内容', 'label', '', { wrap: true, maxWidth: 460, align: 'center' }),
    ]),
    column({ grow: 1, gap: 12, shown: 侦查邮件类型('侦查') }, [
      text('', 'label', '可掠夺资源', { shown: 掠夺('有') }),
      list('列表_可掠夺资源', 'ui://common/组件_通用_物品', {
        flow: 'row',
        cell: 92,
        gap: 8,
        height: 92,
        scroll: 'horizontal',
        shown: 掠夺('有'),
      }),
      text('', 'label', '守军'),
      list('列表_防守玩家', 'ui://mail/组件_邮件_侦查守军', { grow: 1, gap: 12, pad: [0, 4], scroll: 'vertical' }),
    ]),
    row({ height: 74, gap: 14, along: 'center', shown: 显示按钮('有') }, [
      round('按钮_删除', 'remove', { size: 66 }),
      round('按钮_收藏', 'favourite', { size: 66, shown: 收藏('是') }),
      button('按钮_分享', 'secondary', '分享', { sign: 'share', width: 226 }),
    ]),
  ]),

  /** One of those who defend the place. */
  组件_邮件_侦查守军: column({ skin: 'card.normal', width: 528, gap: 10 }, [
    row({ gap: 8 }, [
      icon('defend', 34),
      text('文本_名字2', 'label', '', { grow: 1 }),
      row({ gap: 6, shown: 战力('有') }, [icon('power', 30), text('文本_战斗力', 'label')]),
      icon('infantry', 30),
      text('文本_敌人数量', 'label'),
    ]),
    list('列表_防守阵容', 'ui://common/组件_通用_物品', { columns: 5, cell: 90, gap: 8, lineGap: 10, scroll: false }),
  ]),
};
