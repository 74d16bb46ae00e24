#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// How demos answer a tap.
class DemoFeedback : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Shows the text as a busy message for so long.
    Q_INVOKABLE static void ShowLoading(const QString &text, int milliseconds = 1500);
};
