#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

/// The colours in which a variety and a fruit size are shown.
struct FruitColors {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(QColor VarietyBackColor MEMBER VarietyBackColor)
    Q_PROPERTY(QColor FruitSizeBackColor MEMBER FruitSizeBackColor)
    Q_PROPERTY(QColor FruitSizeTextColor MEMBER FruitSizeTextColor)

public:
    QColor VarietyBackColor{Qt::transparent};
    QColor FruitSizeBackColor{Qt::transparent};
    QColor FruitSizeTextColor{Qt::transparent};

    friend bool operator==(const FruitColors &, const FruitColors &) = default;
};
