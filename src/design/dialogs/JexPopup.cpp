/*
 * Builds a popup dialog, shows it through the Navigator and reduces its response to confirmed or
 * cancelled. ShowDialog gives way to a popup that is already open, while the methods for a single
 * type open theirs regardless. None of these public methods is a coroutine: they copy the texts
 * into the dialog before the waiting begins, so a temporary JexPopup and temporary strings may be
 * gone by the time of the answer.
 */
#include "design/dialogs/JexPopup.h"

#include "core/pages/Navigator.h"
#include "design/dialogs/JexPopupDialog.h"

using DialogType = ControlType::JexDialogType;

namespace
{
// The dialog is taken by value, so the coroutine shares its ownership until the answer is there.
QCoro::Task<JexPopup::Action> answerOf(std::shared_ptr<JexPopupDialog> dialog)
{
    const auto response = co_await Navigator::instance().showDialog(dialog);
    co_return response == DialogResponse::OK ? JexPopupDialogAction::Confirmed : JexPopupDialogAction::Cancelled;
}

// Wraps the refusal in a task, so that callers can await ShowDialog either way.
QCoro::Task<JexPopup::Action> refuse()
{
    co_return JexPopupDialogAction::Cancelled;
}
}

std::shared_ptr<JexPopupDialog> JexPopup::make(DialogType type, const QString &title, const QString &bodyText) const
{
    const auto dialog = std::make_shared<JexPopupDialog>(type);
    dialog->setTitle(title);
    dialog->setDialogText(bodyText);
    // This applies to all types, so on a success message it replaces "OK".
    if (!m_cancelButtonText.trimmed().isEmpty())
        dialog->setSecondaryButtonText(m_cancelButtonText);
    // Only a Confirm dialog takes the custom text; a Delete dialog keeps "Delete".
    if (!m_confirmButtonText.trimmed().isEmpty() && type == DialogType::Confirm)
        dialog->setPrimaryButtonText(m_confirmButtonText);
    return dialog;
}

QCoro::Task<JexPopup::Action> JexPopup::ShowDialog(DialogType type, const QString &title, const QString &bodyText) const
{
    return IsDialogOpen() ? refuse() : answerOf(make(type, title, bodyText));
}

QCoro::Task<JexPopup::Action> JexPopup::ShowConfirmJexDialog(const QString &title, const QString &bodyText) const
{
    return answerOf(make(DialogType::Confirm, title, bodyText));
}

QCoro::Task<JexPopup::Action> JexPopup::ShowDeleteJexDialog(const QString &title, const QString &bodyText) const
{
    return answerOf(make(DialogType::Delete, title, bodyText));
}

QCoro::Task<JexPopup::Action> JexPopup::ShowExceptionJexDialog(const QString &title, const QString &bodyText) const
{
    return answerOf(make(DialogType::Exception, title, bodyText));
}

QCoro::Task<JexPopup::Action> JexPopup::ShowSuccessJexDialog(const QString &title, const QString &bodyText) const
{
    return answerOf(make(DialogType::Success, title, bodyText));
}

bool JexPopup::IsDialogOpen()
{
    return Navigator::instance().isModalOpen<JexPopupDialog>();
}
