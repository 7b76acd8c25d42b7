/** From a sign-in service's error code to the field of the form and the error shown there. */
export const firebaseAuthFormErrors = {
  "auth/email-already-in-use": { email: "already-in-use" },
  "auth/invalid-email": { email: "invalid" },
  "auth/user-disabled": { email: "disabled" },
  "auth/user-not-found": { email: "not-found" },
  "auth/weak-password": { password: "weak" },
  "auth/wrong-password": { password: "wrong" },
  /** For the codes in links sent by e-mail. */
  oobCodeErrors: {
    "auth/expired-action-code": { oobCode: "expired" },
    "auth/invalid-action-code": { oobCode: "invalid" },
  },
  updatePasswordErrors: {
    "auth/weak-password": { newPassword: "weak" },
    "auth/wrong-password": { password: "wrong" },
  },
} as const;
