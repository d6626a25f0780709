import type { On } from '../operation.ts';
import { customers } from './userdata/customers.ts';
import { signIn } from './userdata/sign-in.ts';

/** Each registers the operations of one area of the server. */
export const areas: ((on: On) => void)[] = [signIn, customers];
