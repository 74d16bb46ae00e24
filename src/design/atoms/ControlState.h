/*
 * Supplies enums to layouts, which can name the values but not create an object of the class.
 */
#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// The states that controls show. In layouts: `ControlState.JexPillState.Checked`.
class ControlState : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_CLASSINFO("RegisterEnumClassesUnscoped", "false")

public:
    enum class JexInputContainerState { Default, Focus, Error };
    Q_ENUM(JexInputContainerState)
    enum class JexPillState { Checked, Unchecked, Disabled };
    // Checked is 0 and Unchecked is 1, so a layout must compare with the names and not test the
    // state for truth.
    Q_ENUM(JexPillState)
};
