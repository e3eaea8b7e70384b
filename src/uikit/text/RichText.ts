import { Text } from './Text';

/** Words with markup, tags and pictures between them. */
export class RichText extends Text {}
