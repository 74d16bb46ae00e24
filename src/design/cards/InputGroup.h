#pragma once

#include "core/errors/MethodResult.h"
#include "design/layout/StackBox.h"

#include <QJSValue>

/// Labelled inputs below one another that report to one command and show the errors of one check, each its own.
class InputGroup : public StackBox
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(MethodResult validationResult READ validationResult WRITE setValidationResult RESET clearUiErrors NOTIFY
            validationResultChanged)
    /// A function that every input of the group calls with { FieldName, OldValue, NewValue }.
    Q_PROPERTY(QJSValue fieldChangedCommand READ fieldChangedCommand WRITE setFieldChangedCommand NOTIFY
            fieldChangedCommandChanged)

public:
    using StackBox::StackBox;

    const MethodResult &validationResult() const { return m_result; }
    void setValidationResult(const MethodResult &result);
    const QJSValue &fieldChangedCommand() const { return m_command; }
    void setFieldChangedCommand(const QJSValue &command);

    Q_INVOKABLE void addUiError(const QString &fieldName, const QString &message);
    Q_INVOKABLE void clearUiErrors();

Q_SIGNALS:
    void validationResultChanged();
    void fieldChangedCommandChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;

private:
    void command(QQuickItem *input) const;

    MethodResult m_result;
    QJSValue m_command;
};
