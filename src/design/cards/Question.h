#pragma once

#include "design/atoms/ControlType.h"
#include "design/lists/Option.h"

#include <QtQml/qqmlregistration.h>

/// A yes/no question that a control asks before it does something: `question.ask()`, then `onConfirmed`.
class Question : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    OPTION(QString, title)
    OPTION(QString, text)
    OPTION(QString, confirmText, QStringLiteral("Save"))
    OPTION(QString, cancelText, QStringLiteral("Cancel"))
    OPTION(ControlType::JexButtonType, confirmType, ControlType::JexButtonType::Primary)

public:
    using QObject::QObject;

    /// Opens the dialog; a second call while it is open does nothing.
    Q_INVOKABLE void ask();

Q_SIGNALS:
    void confirmed();

private:
    bool m_isOpen = false;
};
