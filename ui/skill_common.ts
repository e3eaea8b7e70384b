import { soldier } from './blocks';

export default {
  com_common_soldier: soldier(),
};
