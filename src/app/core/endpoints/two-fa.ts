import { Endpoint } from '../endpoint';
import { byMessage } from '../error-mapping';
import { path } from '../path';

interface TwoFactorRegistration {
  email: string;
  /** "YYYY-MM-DD" */
  birthDate: string;
  securityAnswer: string;
  /** The push service's token for the phone. */
  deviceId: string;
}

export class TwoFaEndpoint extends Endpoint {
  /** Whether the code is valid at the current time. */
  async action__VerifyValidity(arg: { authToken: string }) {
    const result = await this.send<{ isValid?: unknown; now?: unknown }>({
      path: path`2fa/verifyValidity/${arg.authToken}`,
    });
    if (result.status === 'error') return result;
    const { isValid, now } = result.data;
    return { status: 'success' as const, isValid: isValid === true, now };
  }

  action__Register(arg: TwoFactorRegistration) {
    return this.reply<{ sharedsecret: string }>({
      method: 'POST',
      path: '2fa/register',
      answer: { sharedsecret: '' },
      body: arg,
      errors: {
        0: {
          errorMessage:
            'Ainda não recebemos a confirmação de que o seu Token foi habilitado neste aparelho. Por favor, tente novamente.',
        },
        401: { errorType: 'unauthorized' },
        412: byMessage({
          '2FA is not activated for this user': {
            errorType: 'precondition_failed',
            errorMessage:
              'Sua conta ainda está em processo de aprovação, você será comunicado por email quando sua adesão for aprovada!',
          },
        }),
      },
    });
  }
}
