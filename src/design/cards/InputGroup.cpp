/*
 * Hands one command to its inputs and spreads the errors of a check over them by field name. Only
 * direct children are looked at, and one counts as an input if it has a showError property. A new
 * result wipes the old marks before it sets its own.
 */
#include "design/cards/InputGroup.h"

#include <QQmlEngine>

namespace
{
// setProperty would add a dynamic property to an item that doesn't declare the name, so other
// children are filtered out before each write.
bool isInput(const QQuickItem *item)
{
    return item->metaObject()->indexOfProperty("showError") >= 0;
}
}

void InputGroup::setValidationResult(const MethodResult &result)
{
    clearUiErrors();
    m_result = result;
    for (const ValidateModelResult &error : result.ValidationErrors)
        addUiError(error.FieldName, error.Message);
    Q_EMIT validationResultChanged();
}

void InputGroup::setFieldChangedCommand(const QJSValue &command)
{
    m_command = command;
    for (QQuickItem *input : childItems())
        this->command(input);
    Q_EMIT fieldChangedCommandChanged();
}

void InputGroup::addUiError(const QString &fieldName, const QString &message)
{
    // The loop goes on after a match: inputs that share a name are all marked, and a later error
    // for that name replaces the message.
    for (QQuickItem *input : childItems()) {
        if (!isInput(input) || input->property("fieldName").toString() != fieldName)
            continue;
        input->setProperty("showError", true);
        input->setProperty("helperText", message);
    }
}

void InputGroup::clearUiErrors()
{
    for (QQuickItem *input : childItems()) {
        if (!isInput(input))
            continue;
        input->setProperty("showError", false);
        input->setProperty("helperText", QString());
    }
}

void InputGroup::itemChange(ItemChange change, const ItemChangeData &data)
{
    StackBox::itemChange(change, data);
    // Children added after the command was set get it here; the setter serves those already there.
    if (change == ItemChildAddedChange)
        command(data.item);
}

void InputGroup::command(QQuickItem *input) const
{
    if (m_command.isCallable() && isInput(input))
        input->setProperty("valueChangedCommand", QVariant::fromValue(m_command));
}
