/*
 * Shows a question as a popup and emits confirmed only for a confirming answer. If another popup
 * is open, the answer is a cancellation at once.
 */
#include "design/cards/Question.h"

#include "core/async/Async.h"
#include "design/dialogs/JexPopup.h"

#include <QPointer>

void Question::ask()
{
    if (m_isOpen)
        return;
    m_isOpen = true;
    // The control may be gone before the operator answers.
    launch(nullptr, [self = QPointer(this), type = m_type, title = m_title]() -> QCoro::Task<> {
        const auto answer = co_await JexPopup().ShowDialog(type, title);
        if (!self)
            co_return;
        // Cleared before the signal, so that a handler of confirmed can ask again.
        self->m_isOpen = false;
        if (answer == JexPopupDialogAction::Confirmed)
            Q_EMIT self->confirmed();
    });
}
