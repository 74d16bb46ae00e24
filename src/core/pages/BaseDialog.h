#pragma once

#include "core/async/Async.h"
#include "core/dialogs/DialogResponse.h"
#include "core/pages/Page.h"
#include "core/properties/Property.h"

/// Lets a handler keep a dialog open.
struct DialogClosingEventArgs {
    bool Cancel = false;
};

/// A page that asks and answers. Show it with Navigator::showDialog and await its response.
class BaseDialog : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Title)
    PROPERTY(QString, PrimaryButtonText, "Yes")
    PROPERTY(QString, SecondaryButtonText, "No")
    PROPERTY(bool, PrimaryButtonEnabled, true)
    /// A cross in the corner, which answers `Closed`.
    PROPERTY(bool, CloseButtonVisible, false)
    PROPERTY(DialogResponse::DialogActionResult, Response, DialogResponse::Cancelled)

public:
    bool isTranslucent() const override { return true; }
    /// The back key answers `Closed`: neither button was chosen.
    bool backPressed() override;

    Q_INVOKABLE virtual void HandlePrimaryButtonTapped() { close(DialogResponse::OK); }
    Q_INVOKABLE void HandleSecondaryButtonTapped() { close(DialogResponse::Cancelled); }
    Q_INVOKABLE void OnDismissButtonClicked() { close(DialogResponse::Closed); }
    /// Closes it with the response that it has.
    Q_INVOKABLE void CloseDialog() { close(getResponse()); }

Q_SIGNALS:
    void OnDialogClosing(DialogClosingEventArgs *args);
    void OnDialogClosed();

private:
    void close(DialogResponse::DialogActionResult response);
};
