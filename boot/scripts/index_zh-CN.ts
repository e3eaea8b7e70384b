/*
 * Starts the loader with simplified Chinese as the client's language.
 */
import { start } from '../loader/start';

start('zh-CN');
