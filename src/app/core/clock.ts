/** The server's time: the phone's clock, corrected once a soft-token check has shown that it is wrong. */
export const clock = {
  /** How far the phone's clock is behind, in milliseconds. */
  late: 0,
  now: () => Date.now() + clock.late,
};
