/*
 * Exports by default what upToDate makes of the CLIENT note.
 */
import { CLIENT } from '../../tools/build/notes';
import { upToDate } from '../../tools/test/upToDate';

export default upToDate([CLIENT]);
