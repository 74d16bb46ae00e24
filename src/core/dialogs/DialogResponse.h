#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// How a modal dialog ended.
namespace DialogResponse
{
Q_NAMESPACE
QML_ELEMENT

enum DialogActionResult {
    Cancelled = 0,
    OK = 1,
    Closed = 2,
};
Q_ENUM_NS(DialogActionResult)
}
