/*
 * Supplies layouts with the kinds of buttons, dialogs, labels, pills and headings as enums. The
 * class info keeps their values from being registered without the enum's name, so several enums
 * can use the same word.
 */
#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// The kinds that controls come in. In layouts: `ControlType.JexLabelType.ErrorLabel`.
class ControlType : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_CLASSINFO("RegisterEnumClassesUnscoped", "false")

public:
    enum class JexButtonType { Primary, Secondary, Delete, Tertiary };
    // Delete is 2 here but 1 in JexDialogType, so the enum's name has to be the right one.
    Q_ENUM(JexButtonType)
    enum class JexDialogType { Confirm, Delete, Exception, Success };
    Q_ENUM(JexDialogType)
    enum class JexEmbeddedButtonType { Entry, Grid, List, Other };
    Q_ENUM(JexEmbeddedButtonType)
    enum class JexInputContainerType { Standard, TabSwitch };
    Q_ENUM(JexInputContainerType)
    enum class JexLabelType {
        ControlLabel,
        HelperLabel,
        TabSwitchLabel,
        NavigationBar,
        ImageCarousel,
        PillLabel,
        ErrorLabel,
        SuccessLabel,
    };
    // Q_ENUM puts the names into the meta-object, where QML finds them; a new enum needs its own.
    Q_ENUM(JexLabelType)
    enum class JexPillType { SingleSelect, DateSelect, TimeSelect };
    Q_ENUM(JexPillType)
    enum class JexHeadingType { PageTitle, Header, SubHeading, SubHeading2, Text, SubText };
    Q_ENUM(JexHeadingType)
    enum class JexRoundedButtonType { Primary, PrimaryOutline };
    // Primary is 0 here as in JexButtonType. Layouts see plain numbers, so mixing up the two enums
    // goes unnoticed there.
    Q_ENUM(JexRoundedButtonType)
};
