import encodeQR from 'qr';

/** A text as the PNG data address of its code, at least `width` pixels wide. */
export function qrImage(text: string, width = 448): string {
  // The white margin belongs to the picture: it is also shared, into chats with a dark ground.
  const rows = encodeQR(text, 'raw', { border: 4 });
  const scale = Math.ceil(width / rows.length); // whole pixels, so that scanners read it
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
