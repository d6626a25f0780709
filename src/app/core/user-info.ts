/** The signed-in customer, as the server describes them; kept under "general:data:user_info". */
export interface UserInfo {
  id: string;
  cpf: string;
  cnpj?: string | null;
  fullname: string;
  socialname?: string | null;
  email?: string;
  birthdate?: string;
  status?: string;
  hasTwoFactorSecret?: boolean;
  [field: string]: unknown;
}
