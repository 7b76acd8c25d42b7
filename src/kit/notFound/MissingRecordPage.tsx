import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { MissingRecord, type MissingRecordProps } from "./MissingRecord";

interface MissingRecordPageProps extends MissingRecordProps {
  id: string;
  title: string;
  /** It is not known yet whether there is one. */
  loading: boolean;
}

/** A `MissingRecord` with the page around it, for records whose own page needs them from the start. */
export function MissingRecordPage({ id, title, loading, ...record }: MissingRecordPageProps) {
  return (
    <ChildPageLayout id={id} title={title} backRoute={record.to} loading={loading}>
      <MissingRecord {...record} />
    </ChildPageLayout>
  );
}
