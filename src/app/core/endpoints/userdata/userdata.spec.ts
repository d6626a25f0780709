import { CODE, describeArea, NOW } from '../../testing/catalogue';
import { recorder, refusal } from '../../testing/recorder';

const INVALID_CPF = 'O número de CPF informado é inválido.';
const INVALID_CARD = 'O cartão informado é inválido.';

const credentials = { cpf: '52998224725', password: '123456', appVersion: '2.10.0', lastIp: null, location: 'unknown' };
const firstPassword = {
  cpf: '52998224725',
  password: '111111',
  newPassword: '246810',
  birthDate: '1990-05-10',
  securityAnswer: 'azul',
  securityQuestion: 'Cor preferida?',
};
const invitation = { name: 'Rui Lima', cpf: '11144477735', email: 'rui@example.com', cellphone: '11987654321' };
const cardRequest = {
  zipCode: '01310100',
  street: 'Avenida Paulista',
  number: '900',
  district: 'Bela Vista',
  city: 'São Paulo',
  state: 'SP',
  holderName: 'ANA LIMA',
  fees: { requestCard: 0, withdraw: 0, purchase: 0 },
  productId: 'product-1',
  password: '123456',
};
const activation = { cardId: 'card-1', last4Digits: '4321', password: '123456', cardPassword: '2468' };
const contact = { name: 'Rui Lima', pixKey: 'rui@example.com', pixType: 'email' };
const ticket = { type: 'Dúvidas', description: 'Como altero meu e-mail?' };

describeArea('userdata', {
  requests: {
    // Sign-in
    Login: [credentials, 'POST userdata/login', credentials, 'partner'],
    Password: [
      { cpf: '52998224725', password: '123456' },
      'POST userdata/login',
      { cpf: '52998224725', password: '123456' },
      'partner',
    ],
    CheckIfUserIsSubUser: [
      { documents: { cpf: '52998224725', cnpj: '11222333000181' } },
      'GET userdata/check-sub-user/11222333000181/52998224725',
      'partner untyped',
    ],
    UpdatePJUserPassword: [firstPassword, 'POST userdata/define-first-pj-password', firstPassword, 'partner'],
    CheckPasswordRequestTime: [
      undefined,
      'GET userdata/automated-recovery-release-time/automated-password-changing-delay',
      'partner untyped',
    ],

    // Security
    SendTokenToChangeSecurityQuestion: [{ confirmationType: 'sms' }, 'GET userdata/sendcode/sms', 'session untyped'],
    ValidateTokenValue: [{ userCode: '1234', other: true }, 'POST userdata/validatecode', { userCode: '1234' }],
    GetSecurityRequestTime: [undefined, 'GET userdata/automated-recovery-release-time', 'session untyped'],
    VerifyPJCustomerData: ['52998224725', 'GET userdata/verify-pj-customer-data/52998224725', 'session untyped'],
    Get2faRequestInfo: [undefined, 'GET userdata/get-2fa-request-info'],

    // Profile
    ResendEmailConfirmation: [undefined, 'GET userdata/resend-email-confirmation-notification', 'session untyped'],
    ResendSMSConfirmation: [undefined, 'GET userdata/resend-sms-confirmation-notification', 'session untyped'],
    GetTermsOfUseStatus: ['10', 'GET userdata/termsOfUse/10/status', 'session untyped'],
    GetTermsAndUseConditions: [undefined, 'GET userdata/customer/terms-of-use-accepted', 'session untyped'],
    GetPrivacySettings: [undefined, 'GET userdata/customer/privacy-settings', 'session untyped'],

    // Customers
    GetUserByCpf: [{ userLogin: '52998224725' }, 'GET userdata/getCustomerByCpf/52998224725'],
    GetUserByCnpj: [{ userLogin: '11222333000181' }, 'GET userdata/getCustomerByCnpj/11222333000181'],
    CheckUserAccounts: [{ accountDoc: '52998224725' }, 'GET userdata/getCustomerByCpf/52998224725?inAllPartners=true'],
    GetUserById: [{ userID: 'customer/1' }, 'GET userdata/get-customer/customer%2F1'],
    GetUserByDocumentToCustomerInvitted: [
      '52998224725',
      'GET userdata/getCustomerRegisteredByApi/52998224725',
      'partner',
    ],
    CheckCustomerByCpf: ['52998224725', 'GET userdata/checkCustomerByCpf/52998224725', 'partner untyped'],
    GetAccountBalance: [undefined, 'GET userdata/balance'],
    GetValidateSamePartnerAndArragement: [
      'customer-2',
      'GET userdata/validate-same-partner-and-arrangement/customer-2',
      'session untyped',
    ],

    // Sub-users and dependents
    GetUsers: [undefined, 'GET userdata/invited-customers', 'session untyped'],
    InvitePJUser: [invitation, 'POST userdata/invite-pj-customer', { ...invitation, token: CODE, now: NOW }],
    GetDependentsList: [undefined, 'GET userdata/pending-dependents', 'session untyped'],

    // Cards
    RequestCardProductInfo: [undefined, 'GET userdata/card-product'],
    RequestCard: [
      { ...cardRequest, lastDigits: '4321' },
      'POST userdata/request-card',
      { ...cardRequest, token: CODE, now: NOW },
    ],
    ActivateCard: [activation, 'POST userdata/card/active', { ...activation, token: CODE, now: NOW }],
    ResetCardPassword: [
      {
        cardId: 'card-1',
        cardData: {
          cardId: 'card-1',
          password: '123456',
          last4Digits: '4321',
          cardPasswordOld: '1',
          cardPassword: '2',
        },
      },
      'POST userdata/card/change-pin/card-1',
      { password: '123456', last4Digits: '4321', cardPasswordOld: '1', cardPassword: '2', token: CODE, now: NOW },
    ],

    // Contacts
    GetContacts: [undefined, 'GET userdata/contact', 'session untyped'],
    GetContact: [{ contactId: 'contact-1' }, 'GET userdata/contact/contact-1'],
    CreateContact: [contact, 'POST userdata/contact', contact],

    // Shops and payment codes
    GetMarketplace: [undefined, 'GET userdata/marketplace', 'session untyped'],
    GetActivesCashbackRules: [undefined, 'GET userdata/cashback-rules/actives', 'session untyped'],
    GetCashbackRuleOfMarketplace: ['shop-1', 'GET userdata/cashback-rules/marketplace/shop-1', 'session untyped'],
    GetMarketplaceByQRCode: ['a/b', 'GET userdata/marketplace/hash-qr-code/a%2Fb', 'session untyped'],
    GetMarketplaceByCustomerDocument: [
      '11222333000181',
      'GET userdata/marketplace/customer-document/11222333000181',
      'session untyped',
    ],
    GetMarketplaceByCategory: [
      { categoryId: '7', name: '' },
      'GET userdata/marketplace-by-category/7?name=',
      'session untyped',
    ],
    GetMarketplaceCategoryByFeatureKey: [
      'corvento-casa',
      'GET userdata/marketplace/category-by-feature/corvento-casa',
      'session untyped',
    ],
    GetQrCodePaymentByHash: ['a/b?c', 'GET userdata/qr-code-payment/a%2Fb%3Fc', 'session untyped'],

    // Insurance
    GetBrandsList: [undefined, 'GET userdata/insurance/get-brands', 'session untyped'],
    GetInsurances: [undefined, 'GET userdata/insurance/get-insurance', 'session untyped'],
    GetCellphoneInsurances: [undefined, 'GET userdata/insurance/get-insurances', 'session untyped'],

    // Messages
    GetBannerInfo: [undefined, 'GET userdata/banner', 'session untyped'],
    NotificationsGetList: [undefined, 'GET userdata/notification/list', 'session untyped'],
    NotificationsRead: [undefined, 'GET userdata/notification/read', 'session untyped'],
    SubmitSupportTicket: [ticket, 'POST userdata/support-ticket', ticket],
    GetMyAffiliationCode: [undefined, 'GET userdata/my-affiliate-code', 'session untyped'],
    GetAffiliateCode: ['ANA10', 'GET userdata/affiliate/ANA10', 'partner'],
    ReferAFriend: [{ message: 'Oi!' }, 'POST userdata/user-referral', { message: 'Oi!' }],

    // Partner and platform
    GetPartnerInfo: ['partner-1', 'GET userdata/partner/partner-1', 'session untyped'],
    GetPartnerAccount: [undefined, 'GET userdata/get-partners-accounts', 'session untyped'],
    GetActiveFeaturesWithoutAuthorization: [undefined, 'GET userdata/features/active', 'partner'],
    GetAvailableFeatures: [undefined, 'GET userdata/features/parametrized'],
    GetParameterByName: ['affiliate-url', 'GET userdata/parameters/affiliate-url'],
    GetBanks: [undefined, 'GET userdata/v2/bank-info', 'session untyped'],
    GetInstitutionsList: [undefined, 'GET userdata/customer/institution-data', 'session untyped'],
    CheckForHoliday: [{ date: '2027-04-21' }, 'GET userdata/holiday?date=2027-04-21', 'session untyped'],
    GetAdhesionValidationProcessDeadline: [
      undefined,
      'GET userdata/adhesion-validation-process-deadline',
      'partner untyped',
    ],
  },
  refusals: [
    ['Login', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['Login', 404, undefined, 'invalid_credentials', 'O número de CPF ou a senha informados estão incorretos.'],
    [
      'Login',
      428,
      undefined,
      'precondition_required',
      'Você deve definir sua primeira senha antes de efetuar o login.',
    ],
    ['Password', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['Password', 404, undefined, 'invalid_credentials', 'A senha informada está incorreta.'],
    ['GetUserByCpf', 404, undefined, 'user_not_found', false],
    ['GetUserByCpf', 400, undefined, 'invalid_cpf', INVALID_CPF],
    ['GetUserByCnpj', 404, undefined, 'user_not_found', false],
    ['GetUserByCnpj', 400, undefined, 'invalid_cnpj', 'O número de CNPJ informado é inválido.'],
    ['CheckUserAccounts', 404, undefined, 'user_not_found', false],
    ['GetUserByDocumentToCustomerInvitted', 404, undefined, 'user_not_found', false],
    ['CheckCustomerByCpf', 400, undefined, 'invalid_cpf', INVALID_CPF],
    ['CheckCustomerByCpf', 404, undefined, 'user_not_found', 'O CPF informado não foi encontrado na nossa base.'],
    ['CheckCustomerByCpf', 412, undefined, 'precondition_failed', 'A pessoa responsável deve ter mais de 18 anos.'],
    ['InvitePJUser', 406, undefined, 'not_acceptable', 'Somente usuários CNPJ podem convidar usuários.'],
    [
      'InvitePJUser',
      409,
      undefined,
      'conflict',
      'Nome, CPF ou e-mail já se encontra em nossa base e não podem ser repetidos. Altere os dados e tente novamente.',
    ],
    ['RequestCard', 400, undefined, 'bad_request', 'Não foi possível solicitar o cartão'],
    ['RequestCard', 401, undefined, undefined, 'Não foi possivel solicitar o cartão'],
    ['RequestCard', 403, undefined, 'forbidden', 'Não foi possível solicitar o cartão'],
    ['RequestCard', 404, undefined, 'not_found', 'Não foi possível carregar o cartão'],
    ['ActivateCard', 400, undefined, 'bad_request', false],
    ['ActivateCard', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['ActivateCard', 404, undefined, 'card_not_found', INVALID_CARD],
    ['ActivateCard', 424, undefined, 'card_activated', 'O cartão informado já foi ativado.'],
    ['ResetCardPassword', 401, 'Password Invalid. (1)', 'wrong_password', false],
    [
      'CreateContact',
      409,
      'This bank is already registered for this CPF',
      'contact_bank_exists',
      'O banco e CPF informados já foram cadastrados em outro contato.',
    ],
    [
      'CreateContact',
      409,
      'This description is already registered for this CPF',
      'contact_description_exists',
      'A descrição e CPF informados já foram cadastrados em outro contato.',
    ],
    ['CreateContact', 409, 'other', 'contact_exists', 'O contato informado já foi cadastrado.'],
    [
      'CreateContact',
      503,
      undefined,
      'invalid_profile_picture',
      'Não conseguimos processar a foto enviada. Por favor, selecione outra.',
    ],
    ['GetAffiliateCode', 404, undefined, 'affiliate_not_found', 'Não encontramos nenhum afiliado.'],
    ['GetAffiliateCode', 400, undefined, 'invalid_code', 'Não encontramos nenhum afiliado.'],
    [
      'GetValidateSamePartnerAndArragement',
      406,
      undefined,
      'transaction_between_customers_not_allowed',
      'Não localizamos este cliente em nossa base! Confira seus dados e tente novamente!',
    ],
    ['GetQrCodePaymentByHash', 404, undefined, 'qr_code_not_found', 'QRCode não encontrado com o código informado.'],
    ['GetMarketplaceByCategory', 404, undefined, 'marketplace_category_not_found', 'Categoria não encontrada.'],
    [
      'GetMarketplaceCategoryByFeatureKey',
      404,
      undefined,
      'marketplace_category_not_found',
      'Categoria não encontrada.',
    ],
  ],
});

describe('userdata', () => {
  it.each([
    ['1.0.0-rc', '1.0.0-rc'],
    ['1.0.0-rc1', 'HML1.0.00'],
  ])('signs in as version %s with %s', async (appVersion, sent) => {
    const client = recorder({ status: 200, data: '{"token":"abc","firstLogin":true}' });
    expect(await client.apiCtrl.c('userdata:Login', { ...credentials, appVersion })).toEqual({
      token: 'abc',
      firstLogin: true,
    });
    expect(client.sent[0].body).toEqual({ ...credentials, appVersion: sent });
  });

  it('names the CNPJ too when a company cannot sign in', async () => {
    const client = recorder(refusal(404));
    const result = await client.apiCtrl.c('userdata:Login', { ...credentials, cnpj: '11222333000181' });
    expect(result).toMatchObject({
      errorMessage: 'O número de CNPJ ou CPF ou a senha informados estão incorretos.',
    });
  });

  it('asks for a sub-user by one document when there is no CPF', async () => {
    const { apiCtrl, sent } = recorder();
    await apiCtrl.c('userdata:CheckIfUserIsSubUser', { documents: { cnpj: '52998224725', cpf: '' } });
    expect(sent[0].request).toBe('GET userdata/check-sub-user/52998224725');
  });

  it('looks a longer document up as a CNPJ', async () => {
    const { apiCtrl, sent } = recorder();
    await apiCtrl.c('userdata:CheckUserAccounts', { accountDoc: '11222333000181' });
    expect(sent[0].request).toBe('GET userdata/getCustomerByCnpj/11222333000181?inAllPartners=true');
  });

  it('requests no card without a soft token', async () => {
    const { apiCtrl, secureStore, sent } = recorder();
    await secureStore.remove('general:data:auth_secret');
    expect(await apiCtrl.c('userdata:RequestCard', cardRequest)).toEqual({ status: 'error', errorType: 'serverError' });
    expect(sent).toEqual([]);
  });

  it.each([
    ['true', true],
    ['{"data":true}', true],
    ['{"data":false}', false],
    ['false', false],
    ['', false],
  ])('reads the holiday answer %j', async (data, isHoliday) => {
    const { apiCtrl } = recorder({ status: 200, data });
    expect(await apiCtrl.c('userdata:CheckForHoliday', { date: '2027-04-21' })).toEqual({
      status: 'success',
      data: isHoliday,
    });
  });
});
