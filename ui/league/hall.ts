import {
  badge,
  button,
  column,
  footer,
  fullScreen,
  icon,
  input,
  loader,
  pages,
  part,
  round,
  row,
  text,
  use,
  view,
} from '../blocks';
import type { Icon, Piece } from '../blocks';

const 公告下拉 = pages('公告下拉', '收起', '下拉');
const 公告状态 = pages('公告状态', '已编辑', '编辑中');
const 邀请迁城 = pages('邀请迁城', '否', '是');
const 新成员 = pages('新成员', '否', '是');

/** A card of the menu with its badge. */
const way = <N extends string>(name: N, sign: Icon, words: string): Piece<N> =>
  part(
    name,
    column({ press: 'card', gap: 10, along: 'center', across: 'center' }, [
      column({ skin: 'panel.well', width: 116, height: 112, along: 'center', across: 'center' }, [icon(sign, 82)]),
      text('title', 'label', words),
      badge(),
    ]),
    { width: 130, grow: 1 },
  );

/** What the league is and has. */
const fact = <N extends string>(label: string, name: N, words = ''): Piece<N> =>
  column({ grow: 1, gap: 2 }, [text('', 'note', label, { ink: 'gold' }), text(name, 'label', words)]);

export default {
  /** Home of the members. */
  组件_联盟_有联盟主界面: fullScreen('联盟', [
    column({ grow: 1, minHeight: 300, pad: 12, on: 'panel.dark' }, [
      loader('', undefined, { pin: 0, fit: 'cover', shows: 'backdrops/meadow' }),
      row({ grow: 1, pad: [0, 68, 0, 0] }, [
        part('组件_展台', column([use('组件_通用_建筑_世界', 'ui://common/组件_通用_建筑_世界', { pivot: [0.5, 0.5] })]), {
          pivot: [0.5, 0.5],
          scale: 0.72,
          pin: {},
        }),
      ]),
      column({ pin: { right: 16, top: 16 }, across: 'center', gap: 2, shown: 邀请迁城('是') }, [
        round('按钮_邀请迁城', 'location', { size: 64 }),
        text('', 'note', '邀请迁城'),
      ]),
      row({ skin: 'panel.dark', gap: 14 }, [
        row([loader('装载器_颜色', 76), loader('装载器_徽章', 42, { pin: {} })]),
        fact('盟主', '文本_盟主名字'),
        fact('成员', '联盟_成员', '{num}/{max}'),
        fact('战力', '文本_联盟战力'),
      ]),
    ]),
    column({ pad: [12, 12, 12, 8], gap: 12, height: 584 }, [
      column({ skin: 'panel.parchment', gap: 10, when: [[公告下拉('下拉'), { grow: 1 }]] }, [
        row({ gap: 12, minHeight: 62 }, [
          icon('notice', 46),
          text('文本_公告内容缩略', 'label', '', { grow: 1, lines: 1, shown: 公告下拉('收起') }),
          text('', 'label', '联盟公告', { grow: 1, shown: 公告下拉('下拉') }),
          button('按钮_全员邮件', 'small', '全员邮件', { greys: true }),
          part(
            '按钮_下拉',
            view(
              { as: { kind: 'button' } },
              row({ pad: 10 }, [icon('right', 34, { rotation: 90, when: [[公告下拉('下拉'), { rotation: -90 }]] })]),
            ),
          ),
        ]),
        column({ grow: 1, gap: 10, shown: 公告下拉('下拉') }, [
          part('组件_公告_内容', view({ scroll: 'vertical' }, column([text('文本_公告内容', 'body', '', { wrap: true })])), {
            grow: 1,
            self: 'stretch',
            shown: 公告状态('已编辑'),
          }),
          column({ skin: 'field.normal', grow: 1, shown: 公告状态('编辑中') }, [
            input('文本_公告内容', 'body', '公告内容', { grow: 1, multiline: true, maxLength: 1000 }),
          ]),
          row({ gap: 14, along: 'center' }, [
            button('按钮_编辑', 'secondary', '编辑', { sign: 'edit', minWidth: 220, shown: 公告状态('已编辑') }),
            button('按钮_取消', 'secondary', '取消', { minWidth: 220, shown: 公告状态('编辑中') }),
            button('按钮_确定', 'primary', '确定', { minWidth: 220, shown: 公告状态('编辑中') }),
          ]),
        ]),
      ]),
      column({ grow: 1, gap: 10, shown: 公告下拉('收起') }, [
        row({ skin: 'row.odd', gap: 12, shown: 新成员('是') }, [
          text('', 'note', '从科技开始吧：捐献能得到贡献，可在商店使用。', { grow: 1, wrap: true }),
          button('按钮_开始', 'small', '前往'),
        ]),
        row({ grow: 1, gap: 10, across: 'stretch' }, [
          way('按钮_战争', 'rally', '战争'),
          way('按钮_帮助', 'speedUpBuild', '帮助'),
          way('按钮_礼物', 'gift', '礼物'),
          way('按钮_科技', 'research', '科技'),
        ]),
        row({ grow: 1, gap: 10, across: 'stretch' }, [
          way('按钮_商店', 'shop', '商店'),
          way('按钮_领地', 'castle', '领地'),
          way('按钮_异兽', 'dragon', '异兽'),
          way('按钮_排行', 'ranks', '排行'),
        ]),
      ]),
    ]),
    footer([
      button('按钮_消息', 'secondary', '聊天', { sign: 'chat', grow: 1 }),
      part(
        '按钮_成员',
        row({ press: 'button.secondary', height: 74, along: 'center' }, [text('title', 'button', '成员'), badge()]),
        { grow: 1 },
      ),
      button('按钮_设置', 'secondary', '设定', { grow: 1 }),
    ]),
  ]),
};
