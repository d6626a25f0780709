import { normalizePixKey, pixKeyText } from './pix-key';

it.each([
  ['cellphone', '5531999990142', '+5531999990142'], // as contacts hold it
  ['cellphone', '+55 (31) 99999-0142', '+5531999990142'],
  ['document', '529.982.247-25', '52998224725'],
  ['email', ' Ana@Mar.com ', 'ana@mar.com'],
  ['evp', '123E4567E89B12D3A456426614174000', '123e4567-e89b-12d3-a456-426614174000'],
  ['evp', '123e4567-e89b-12d3-a456-426614174000', '123e4567-e89b-12d3-a456-426614174000'],
  ['cellphone', '', ''],
] as const)('normalizePixKey(%j, %j) is %j', (kind, key, normalized) => {
  expect(normalizePixKey(kind, key)).toBe(normalized);
});

it.each([
  ['cellphone', '+5531999990142', '+55 (31) 99999-0142'],
  ['PHONE', '+553133330142', '+55 (31) 3333-0142'],
  ['document', '52998224725', '529.982.247-25'],
  ['CNPJ', '11222333000181', '11.222.333/0001-81'],
  ['EMAIL', 'Ana@Mar.com', 'ana@mar.com'],
  ['evp', '123e4567-e89b-12d3-a456-426614174000', '123e4567-e89b-12d3-a456-426614174000'],
] as const)('pixKeyText(%j, %j) is %j', (kind, key, text) => expect(pixKeyText(kind, key)).toBe(text));
