#pragma once

#include <QObject>

/// How a list shows its rows.
struct GridLayoutEnum {
    Q_GADGET

public:
    enum Value { CardLayout, TableLayout };
    Q_ENUM(Value)
};
