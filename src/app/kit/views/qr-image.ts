import encodeQR from 'qr';

/** Draws the QR code of a text. Returns a PNG as a data URL, at least `width` pixels wide. */
export function qrImage(text: string, width = 448): string {
  // The picture has its own white margin because it is also shared to chats with a dark background.
  const rows = encodeQR(text, 'raw', { border: 4 });
  const scale = Math.ceil(width / rows.length); // whole pixels, so that scanners can read it
  const size = rows.length * scale;
  const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size });
  const context = canvas.getContext('2d')!;
  rows.forEach((row, y) =>
    row.forEach((dark, x) => {
      context.fillStyle = dark ? '#000' : '#fff';
      context.fillRect(x * scale, y * scale, scale, scale);
    }),
  );
  return canvas.toDataURL();
}
