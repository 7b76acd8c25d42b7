interface Dependency {
  has_given_access_to_group_owner: boolean | null;
}

/** Whether a grown-up in somebody's care keeps their file to themselves. Nobody's dependent has no such tie. */
export function isFileClosed(dependency: Dependency | undefined) {
  return dependency?.has_given_access_to_group_owner !== true;
}
