import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";

/** The page above a single consultation: without a tab of their own, consultations are reached from the home page. */
export function useBackRoute() {
  return useFeatureFlag("newFollowUpsFlow") ? "follow-ups" : "home";
}
