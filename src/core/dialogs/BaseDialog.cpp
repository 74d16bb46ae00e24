#include "core/dialogs/BaseDialog.h"

bool BaseDialog::backPressed()
{
    HandleSecondaryButtonTapped();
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
