#pragma once

#include "design/atoms/ControlType.h"
#include "design/lists/Option.h"

#include <QtQml/qqmlregistration.h>

/// A question that a control asks before it does something: `question.ask()`, then `onConfirmed`.
class Question : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    OPTION(QString, title)
    OPTION(ControlType::JexDialogType, type, ControlType::JexDialogType::Confirm)

public:
    using QObject::QObject;

    /// Opens the dialog; a second call while it is open does nothing.
    Q_INVOKABLE void ask();

Q_SIGNALS:
    void confirmed();

private:
    bool m_isOpen = false;
};
