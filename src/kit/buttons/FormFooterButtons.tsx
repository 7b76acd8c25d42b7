import { useTellSaving } from "@/kit/saving/useTellSaving";
import { joinClasses } from "@/kit/theme/joinClasses";
import { Button, type ButtonProps } from "./Button";
import styles from "./FormFooterButtons.module.css";

interface FormFooterButtonsProps {
  next?: ButtonProps;
  previous?: ButtonProps;
  cancel?: ButtonProps;
  /** Shows nothing yet. */
  loading?: boolean;
}

/** The buttons at the end of a form or a step. In a modal's footer they stand outside the form: `next` names it. */
export function FormFooterButtons({ next, previous, cancel, loading }: FormFooterButtonsProps) {
  useTellSaving(Boolean(next?.loading));
  if (loading) return null;

  return (
    <div className={styles.footer}>
      {next && (
        <div className={styles.group}>
          {/* Not of type "submit": the Enter key would press the first submit button of the form, and go back. */}
          {previous && <Button type="button" fluid {...previous} />}
          {/* Another button each time: one that becomes a form's while it is pressed submits it. */}
          <Button key={next.form ?? next.type} type="submit" fluid primary {...next} />
        </div>
      )}
      {!next && previous && !cancel && <Button type="submit" fluid primary {...previous} />}
      {cancel && (
        <Button
          type="button"
          text
          fluid
          {...cancel}
          className={joinClasses(
            styles.cancel,
            cancel.text !== false && styles.text,
            !next && styles.alone,
            cancel.className,
          )}
        />
      )}
    </div>
  );
}
