// Part of npm run types: checks that every value a page reads from its form is a field of that form. Fields are markup,
// where the compiler can't detect a misspelt name: the page would get no value.
import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import ts from 'typescript';

const { config } = ts.readConfigFile('tsconfig.json', ts.sys.readFile);
const { fileNames, options } = ts.parseJsonConfigFileContent(config, ts.sys, '.');
options.types = [];
const host = ts.createCompilerHost(options);
// Resolving only the app's own files is enough, and ten times faster.
host.resolveModuleNameLiterals = (names, from) =>
  names.map(({ text }) =>
    /^[.@](\.?\/|core|kit|native|screens)/.test(text)
      ? ts.resolveModuleName(text, from, options, host)
      : { resolvedModule: undefined },
  );
const program = ts.createProgram(fileNames, options, host);
const types = program.getTypeChecker();

const components = program.getSourceFiles().flatMap((source) => {
  const { fileName: file, text } = source;
  const selector = /\n {2}selector: '(.+)'/.exec(text)?.[1];
  if (!selector || file.includes('node_modules')) return [];
  const [, url, inline] = /\n {2}templateUrl: '(.+)'|\n {2}template: `([^]*?)\n {2}`/.exec(text) ?? [];
  return { file, source, selector, markup: url ? readFileSync(join(dirname(file), url), 'utf8') : (inline ?? '') };
});
const pieces = new Map(components.map((component) => [component.selector, component]));

/** A page's markup, with the markup and the code of the components in it. Some name their fields in code. */
function allOf(markup, seen = new Set()) {
  const inside = [...markup.matchAll(/<([a-z]+-[a-z-]+)/g)].map(([, tag]) => pieces.get(tag));
  const added = inside.filter((piece) => piece && !seen.has(piece) && seen.add(piece));
  return markup + added.map((piece) => piece.source.text + allOf(piece.markup, seen)).join('');
}

/** The names of the values that a page's method expects from the form. */
function namesIn(source, method) {
  const members = source.statements.filter(ts.isClassDeclaration).flatMap(({ members }) => [...members]);
  const values = members.find(({ name }) => name?.getText(source) === method)?.parameters?.[0];
  if (!values) return [];
  const read = ts.isObjectBindingPattern(values.name) ? values.name.elements : [];
  const required = types.getTypeAtLocation(values).getProperties();
  return [
    // `text` leaves out the quotes of 'cpf-cnpj'. A rest element names no field.
    ...read.flatMap(({ propertyName, name, dotDotDotToken }) => (dotDotDotToken ? [] : (propertyName ?? name).text)),
    ...required.filter(({ flags }) => !(flags & ts.SymbolFlags.Optional)).map(({ name }) => name),
  ];
}

const faults = components.flatMap(({ file, source, markup }) => {
  // Pages add fields of their own to a component with a slot.
  if (markup.includes('<ng-content')) return [];
  return [...markup.matchAll(/<([\w-]+)[^<]*\((?:s|otherS)ubmitted\)="(\w+)\(\$event\)"/g)].flatMap(
    ([, tag, method]) => {
      // Other outputs are typed: the compiler checks them.
      if (!pieces.get(tag)?.source.text.includes('output<FormValues>')) return [];
      const fields = allOf(markup);
      const missing = new Set(namesIn(source, method).filter((name) => !new RegExp(`['"]${name}['".]`).test(fields)));
      return [...missing].map((name) => `${file}: ${method} takes "${name}", which is no field of its form.`);
    },
  );
});
for (const fault of faults) console.error(fault);
process.exitCode = faults.length && 1;
