import { recordReads } from './kit/fetch-ahead';

/**
 * Every page by class, loaded when it is first opened:
 *   ExamplePage: () => import('./pages/example/example.page').then((m) => m.ExamplePage),
 * A page lists the pages that it leads to in its field `pages`. `recordReads` notes them, so that their code can be
 * fetched before the customer opens them.
 */
export const screens = recordReads({
  // The kit
  UtilSelectPage: () => import('./kit/util-select/util-select').then((m) => m.UtilSelectPage),

  // Access
  Login08RedefinirSenhaCadastrarSenhaPage: () =>
    import('./pages/login/08-redefinir-senha/cadastrar-senha.page').then(
      (m) => m.Login08RedefinirSenhaCadastrarSenhaPage,
    ),
  Login__08__RedefinirSenha_ConfirmacaoDadosPage: () =>
    import('./pages/login/08-redefinir-senha/confirmacao-dados.page').then(
      (m) => m.Login__08__RedefinirSenha_ConfirmacaoDadosPage,
    ),
  Login08RedefinirSenhaSucessoPage: () =>
    import('./pages/login/08-redefinir-senha/sucesso.page').then((m) => m.Login08RedefinirSenhaSucessoPage),
  Login08RedefinirSenhaValidarSelfieIntroPage: () =>
    import('./pages/login/08-redefinir-senha/validar-selfie-intro.page').then(
      (m) => m.Login08RedefinirSenhaValidarSelfieIntroPage,
    ),
  Login08RedefinirSenhaValidarSelfieSelfiePage: () =>
    import('./pages/login/08-redefinir-senha/validar-selfie-selfie.page').then(
      (m) => m.Login08RedefinirSenhaValidarSelfieSelfiePage,
    ),
  Login08RedefinirSenhaValidarTokenPage: () =>
    import('./pages/login/08-redefinir-senha/validar-token.page').then((m) => m.Login08RedefinirSenhaValidarTokenPage),
  IntroPage: () => import('./pages/intro/intro.page').then((m) => m.IntroPage),
  Login01LoginPage: () => import('./pages/login/01-login/01-login.page').then((m) => m.Login01LoginPage),
  Login02IntroPage: () => import('./pages/login/02-intro/02-intro.page').then((m) => m.Login02IntroPage),
  Login02IntroTouchidPage: () => import('./pages/login/touchid/02-intro.page').then((m) => m.Login02IntroTouchidPage),
  Login03TouchidASucessoPage: () =>
    import('./pages/login/touchid/03-a-sucesso.page').then((m) => m.Login03TouchidASucessoPage),
  Login03TouchidBErroPage: () => import('./pages/login/touchid/03-b-erro.page').then((m) => m.Login03TouchidBErroPage),
  Login05AtivacaoPage: () => import('./pages/login/05-ativacao/05-ativacao.page').then((m) => m.Login05AtivacaoPage),
  Login06EnviarDocumentosAlertaPage: () =>
    import('./pages/login/06-enviar-documentos-alerta/06-enviar-documentos-alerta.page').then(
      (m) => m.Login06EnviarDocumentosAlertaPage,
    ),
  Login07TrackingPage: () => import('./pages/login/07-tracking/07-tracking.page').then((m) => m.Login07TrackingPage),
  Login09DocumentacaoRecemAprovadaPage: () =>
    import('./pages/login/09-documentacao-recem-aprovada/09-documentacao-recem-aprovada.page').then(
      (m) => m.Login09DocumentacaoRecemAprovadaPage,
    ),
  Login09DocumentacaoReprovadaPage: () =>
    import('./pages/login/09-documentacao-reprovada/09-documentacao-reprovada.page').then(
      (m) => m.Login09DocumentacaoReprovadaPage,
    ),
  NovaSenhaPage: () => import('./pages/login/nova-senha/nova-senha.page').then((m) => m.NovaSenhaPage),

  // Home and hubs
  DashboardAtendimento01DadosPage: () =>
    import('./pages/dashboard/atendimento/01-dados.page').then((m) => m.DashboardAtendimento01DadosPage),
  DashboardAtendimento02SucessoPage: () =>
    import('./pages/dashboard/atendimento/02-sucesso.page').then((m) => m.DashboardAtendimento02SucessoPage),
  DashboardConsultasPage: () =>
    import('./pages/dashboard/consultas/consultas.page').then((m) => m.DashboardConsultasPage),
  DashboardConvenios01PesquisaPage: () =>
    import('./pages/dashboard/convenios/01-pesquisa.page').then((m) => m.DashboardConvenios01PesquisaPage),
  DashboardConvenios02ConvenioPage: () =>
    import('./pages/dashboard/convenios/02-convenio.page').then((m) => m.DashboardConvenios02ConvenioPage),
  DashboardHomePage: () => import('./pages/dashboard/home/home.page').then((m) => m.DashboardHomePage),
  DashboardHomeNotificacoesPage: () =>
    import('./pages/dashboard/home/notificacoes/notificacoes.page').then((m) => m.DashboardHomeNotificacoesPage),
  DashboardOpcoesPage: () => import('./pages/dashboard/opcoes/opcoes.page').then((m) => m.DashboardOpcoesPage),
  DashboardServicosPage: () => import('./pages/dashboard/servicos/servicos.page').then((m) => m.DashboardServicosPage),

  // Pix
  ComprovanteTransacaoPage: () =>
    import('./pages/dashboard/pix/comprovante-transacao/comprovante-transacao.page').then(
      (m) => m.ComprovanteTransacaoPage,
    ),
  PixQrCodeComprovanteTransacaoPage: () =>
    import('./pages/dashboard/pix/pagamento-qrcode/comprovante-transacao.page').then(
      (m) => m.PixQrCodeComprovanteTransacaoPage,
    ),
  ConfiguracoesPixPage: () =>
    import('./pages/dashboard/pix/configuracoes-pix/configuracoes-pix.page').then((m) => m.ConfiguracoesPixPage),
  DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadeConfirmacaoPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/06-solicitacao-portabilidade-confirmacao.page').then(
      (m) => m.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadeConfirmacaoPage,
    ),
  MenuAmbientePixPage: () =>
    import('./pages/dashboard/pix/menu-ambiente-pix/menu-ambiente-pix.page').then((m) => m.MenuAmbientePixPage),
  PagarComPixPage: () =>
    import('./pages/dashboard/pix/pagar-com-pix/pagar-com-pix.page').then((m) => m.PagarComPixPage),
  DashboardPixConfirmarTransacaoPage: () =>
    import('./pages/dashboard/pix/confirmar-transacao/confirmar-transacao.page').then(
      (m) => m.DashboardPixConfirmarTransacaoPage,
    ),
  DashboardPixCopiaECola01CodigoPage: () =>
    import('./pages/dashboard/pix/copia-e-cola/01-codigo.page').then((m) => m.DashboardPixCopiaECola01CodigoPage),
  DashboardPixCopiaECola02ConfirmacaoPage: () =>
    import('./pages/dashboard/pix/copia-e-cola/02-confirmacao.page').then(
      (m) => m.DashboardPixCopiaECola02ConfirmacaoPage,
    ),
  DashboardPixCopiaECola03ComprovantePage: () =>
    import('./pages/dashboard/pix/copia-e-cola/03-comprovante.page').then(
      (m) => m.DashboardPixCopiaECola03ComprovantePage,
    ),
  DashboardPixExtratoReembolso01IntroPage: () =>
    import('./pages/dashboard/pix/extrato-reembolso/01-intro.page').then(
      (m) => m.DashboardPixExtratoReembolso01IntroPage,
    ),
  DashboardPixExtratoReembolso02ExtratoPixPage: () =>
    import('./pages/dashboard/pix/extrato-reembolso/02-extrato-pix.page').then(
      (m) => m.DashboardPixExtratoReembolso02ExtratoPixPage,
    ),
  DashboardPixExtratoReembolso02aFiltroPeriodoPage: () =>
    import('./pages/dashboard/pix/extrato-reembolso/02a-filtro-periodo.page').then(
      (m) => m.DashboardPixExtratoReembolso02aFiltroPeriodoPage,
    ),
  DashboardPixGerenciamentoChaves01IntroPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/01-intro.page').then(
      (m) => m.DashboardPixGerenciamentoChaves01IntroPage,
    ),
  DashboardPixGerenciamentoChaves02EnderecamentoPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/02-enderecamento.page').then(
      (m) => m.DashboardPixGerenciamentoChaves02EnderecamentoPage,
    ),
  DashboardPixGerenciamentoChaves04ChavesPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/04-chaves.page').then(
      (m) => m.DashboardPixGerenciamentoChaves04ChavesPage,
    ),
  DashboardPixGerenciamentoChaves04TokenPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/04-token.page').then(
      (m) => m.DashboardPixGerenciamentoChaves04TokenPage,
    ),
  DashboardPixGerenciamentoChaves05SenhaPage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/05-senha.page').then(
      (m) => m.DashboardPixGerenciamentoChaves05SenhaPage,
    ),
  DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage: () =>
    import('./pages/dashboard/pix/gerenciamento-chaves/06-solicitacao-portabilidade.page').then(
      (m) => m.DashboardPixGerenciamentoChaves06SolicitacaoPortabilidadePage,
    ),
  DashboardPixMeusLimites01InicioPage: () =>
    import('./pages/dashboard/pix/meus-limites/01-inicio.page').then((m) => m.DashboardPixMeusLimites01InicioPage),
  DashboardPixMeusLimites02EditarLimitePage: () =>
    import('./pages/dashboard/pix/meus-limites/02-editar-limite.page').then(
      (m) => m.DashboardPixMeusLimites02EditarLimitePage,
    ),
  DashboardPixMeusLimites02EditarLimiteConfirmacaoPage: () =>
    import('./pages/dashboard/pix/meus-limites/02-editar-limite-confirmacao.page').then(
      (m) => m.DashboardPixMeusLimites02EditarLimiteConfirmacaoPage,
    ),
  DashboardPixMeusLimites03SolicitacaoPage: () =>
    import('./pages/dashboard/pix/meus-limites/03-solicitacao.page').then(
      (m) => m.DashboardPixMeusLimites03SolicitacaoPage,
    ),
  DashboardPixMeusLimites04ConfirmacaoPage: () =>
    import('./pages/dashboard/pix/meus-limites/04-confirmacao.page').then(
      (m) => m.DashboardPixMeusLimites04ConfirmacaoPage,
    ),
  DashboardPixPagamentoQrcode01IntroPage: () =>
    import('./pages/dashboard/pix/pagamento-qrcode/01-intro.page').then(
      (m) => m.DashboardPixPagamentoQrcode01IntroPage,
    ),
  DashboardPixPagamentoQrcode02PagamentoPage: () =>
    import('./pages/dashboard/pix/pagamento-qrcode/02-pagamento.page').then(
      (m) => m.DashboardPixPagamentoQrcode02PagamentoPage,
    ),
  DashboardPixPortabilidadeSenhaPage: () =>
    import('./pages/dashboard/pix/portabilidade/senha.page').then((m) => m.DashboardPixPortabilidadeSenhaPage),
  DashboardPixRecebimentoQrcode01IntroPage: () =>
    import('./pages/dashboard/pix/recebimento-qrcode/01-intro.page').then(
      (m) => m.DashboardPixRecebimentoQrcode01IntroPage,
    ),
  DashboardPixRecebimentoQrcode02RecebimentoPage: () =>
    import('./pages/dashboard/pix/recebimento-qrcode/02-recebimento.page').then(
      (m) => m.DashboardPixRecebimentoQrcode02RecebimentoPage,
    ),
  DashboardPixRecebimentoQrcode02bRecebimentoDinamicoPage: () =>
    import('./pages/dashboard/pix/recebimento-qrcode/02b-recebimento-dinamico.page').then(
      (m) => m.DashboardPixRecebimentoQrcode02bRecebimentoDinamicoPage,
    ),
  DashboardPixRecebimentoQrcode03QrcodeGeradoPage: () =>
    import('./pages/dashboard/pix/recebimento-qrcode/03-qrcode-gerado.page').then(
      (m) => m.DashboardPixRecebimentoQrcode03QrcodeGeradoPage,
    ),
  DashboardPixRecebimentoQrcode03bQrcodeDinamicoGeradoPage: () =>
    import('./pages/dashboard/pix/recebimento-qrcode/03b-qrcode-dinamico-gerado.page').then(
      (m) => m.DashboardPixRecebimentoQrcode03bQrcodeDinamicoGeradoPage,
    ),
  DashboardPixSelecionarKeyPage: () =>
    import('./pages/dashboard/pix/selecionar-key/selecionar-key.page').then((m) => m.DashboardPixSelecionarKeyPage),
  DashboardPortabilidadePage: () =>
    import('./pages/dashboard/pix/portabilidade/portabilidade.page').then((m) => m.DashboardPortabilidadePage),
  QrCodeDinamicoConfirmarTransacaoPage: () =>
    import('./pages/dashboard/pix/pagamento-qrcode/confirmar-transacao-dinamico.page').then(
      (m) => m.QrCodeDinamicoConfirmarTransacaoPage,
    ),
  QrCodeEstaticoConfirmarTransacaoPage: () =>
    import('./pages/dashboard/pix/pagamento-qrcode/confirmar-transacao-estatico.page').then(
      (m) => m.QrCodeEstaticoConfirmarTransacaoPage,
    ),

  // Transfers
  DashboardCadastrarCupom02DadosPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cupom-transferencia/02-dados.page').then(
      (m) => m.DashboardCadastrarCupom02DadosPage,
    ),
  DashboardCadastrarCupom02SenhaPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cupom-transferencia/02-senha.page').then(
      (m) => m.DashboardCadastrarCupom02SenhaPage,
    ),
  DashboardCadastrarTed01InicioPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cadastrar-ted/01-inicio.page').then(
      (m) => m.DashboardCadastrarTed01InicioPage,
    ),
  DashboardCadastrarTed02DadosPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cadastrar-ted/02-dados.page').then(
      (m) => m.DashboardCadastrarTed02DadosPage,
    ),
  DashboardCadastrarTed03SenhaPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cadastrar-ted/03-senha.page').then(
      (m) => m.DashboardCadastrarTed03SenhaPage,
    ),
  DashboardCadastrarTed04SolicitacaoPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cadastrar-ted/04-solicitacao.page').then(
      (m) => m.DashboardCadastrarTed04SolicitacaoPage,
    ),
  DashboardConsultasCupomDepositoPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cupom-transferencia/consultas-cupom-deposito.page').then(
      (m) => m.DashboardConsultasCupomDepositoPage,
    ),
  DashboardCupomTransferencia03SolicitacaoPage: () =>
    import('./pages/dashboard/enviar-dinheiro/cupom-transferencia/03-solicitacao.page').then(
      (m) => m.DashboardCupomTransferencia03SolicitacaoPage,
    ),
  DashboardEnviarDinheiro01InicioPage: () =>
    import('./pages/dashboard/enviar-dinheiro/01-inicio.page').then((m) => m.DashboardEnviarDinheiro01InicioPage),
  Dashboard__EnviarDinheiro__02__A__EntreContas__01__ConfirmacaoPage: () =>
    import('./pages/dashboard/enviar-dinheiro/entre-contas/01-confirmacao.page').then(
      (m) => m.Dashboard__EnviarDinheiro__02__A__EntreContas__01__ConfirmacaoPage,
    ),
  DashboardEnviarDinheiro02AEntreContas02ComprovantePage: () =>
    import('./pages/dashboard/enviar-dinheiro/entre-contas/02-comprovante.page').then(
      (m) => m.DashboardEnviarDinheiro02AEntreContas02ComprovantePage,
    ),
  DashboardEnviarDinheiro02BTransferenciaABancaria01DadosPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-bancaria/01-dados.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaABancaria01DadosPage,
    ),
  DashboardEnviarDinheiro02BTransferenciaABancaria02SenhaPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-bancaria/02-senha.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaABancaria02SenhaPage,
    ),
  DashboardEnviarDinheiro02BTransferenciaABancaria03BSolicitadoPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-bancaria/03-b-solicitado.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaABancaria03BSolicitadoPage,
    ),
  DashboardEnviarDinheiro02BTransferenciaABancaria03ComprovantePage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-bancaria/03-comprovante.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaABancaria03ComprovantePage,
    ),
  DashboardEnviarDinheiro02BTransferenciaBSms01IntroPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-sms/01-intro.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaBSms01IntroPage,
    ),
  Dashboard__EnviarDinheiro__02__B__Transferencia__B__SMS__01__DadosPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-sms/02-dados.page').then(
      (m) => m.Dashboard__EnviarDinheiro__02__B__Transferencia__B__SMS__01__DadosPage,
    ),
  DashboardEnviarDinheiro02BTransferenciaBSms03SenhaPage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-sms/03-senha.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaBSms03SenhaPage,
    ),
  DashboardEnviarDinheiro02BTransferenciaBSms04ComprovantePage: () =>
    import('./pages/dashboard/enviar-dinheiro/transferencia-sms/04-comprovante.page').then(
      (m) => m.DashboardEnviarDinheiro02BTransferenciaBSms04ComprovantePage,
    ),

  // Bills, boletos and deposits
  DashboardCadastrarFaturasPage: () =>
    import('./pages/dashboard/home/pagar-contas/cadastrar-faturas/cadastrar-faturas.page').then(
      (m) => m.DashboardCadastrarFaturasPage,
    ),
  DashboardCadastrarFaturas01ConfirmacaopagePage: () =>
    import('./pages/dashboard/home/pagar-contas/cadastrar-faturas/01-confirmacao.page').then(
      (m) => m.DashboardCadastrarFaturas01ConfirmacaopagePage,
    ),
  DashboardCadastrarFaturas02SenhaPage: () =>
    import('./pages/dashboard/home/pagar-contas/cadastrar-faturas/02-senha.page').then(
      (m) => m.DashboardCadastrarFaturas02SenhaPage,
    ),
  DashboardCadastrarFaturas03ComprovantePage: () =>
    import('./pages/dashboard/home/pagar-contas/cadastrar-faturas/03-comprovante.page').then(
      (m) => m.DashboardCadastrarFaturas03ComprovantePage,
    ),
  DashboardColocarDinheiro01IntroPage: () =>
    import('./pages/dashboard/home/colocar-dinheiro/01-intro.page').then((m) => m.DashboardColocarDinheiro01IntroPage),
  DashboardColocarDinheiro02EmissaoPage: () =>
    import('./pages/dashboard/home/colocar-dinheiro/02-emissao.page').then(
      (m) => m.DashboardColocarDinheiro02EmissaoPage,
    ),
  DashboardColocarDinheiro03SucessoPage: () =>
    import('./pages/dashboard/home/colocar-dinheiro/03-sucesso.page').then(
      (m) => m.DashboardColocarDinheiro03SucessoPage,
    ),
  DashboardConsultasBoletosEmitidos01EscolherPeriodoPage: () =>
    import('./pages/dashboard/home/emitir-boleto/boletos-emitidos/01-escolher-periodo.page').then(
      (m) => m.DashboardConsultasBoletosEmitidos01EscolherPeriodoPage,
    ),
  DashboardConsultasBoletosEmitidos02ListagemPage: () =>
    import('./pages/dashboard/home/emitir-boleto/boletos-emitidos/02-listagem.page').then(
      (m) => m.DashboardConsultasBoletosEmitidos02ListagemPage,
    ),
  Dashboard__Home_EmitirBoleto__01__IntroPage: () =>
    import('./pages/dashboard/home/emitir-boleto/01-intro.page').then(
      (m) => m.Dashboard__Home_EmitirBoleto__01__IntroPage,
    ),
  DashboardEmitirBoleto02EmissaoPage: () =>
    import('./pages/dashboard/home/emitir-boleto/02-emissao.page').then((m) => m.DashboardEmitirBoleto02EmissaoPage),
  DashboardEmitirBoleto03SucessoPage: () =>
    import('./pages/dashboard/home/emitir-boleto/03-sucesso.page').then((m) => m.DashboardEmitirBoleto03SucessoPage),
  DashboardPagarContasPage: () =>
    import('./pages/dashboard/home/pagar-contas/pagar-contas.page').then((m) => m.DashboardPagarContasPage),
  DashboardPagarContas01BDigitarCodigoPage: () =>
    import('./pages/dashboard/home/pagar-contas/01-b-digitar-codigo.page').then(
      (m) => m.DashboardPagarContas01BDigitarCodigoPage,
    ),
  DashboardPagarContas01CDigitosNaoLidosPage: () =>
    import('./pages/dashboard/home/pagar-contas/01-c-digitos-nao-lidos.page').then(
      (m) => m.DashboardPagarContas01CDigitosNaoLidosPage,
    ),
  DashboardPagarContas01CEscanearQrcodePage: () =>
    import('./pages/dashboard/home/pagar-contas/01-c-escanear-qrcode.page').then(
      (m) => m.DashboardPagarContas01CEscanearQrcodePage,
    ),
  DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-boleto/01-confirmacao.page').then(
      (m) => m.DashboardPagarContasAConfirmacaoBoleto01ConfirmacaoPage,
    ),
  DashboardPagarContasAConfirmacaoBoleto02SenhaPage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-boleto/02-senha.page').then(
      (m) => m.DashboardPagarContasAConfirmacaoBoleto02SenhaPage,
    ),
  DashboardPagarContasAConfirmacaoBoleto03ComprovantePage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-boleto/03-comprovante.page').then(
      (m) => m.DashboardPagarContasAConfirmacaoBoleto03ComprovantePage,
    ),
  DashboardPagarContasBConfirmacaoQrcode01ConfirmacaoPage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-qrcode/01-confirmacao.page').then(
      (m) => m.DashboardPagarContasBConfirmacaoQrcode01ConfirmacaoPage,
    ),
  DashboardPagarContasBConfirmacaoQrcode02SenhaPage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-qrcode/02-senha.page').then(
      (m) => m.DashboardPagarContasBConfirmacaoQrcode02SenhaPage,
    ),
  DashboardPagarContasBConfirmacaoQrcode03ComprovantePage: () =>
    import('./pages/dashboard/home/pagar-contas/confirmacao-qrcode/03-comprovante.page').then(
      (m) => m.DashboardPagarContasBConfirmacaoQrcode03ComprovantePage,
    ),

  // Statements and queries
  DashboardConsultasAgendamentosPage: () =>
    import('./pages/dashboard/consultas/agendamentos/agendamentos.page').then(
      (m) => m.DashboardConsultasAgendamentosPage,
    ),
  DashboardConsultasAgendamentosConfirmacaoCancelamentoPage: () =>
    import('./pages/dashboard/consultas/agendamentos/confirmacao-cancelamento.page').then(
      (m) => m.DashboardConsultasAgendamentosConfirmacaoCancelamentoPage,
    ),
  DashboardConsultasAgendamentosFiltroPage: () =>
    import('./pages/dashboard/consultas/agendamentos/filtro.page').then(
      (m) => m.DashboardConsultasAgendamentosFiltroPage,
    ),
  DashboardConsultasConsumoPlanoPage: () =>
    import('./pages/dashboard/consultas/consumo-plano/consumo-plano.page').then(
      (m) => m.DashboardConsultasConsumoPlanoPage,
    ),
  DashboardConsultasExtratoPage: () =>
    import('./pages/dashboard/consultas/extrato/extrato.page').then((m) => m.DashboardConsultasExtratoPage),
  DashboardConsultasExtratoExportarPage: () =>
    import('./pages/dashboard/consultas/extrato/exportar.page').then((m) => m.DashboardConsultasExtratoExportarPage),
  DashboardConsultasExtratoFiltroPage: () =>
    import('./pages/dashboard/consultas/extrato/filtro.page').then((m) => m.DashboardConsultasExtratoFiltroPage),
  DashboardConsultasPagamentosRealizadosPage: () =>
    import('./pages/dashboard/consultas/pagamentos-realizados/pagamentos-realizados.page').then(
      (m) => m.DashboardConsultasPagamentosRealizadosPage,
    ),
  DashboardConsultasSaldoPage: () =>
    import('./pages/dashboard/consultas/saldo/saldo.page').then((m) => m.DashboardConsultasSaldoPage),
  DashboardConsultasTransferenciasRealizadasPage: () =>
    import('./pages/dashboard/consultas/transferencias-realizadas/transferencias-realizadas.page').then(
      (m) => m.DashboardConsultasTransferenciasRealizadasPage,
    ),

  // Account opening
  Cadastro00SobreDependente01InicioPage: () =>
    import('./pages/cadastro/sobre-dependente/01-inicio.page').then((m) => m.Cadastro00SobreDependente01InicioPage),
  Cadastro00SobreDependente02ConclusaoPage: () =>
    import('./pages/cadastro/sobre-dependente/02-conclusao.page').then(
      (m) => m.Cadastro00SobreDependente02ConclusaoPage,
    ),
  Cadastro00SobrePjPage: () => import('./pages/cadastro/pj/00-sobre-pj.page').then((m) => m.Cadastro00SobrePjPage),
  Cadastro__01__SobrePage: () => import('./pages/cadastro/01-sobre.page').then((m) => m.Cadastro__01__SobrePage),
  Cadastro02DadosDeContatoPage: () =>
    import('./pages/cadastro/02-dados-de-contato.page').then((m) => m.Cadastro02DadosDeContatoPage),
  Cadastro03DadosParaCorrespondenciaPage: () =>
    import('./pages/cadastro/03-dados-para-correspondencia.page').then((m) => m.Cadastro03DadosParaCorrespondenciaPage),
  Cadastro04CadastrarSenhaPage: () =>
    import('./pages/cadastro/04-cadastrar-senha.page').then((m) => m.Cadastro04CadastrarSenhaPage),
  Cadastro05ConclusaoInicialPage: () =>
    import('./pages/cadastro/05-conclusao-inicial.page').then((m) => m.Cadastro05ConclusaoInicialPage),
  Cadastro06ConfirmarFotoPage: () =>
    import('./pages/cadastro/documentos/06-confirmar-foto.page').then((m) => m.Cadastro06ConfirmarFotoPage),
  Cadastro06EnviarDocumentosIntroPage: () =>
    import('./pages/cadastro/documentos/06-enviar-documentos-intro.page').then(
      (m) => m.Cadastro06EnviarDocumentosIntroPage,
    ),
  Cadastro07ConfirmarFotoPage: () =>
    import('./pages/cadastro/documentos/07-confirmar-foto.page').then((m) => m.Cadastro07ConfirmarFotoPage),
  Cadastro07EnviarSelfieIntroPage: () =>
    import('./pages/cadastro/documentos/07-enviar-selfie-intro.page').then((m) => m.Cadastro07EnviarSelfieIntroPage),
  Cadastro08ConclusaoEnvioPage: () =>
    import('./pages/cadastro/documentos/08-conclusao-envio.page').then((m) => m.Cadastro08ConclusaoEnvioPage),
  Cadastro09CompletarDadosPage: () =>
    import('./pages/cadastro/09-completar-dados.page').then((m) => m.Cadastro09CompletarDadosPage),
  Cadastro09CompletarDadosSkipPage: () =>
    import('./pages/cadastro/09-completar-dados-skip.page').then((m) => m.Cadastro09CompletarDadosSkipPage),
  Cadastro10ConclusaoFinalPage: () =>
    import('./pages/cadastro/10-conclusao-final.page').then((m) => m.Cadastro10ConclusaoFinalPage),
  Cadastro__PessoaJuridicaPage: () => import('./pages/cadastro/pj/pj.page').then((m) => m.Cadastro__PessoaJuridicaPage),

  // Cards
  DashboardOpcoesAlterarSenhaCartao00ValidarTokenPagePage: () =>
    import('./pages/dashboard/opcoes/alterar-senha-cartao/00-validar-token.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao00ValidarTokenPagePage,
    ),
  DashboardOpcoesAlterarSenhaCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/alterar-senha-cartao/01-dados.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao01DadosPage,
    ),
  DashboardOpcoesAlterarSenhaCartao02NovaSenhaPage: () =>
    import('./pages/dashboard/opcoes/alterar-senha-cartao/02-nova-senha.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao02NovaSenhaPage,
    ),
  DashboardOpcoesAlterarSenhaCartao03NovaSenhaPage: () =>
    import('./pages/dashboard/opcoes/alterar-senha-cartao/03-nova-senha.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao03NovaSenhaPage,
    ),
  DashboardOpcoesAlterarSenhaCartao04SucessoPage: () =>
    import('./pages/dashboard/opcoes/alterar-senha-cartao/04-sucesso.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao04SucessoPage,
    ),
  DashboardOpcoesAtivarCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/ativar-cartao/01-dados.page').then(
      (m) => m.DashboardOpcoesAtivarCartao01DadosPage,
    ),
  DashboardOpcoesAtivarCartao03SucessoPage: () =>
    import('./pages/dashboard/opcoes/ativar-cartao/03-sucesso.page').then(
      (m) => m.DashboardOpcoesAtivarCartao03SucessoPage,
    ),
  DashboardOpcoesBloquearCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/bloquear-cartao/01-dados.page').then(
      (m) => m.DashboardOpcoesBloquearCartao01DadosPage,
    ),
  DashboardOpcoesBloquearCartao02SucessoPage: () =>
    import('./pages/dashboard/opcoes/bloquear-cartao/02-sucesso.page').then(
      (m) => m.DashboardOpcoesBloquearCartao02SucessoPage,
    ),
  DashboardOpcoesCadastrarCartaoPage: () =>
    import('./pages/dashboard/opcoes/cadastrar-cartao/cadastrar-cartao.page').then(
      (m) => m.DashboardOpcoesCadastrarCartaoPage,
    ),
  DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage: () =>
    import('./pages/dashboard/opcoes/cartao-virtual/cadastrar-cartao-virtual.page').then(
      (m) => m.DashboardOpcoesCartaoVirtualCadastrarCartaoVirtualPage,
    ),
  DashboardOpcoesCartaoVirtualExcluirCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/cartao-virtual/excluir-cartao-01-dados.page').then(
      (m) => m.DashboardOpcoesCartaoVirtualExcluirCartao01DadosPage,
    ),
  DashboardOpcoesCartaoVirtualExcluirCartao02SucessoPage: () =>
    import('./pages/dashboard/opcoes/cartao-virtual/excluir-cartao-02-sucesso.page').then(
      (m) => m.DashboardOpcoesCartaoVirtualExcluirCartao02SucessoPage,
    ),
  DashboardOpcoesCartoesMenuPage: () =>
    import('./pages/dashboard/opcoes/cartoes-menu/cartoes-menu.page').then((m) => m.DashboardOpcoesCartoesMenuPage),
  DashboardOpcoesDesativarCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/desativar-cartao/01-dados.page').then(
      (m) => m.DashboardOpcoesDesativarCartao01DadosPage,
    ),
  DashboardOpcoesDesativarCartao02SucessoPage: () =>
    import('./pages/dashboard/opcoes/desativar-cartao/02-sucesso.page').then(
      (m) => m.DashboardOpcoesDesativarCartao02SucessoPage,
    ),
  DashboardOpcoesDesbloquearCartao01DadosPage: () =>
    import('./pages/dashboard/opcoes/desbloquear-cartao/01-dados.page').then(
      (m) => m.DashboardOpcoesDesbloquearCartao01DadosPage,
    ),
  DashboardOpcoesDesbloquearCartao02SucessoPage: () =>
    import('./pages/dashboard/opcoes/desbloquear-cartao/02-sucesso.page').then(
      (m) => m.DashboardOpcoesDesbloquearCartao02SucessoPage,
    ),
  DashboardOpcoesSolicitarCartao00IntroPage: () =>
    import('./pages/dashboard/opcoes/solicitar-cartao/00-intro.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao00IntroPage,
    ),
  DashboardOpcoesSolicitarCartao00SenhaPage: () =>
    import('./pages/dashboard/opcoes/cartao-virtual/00-senha.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao00SenhaPage,
    ),
  DashboardOpcoesSolicitarCartao01NomeCartaoPage: () =>
    import('./pages/dashboard/opcoes/solicitar-cartao/01-nome-cartao.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao01NomeCartaoPage,
    ),
  DashboardOpcoesSolicitarCartao01SucessoPage: () =>
    import('./pages/dashboard/opcoes/cartao-virtual/01-sucesso.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao01SucessoPage,
    ),
  Dashboard__Opcoes_Cartoes__SolicitarCartao__02__DadosPage: () =>
    import('./pages/dashboard/opcoes/solicitar-cartao/02-dados.page').then(
      (m) => m.Dashboard__Opcoes_Cartoes__SolicitarCartao__02__DadosPage,
    ),
  DashboardOpcoesSolicitarCartao03SenhaPage: () =>
    import('./pages/dashboard/opcoes/solicitar-cartao/03-senha.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao03SenhaPage,
    ),
  DashboardOpcoesSolicitarCartao04SucessoPage: () =>
    import('./pages/dashboard/opcoes/solicitar-cartao/04-sucesso.page').then(
      (m) => m.DashboardOpcoesSolicitarCartao04SucessoPage,
    ),
  DashboardServicosBloqueioDeCartao01DadosPage: () =>
    import('./pages/dashboard/servicos/bloqueio-de-cartao/01-dados.page').then(
      (m) => m.DashboardServicosBloqueioDeCartao01DadosPage,
    ),
  DashboardServicosBloqueioDeCartao02SucessoPage: () =>
    import('./pages/dashboard/servicos/bloqueio-de-cartao/02-sucesso.page').then(
      (m) => m.DashboardServicosBloqueioDeCartao02SucessoPage,
    ),
  Dashboard__Servicos_CadastrarCartao__01_CadastroPage: () =>
    import('./pages/dashboard/servicos/cadastrar-cartao/01-cadastro.page').then(
      (m) => m.Dashboard__Servicos_CadastrarCartao__01_CadastroPage,
    ),
  DashboardServicosCadastrarCartao02SegurancaPage: () =>
    import('./pages/dashboard/servicos/cadastrar-cartao/02-seguranca.page').then(
      (m) => m.DashboardServicosCadastrarCartao02SegurancaPage,
    ),
  DashboardServicosCadastrarCartao03ValidarPage: () =>
    import('./pages/dashboard/servicos/cadastrar-cartao/03-validar.page').then(
      (m) => m.DashboardServicosCadastrarCartao03ValidarPage,
    ),
  DashboardServicosCadastrarCartao04SucessoPage: () =>
    import('./pages/dashboard/servicos/cadastrar-cartao/04-sucesso.page').then(
      (m) => m.DashboardServicosCadastrarCartao04SucessoPage,
    ),
  DashboardServicosCartoesCreditoMenuPage: () =>
    import('./pages/dashboard/servicos/cartoes-credito-menu/cartoes-credito-menu.page').then(
      (m) => m.DashboardServicosCartoesCreditoMenuPage,
    ),
  DashboardServicosCashInPage: () =>
    import('./pages/dashboard/servicos/cash-in/cash-in.page').then((m) => m.DashboardServicosCashInPage),
  DashboardServicosCashIn01SenhaPage: () =>
    import('./pages/dashboard/servicos/cash-in/01-senha.page').then((m) => m.DashboardServicosCashIn01SenhaPage),
  DashboardServicosCashIn02ComprovantePage: () =>
    import('./pages/dashboard/servicos/cash-in/02-comprovante.page').then(
      (m) => m.DashboardServicosCashIn02ComprovantePage,
    ),

  // Cashback wallet
  DashboardConsultasCashbackComprarPage: () =>
    import('./pages/dashboard/consultas/cashback/comprar/comprar.page').then(
      (m) => m.DashboardConsultasCashbackComprarPage,
    ),
  DashboardConsultasCashbackComprarComprovantePage: () =>
    import('./pages/dashboard/consultas/cashback/comprar/comprovante.page').then(
      (m) => m.DashboardConsultasCashbackComprarComprovantePage,
    ),
  DashboardConsultasCashbackComprarSenhaPage: () =>
    import('./pages/dashboard/consultas/cashback/comprar/senha.page').then(
      (m) => m.DashboardConsultasCashbackComprarSenhaPage,
    ),
  DashboardConsultasCashbackExtratoPage: () =>
    import('./pages/dashboard/consultas/cashback/extrato/extrato.page').then(
      (m) => m.DashboardConsultasCashbackExtratoPage,
    ),
  DashboardConsultasCashbackMenuPage: () =>
    import('./pages/dashboard/consultas/cashback/menu/menu.page').then((m) => m.DashboardConsultasCashbackMenuPage),
  DashboardConsultasCashbackPagarPage: () =>
    import('./pages/dashboard/consultas/cashback/pagar/pagar.page').then((m) => m.DashboardConsultasCashbackPagarPage),
  DashboardConsultasCashbackPagarCodigoPage: () =>
    import('./pages/dashboard/consultas/cashback/pagar/codigo.page').then(
      (m) => m.DashboardConsultasCashbackPagarCodigoPage,
    ),
  DashboardConsultasCashbackPagarComprovantePage: () =>
    import('./pages/dashboard/consultas/cashback/pagar/comprovante.page').then(
      (m) => m.DashboardConsultasCashbackPagarComprovantePage,
    ),
  DashboardConsultasCashbackPagarConfirmacaoPage: () =>
    import('./pages/dashboard/consultas/cashback/pagar/confirmacao.page').then(
      (m) => m.DashboardConsultasCashbackPagarConfirmacaoPage,
    ),
  DashboardConsultasCashbackPagarSenhaPage: () =>
    import('./pages/dashboard/consultas/cashback/pagar/senha.page').then(
      (m) => m.DashboardConsultasCashbackPagarSenhaPage,
    ),
  DashboardConsultasCashbackPorIndicacaoPage: () =>
    import('./pages/dashboard/consultas/cashback/por-indicacao/por-indicacao.page').then(
      (m) => m.DashboardConsultasCashbackPorIndicacaoPage,
    ),
  DashboardConsultasCashbackPorIndicacaoFiltroPage: () =>
    import('./pages/dashboard/consultas/cashback/por-indicacao/filtro.page').then(
      (m) => m.DashboardConsultasCashbackPorIndicacaoFiltroPage,
    ),
  DashboardConsultasCashbackResgatarPage: () =>
    import('./pages/dashboard/consultas/cashback/resgatar/resgatar.page').then(
      (m) => m.DashboardConsultasCashbackResgatarPage,
    ),
  DashboardConsultasCashbackResgatarComprovantePage: () =>
    import('./pages/dashboard/consultas/cashback/resgatar/comprovante.page').then(
      (m) => m.DashboardConsultasCashbackResgatarComprovantePage,
    ),
  DashboardConsultasCashbackResgatarSenhaPage: () =>
    import('./pages/dashboard/consultas/cashback/resgatar/senha.page').then(
      (m) => m.DashboardConsultasCashbackResgatarSenhaPage,
    ),
  DashboardConsultasCashbackResgateComprovantePage: () =>
    import('./pages/dashboard/consultas/cashback/resgate/comprovante.page').then(
      (m) => m.DashboardConsultasCashbackResgateComprovantePage,
    ),
  DashboardConsultasCashbackResgateConfirmacaoPage: () =>
    import('./pages/dashboard/consultas/cashback/resgate/confirmacao.page').then(
      (m) => m.DashboardConsultasCashbackResgateConfirmacaoPage,
    ),
  DashboardConsultasCashbackResgateDadosPage: () =>
    import('./pages/dashboard/consultas/cashback/resgate/dados.page').then(
      (m) => m.DashboardConsultasCashbackResgateDadosPage,
    ),
  DashboardConsultasCashbackSaldoPage: () =>
    import('./pages/dashboard/consultas/cashback/saldo/saldo.page').then((m) => m.DashboardConsultasCashbackSaldoPage),
  DashboardCorventoCashbackPage: () =>
    import('./pages/dashboard/consultas/cashback/corvento/corvento.page').then((m) => m.DashboardCorventoCashbackPage),
  DashboardCorventoCashbackTransferPage: () =>
    import('./pages/dashboard/consultas/cashback/transfer/transfer.page').then(
      (m) => m.DashboardCorventoCashbackTransferPage,
    ),
  DashboardCorventoCashbackTransfer01ConfirmPage: () =>
    import('./pages/dashboard/consultas/cashback/transfer/01-confirm.page').then(
      (m) => m.DashboardCorventoCashbackTransfer01ConfirmPage,
    ),
  DashboardCorventoCashbackTransfer02SenhaPage: () =>
    import('./pages/dashboard/consultas/cashback/transfer/02-senha.page').then(
      (m) => m.DashboardCorventoCashbackTransfer02SenhaPage,
    ),
  DashboardCorventoCashbackTransfer03ConclusaoPage: () =>
    import('./pages/dashboard/consultas/cashback/transfer/03-conclusao.page').then(
      (m) => m.DashboardCorventoCashbackTransfer03ConclusaoPage,
    ),

  // Cashback commerce
  CashbackComprasPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/cashback-compras.page').then((m) => m.CashbackComprasPage),
  CashbackComprasAguardandoAprovacaoPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/aguardando-aprovacao.page').then(
      (m) => m.CashbackComprasAguardandoAprovacaoPage,
    ),
  CashbackComprasFormaPagamentoPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/forma-pagamento.page').then(
      (m) => m.CashbackComprasFormaPagamentoPage,
    ),
  CashbackComprasIdentificarLojistaPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/identificar-lojista.page').then(
      (m) => m.CashbackComprasIdentificarLojistaPage,
    ),
  CashbackComprasPagamentoConcluidoPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/pagamento-concluido.page').then(
      (m) => m.CashbackComprasPagamentoConcluidoPage,
    ),
  Dashboard__CashbackCompras_PagarComParceiroPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/pagar-com-parceiro.page').then(
      (m) => m.Dashboard__CashbackCompras_PagarComParceiroPage,
    ),
  CashbackComprasResumoCompraPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/resumo-compra.page').then(
      (m) => m.CashbackComprasResumoCompraPage,
    ),
  CashbackComprasSenhaPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/senha.page').then((m) => m.CashbackComprasSenhaPage),
  CashbackComprasValorAPagarPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/valor-a-pagar.page').then(
      (m) => m.CashbackComprasValorAPagarPage,
    ),
  CashbackComprasValorCompraPage: () =>
    import('./pages/dashboard/marketplace/cashback-compras/valor-compra.page').then(
      (m) => m.CashbackComprasValorCompraPage,
    ),
  DashboardCashbackComprasMinhasComprasPage: () =>
    import('./pages/dashboard/marketplace/minhas-compras/minhas-compras.page').then(
      (m) => m.DashboardCashbackComprasMinhasComprasPage,
    ),
  DashboardCashbackComprasMinhasComprasDetalhePage: () =>
    import('./pages/dashboard/marketplace/minhas-compras/detalhe.page').then(
      (m) => m.DashboardCashbackComprasMinhasComprasDetalhePage,
    ),
  DashboardCashbackComprasMinhasComprasFiltroPage: () =>
    import('./pages/dashboard/marketplace/minhas-compras/filtro.page').then(
      (m) => m.DashboardCashbackComprasMinhasComprasFiltroPage,
    ),
  DashboardCashbackVendasPage: () =>
    import('./pages/dashboard/marketplace/cashback-vendas/cashback-vendas.page').then(
      (m) => m.DashboardCashbackVendasPage,
    ),
  DashboardCashbackVendasAprovarVendasPage: () =>
    import('./pages/dashboard/marketplace/cashback-vendas/aprovar-vendas.page').then(
      (m) => m.DashboardCashbackVendasAprovarVendasPage,
    ),
  Dashboard__CashbackVendas__AprovarVendas_SenhaPage: () =>
    import('./pages/dashboard/marketplace/cashback-vendas/aprovar-vendas-senha.page').then(
      (m) => m.Dashboard__CashbackVendas__AprovarVendas_SenhaPage,
    ),
  DashboardCashbackVendasMinhasVendasPage: () =>
    import('./pages/dashboard/marketplace/minhas-vendas/minhas-vendas.page').then(
      (m) => m.DashboardCashbackVendasMinhasVendasPage,
    ),
  DashboardCashbackVendasMinhasVendasDetalhePage: () =>
    import('./pages/dashboard/marketplace/minhas-vendas/detalhe.page').then(
      (m) => m.DashboardCashbackVendasMinhasVendasDetalhePage,
    ),
  DashboardCashbackVendasMinhasVendasFiltroPage: () =>
    import('./pages/dashboard/marketplace/minhas-vendas/filtro.page').then(
      (m) => m.DashboardCashbackVendasMinhasVendasFiltroPage,
    ),
  DashboardMarketplacePorCategoriaPage: () =>
    import('./pages/dashboard/marketplace/por-categoria/por-categoria.page').then(
      (m) => m.DashboardMarketplacePorCategoriaPage,
    ),
  DashboardMarketplacePorCategoriaDetalhesMarketplacePage: () =>
    import('./pages/dashboard/marketplace/por-categoria/detalhes-marketplace.page').then(
      (m) => m.DashboardMarketplacePorCategoriaDetalhesMarketplacePage,
    ),
  DashboardOpcoesConfigurarMarketplace01DadosPage: () =>
    import('./pages/dashboard/marketplace/configurar-marketplace/01-dados.page').then(
      (m) => m.DashboardOpcoesConfigurarMarketplace01DadosPage,
    ),
  DashboardOpcoesConfigurarMarketplace02EnderecoPage: () =>
    import('./pages/dashboard/marketplace/configurar-marketplace/02-endereco.page').then(
      (m) => m.DashboardOpcoesConfigurarMarketplace02EnderecoPage,
    ),
  DashboardOpcoesConfigurarMarketplace02RegraCashbackPage: () =>
    import('./pages/dashboard/marketplace/configurar-marketplace/02-regra-cashback.page').then(
      (m) => m.DashboardOpcoesConfigurarMarketplace02RegraCashbackPage,
    ),
  DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage: () =>
    import('./pages/dashboard/marketplace/configurar-marketplace/detalhes-marketplace.page').then(
      (m) => m.DashboardOpcoesConfigurarMarketplaceDetalhesMarketplacePage,
    ),
  MarketplacePage: () =>
    import('./pages/dashboard/marketplace/configurar-marketplace/marketplace.page').then((m) => m.MarketplacePage),

  // Profile, security and privacy
  CentralPrivacidadeConfiguracaoPrivacidadeAcessoMeusDadosPage: () =>
    import('./pages/dashboard/opcoes/central-privacidade/acesso-meus-dados.page').then(
      (m) => m.CentralPrivacidadeConfiguracaoPrivacidadeAcessoMeusDadosPage,
    ),
  Touch01SenhaPage: () => import('./pages/dashboard/touch/01-senha.page').then((m) => m.Touch01SenhaPage),
  Touch02RegistrarPage: () => import('./pages/dashboard/touch/02-registrar.page').then((m) => m.Touch02RegistrarPage),
  Touch03SucessoPage: () => import('./pages/dashboard/touch/03-sucesso.page').then((m) => m.Touch03SucessoPage),
  DashboardAlterarPerguntaPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/alterar-pergunta.page').then(
      (m) => m.DashboardAlterarPerguntaPage,
    ),
  DashboardCriarPerguntaPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/criar-pergunta.page').then((m) => m.DashboardCriarPerguntaPage),
  DashboardOpcoesAlterarPerguntaConfirmacaoDadosPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/confirmacao-dados.page').then(
      (m) => m.DashboardOpcoesAlterarPerguntaConfirmacaoDadosPage,
    ),
  DashboardOpcoesAlterarPerguntaSucessoPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/sucesso.page').then(
      (m) => m.DashboardOpcoesAlterarPerguntaSucessoPage,
    ),
  DashboardOpcoesAlterarPerguntaValidarSelfiePage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/validar-selfie.page').then(
      (m) => m.DashboardOpcoesAlterarPerguntaValidarSelfiePage,
    ),
  DashboardOpcoesAlterarPerguntaValidarSelfieIntroPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/validar-selfie-intro.page').then(
      (m) => m.DashboardOpcoesAlterarPerguntaValidarSelfieIntroPage,
    ),
  DashboardOpcoesAlterarSenhaCartao00EnviarTokenPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/enviar-token.page').then(
      (m) => m.DashboardOpcoesAlterarSenhaCartao00EnviarTokenPage,
    ),
  DashboardOpcoesAlterarPerguntaValidarTokenPage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/validar-token.page').then(
      (m) => m.DashboardOpcoesAlterarPerguntaValidarTokenPage,
    ),
  DashboardOpcoesAutorizacaoDependentesPage: () =>
    import('./pages/dashboard/opcoes/autorizacao-dependentes/autorizacao-dependentes.page').then(
      (m) => m.DashboardOpcoesAutorizacaoDependentesPage,
    ),
  DashboardOpcoesCentralPrivacidadePage: () =>
    import('./pages/dashboard/opcoes/central-privacidade/central-privacidade.page').then(
      (m) => m.DashboardOpcoesCentralPrivacidadePage,
    ),
  DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadePage: () =>
    import('./pages/dashboard/opcoes/central-privacidade/configuracao-privacidade.page').then(
      (m) => m.DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadePage,
    ),
  DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadeGeralPage: () =>
    import('./pages/dashboard/opcoes/central-privacidade/configuracao-privacidade-geral.page').then(
      (m) => m.DashboardOpcoesCentralPrivacidadeConfiguracaoPrivacidadeGeralPage,
    ),
  DashboardOpcoesCentralPrivacidadeTermosPage: () =>
    import('./pages/dashboard/opcoes/central-privacidade/termos.page').then(
      (m) => m.DashboardOpcoesCentralPrivacidadeTermosPage,
    ),
  DashboardOpcoesDadosCadastraisPage: () =>
    import('./pages/dashboard/opcoes/dados-cadastrais/dados-cadastrais.page').then(
      (m) => m.DashboardOpcoesDadosCadastraisPage,
    ),
  DashboardOpcoesDadosCadastraisSenhaPage: () =>
    import('./pages/dashboard/opcoes/dados-cadastrais/senha.page').then(
      (m) => m.DashboardOpcoesDadosCadastraisSenhaPage,
    ),
  DashboardOpcoesMeuQrcode01DefinirValorPage: () =>
    import('./pages/dashboard/opcoes/meu-qrcode/01-definir-valor.page').then(
      (m) => m.DashboardOpcoesMeuQrcode01DefinirValorPage,
    ),
  DashboardOpcoesMeuQrcode02CompartilharPage: () =>
    import('./pages/dashboard/opcoes/meu-qrcode/02-compartilhar.page').then(
      (m) => m.DashboardOpcoesMeuQrcode02CompartilharPage,
    ),
  DashboardOpcoesMeusLimitesConfirmacao03Page: () =>
    import('./pages/dashboard/opcoes/meus-limites/03-confirmacao.page').then(
      (m) => m.DashboardOpcoesMeusLimitesConfirmacao03Page,
    ),
  DashboardOpcoesMeusLimitesInicio01Page: () =>
    import('./pages/dashboard/opcoes/meus-limites/01-inicio.page').then(
      (m) => m.DashboardOpcoesMeusLimitesInicio01Page,
    ),
  DashboardOpcoesMeusLimitesSolicitacao02Page: () =>
    import('./pages/dashboard/opcoes/meus-limites/02-solicitacao.page').then(
      (m) => m.DashboardOpcoesMeusLimitesSolicitacao02Page,
    ),
  DashboardPerguntaAntigaPagePage: () =>
    import('./pages/dashboard/opcoes/alterar-pergunta/pergunta-antiga.page').then(
      (m) => m.DashboardPerguntaAntigaPagePage,
    ),
  DashboardServicosCancelarConta01IntroPage: () =>
    import('./pages/dashboard/servicos/cancelar-conta/01-intro.page').then(
      (m) => m.DashboardServicosCancelarConta01IntroPage,
    ),
  DashboardServicosCancelarConta02PerguntasPage: () =>
    import('./pages/dashboard/servicos/cancelar-conta/02-perguntas.page').then(
      (m) => m.DashboardServicosCancelarConta02PerguntasPage,
    ),
  DashboardServicosCancelarConta03DadosPage: () =>
    import('./pages/dashboard/servicos/cancelar-conta/03-dados.page').then(
      (m) => m.DashboardServicosCancelarConta03DadosPage,
    ),
  DashboardServicosCancelarConta04SenhaPage: () =>
    import('./pages/dashboard/servicos/cancelar-conta/04-senha.page').then(
      (m) => m.DashboardServicosCancelarConta04SenhaPage,
    ),
  DashboardServicosCancelarConta05SucessoPage: () =>
    import('./pages/dashboard/servicos/cancelar-conta/05-sucesso.page').then(
      (m) => m.DashboardServicosCancelarConta05SucessoPage,
    ),
  DashboardServicosToken00InicioPage: () =>
    import('./pages/dashboard/servicos/token/00-inicio.page').then((m) => m.DashboardServicosToken00InicioPage),
  DashboardServicosToken01HabilitarPage: () =>
    import('./pages/dashboard/servicos/token/01-habilitar.page').then((m) => m.DashboardServicosToken01HabilitarPage),
  DashboardServicosToken02SucessoPage: () =>
    import('./pages/dashboard/servicos/token/02-sucesso.page').then((m) => m.DashboardServicosToken02SucessoPage),
  TouchPage: () => import('./pages/dashboard/touch/touch.page').then((m) => m.TouchPage),

  // Business services
  DashboardServicosAprovacoesPage: () =>
    import('./pages/dashboard/servicos/aprovacoes/aprovacoes.page').then((m) => m.DashboardServicosAprovacoesPage),
  DashboardServicosContatosPage: () =>
    import('./pages/dashboard/servicos/contatos/contatos.page').then((m) => m.DashboardServicosContatosPage),
  DashboardServicosContatosCadastrarContatoPage: () =>
    import('./pages/dashboard/servicos/contatos/cadastrar-contato.page').then(
      (m) => m.DashboardServicosContatosCadastrarContatoPage,
    ),
  DashboardServicosContatosVerContatoPage: () =>
    import('./pages/dashboard/servicos/contatos/ver-contato.page').then(
      (m) => m.DashboardServicosContatosVerContatoPage,
    ),
  DashboardServicosFolhaPagamentoPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/folha-pagamento.page').then(
      (m) => m.DashboardServicosFolhaPagamentoPage,
    ),
  DashboardServicosFolhaPagamentoDetalhamentoFiltroPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/detalhamento-filtro.page').then(
      (m) => m.DashboardServicosFolhaPagamentoDetalhamentoFiltroPage,
    ),
  DashboardServicosFolhaPagamentoHistoricoPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/historico.page').then(
      (m) => m.DashboardServicosFolhaPagamentoHistoricoPage,
    ),
  DashboardServicosFolhaPagamentoHistoricoDetalhamentoPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/historico-detalhamento.page').then(
      (m) => m.DashboardServicosFolhaPagamentoHistoricoDetalhamentoPage,
    ),
  DashboardServicosFolhaPagamentoHistoricoFiltroPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/historico-filtro.page').then(
      (m) => m.DashboardServicosFolhaPagamentoHistoricoFiltroPage,
    ),
  DashboardServicosFolhaPagamentoPendentesPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/pendentes.page').then(
      (m) => m.DashboardServicosFolhaPagamentoPendentesPage,
    ),
  DashboardServicosFolhaPagamentoPendentesFiltroPage: () =>
    import('./pages/dashboard/servicos/folha-pagamento/pendentes-filtro.page').then(
      (m) => m.DashboardServicosFolhaPagamentoPendentesFiltroPage,
    ),
  DashboardServicosIndicarAmigos01DadosPage: () =>
    import('./pages/dashboard/servicos/indicar-amigos/01-dados.page').then(
      (m) => m.DashboardServicosIndicarAmigos01DadosPage,
    ),
  DashboardServicosIndicarAmigos02SucessoPage: () =>
    import('./pages/dashboard/servicos/indicar-amigos/02-sucesso.page').then(
      (m) => m.DashboardServicosIndicarAmigos02SucessoPage,
    ),
  DashboardServicosRealizarDoacoesPage: () =>
    import('./pages/dashboard/servicos/realizar-doacoes/realizar-doacoes.page').then(
      (m) => m.DashboardServicosRealizarDoacoesPage,
    ),
  DashboardServicosRealizarDoacoes01InstituicaoPage: () =>
    import('./pages/dashboard/servicos/realizar-doacoes/01-instituicao.page').then(
      (m) => m.DashboardServicosRealizarDoacoes01InstituicaoPage,
    ),
  DashboardServicosRealizarDoacoes02SenhaPage: () =>
    import('./pages/dashboard/servicos/realizar-doacoes/02-senha.page').then(
      (m) => m.DashboardServicosRealizarDoacoes02SenhaPage,
    ),
  DashboardServicosRealizarDoacoes03ComprovantePage: () =>
    import('./pages/dashboard/servicos/realizar-doacoes/03-comprovante.page').then(
      (m) => m.DashboardServicosRealizarDoacoes03ComprovantePage,
    ),
  DashboardServicosUsuarioVerUsuarioPage: () =>
    import('./pages/dashboard/servicos/usuarios/ver-usuario.page').then(
      (m) => m.DashboardServicosUsuarioVerUsuarioPage,
    ),
  DashboardServicosUsuariosPage: () =>
    import('./pages/dashboard/servicos/usuarios/usuarios.page').then((m) => m.DashboardServicosUsuariosPage),
  DashboardServicosUsuariosCadastrarPage: () =>
    import('./pages/dashboard/servicos/usuarios/cadastrar.page').then((m) => m.DashboardServicosUsuariosCadastrarPage),

  // Insurance and benefits
  DashboardBeneficiosLecuponPage: () =>
    import('./pages/dashboard/beneficios/lecupon/lecupon.page').then((m) => m.DashboardBeneficiosLecuponPage),
  DashboardBeneficiosLecuponCuponsPage: () =>
    import('./pages/dashboard/beneficios/lecupon/cupons.page').then((m) => m.DashboardBeneficiosLecuponCuponsPage),
  DashboardBeneficiosLecuponCuponsResgatarPage: () =>
    import('./pages/dashboard/beneficios/lecupon/cupons-resgatar.page').then(
      (m) => m.DashboardBeneficiosLecuponCuponsResgatarPage,
    ),
  DashboardBeneficiosLecuponLojasPage: () =>
    import('./pages/dashboard/beneficios/lecupon/lojas.page').then((m) => m.DashboardBeneficiosLecuponLojasPage),
  DashboardBeneficiosLecuponLojasFiltroPage: () =>
    import('./pages/dashboard/beneficios/lecupon/lojas-filtro.page').then(
      (m) => m.DashboardBeneficiosLecuponLojasFiltroPage,
    ),
  DashboardBeneficiosLecuponMarcasFavoritasPage: () =>
    import('./pages/dashboard/beneficios/lecupon/marcas-favoritas.page').then(
      (m) => m.DashboardBeneficiosLecuponMarcasFavoritasPage,
    ),
  DashboardBeneficiosMenuPage: () =>
    import('./pages/dashboard/beneficios/menu/menu.page').then((m) => m.DashboardBeneficiosMenuPage),
  DashboardDrogasilMenuPage: () =>
    import('./pages/dashboard/beneficios/drogasil/drogasil.page').then((m) => m.DashboardDrogasilMenuPage),
  DashboardSegurosAtivosPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/ativos.page').then(
      (m) => m.DashboardSegurosAtivosPage,
    ),
  DashboardSegurosHistoricoPagamentosPage: () =>
    import('./pages/dashboard/beneficios/seguros/historico-pagamentos/historico-pagamentos.page').then(
      (m) => m.DashboardSegurosHistoricoPagamentosPage,
    ),
  DashboardSegurosHistoricoPagamentos01BoletosPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/boletos.page').then(
      (m) => m.DashboardSegurosHistoricoPagamentos01BoletosPage,
    ),
  DashboardSegurosLandingPagePage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/landing-page.page').then(
      (m) => m.DashboardSegurosLandingPagePage,
    ),
  DashboardSegurosMagSeguro01CotacaoDeclaracaoSaudePage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/01-cotacao-declaracao-saude.page').then(
      (m) => m.DashboardSegurosMagSeguro01CotacaoDeclaracaoSaudePage,
    ),
  DashboardSegurosMagSeguro01CotacaoInicioPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/01-cotacao-inicio.page').then(
      (m) => m.DashboardSegurosMagSeguro01CotacaoInicioPage,
    ),
  DashboardSegurosMagSeguro01CotacaoPlanosPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/01-cotacao-planos.page').then(
      (m) => m.DashboardSegurosMagSeguro01CotacaoPlanosPage,
    ),
  DashboardSegurosMagSeguro01CotacaoPropostaPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/01-cotacao-proposta.page').then(
      (m) => m.DashboardSegurosMagSeguro01CotacaoPropostaPage,
    ),
  DashboardSegurosMagSeguro02ContratacaoConfirmacaoPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/02-contratacao-confirmacao.page').then(
      (m) => m.DashboardSegurosMagSeguro02ContratacaoConfirmacaoPage,
    ),
  DashboardSegurosMagSeguro02ContratacaoDadosPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/02-contratacao-dados.page').then(
      (m) => m.DashboardSegurosMagSeguro02ContratacaoDadosPage,
    ),
  DashboardSegurosMagSeguro02ContratacaoSucessoPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/02-contratacao-sucesso.page').then(
      (m) => m.DashboardSegurosMagSeguro02ContratacaoSucessoPage,
    ),
  DashboardSegurosMagSeguro03ContratacaoBenficiariosPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/03-contratacao-benficiarios.page').then(
      (m) => m.DashboardSegurosMagSeguro03ContratacaoBenficiariosPage,
    ),
  DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage: () =>
    import('./pages/dashboard/beneficios/seguros/mag-seguro/03-contratacao-dados-pessoais.page').then(
      (m) => m.DashboardSegurosMagSeguro03ContratacaoDadosPessoaisPage,
    ),
  DashboardSegurosMenuPage: () =>
    import('./pages/dashboard/beneficios/seguros/menu/menu.page').then((m) => m.DashboardSegurosMenuPage),
  DashboardSegurosSeguroCelularPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/seguro-celular.page').then(
      (m) => m.DashboardSegurosSeguroCelularPage,
    ),
  DashboardSegurosSeguroCelular01DadosPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/01-dados.page').then(
      (m) => m.DashboardSegurosSeguroCelular01DadosPage,
    ),
  ContratarSeguroCelular__01_DetalhesAparelhoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/01-detalhes-aparelho.page').then(
      (m) => m.ContratarSeguroCelular__01_DetalhesAparelhoPage,
    ),
  Dashboard__Seguros__SeguroCelular_02_OpcoesPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/02-opcoes.page').then(
      (m) => m.Dashboard__Seguros__SeguroCelular_02_OpcoesPage,
    ),
  DashboardSegurosSeguroCelular02ValorEstimadoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/02-valor-estimado.page').then(
      (m) => m.DashboardSegurosSeguroCelular02ValorEstimadoPage,
    ),
  DashboardSegurosSeguroCelular03PlanoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/03-plano.page').then(
      (m) => m.DashboardSegurosSeguroCelular03PlanoPage,
    ),
  DashboardSegurosSeguroCelular03SenhaPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/03-senha.page').then(
      (m) => m.DashboardSegurosSeguroCelular03SenhaPage,
    ),
  DashboardSegurosSeguroCelular04ImeiPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/04-imei.page').then(
      (m) => m.DashboardSegurosSeguroCelular04ImeiPage,
    ),
  DashboardSegurosSeguroCelular04SucessoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular-antigo/04-sucesso.page').then(
      (m) => m.DashboardSegurosSeguroCelular04SucessoPage,
    ),
  DashboardSegurosSeguroCelular05FotosAparelhoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/05-fotos-aparelho.page').then(
      (m) => m.DashboardSegurosSeguroCelular05FotosAparelhoPage,
    ),
  DashboardSegurosSeguroCelular06DadosUsuarioPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/06-dados-usuario.page').then(
      (m) => m.DashboardSegurosSeguroCelular06DadosUsuarioPage,
    ),
  DashboardSegurosSeguroCelular07PropostaPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/07-proposta.page').then(
      (m) => m.DashboardSegurosSeguroCelular07PropostaPage,
    ),
  DashboardSegurosSeguroCelular08AutorizacaoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/08-autorizacao.page').then(
      (m) => m.DashboardSegurosSeguroCelular08AutorizacaoPage,
    ),
  DashboardSegurosSeguroCelular09ComprovantePage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/09-comprovante.page').then(
      (m) => m.DashboardSegurosSeguroCelular09ComprovantePage,
    ),
  DashboardSegurosSeguroCelularMenuPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-celular/menu.page').then(
      (m) => m.DashboardSegurosSeguroCelularMenuPage,
    ),
  DashboardSegurosSeguroSaudeMenuPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-saude/menu.page').then(
      (m) => m.DashboardSegurosSeguroSaudeMenuPage,
    ),
  DashboardSegurosSeguroSaudeMeusSegurosPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguro-saude/meus-seguros.page').then(
      (m) => m.DashboardSegurosSeguroSaudeMeusSegurosPage,
    ),
  DashboardSegurosSegurosAtivos01SegurosAtivosPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguros-ativos/01-seguros-ativos.page').then(
      (m) => m.DashboardSegurosSegurosAtivos01SegurosAtivosPage,
    ),
  DashboardSegurosSegurosAtivos02CancelamentoPage: () =>
    import('./pages/dashboard/beneficios/seguros/seguros-ativos/02-cancelamento.page').then(
      (m) => m.DashboardSegurosSegurosAtivos02CancelamentoPage,
    ),
  OdontoprevBeneficiosPage: () =>
    import('./pages/dashboard/beneficios/odontoprev/odontoprev.page').then((m) => m.OdontoprevBeneficiosPage),
});
