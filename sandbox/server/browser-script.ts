import { readFile } from 'node:fs/promises';
import { stripTypeScriptTypes } from 'node:module';

/** Browsers run the sandbox's own files as they are, but for their types. */
export const browserScript = async (file: URL): Promise<string> =>
  stripTypeScriptTypes(await readFile(file, 'utf8'));
