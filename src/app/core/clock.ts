/** The server's time: the phone's, corrected once a soft-token code has shown that it is wrong. */
export const clock = {
  /** How far the phone is behind, in milliseconds. */
  late: 0,
  now: () => Date.now() + clock.late,
};
