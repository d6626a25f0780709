export const NOT_ENOUGH_FUNDS = { errorType: 'not_enough_funds', errorMessage: 'Você não possui saldo suficiente.' };
export const ZERO_VALUE = {
  'It is not possible to perform a transfer with zero value.': {
    errorType: 'zero_value',
    errorMessage: 'Não é possível realizar uma transferência com valor zero.',
  },
};
