import { FW } from '../../../../../../framework/FW';
import { askUnlessTold } from '../../../../tip/askUnlessTold';

/** The gold for the training is lost. */
export const askCancelTraining = (goOn: () => unknown): Promise<void> =>
  askUnlessTold('cancelTraining', FW.G_W('已经消耗的金币无法退回，确定要取消训练吗？'), goOn, { isDouble: false });
