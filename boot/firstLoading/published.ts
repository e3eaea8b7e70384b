import { boot } from '../../src/framework/boot';

/** The name under which a file was published, or its own. */
export const published = (name: string): string => boot.fnVersionFileInfo?.[name] ?? name;
