import { CODE, describeArea, NOW } from '../testing/catalogue';

const UNTYPED = [undefined, 'session untyped'] as const;
const authData = { token: 'club' };
const near = { authData, lat: -23.5, lng: -46.6 };
const store = { authData, organization_id: 3 };
const coupon = {
  customerDocument: '52998224725',
  customerName: 'Ana Souza',
  bankBranch: '1234',
  bankAccount: '56789',
  bankCode: '001',
  bankAccountDigit: '0',
  bankName: 'Banco do Brasil',
  amount: 100,
  password: '123456',
};
const redeemed = { organization_id: 3, organization_name: 'Loja', branchId: 0, ticketId: 8, template: 'link' };

describeArea('customs', {
  requests: {
    GetTicketTransferInfo: [{ customerId: 'c1' }, 'GET customs/get-ticket-transfer/c1', ...UNTYPED],
    GetFilteredTicketTransfer: [{ status: 'a&b' }, 'GET customs/ticket-transfer?status=a%26b', ...UNTYPED],
    UserTicketTransfer: [
      { id: 'c1', ...coupon },
      'POST customs/ticket-transfer/c1',
      { ...coupon, token: CODE, now: NOW },
    ],
    DeleteTicketTransfer: ['t1', 'DELETE customs/delete-ticket-transfer/t1', ...UNTYPED],
    GetInfoBenefitDrogasilCustomer: [{ customerId: 'c1' }, 'GET customs/drogasil/info-benefit/c1', ...UNTYPED],
    GetOdontoprevStatus: [{ customerId: 'c1' }, 'GET customs/odontoprev/customer/c1'],
    GetBenefitPermission: [{ benefitProviderName: 'Odontoprev' }, 'GET customs/validatepartner/Odontoprev', ...UNTYPED],
    GetMagOccupationList: [undefined, 'GET customs/mag/occupation', ...UNTYPED],
    GetMagOccupationCategoryList: [undefined, 'GET customs/mag/occupation-category', ...UNTYPED],
    CheckUserDocumentation: [{ userId: 'c1' }, 'GET customs/mag/customers-documentation/c1', ...UNTYPED],
    GetMagPlansList: [
      { occupationId: '5', income: '3000' },
      'POST customs/mag/simulate-offer',
      { occupationId: '5', income: '3000' },
    ],
    GetMagHealthQuestionnaireList: [{ proposalModelCode: 12 }, 'GET customs/mag/questionnaire/12', ...UNTYPED],
    ProposalMagInsurance: [{ customerId: 'c1' }, 'POST customs/mag/proposal', { customerId: 'c1' }],
    GetCustomerMagInsurances: [undefined, 'GET customs/mag/proposal', ...UNTYPED],
    AuthenticateUserLecupon: [undefined, 'POST customs/lecupom/get-user-token', {}],
    GetLecuponOrgCategories: [undefined, 'GET customs/lecupom/get-categories', ...UNTYPED],
    getOrganizations: [{ ...near, page: 1 }, 'POST customs/lecupom/list-organizations', { ...near, page: 1 }],
    getUserStaredOrganizations: [near, 'POST customs/lecupom/stared-organizations', near],
    GetCupons: [{ ...near, ...store }, 'POST customs/lecupom/list-tickets', { ...near, ...store }],
    StarOrganization: [store, 'POST customs/lecupom/star-organization', store],
    UnstarOrganization: [store, 'POST customs/lecupom/unstar-organization', store],
    ListTicketsDetails: [{ ...store, id: 8 }, 'POST customs/lecupom/ticket-datails', { ...store, id: 8 }],
    GetTicketCode: [{ ...store, coupon_id: 8 }, 'POST customs/lecupom/get-ticket', { ...store, coupon_id: 8 }],
    SaveRedeemedTickets: [redeemed, 'POST customs/lecupom/save-redeem-ticket', redeemed],
  },
  refusals: [
    ['UserTicketTransfer', 400, undefined, 'bad_request', false],
    ['UserTicketTransfer', 401, undefined, 'wrong_password', false],
    [
      'UserTicketTransfer',
      412,
      'other',
      'precondition_failed',
      'O Cupom de Transferência só é permitido entre contas do usuário com o mesmo CPF.',
    ],
  ],
});
