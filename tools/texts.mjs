// Each area keeps its texts beside its code, in `texts/<language>.json`. This joins them into the one file a
// language that the app loads. With --check it also reports texts that are missing somewhere.
import { existsSync, globSync, mkdirSync, readFileSync, watch, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = dirname(dirname(fileURLToPath(import.meta.url)));
const output = join(root, '.generated/i18n');
const languages = ['en', 'es', 'fr', 'ru'];

/** Adds the texts of a fragment; one key in two fragments is a mistake that nobody would find otherwise. */
function merge(table, fragment, file, path = '') {
  for (const [key, value] of Object.entries(fragment)) {
    const held = table[key];
    if (typeof held === 'object' && typeof value === 'object') merge(held, value, file, `${path}${key}.`);
    else if (held === undefined) table[key] = structuredClone(value);
    else throw new Error(`${file}: "${path}${key}" is already a text of another area`);
  }
  return table;
}

/** A file that is only touched would make a running app reload. */
function writeChanged(file, text) {
  if (!existsSync(file) || readFileSync(file, 'utf8') !== text) writeFileSync(file, text);
}

/** French has a space before and after some signs. No line may break there. */
const withFirmSpaces = (text) => text.replace(/ (?=[:;!?»])|(?<=«) /g, '\u00a0');

function joinTexts() {
  mkdirSync(output, { recursive: true });
  const tables = {};
  for (const language of languages) {
    const files = globSync(`src/app/**/texts/${language}.json`, { cwd: root }).sort();
    const table = {};
    for (const file of files) merge(table, JSON.parse(readFileSync(join(root, file), 'utf8')), file);
    tables[language] = table;
    writeChanged(join(output, `${language}.json`), withFirmSpaces(JSON.stringify(table)));
  }
  return tables;
}

function flatten(table, path = '', texts = new Map()) {
  for (const [key, value] of Object.entries(table)) {
    if (typeof value === 'object') flatten(value, `${path}${key}.`, texts);
    else texts.set(path + key, value);
  }
  return texts;
}

const placeholders = (text) =>
  [...text.matchAll(/{{\s*(\w+)\s*}}/g)]
    .map(([, name]) => name)
    .sort()
    .join();

/** Keys as the code writes them: piped, given to a field or the translation service, or marked by name. */
function usedKeys() {
  const key =
    /['"`]([\w-]+(?:\.[\w-]+)*)['"`]\s*\|\s*translate|(?:ranslate\w*\.(?:instant|get|stream)|\b_)\(\s*['"`]([\w-]+(?:\.[\w-]+)*)['"`]|\s(?:label|\w+Label|placeHolder|hint)="([\w-]+(?:\.[\w-]+)*)"/g;
  const used = new Map();
  for (const file of globSync('src/app/**/*.{ts,html}', { cwd: root })) {
    if (file.endsWith('.spec.ts')) continue;
    const source = readFileSync(join(root, file), 'utf8');
    if (!/ranslate|<orvo-/.test(source)) continue;
    for (const [, piped, called, given] of source.matchAll(key)) used.set(piped ?? called ?? given, file);
  }
  return used;
}

/** The forms that a text has for its numbers stand beside it: see core/i18n/counted-text.parser.ts. */
const withoutForm = (key) => key.replace(/_(one|few|many|other)$/, '');

/** English for everybody. */
const insurersWords = [
  'insurance_reservation.orvo_landing_text',
  'insurance_reservation.terms_and_conditions_header',
];

/** Single words may be the same in two languages. */
const isLeftInEnglish = (key, text, english) =>
  text === english && /\p{L} \p{L}/u.test(text) && !insurersWords.includes(key);

/** What a template says by itself, beside the texts: only what is English for everybody, and then marked as such. */
async function fixedWords() {
  const { parseTemplate, TmplAstRecursiveVisitor, tmplAstVisitAll } = await import('@angular/compiler');
  const readAloud = ['alt', 'aria-label', 'placeholder', 'title'];
  const found = [];
  for (const file of globSync('src/app/**/*.{ts,html}', { cwd: root, exclude: ['**/*.spec.ts'] })) {
    const source = readFileSync(join(root, file), 'utf8');
    const template = file.endsWith('.html') ? source : source.match(/^ {2}template: (['`])(.*?)\1,?$/ms)?.[2];
    if (!template) continue;
    const find = (text) =>
      /\p{L}{2}/u.test(text) && found.push(`${file}: "${text.trim()}" is no text of any language`);
    class Reader extends TmplAstRecursiveVisitor {
      visitElement(element) {
        if (element.attributes.some(({ name }) => name === 'lang' || name === 'translate')) return;
        for (const { name, value } of element.attributes) if (readAloud.includes(name)) find(value);
        super.visitElement(element);
      }
      visitComponent = this.visitElement;
      visitText = ({ value }) => find(value);
      visitBoundText = ({ value }) => value.ast.strings.forEach(find);
    }
    tmplAstVisitAll(new Reader(), parseTemplate(template, file).nodes);
  }
  return found;
}

async function checkTexts() {
  const tables = joinTexts();
  const english = flatten(tables.en);
  const faults = [];
  for (const language of languages.slice(1)) {
    const texts = flatten(tables[language]);
    for (const key of english.keys()) if (!texts.has(key)) faults.push(`${language}: "${key}" is missing`);
    for (const [key, text] of texts) {
      const original = english.get(key) ?? english.get(withoutForm(key));
      if (original === undefined) faults.push(`${language}: "${key}" is unknown in English`);
      else if (placeholders(text) !== placeholders(original))
        faults.push(`${language}: "${key}" has other placeholders`);
      else if (isLeftInEnglish(key, text, original)) faults.push(`${language}: "${key}" is still English`);
    }
  }
  for (const [key, file] of usedKeys())
    if (!english.has(key)) faults.push(`en: "${key}" is missing, used in ${file}`);
  return [...faults, ...(await fixedWords())];
}

function watchTexts() {
  watch(join(root, 'src/app'), { recursive: true }, (_, file) => {
    if (!/texts[\\/]\w+\.json$/.test(file ?? '')) return;
    try {
      joinTexts();
    } catch (error) {
      console.error(error.message);
    }
  });
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  if (process.argv.includes('--check')) {
    const faults = await checkTexts();
    faults.forEach((fault) => console.error(fault));
    process.exitCode = faults.length ? 1 : 0;
  } else {
    joinTexts();
    if (process.argv.includes('--watch')) watchTexts();
  }
}
