#include "core/pages/BaseDialog.h"

bool BaseDialog::backPressed()
{
    OnDismissButtonClicked();
    return true;
}

void BaseDialog::close(DialogResponse::DialogActionResult response)
{
    setResponse(response);
    DialogClosingEventArgs closing;
    Q_EMIT OnDialogClosing(&closing);
    if (!closing.Cancel)
        Q_EMIT OnDialogClosed();
}
