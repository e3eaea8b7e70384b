import type { GameTab } from '../../../framework/gsm/GameTab';
import type { ViewAt } from '../../../uikit';

/** The view of the window, in which each tab has its part. */
export const chatWindow = ({ parent }: GameTab): ViewAt<'ui://chat/组件_聊天_主界面new'> =>
  parent.com as unknown as ViewAt<'ui://chat/组件_聊天_主界面new'>;
