/*
 * Starts the loader with English as the client's language.
 */
import { start } from '../loader/start';

start('en-US');
