/*
 * Runs the comparison over midnight for the features whose path marks them as activities.
 */
import { isActivity, leaveOpen } from './screens';

leaveOpen(isActivity);
