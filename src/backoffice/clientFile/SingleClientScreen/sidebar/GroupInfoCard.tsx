/*
 * Draws up to two sidebar cards for a client: the people who depend on them, and the person they
 * depend on. The two conditions are independent, so a client can get both cards, one or neither.
 * Each dependent is a row that links to that person's own screen and can open a dialog to make
 * them autonomous. Links go by uid, while the client's numeric id travels through the row to the
 * dialog as the previous owner.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import { IconButton } from "@/kit/buttons/IconButton";
import { PeopleIcon, TrashIcon } from "@/kit/icons/pictures";
import { Card, CardSection } from "@/kit/layout/Card";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { type ClientRecord, getGroupOwner } from "../../ClientRecord";
import styles from "./GroupInfoCard.module.css";
import { MakeDependentAutonomousModal } from "./MakeDependentAutonomousModal";

/** Whom the client takes care of, and who takes care of them. */
export function GroupInfoCard({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  const dependents = getDependentPatients(client);
  const owner = getGroupOwner(client);

  return (
    <>
      {dependents.length > 0 && (
        <Card title={t("groupInfo.groupOwner")} icon={<PeopleIcon width={18} height={18} />}>
          <CardSection>
            <ul className={styles.dependents}>
              {dependents.map((dependent) => (
                <DependentListItem key={dependent.uid} dependent={dependent} previousOwnerId={client.id} />
              ))}
            </ul>
          </CardSection>
        </Card>
      )}
      {owner && (
        <Card title={t("groupInfo.dependentOf")} icon={<PeopleIcon width={18} height={18} />}>
          <CardSection>
            <LocalizedLink to="admin-single-client" params={{ uid: owner.uid }}>
              {formatName(owner)}
            </LocalizedLink>
          </CardSection>
        </Card>
      )}
    </>
  );
}

interface DependentListItemProps {
  dependent: { uid: string; first_name: string | null; last_name: string | null };
  /**
   * The numeric id of the client on screen, not the uid that the links use; the row only hands it
   * on to the dialog, which sends it along with the dependent's uid.
   */
  previousOwnerId: number;
}

function DependentListItem({ dependent, previousOwnerId }: DependentListItemProps) {
  const { t } = useTranslation("adminClients");
  // Each row keeps its own flag, so opening the dialog for one dependent leaves the other rows
  // alone. The dialog is mounted only while this is true, so its form starts with an empty address
  // each time it opens.
  const [isLeaving, setIsLeaving] = useState(false);
  // Formatted once, so that the link, the label of the delete button and the dialog's title name
  // the same person in the same way.
  const name = formatName(dependent);

  return (
    <li className={styles.dependent}>
      <LocalizedLink to="admin-single-client" params={{ uid: dependent.uid }}>
        {name}
      </LocalizedLink>
      <IconButton
        compact
        icon={<TrashIcon width={16} height={16} />}
        label={t("groupInfo.deleteDependent.title", { dependentName: name })}
        onClick={() => setIsLeaving(true)}
      />
      {isLeaving && (
        <MakeDependentAutonomousModal
          dependentUid={dependent.uid}
          dependentName={name}
          previousOwnerId={previousOwnerId}
          onClose={() => setIsLeaving(false)}
        />
      )}
    </li>
  );
}
