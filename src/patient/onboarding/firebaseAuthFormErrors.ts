/** From a sign-in service's error code to the field of the form and the error shown there. */
export const firebaseAuthFormErrors = {
  "auth/email-already-in-use": { email: "already-in-use" },
  // The service's answer to both a wrong password and an unknown address when it protects addresses from listing.
  "auth/invalid-credential": { password: "wrong" },
  "auth/invalid-email": { email: "invalid" },
  "auth/user-disabled": { email: "disabled" },
  "auth/user-not-found": { email: "not-found" },
  "auth/password-does-not-meet-requirements": { password: "weak" },
  "auth/weak-password": { password: "weak" },
  "auth/wrong-password": { password: "wrong" },
  /** For the codes in links sent by e-mail. */
  oobCodeErrors: {
    "auth/expired-action-code": { oobCode: "expired" },
    "auth/invalid-action-code": { oobCode: "invalid" },
  },
  updatePasswordErrors: {
    "auth/password-does-not-meet-requirements": { newPassword: "weak" },
    "auth/weak-password": { newPassword: "weak" },
    "auth/wrong-password": { password: "wrong" },
  },
} as const;
