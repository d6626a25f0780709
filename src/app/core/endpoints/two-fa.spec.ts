import { describeArea } from '../testing/catalogue';

describeArea('2fa', {
  requests: {
    VerifyValidity: [{ authToken: '123456' }, 'GET 2fa/verifyValidity/123456'],
    Register: [
      { email: 'ana@example.com', birthDate: '1990-05-10', securityAnswer: 'azul', deviceId: 'device' },
      'POST 2fa/register',
      { email: 'ana@example.com', birthDate: '1990-05-10', securityAnswer: 'azul', deviceId: 'device' },
    ],
  },
  refusals: [
    ['Register', 401, undefined, 'unauthorized', false],
    [
      'Register',
      412,
      '2FA is not activated for this user',
      'precondition_failed',
      'Sua conta ainda está em processo de aprovação, você será comunicado por email quando sua adesão for aprovada!',
    ],
    ['Register', 412, 'other', 'not_enough_funds', 'Você não possui saldo suficiente.'],
  ],
});
