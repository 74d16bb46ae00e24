#pragma once

#include "core/pages/BaseViewModel.h"

/// Shows each kind of dialog, snackbar and popup.
class DialogDisplayViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// How the custom dialog ended last.
    PROPERTY(QString, DynamicDialogResult, Scope::Page, "")

public:
    enum Popup { Success, Failure, ConfirmWithBody, ConfirmWithTitle, DeleteWithBody, DeleteWithTitle };
    Q_ENUM(Popup)

    DialogDisplayViewModel() { setTitle("Dialogs"); }

    Q_INVOKABLE void ShowYesNoDialog();
    Q_INVOKABLE void ShowInfoDialog();
    Q_INVOKABLE void ShowCustomDialog();
    Q_INVOKABLE void ShowConfirmDialog();
    Q_INVOKABLE void ShowSaveChangesDialog();
    Q_INVOKABLE void ShowTextEntryDialog();
    Q_INVOKABLE void ShowSnackbar(const QString &message, bool isDismissable = true) const;
    Q_INVOKABLE void ShowSnackbarWithAction(int seconds, bool isDismissable) const;
    /// The page has no buttons for these.
    Q_INVOKABLE void ShowPopup(Popup popup);

private:
    void show(std::shared_ptr<class BaseDialog> dialog);
};
