import {
  cpSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  rmdirSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join, relative } from 'node:path';

const listName = '.made-files.json';

/**
 * Makes `target` hold the files of `source` and answers how many changed. What the development tools have put there
 * themselves stays, such as build results and the paths of this machine.
 */
export function replaceFolder(source, target) {
  const files = filesOf(source);
  const list = join(target, listName);
  const earlier = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : [];
  const kept = new Set(files);
  const changed = files.filter(file => !isSame(join(source, file), join(target, file)));
  const leftOver = earlier.filter(file => !kept.has(file) && existsSync(join(target, file)));

  for (const file of changed) {
    mkdirSync(dirname(join(target, file)), { recursive: true });
    cpSync(join(source, file), join(target, file));
  }
  for (const file of leftOver) {
    rmSync(join(target, file));
    removeEmptyFolders(dirname(join(target, file)));
  }
  if (changed.length || leftOver.length) {
    writeFileSync(list, JSON.stringify(files, undefined, 1));
  }
  return changed.length + leftOver.length;
}

export function filesOf(folder) {
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => relative(folder, join(entry.parentPath, entry.name)))
    .sort();
}

function isSame(source, target) {
  return existsSync(target) && readFileSync(source).equals(readFileSync(target));
}

function removeEmptyFolders(folder) {
  if (readdirSync(folder).length === 0) {
    rmdirSync(folder);
    removeEmptyFolders(dirname(folder));
  }
}
