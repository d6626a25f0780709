import { checkDigit, isBill } from '../money/bill-line';

/** Parses an amount: "R$ 1.234,56" is 1234.56, and an empty text is 0. */
export const amountOf = (text: string) => Number(text.replace(/[^\d,]/g, '').replace(',', '.'));

function isDate(text: string): boolean {
  const [day, month, year] = text.split('/').map(Number);
  const date = new Date(0);
  date.setFullYear(year, month - 1, day);
  return text.length === 10 && date.getDate() === day && date.getMonth() === month - 1;
}

function isCardNumber(text: string): boolean {
  const digits = text.replace(/\D/g, '');
  return text.length >= 12 && checkDigit(digits.slice(0, -1)) === Number(digits.at(-1));
}

/** Accepts web addresses, even without "https://". Refuses script URLs, even if they contain a web address. */
function isUrl(text: string): boolean {
  try {
    const { protocol } = new URL(/^[a-z][a-z\d+.-]*:\/\//i.test(text) ? text : `https://${text}`);
    return ['http:', 'https:'].includes(protocol);
  } catch {
    return false;
  }
}

const CPF = 'O número de CPF informado é inválido.';
const CNPJ = 'O número de CNPJ informado é inválido.';

/** Each rule returns the error message for an invalid text, and false for a valid one. */
export const rules: Record<string, ((text: string) => string | false) | undefined> = {
  'billet-digitableLine': (text) => !isBill(text) && 'O código de barras informado é inválido.',
  'card-name': (text) =>
    text.length > 20
      ? 'Por favor, insira um nome de no máximo 20 caracteres.'
      : !text.includes(' ') && 'Por favor, informe o nome completo.',
  'card-number': (text) => !isCardNumber(text) && 'O cartão informado é inválido.',
  cpf: (text) => text.length !== 14 && CPF,
  cnpj: (text) => text.length < 18 && CNPJ,
  'cpf-cnpj': ({ length }) => (length < 14 ? CPF : length > 14 && length < 18 && CNPJ),
  'date-full': (text) => !isDate(text) && 'O formato de data informado é inválido.',
  'date-semifull': (text) => !/^(0[1-9]|1[0-2])\/\d\d$/.test(text) && 'O formato de validade informado é inválido.',
  email: (text) => !/^[\w.+-]+@([a-z\d-]+\.)+[a-z]+$/i.test(text) && 'O endereço de e-mail informado é inválido.',
  evp: (text) => !/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(text) && 'A chave aleatória informada é inválida.',
  'full-name': (text) =>
    !/^[a-zA-ZÀ-ÖØ-öø-ÿ]+\s+[a-zA-ZÀ-ÖØ-öø-ÿ\s]{2,}$/.test(text.trim()) && 'Por favor, informe o nome completo.',
  height: (text) => (Number(text) < 50 || Number(text) > 260) && 'Informe a altura em centímetros, como 170.',
  imei: (text) => !/^\d{15,17}$/.test(text.replace(/\D/g, '')) && 'O número IMEI informado é inválido.',
  'last-digits': (text) => text.length !== 4 && 'Verifique se os 4 últimos números foram digitados corretamente.',
  'military-number': (text) => /[^a-z\d]/i.test(text) && 'O número militar só pode conter números e letras.',
  url: (text) => !isUrl(text) && 'A URL informada é inválida.',
  phone: (text) =>
    text.length === 14
      ? 'Verifique se o número foi digitado corretamente, incluindo o digito “9”'
      : !/^\([^0].\) 9.{9}$/.test(text) && 'O número de telefone informado é inválido.',
  'password-card': (text) => text.length !== 4 && 'Sua senha precisa ter 4 dígitos.',
  'password-numeric': (text) => text.length !== 6 && 'Sua senha precisa ter 6 dígitos.',
  'security-question': (text) => text.length < 3 && 'Por favor, insira uma pergunta de no mínimo 3 caracteres.',
  'security-answer': (text) =>
    text.length < 3
      ? 'Por favor, insira uma resposta de no mínimo 3 caracteres.'
      : text.trim().includes(' ') && 'Por favor, não utilize espaços na resposta.',
  rg_state: (text) => text.length !== 2 && 'Informe a sigla do estado, como SP.',
  weight: (text) => !amountOf(text) && 'O peso informado é inválido.',
  zipcode: (text) => text.length < 9 && 'O CEP informado é inválido.',
};

/** Error messages for a repetition that differs, by the name of the repeated field. All others are passwords. */
const mismatches: Record<string, string | undefined> = {
  email: 'Os e-mails informados devem coincidirem.',
  cellphone: 'Os celulares informados devem coincidirem.',
};
export const mismatch = (name = '') => mismatches[name] ?? 'As senhas informadas devem coincidirem.';
