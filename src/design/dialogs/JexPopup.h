#pragma once

#include "design/atoms/ControlType.h"

#include <QCoroTask>

#include <memory>

class JexPopupDialog;

namespace JexPopupDialogAction
{
enum JexPopupDialogActionIndex { Confirmed, Cancelled };
}

/// Short messages and questions of the design system. Whatever ends one but its confirming button means `Cancelled`.
///
///     if (co_await JexPopup().ShowDeleteJexDialog("Delete selected image") == JexPopupDialogAction::Confirmed)
class JexPopup
{
public:
    using Action = JexPopupDialogAction::JexPopupDialogActionIndex;

    /// Texts that are not blank take the place of the usual "Cancel" and "Save".
    explicit JexPopup(const QString &cancelButtonText = {}, const QString &confirmButtonText = {})
        : m_cancelButtonText(cancelButtonText)
        , m_confirmButtonText(confirmButtonText)
    {
    }

    /// Shows nothing and answers `Cancelled` while another popup is on top.
    QCoro::Task<Action> ShowDialog(
        ControlType::JexDialogType type, const QString &title, const QString &bodyText = {}) const;

    // These open above whatever is there.
    QCoro::Task<Action> ShowConfirmJexDialog(const QString &title, const QString &bodyText = {}) const;
    QCoro::Task<Action> ShowDeleteJexDialog(const QString &title, const QString &bodyText = {}) const;
    QCoro::Task<Action> ShowExceptionJexDialog(const QString &title, const QString &bodyText) const;
    QCoro::Task<Action> ShowSuccessJexDialog(const QString &title, const QString &bodyText) const;

    static bool IsDialogOpen();

private:
    std::shared_ptr<JexPopupDialog> make(
        ControlType::JexDialogType type, const QString &title, const QString &bodyText) const;

    QString m_cancelButtonText;
    QString m_confirmButtonText;
};
