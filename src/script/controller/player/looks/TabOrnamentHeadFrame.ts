import { TabPlayerHeadFrame } from './TabPlayerHeadFrame';

/** The same in a window of its own. */
export class TabOrnamentHeadFrame extends TabPlayerHeadFrame {
  static override readonly __cname: string = 'TabOrnamentHeadFrame';

  override getPoolUrl(): 'ui://playerInfo/组件_分页_头像框' {
    // Both have the same parts
    return 'ui://playerInfo/组件_装饰_头像框' as 'ui://playerInfo/组件_分页_头像框';
  }
}
