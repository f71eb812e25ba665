/** A page of the sandbox. What is filled in is escaped. */
export function html(texts: TemplateStringsArray, ...values: unknown[]): string {
  return texts.reduce((page, text, index) => {
    const value = values[index - 1];
    return page + (value instanceof Markup ? value.text : escaped(String(value ?? ''))) + text;
  });
}

/** Markup that `html` has made already. */
export class Markup {
  readonly text: string;
  constructor(text: string | string[]) {
    this.text = [text].flat().join('');
  }
}

const escaped = (text: string): string =>
  text.replace(/[&<>"']/g, character => `&#${character.charCodeAt(0)};`);

export const page = (title: string, content: string): string =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <link rel="stylesheet" href="/sandbox/sandbox.css" />
      </head>
      <body class="phone">
        <section>
          <h1>${title}</h1>
          ${new Markup(content)}
        </section>
      </body>
    </html>`;
