import { CODE, describeArea, NOW } from '../../testing/catalogue';
import { recorder, refusal } from '../../testing/recorder';

const INVALID_CPF = 'O número de CPF informado é inválido.';
const INVALID_CARD = 'O cartão informado é inválido.';
const INVALID_PICTURE = 'Não conseguimos processar a foto enviada. Por favor, selecione outra.';
const UNAUTHORIZED = 'O número de CPF ou a senha informados estão incorretos.';
const NO_QUOTE = 'Desculpe, ocorreu uma falha técnica na simulação do seguro 88i. Por favor tente novamente!';

const credentials = { cpf: '52998224725', password: '123456', appVersion: '2.10.0', lastIp: null, location: 'unknown' };
const firstPassword = {
  cpf: '52998224725',
  password: '111111',
  newPassword: '246810',
  birthDate: '1990-05-10',
  securityAnswer: 'azul',
  securityQuestion: 'Cor preferida?',
};
const recovery = { cnpj: '52998224725' };
const question = { securityQuestion: 'Cor preferida?', securityAnswer: 'azul', password: '123456' };
const approval = { location: '-23.5, -46.6', customerIp: '203.0.113.7', device: 'Google Pixel 9' };
const invitation = { name: 'Rui Lima', cpf: '11144477735', email: 'rui@example.com', cellphone: '11987654321' };
const cardRequest = {
  zipcode: '01310100',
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
const card = { cardId: 'card-1', last4Digits: '4321', password: '123456' };
const activation = { ...card, cardPassword: '2468' };
const contact = { name: 'Rui Lima', pixKey: 'rui@example.com', pixType: 'email' };
const shop = { name: 'Padaria Lima', phone: '1133334444', zipcode: '01310100' };
const phone = { brand: 'Apple', model: 'iPhone 15' };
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
    SendCodeToPasswordChangeRequest: [
      { type: 'email', requestData: recovery },
      'POST userdata/sendcode-requestpassword/email',
      recovery,
      'partner',
    ],
    ValidateCodePasswordRequest: [recovery, 'POST userdata/validatecode/password-request', recovery, 'partner'],
    SendRequestPassowordChange: [recovery, 'POST userdata/request-password-change', recovery, 'partner'],
    SetTouchIdStatus: [{ status: true }, 'PATCH userdata/touch-id', { touchId: true }],

    // Security
    SendTokenToChangeSecurityQuestion: [{ confirmationType: 'sms' }, 'GET userdata/sendcode/sms', 'session untyped'],
    ValidateTokenValue: [{ userCode: '1234', other: true }, 'POST userdata/validatecode', { userCode: '1234' }],
    GetSecurityRequestTime: [undefined, 'GET userdata/automated-recovery-release-time', 'session untyped'],
    VerifyPJCustomerData: ['52998224725', 'GET userdata/verify-pj-customer-data/52998224725', 'session untyped'],
    Get2faRequestInfo: [undefined, 'GET userdata/get-2fa-request-info'],
    RequestSecurityQuestionChange: [question, 'POST userdata/request-security-question-change', question],
    UpdateSecurityQuestion: [question, 'PATCH userdata/changeSecurityQuestion', { ...question, now: NOW }],
    UpdatePJCustomerData: [question, 'PUT userdata/update-pj-customer', question],

    // Profile
    ResendEmailConfirmation: [undefined, 'GET userdata/resend-email-confirmation-notification', 'session untyped'],
    ResendSMSConfirmation: [undefined, 'GET userdata/resend-sms-confirmation-notification', 'session untyped'],
    GetTermsOfUseStatus: ['10', 'GET userdata/termsOfUse/10/status', 'session untyped'],
    GetTermsAndUseConditions: [undefined, 'GET userdata/customer/terms-of-use-accepted', 'session untyped'],
    GetPrivacySettings: [undefined, 'GET userdata/customer/privacy-settings', 'session untyped'],
    ApproveTermsOfUse: [
      { customerId: 10, termOfUseId: 3, ...approval },
      'POST userdata/termsOfUse/10/approve/3',
      approval,
    ],
    SetPrivacySettings: [{ promoPush: true }, 'POST userdata/customer/privacy-settings', { promoPush: true }],
    DataPortabilityRequest: [undefined, 'POST userdata/customer/request-data-portability', {}],
    CustomerDataUsageRequest: [undefined, 'POST userdata/customer/request-usage-data', {}],
    UpdateProfilePicture: [{ imageData: 'AAAA' }, 'PATCH userdata/add-customer-picture', { image: 'AAAA' }],
    Update: [{ email: 'ana@example.com' }, 'PATCH userdata/changeUserdata', { email: 'ana@example.com', token: CODE }],
    UserUpdateOwnData: [
      { id: 'customer-1', confirmationType: 'sms' },
      'PATCH userdata/update-customer/customer-1',
      { confirmationType: 'sms', token: CODE, now: NOW },
    ],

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
    CheckUserIsAboveTransactionLimits: [
      { transaction: 'pix-transfer', customerId: 'customer-1', requestData: { amount: 10.5 } },
      'POST userdata/transaction/pix-transfer/customer/customer-1/limits',
      { amount: 10.5 },
    ],

    // Invited users and dependents
    GetUsers: [undefined, 'GET userdata/invited-customers', 'session untyped'],
    InvitePJUser: [invitation, 'POST userdata/invite-pj-customer', { ...invitation, token: CODE, now: NOW }],
    UpdateUser: [
      { invitedUserInfo: { permissions: [{ id: '5', name: 'ted', value: false }] } },
      'PUT userdata/updatePermission/5',
      { value: false },
    ],
    GetDependentsList: [undefined, 'GET userdata/pending-dependents', 'session untyped'],
    RespondDependentRequest: [
      { requestId: '8', status: 'refused' },
      'PUT userdata/approval/dependent/requests/8',
      { value: 'refused' },
    ],
    GetDependentsAvailability: [undefined, 'GET userdata/flow-app-feature', 'partner untyped'],
    DependencyRequest: [
      { customerId: 'customer-3', responsibleCPF: '52998224725' },
      'POST userdata/dependency-request/customer-3/52998224725',
      'partner',
    ],
    DependentEmancipationRequest: [undefined, 'POST userdata/dependent/adulthood'],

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
    BlockCard: [card, 'POST userdata/card/block', { ...card, token: CODE, now: NOW }],
    UnblockCard: [card, 'POST userdata/card/unblock', { ...card, token: CODE, now: NOW }],
    RequestVirtualCard: [
      { cardId: 'card-1', last4Digits: '4321' },
      'POST userdata/card/request-virtual-card',
      { cardId: 'card-1', last4Digits: '4321', token: CODE },
    ],
    BlockVirtualCard: [card, 'POST userdata/card/block-virtual-card', { ...card, token: CODE, now: NOW }],
    DeleteVirtualCard: [card, 'POST userdata/card/delete-virtual-card', { ...card, token: CODE, now: NOW }],

    // Contacts
    GetContacts: [undefined, 'GET userdata/contact', 'session untyped'],
    GetContact: [{ contactId: 'contact-1' }, 'GET userdata/contact/contact-1'],
    CreateContact: [contact, 'POST userdata/contact', contact],
    UpdateContact: [{ contactId: 'contact-1', requestData: contact }, 'PUT userdata/contact/contact-1', contact],
    DeleteContact: ['contact-1', 'DELETE userdata/contact/contact-1', 'session untyped'],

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
    CreateMarketplace: [shop, 'POST userdata/marketplace', shop],
    UpdateMarketplace: [shop, 'PATCH userdata/marketplace', shop],
    SetCashbackRuleToMarketplace: [
      { cashbackRulesId: 'rule-1', marketplaceId: 'shop-1' },
      'POST userdata/cashback-rules/add-in-marketplace',
      { cashbackRulesId: 'rule-1', marketplaceId: 'shop-1' },
    ],
    GenerateCommonQrCodePayment: [undefined, 'POST userdata/qr-code-payment/common', {}],

    // Insurance
    GetBrandsList: [undefined, 'GET userdata/insurance/get-brands', 'session untyped'],
    GetInsurances: [undefined, 'GET userdata/insurance/get-insurance', 'session untyped'],
    GetCellphoneInsurances: [undefined, 'GET userdata/insurance/get-insurances', 'session untyped'],
    GetModelsList: ['apple', 'POST userdata/insurance/get-models', { brandId: 'apple' }],
    RequestInsuranceQuote: [phone, 'POST userdata/insurance/request-quote', phone],
    IssueCellphoneInsurance: [phone, 'POST userdata/insurance/perform-issue', phone],
    CellphoneInsurancePolicyQuote: [{ equipment: phone }, 'POST userdata/insurance/policy-quote', { equipment: phone }],
    IssueCellphoneInsuranceProposal: [phone, 'POST userdata/insurance/proposal', phone],
    PerformCellphoneInsurance: [phone, 'POST userdata/insurance/perform-insurance', phone],
    CellphoneInsuranceCancelPolicy: [phone, 'POST userdata/insurance/cancel-policy', phone],

    // Messages
    GetBannerInfo: [undefined, 'GET userdata/banner', 'session untyped'],
    NotificationsGetList: [undefined, 'GET userdata/notification/list', 'session untyped'],
    NotificationsRead: [undefined, 'GET userdata/notification/read', 'session untyped'],
    NotificationsHide: ['9', 'PATCH userdata/notification/hide/9'],
    SubmitSupportTicket: [ticket, 'POST userdata/support-ticket', ticket],
    GetMyAffiliationCode: [undefined, 'GET userdata/my-affiliate-code', 'session untyped'],
    GetAffiliateCode: ['ANA10', 'GET userdata/affiliate/ANA10', 'partner'],
    ReferAFriend: [{ message: 'Oi!' }, 'POST userdata/user-referral', { message: 'Oi!' }],

    // Partner and platform
    GetPartnerInfo: ['partner-1', 'GET userdata/partner/partner-1', 'session untyped'],
    GetPartnerAccount: [undefined, 'GET userdata/get-partners-accounts', 'session untyped'],
    GetActiveFeaturesWithoutAuthorization: [undefined, 'GET userdata/features/active', 'partner'],
    GetAvailableFeatures: [undefined, 'GET userdata/features/parametrized'],
    GetParameters: [{ names: ['idle-time'] }, 'POST userdata/load-parameters', { names: ['idle-time'] }],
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
    ['Login', 404, undefined, 'invalid_credentials', UNAUTHORIZED],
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
    ['BlockCard', 400, 'Card already blocked.', 'bad_request', 'Seu cartão encontra-se bloqueado.'],
    ['BlockCard', 400, 'other', 'bad_request', false],
    ['BlockCard', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['BlockCard', 404, undefined, 'card_not_found', INVALID_CARD],
    ['BlockVirtualCard', 400, 'Card already blocked.', 'bad_request', 'Seu cartão encontra-se bloqueado.'],
    ['DeleteVirtualCard', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['UnblockCard', 400, 'Card already active.', 'bad_request', 'Seu cartão encontra-se ativo.'],
    ['UnblockCard', 401, 'Password Invalid. (1)', 'wrong_password', false],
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
    ['CreateContact', 503, undefined, 'invalid_profile_picture', INVALID_PICTURE],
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
    ['UpdateContact', 409, 'other', 'contact_exists', 'O contato informado já foi cadastrado.'],
    ['CreateMarketplace', 400, 'other', 'marketplace_already_exists.', 'Já foi criado um marketplace'],
    [
      'SetCashbackRuleToMarketplace',
      401,
      'Marketplace already exists.',
      'marketplace_already_exists.',
      'Já foi criado um marketplace',
    ],
    ['SetCashbackRuleToMarketplace', 401, 'other', 'unauthorized', UNAUTHORIZED],
    [
      'CheckUserIsAboveTransactionLimits',
      401,
      'Insufficient funds.',
      'insufficient_funds',
      'Não é possível realizar essa operação devido não haver saldo suficiente em conta.',
    ],
    ['CheckUserIsAboveTransactionLimits', 401, 'other', 'unauthorized', UNAUTHORIZED],
    ['RequestInsuranceQuote', 400, undefined, 'bad_request', NO_QUOTE],
    ['IssueCellphoneInsurance', 401, undefined, 'access_denied', NO_QUOTE],
    ['CellphoneInsurancePolicyQuote', 400, 'Customer not found', 'user_not_found', NO_QUOTE],
    ['CellphoneInsurancePolicyQuote', 400, 'other', 'bad_request', NO_QUOTE],
    [
      'CellphoneInsurancePolicyQuote',
      500,
      undefined,
      'validation',
      'No momento, não temos nenhuma proposta para os dados inseridos!',
    ],
    [
      'IssueCellphoneInsuranceProposal',
      400,
      'failed to load customer balance',
      'balance_failed',
      'Não foi possível carregar o seu saldo. Por favor, verifique a sua conexão com a internet e tente novamente.',
    ],
    [
      'IssueCellphoneInsuranceProposal',
      400,
      'failed to upload cellphone photos',
      'photos_error',
      'Ocorreu um erro na validação de suas fotos. Por favor, reinicie o processo e tente novamente.',
    ],
    [
      'PerformCellphoneInsurance',
      400,
      'Insuficient founds in wallet for insurance',
      'insufficient_funds',
      'Você não possui saldo suficiente para ativar seu seguro.',
    ],
    [
      'CellphoneInsuranceCancelPolicy',
      401,
      undefined,
      'access_denied',
      'Desculpe, ocorreu uma falha técnica no cancelamento do seguro 88i. Por favor tente novamente!',
    ],
    [
      'UpdateProfilePicture',
      413,
      undefined,
      'image_too_large',
      'A foto selecionada é muito grande. Por favor, selecione outra.',
    ],
    ['UpdateProfilePicture', 503, undefined, 'invalid_profile_picture', INVALID_PICTURE],
    ['Update', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['Update', 409, undefined, 'email_or_cellphone_exist', 'O e-mail ou número de telefone informado já existe.'],
    ['UpdateSecurityQuestion', 401, 'Password Invalid. (1)', 'wrong_password', false],
    ['UpdateSecurityQuestion', 404, undefined, 'user_not_found', 'O CPF informado não foi encontrado na nossa base.'],
    ['UpdateSecurityQuestion', 412, undefined, 'precondition_failed', false],
    [
      'UserUpdateOwnData',
      409,
      undefined,
      'not_unique',
      'Seu número de celular deve ser único e não estar entre seus contatos.',
    ],
  ],
  gated: ['Update', 'UpdateSecurityQuestion'],
});

describe('userdata', () => {
  it.each([
    ['1.0.0-rc', '1.0.0-rc'],
    ['1.0.0-rc1', 'HML1.0.00'],
  ])('sends version %s as %s at sign-in', async (appVersion, sent) => {
    const client = recorder({ status: 200, data: '{"token":"abc","firstLogin":true}' });
    expect(await client.apiCtrl.c('userdata:Login', { ...credentials, appVersion })).toEqual({
      token: 'abc',
      firstLogin: true,
    });
    expect(client.sent[0].body).toEqual({ ...credentials, appVersion: sent });
  });

  it('mentions the CNPJ when a company cannot sign in', async () => {
    const client = recorder(refusal(404));
    const result = await client.apiCtrl.c('userdata:Login', { ...credentials, cnpj: '11222333000181' });
    expect(result).toMatchObject({
      errorMessage: 'O número de CNPJ ou CPF ou a senha informados estão incorretos.',
    });
  });

  it('looks up an invited user by one document when the other is empty', async () => {
    const { apiCtrl, sent } = recorder();
    await apiCtrl.c('userdata:CheckIfUserIsSubUser', { documents: { cnpj: '52998224725', cpf: '' } });
    expect(sent[0].request).toBe('GET userdata/check-sub-user/52998224725');
  });

  it('looks up a longer document as a CNPJ', async () => {
    const { apiCtrl, sent } = recorder();
    await apiCtrl.c('userdata:CheckUserAccounts', { accountDoc: '11222333000181' });
    expect(sent[0].request).toBe('GET userdata/getCustomerByCnpj/11222333000181?inAllPartners=true');
  });

  it('requests no card without a soft token', async () => {
    const { apiCtrl, secureStore, sent } = recorder();
    await secureStore.remove('general:data:auth_secret');
    expect(await apiCtrl.c('userdata:RequestCard', cardRequest)).toMatchObject({ errorType: 'serverError' });
    expect(sent).toEqual([]);
  });

  it.each([
    ['true', true],
    ['{"data":true}', true],
    ['{"data":false}', false],
    ['false', false],
    ['', false],
  ])('reads the holiday response %j', async (data, isHoliday) => {
    const { apiCtrl } = recorder({ status: 200, data });
    expect(await apiCtrl.c('userdata:CheckForHoliday', { date: '2027-04-21' })).toEqual({
      status: 'success',
      data: isHoliday,
    });
  });

  it('returns the limit that forbids a transaction, without showing a toast', async () => {
    const details = {
      transactionType: 'pix-transfer',
      aboveMaxValue: true,
      aboveTransactionLimit: false,
      message: 'above the month limit',
    };
    const { apiCtrl, toasts } = recorder(refusal(412, 'Limit', details));
    const result = await apiCtrl.c('userdata:CheckUserIsAboveTransactionLimits', {
      transaction: 'pix-transfer',
      customerId: 'customer-1',
      requestData: { amount: 5000 },
    });
    expect(result).toEqual({ status: 'error', errorType: 'no_limits', errorMessage: false, errorData: details });
    expect(toasts).toEqual([]);
  });

  describe('saving the permissions of an invited user', () => {
    const permissions = ['payment', 'ted', 'approve-ted'].map((name, i) => ({ id: `${i}`, name, value: i > 0 }));

    it('fails when only the last request fails', async () => {
      let answered = 0;
      const client = recorder(async () => {
        await Promise.resolve();
        return ++answered < permissions.length ? { status: 200, data: '{}' } : refusal(400);
      });
      const result = await client.apiCtrl.c('userdata:UpdateUser', { invitedUserInfo: { permissions } });
      expect(result).toMatchObject({ status: 'error', errorType: 'bad_request' });
      expect(client.sent.map(({ body }) => body)).toEqual([{ value: false }, { value: true }, { value: true }]);
      expect(client.checks).toHaveLength(1);
    });

    it('succeeds without a request when there are no permissions', async () => {
      const { apiCtrl, sent } = recorder();
      const result = await apiCtrl.c('userdata:UpdateUser', { invitedUserInfo: { permissions: [] } });
      expect(result).toMatchObject({ status: 'success' });
      expect(sent).toEqual([]);
    });

    it('sends nothing without a soft token', async () => {
      const { apiCtrl, secureStore, sent } = recorder();
      await secureStore.remove('general:data:auth_secret');
      const result = await apiCtrl.c('userdata:UpdateUser', { invitedUserInfo: { permissions } });
      expect(result).toMatchObject({ status: 'error', errorType: 'serverError' });
      expect(sent).toEqual([]);
    });
  });

  it('does not change the security question without a session', async () => {
    const { apiCtrl, storage, sent } = recorder();
    await storage.remove('general:data:session_token');
    expect(await apiCtrl.c('userdata:UpdateSecurityQuestion', question)).toMatchObject({
      status: 'error',
      errorType: 'auth_failed',
    });
    expect(sent).toEqual([]);
  });

  it.each([
    ['ValidateTokenValue', { userCode: '1234' }],
    ['SubmitSupportTicket', ticket],
    ['SetTouchIdStatus', { status: true }],
    ['Update', {}],
    ['UpdateSecurityQuestion', question],
  ] as const)('%s returns only the status', async (action, argument) => {
    const { apiCtrl } = recorder({ status: 200, data: '{"id":1}' });
    expect(await apiCtrl.c(`userdata:${action}`, argument as never)).toEqual({ status: 'success' });
  });
});
