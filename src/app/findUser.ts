import { openFirebaseAuth } from "@/core/firebase/openFirebaseAuth";

// The page runs this before everything else, from a file of its own: the sign-in service is asked who is here while the
// rest is still on its way.
void openFirebaseAuth();
