import { formatDate } from '../dates';

/** Which rules an account password breaks; all false if it is good. */
export interface PasswordStrength {
  birthDateError: boolean;
  differentNumbersError: boolean;
  sequentialNumbersError: boolean;
}

/** The rules for the six digits of an account password. */
export function passwordStrength(password: string, birthDate: Date | string): PasswordStrength {
  const birthday = formatDate('DMYY', birthDate);
  const digits = [...password];
  const steps = digits.slice(1).filter((digit, i) => Math.abs(Number(digit) - Number(digits[i])) === 1);
  const repeated = digits.filter((digit) => digits.indexOf(digit) !== digits.lastIndexOf(digit));
  return {
    birthDateError: birthday !== '' && password.includes(birthday),
    differentNumbersError: repeated.length >= 3,
    sequentialNumbersError: steps.length >= 4,
  };
}
