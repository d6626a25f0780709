import { join } from '../join';
import { CardActions } from './cards';
import { ContactActions } from './contacts';
import { CustomerActions } from './customers';
import { InsuranceActions } from './insurance';
import { MarketplaceActions } from './marketplace';
import { MemberActions } from './members';
import { MessageActions } from './messages';
import { PlatformActions } from './platform';
import { ProfileActions } from './profile';
import { SecurityActions } from './security';
import { SignInActions } from './sign-in';

/** The server's largest area; each file here holds the actions of one subject. */
export const UserdataEndpoint = join(
  SignInActions,
  SecurityActions,
  ProfileActions,
  CustomerActions,
  MemberActions,
  CardActions,
  ContactActions,
  MarketplaceActions,
  InsuranceActions,
  MessageActions,
  PlatformActions,
);

export type * from './cards';
export type * from './contacts';
export type * from './customers';
export type * from './insurance';
export type * from './marketplace';
export type * from './members';
export type * from './messages';
export type * from './platform';
export type * from './profile';
export type * from './security';
export type * from './sign-in';
