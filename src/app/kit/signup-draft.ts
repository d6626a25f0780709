/** An unfinished signup, kept under "signup:data:user" while "signup:status:ongoing" is set. */
export interface SignupDraft {
  /** Missing until a company's main user has filled in the first stage. */
  id?: string;
  info: {
    cpf: string;
    fullName: string;
    /** Local midnight as an ISO date-time. */
    birthday?: string;
    /** The company, in business editions. */
    cnpj?: string | null;
    socialName?: string | null;
    /** The CPF of the adult who shall answer for a minor. */
    responsibleDocument?: string;
  };
}
