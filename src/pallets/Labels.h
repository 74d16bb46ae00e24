#pragma once

#include "pallets/ScannedCode.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// What layouts have to know of labels.
class Labels : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE static bool isPallet(const QString &label) { return ScannedCode(label).isPallet(); }
};
