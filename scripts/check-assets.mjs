// Checks that every picture and every glyph that the code names is there: a missing one shows only on the screen.
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

/** What the code names and the app lacks. `pictures` are the files under assets/images, `glyphs` the icon names. */
export function assetFaults(sources, pictures, glyphs) {
  return Object.entries(sources).flatMap(([path, source]) => {
    // The marks of the vehicle makes come from the back end.
    const addresses = [
      ...source.matchAll(/(?<!TvrWeb\/)assets\/images\/((?:\{\{.*?\}\}|\$\{.*?\}|[^'"`)\s])*)/g),
    ];
    const missing = addresses
      .map(([, address]) => address)
      .filter(address => !pictures.some(picture => pattern(address).test(picture)));
    // Where an address is put together from parts, its file names stand alone.
    const names = addresses.some(([, address]) => !/^[\w/.-]+\.\w+$/.test(address))
      ? [...source.matchAll(/(?<!\+\s*)['"`]([\w-]+\.(?:png|svg|gif))['"`]/g)].map(([, name]) => name)
      : [];
    const missingNames = names.filter(name => !pictures.some(picture => picture.split('/').pop() === name));
    const missingGlyphs = [...source.matchAll(/class(?:Name)?="[^"]*?\bicon-(?!button\b)([\w-]+)/g)]
      .map(([, glyph]) => glyph)
      .filter(glyph => !glyphs.includes(glyph));
    return [
      ...[...missing, ...missingNames].map(name => `${path}: no picture ${name}`),
      ...missingGlyphs.map(glyph => `${path}: no icon ${glyph}`),
    ];
  });
}

/** The entries of the side menu whose icon its stylesheet doesn't know. */
export function menuFaults(menu, styles) {
  return [...menu.matchAll(/\bname: '([\w-]+)'/g)]
    .map(([, name]) => name)
    .filter(name => !new RegExp(`^\\s*${name}: '`, 'm').test(styles))
    .map(name => `the side menu: no icon for "${name}" in layout.page.scss`);
}

/** Any text may stand where the code fills in a value, or goes on after the end of the quoted text. */
function pattern(address) {
  const parts = address.split(/\{\{.*?\}\}|\$\{.*?\}/).map(part => part.replace(/[.+*?()[\]\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.+')}${/\.\w+$/.test(address) ? '' : '.+'}$`);
}

function checkProject() {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const list = folder =>
    readdirSync(join(root, folder), { recursive: true }).map(name => name.replaceAll('\\', '/'));
  const code = list('src').filter(path => /(?<!\.spec)\.(ts|html|scss)$/.test(path));
  const sources = Object.fromEntries(code.map(path => [path, readFileSync(join(root, 'src', path), 'utf8')]));
  const fonts = JSON.parse(readFileSync(join(root, 'scripts/icons/glyphs.json'), 'utf8'));
  const layout = 'app/pages/client/layout';
  return [
    ...assetFaults(sources, list('src/assets/images'), Object.keys(fonts.Glyn)),
    ...menuFaults(sources[`${layout}/menu.ts`], sources[`${layout}/layout.page.scss`]),
  ];
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const faults = checkProject();
  faults.forEach(fault => console.error(fault));
  process.exitCode = faults.length ? 1 : 0;
}
