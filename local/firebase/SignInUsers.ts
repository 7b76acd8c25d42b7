import { AgentProjectState, type StoredUser } from "firebase-tools/lib/emulator/auth/state.js";
import { projectId } from "./localProject";
import { createClaims } from "./tenantClaims";

/** The emulator's own store of users, which also tells of every change and gives visitors their rights. */
export class SignInUsers extends AgentProjectState {
  onChange: () => void = () => {};

  constructor() {
    super(projectId);
  }

  /** An anonymous visitor's first ID token already carries the entry of the tenant: the page asks only once. */
  override createUserWithLocalId(localId: string, user: Partial<StoredUser>) {
    const isAnonymous = !user.email && !user.customAuth && !user.providerUserInfo && !user.customAttributes;
    const created = super.createUserWithLocalId(
      localId,
      isAnonymous ? { ...user, customAttributes: JSON.stringify(createClaims(localId, "anonymous")) } : user,
    );
    this.onChange();
    return created;
  }

  override updateUserByLocalId(localId: string, changes: Partial<StoredUser>, options?: object) {
    const user = super.updateUserByLocalId(localId, changes, options);
    this.onChange();
    return user;
  }

  override deleteUser(user: StoredUser) {
    super.deleteUser(user);
    this.onChange();
  }

  replaceAll(users: StoredUser[]) {
    this.deleteAllAccounts();
    this.oobs.clear();
    for (const { localId, providerUserInfo, ...user } of structuredClone(users)) {
      // The store adds the entry of a password by itself.
      const providers = providerUserInfo?.filter(({ providerId }) => providerId !== "password");
      this.overwriteUserWithLocalId(localId, { ...user, providerUserInfo: providers });
    }
  }
}
