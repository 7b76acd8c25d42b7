import type { BackEnd } from "../backEnd";
import type { Database } from "../database/database";
import { openDatabase } from "../database/openDatabase";
import type { Role } from "../firebase/tenantClaims";
import type { Caller } from "./identifyCaller";
import { Operation } from "./Operation";
import { toOperationRefusal } from "./OperationRefusal";

export type Answer = Record<string, unknown> | string;

/** Asks the API as anybody, without doors and tokens. */
export class TestEngine {
  /** Why the last request got no data. */
  refusal = "";

  private constructor(readonly database: Database) {}

  static async open(content?: Blob) {
    return new TestEngine(await openDatabase({ content }));
  }

  /** The data, or the code of the error. `as` is a role and a uid: "patient mia". */
  async ask(as: string, query: string, variables: Record<string, unknown> = {}): Promise<Answer> {
    const [role, uid = null] = as.split(" ");
    const caller: Caller = {
      role: role as Role,
      uid,
      invoiceId: role === "invoicing" ? uid : null,
      isEmailVerified: true,
      email: `${uid}@example.com`,
    };
    const backEnd = { database: this.database } as BackEnd;
    try {
      const operation = new Operation({ query, variables });
      return JSON.parse(await operation.run(backEnd, caller));
    } catch (error) {
      const refusal = toOperationRefusal(error);
      this.refusal = refusal.message;
      return refusal.extensions.code as string;
    }
  }

  /** Runs `work` on an engine whose changes are gone afterwards. */
  async try(work: (engine: TestEngine) => Promise<void>) {
    const undone = new Error("undone");
    const trial = this.database.transaction(async (query) => {
      const transaction: Database["transaction"] = async (change, actor) => {
        await query("savepoint trial");
        await query("select set_config('orpix.uid', $1, true)", [actor ?? ""]);
        try {
          const result = await change(query);
          await query("set constraints all deferred");
          return result;
        } catch (error) {
          await query("rollback to trial");
          throw error;
        }
      };
      await work(new TestEngine({ ...this.database, query, repeat: query, transaction }));
      throw undone;
    });
    await trial.catch((error) => {
      if (error !== undone) throw error;
    });
  }
}
