import type { ErrorEntry } from '../../api-types';

export const CPF_UNKNOWN: ErrorEntry = {
  errorType: 'user_not_found',
  errorMessage: 'O CPF informado não foi encontrado na nossa base.',
};
export const INVALID_PICTURE: ErrorEntry = {
  errorType: 'invalid_profile_picture',
  errorMessage: 'Não conseguimos processar a foto enviada. Por favor, selecione outra.',
};
