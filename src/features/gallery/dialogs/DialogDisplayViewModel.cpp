/*
 * Shows sample dialogs, popups and snackbars on request. Dialogs are awaited inside runAlone:
 * through show when the answer doesn't matter, or in a coroutine of the method's own when it does.
 * Popups go through showSamplePopup, which picks one by its enum value. Snackbars are not awaited,
 * and the one with an action opens its dialog through launch instead of runAlone.
 */
#include "features/gallery/dialogs/DialogDisplayViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/InfoDialog.h"
#include "design/dialogs/JexPopup.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/dialogs/NumericInputDialog.h"
#include "design/dialogs/YesNoDialog.h"
#include "design/pages/WorkPage.h"
#include "features/gallery/dialogs/DialogSample.h"

#include <QMetaEnum>

static const PageEntry dialogDisplay = workPage<DialogDisplayViewModel>("DialogDisplayPage");

namespace
{
// Returns the dialog without showing it, so a caller can still ask it for its button texts after
// the answer.
auto saveOrDiscard(const QString &title, const QString &text)
{
    return std::make_shared<YesNoDialog>(title, text, "Save", "Discard", ControlType::JexButtonType::Primary, true);
}

// Takes its texts by value, because a coroutine keeps such copies for itself, while references
// could dangle once the caller has moved on.
QCoro::Task<> showNotification(QString title, QString text, QString button)
{
    co_await Navigator::instance().showDialog(std::make_shared<NotificationDialog>(title, text, button));
}

QCoro::Task<JexPopup::Action> showSamplePopup(DialogDisplayViewModel::Popup popup)
{
    using enum DialogDisplayViewModel::Popup;
    // DeleteWithTitle breaks out to the last return, which also serves a value that matches no
    // case.
    switch (popup) {
    case Success:
        return JexPopup().ShowSuccessJexDialog("Success", "Yeah well isn't the lovely.");
    case Failure:
        return JexPopup().ShowExceptionJexDialog("Exception", "Object not set to the reference of the object.");
    case ConfirmWithBody:
        return JexPopup({}, "Save")
            .ShowConfirmJexDialog("Save selected record", "Please just save all the people on earth.");
    case ConfirmWithTitle:
        return JexPopup().ShowConfirmJexDialog("Confirm selected record");
    case DeleteWithBody:
        return JexPopup().ShowDeleteJexDialog(
            "Delete selected record", "Why on earth would you want to delete me of all people.");
    case DeleteWithTitle:
        break;
    }
    return JexPopup().ShowDeleteJexDialog("Delete selected record");
}
}

void DialogDisplayViewModel::show(std::shared_ptr<BaseDialog> dialog)
{
    // The lambda captures the shared pointer by copy, so the dialog doesn't depend on the caller's
    // variable.
    runAlone([dialog]() -> QCoro::Task<> { co_await Navigator::instance().showDialog(dialog); });
}

void DialogDisplayViewModel::ShowYesNoDialog()
{
    show(saveOrDiscard("Title", "The description or text of the dialog that has two buttons"));
}

void DialogDisplayViewModel::ShowInfoDialog()
{
    show(std::make_shared<InfoDialog>("Title",
        "The description or text of a dialog that has no buttons, just shows more information about something."));
}

void DialogDisplayViewModel::ShowCustomDialog()
{
    runAlone([this]() -> QCoro::Task<> {
        // Held here beyond the await, since the chosen sport is read from it after it has closed.
        const auto dialog = std::make_shared<DialogSample>();
        const auto response = co_await Navigator::instance().showDialog(dialog);
        // Gives the name of the enum value; a value without a name gives a null pointer and so an
        // empty string.
        const QString name = QMetaEnum::fromType<DialogResponse::DialogActionResult>().valueToKey(response);
        // A sport chosen before cancelling isn't reported: the text then ends in "Response: " with
        // nothing after it.
        const QString sport = response == DialogResponse::OK ? dialog->getSelectedSport() : "";
        setDynamicDialogResult("Result: " + name + ", Response: " + sport);
    });
}

void DialogDisplayViewModel::ShowConfirmDialog()
{
    show(std::make_shared<NotificationDialog>("Confirmation Dialog",
        "The description or text of a dialog that has one button that defaults to \"Ok\".\n\n"
        "It is using the DialogService.ShowConfirmDialog(string message, string title)",
        "Ok"));
}

void DialogDisplayViewModel::ShowSaveChangesDialog()
{
    runAlone([]() -> QCoro::Task<> {
        const auto dialog = saveOrDiscard("Are you sure you want to exit?", "All unsaved work will be lost.");
        const auto response = co_await Navigator::instance().showDialog(dialog);
        // Takes the words from the dialog's buttons, so OK gives "Save" and Cancelled gives
        // "Discard". Other responses name no button.
        const QString chosen = response == DialogResponse::OK ? dialog->getPrimaryButtonText()
            : response == DialogResponse::Cancelled           ? dialog->getSecondaryButtonText()
                                                              : "No response";
        // Runs in the same coroutine, so it opens only once the first dialog has been answered.
        co_await showNotification("Response", QString("You clicked \"%1\"!").arg(chosen), "Close");
    });
}

void DialogDisplayViewModel::ShowTextEntryDialog()
{
    runAlone([this]() -> QCoro::Task<> {
        const auto dialog = std::make_shared<NumericInputDialog>("Enter Pallet Number", "", "Search");
        dialog->setCloseButtonVisible(true);
        // Only OK shows the number; closing the dialog in another way shows nothing.
        if (co_await Navigator::instance().showDialog(dialog) == DialogResponse::OK)
            ShowSnackbar(dialog->getNumber());
    });
}

void DialogDisplayViewModel::ShowSnackbar(const QString &message, bool isDismissable) const
{
    // The two empty arguments take the place of the action's label and command, so this snackbar
    // offers no action. It is given five seconds.
    Dialogs::instance().showSnackbar(message, {}, {}, std::chrono::seconds(5), isDismissable);
}

void DialogDisplayViewModel::ShowSnackbarWithAction(int seconds, bool isDismissable) const
{
    // The snackbar may outlast the page.
    const auto reveal
        = [] { launch(nullptr, [] { return showNotification("Secret Revealed!", "There's no secret", "Close"); }); };
    // reveal captures nothing, so running it touches no member of the page.
    Dialogs::instance().showSnackbar(
        "Tap view to show the secret message", "View", reveal, std::chrono::seconds(seconds), isDismissable);
}

void DialogDisplayViewModel::ShowPopup(Popup popup)
{
    // Waits for the popup but drops the action it gives, as the sample has nothing to confirm or
    // delete.
    runAlone([popup]() -> QCoro::Task<> { co_await showSamplePopup(popup); });
}
