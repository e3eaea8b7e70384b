import { clip, column, frames } from './blocks';

// The usual army on its way to the lower left
export default {
  行军: frames('march', 'march_infantry_2_', 110),
  com_0: column({ width: 0, height: 0 }, [clip('ani_1', 'ui://soldier_march_1_2/行军', { playing: true, pin: {} })]),
};
