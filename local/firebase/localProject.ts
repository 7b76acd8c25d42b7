/** The sign-in project and the tenant that the application's local settings name. */
export const projectId = "orpix-local";
export const tenantKey = "qtn";
