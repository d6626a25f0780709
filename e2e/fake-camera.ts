import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

const wasm = createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm');
prepareZXingModule({ overrides: { wasmBinary: readFileSync(wasm).buffer } });

export interface Code {
  text: string;
  format: 'QRCode' | 'ITF';
}

/** Writes a one-frame video of a code. With the returned arguments, Chromium starts with this video as its camera. */
export async function cameraShowing({ text, format }: Code, file: string) {
  const { symbol, error } = await writeBarcode(text, { format });
  if (error) throw new Error(error);
  const [width, height] = [1280, 720];
  const frame = Buffer.alloc(width * height * 1.5, 128).fill(255, 0, width * height);
  const scale = Math.floor(Math.min((width * 0.9) / symbol.width, (height * 0.8) / symbol.height));
  const [left, top] = [(width - symbol.width * scale) >> 1, (height - symbol.height * scale) >> 1];
  for (let y = 0; y < symbol.height * scale; y++)
    for (let x = 0; x < symbol.width * scale; x++)
      frame[(top + y) * width + left + x] = symbol.data[Math.floor(y / scale) * symbol.width + Math.floor(x / scale)];
  writeFileSync(
    file,
    Buffer.concat([Buffer.from(`YUV4MPEG2 W${width} H${height} F10:1 Ip A1:1 C420jpeg\nFRAME\n`), frame]),
  );
  return [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    `--use-file-for-fake-video-capture=${file}`,
  ];
}
