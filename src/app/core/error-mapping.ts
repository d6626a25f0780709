import type { ErrorEntry, ErrorList, RequestError } from './api-types';
import { GENERIC_ERROR } from './util-toasts';

/** A failed response, as far as it could be read. Status 0 means that there was none. */
export interface FailedReply {
  status: number;
  text: string;
  /** The app has not sent the request. Once it has, no error proves that the server did not receive it. */
  unsent?: boolean;
  /** The caller explains the details that the server sends with a refusal. */
  details?: boolean;
}

interface ErrorBody {
  statusCode?: unknown;
  message?: unknown;
  data?: unknown;
}

/** Shows the warnings for a wrong password instead of the usual toast. */
export const WRONG_PASSWORD: ErrorEntry = { errorType: 'wrong_password' };

/** For a status whose meaning depends on the server's message. Other messages mean `otherwise`, or the default. */
export const byMessage =
  (entries: Record<string, ErrorEntry>, otherwise: ErrorEntry | false = false) =>
  (message = ''): ErrorEntry | false =>
    Object.hasOwn(entries, message) ? entries[message] : otherwise;

/** Refusals that share the status of an insufficient balance although there is enough money. */
export const ABOVE_LIMIT: Record<string, ErrorEntry> = {
  'The transaction value is above the transactions daily limit.': {
    errorType: 'no_limits',
    errorMessage: 'O valor da transação excede o limite diário.',
  },
  'Value of transfer is over threshold.': {
    errorType: 'insufficient_funds',
    errorMessage: 'O valor da transferência excede o seu limite.',
  },
};

const PHOTO_ERRORS: [string[], string][] = [
  [['Unable to process photos', 'PROCESSING_FAIL'], 'Opa! A qualidade da foto não está boa!'],
  [
    ['Unable to retrieve information from photos', 'NO_INFO'],
    'Opa! Não conseguimos extrair as informações. Tire nova foto!',
  ],
  [['Unable to retrieve CPF from photos', 'NO_CPF'], 'Não conseguimos fazer a leitura do CPF na foto. Tire nova foto!'],
  [
    ['Document CPF does not match user CPF', 'CPF_NO_MATCH'],
    'Você tem certeza que este documento está correto? Use seu documento original.',
  ],
  [
    ['The face picture and the document picture does not match', 'FACE_NO_MATCH'],
    'A imagem do seu documento não foi reconhecida. Tire nova foto!',
  ],
  [['Billet not registered or already paid'], 'Boleto sem registro ou liquidado.'],
  [['Billet has been paid', 'The billet appears on the bills paid list'], 'Identificamos que este boleto já foi pago.'],
];

/** What a status means where the action does not define it. */
function defaultEntry(status: number, message: string, business: boolean): ErrorEntry {
  switch (status) {
    case 500:
      return { errorType: 'server_error', errorMessage: GENERIC_ERROR };
    case 400:
      return {
        errorType: 'bad_request',
        errorMessage: message.includes('Card Already registered:')
          ? 'Este cartão já está registrado.'
          : 'Por favor, verifique os dados informados e tente novamente.',
      };
    case 401:
      return {
        errorType: 'unauthorized',
        errorMessage: `O número de ${business ? 'CNPJ ou CPF' : 'CPF'} ou a senha informados estão incorretos.`,
      };
    case 412:
      if (message === '2FA is not activated for this user') return {};
      if (Object.hasOwn(ABOVE_LIMIT, message)) return ABOVE_LIMIT[message];
      return { errorType: 'not_enough_funds', errorMessage: 'Você não possui saldo suficiente.' };
    case 422: {
      const known = PHOTO_ERRORS.find(([messages]) => messages.includes(message))?.[1];
      const unknown = message === 'Missing photo' ? false : 'Foi encontrado um erro na validação da sua informação.';
      return { errorType: 'validation_error', errorMessage: known ?? unknown };
    }
    case 424:
      return {
        errorType: 'failed_dependency',
        errorMessage:
          message === 'Not enough funds.'
            ? 'Você não possui saldo suficiente.'
            : 'Algo deu errado. Por favor, tente novamente mais tarde.',
      };
    case 428:
      return {
        errorType: 'unauthorized',
        errorMessage: 'Você deve definir sua primeira senha antes de efetuar o login.',
      };
    default:
      return { errorType: 'unidentified', errorMessage: GENERIC_ERROR };
  }
}

/** Finds the type and message of a failure: in the action's own list first, then among the defaults above. */
export function mapError(reply: FailedReply, errorList: ErrorList = {}, business = false): RequestError {
  const { status } = reply;
  const body = parseBody(reply.text);
  const message = typeof body.message === 'string' ? body.message : undefined;
  const isUncertain = status < 400 || status >= 500;
  // The status in the body counts only if the action lists nothing for the status of the response.
  const listed = errorList[status] ?? errorList[body.statusCode as number] ?? (isUncertain ? errorList[0] : undefined);
  const entry = typeof listed === 'function' ? listed(message) : listed;

  const error: RequestError = {};
  if (entry) Object.assign(error, { errorType: entry.errorType, errorMessage: entry.errorMessage ?? false });
  else if (!body.data || !reply.details) Object.assign(error, defaultEntry(status, message?.trim() ?? '', business));
  if (body.data && reply.details) error.errorData = body.data;
  if (entry && entry.uncertain) error.uncertain = entry.uncertain;
  else if (reply.unsent || status === 429) error.unsent = true;
  else if (isUncertain) error.uncertain = true;
  return error;
}

function parseBody(text: string): ErrorBody {
  try {
    const body = JSON.parse(text) as unknown;
    return body && typeof body === 'object' ? body : {};
  } catch {
    console.warn('Error while atempting to get response error data object');
    return {};
  }
}
