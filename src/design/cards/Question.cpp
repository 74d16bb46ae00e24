#include "design/cards/Question.h"

#include "core/Navigator.h"
#include "design/dialogs/YesNoDialog.h"

#include <QPointer>

void Question::ask()
{
    if (m_isOpen)
        return;
    m_isOpen = true;
    const auto dialog
        = std::make_shared<YesNoDialog>(m_title, m_text, m_confirmText, m_cancelText, m_confirmType, false);
    // The control may be gone before the operator answers.
    launch(nullptr, "Question::ask", [self = QPointer(this), dialog]() -> QCoro::Task<> {
        const auto response = co_await Navigator::instance().showDialog(dialog);
        if (!self)
            co_return;
        self->m_isOpen = false;
        if (response == DialogResponse::OK)
            Q_EMIT self->confirmed();
    });
}
