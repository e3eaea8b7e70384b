import { READ_BY_TESTS } from '../tools/build/notes';
import { upToDate } from '../tools/test/upToDate';

export default upToDate(READ_BY_TESTS);
