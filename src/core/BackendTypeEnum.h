#pragma once

#include <QObject>

/// The systems that a packhouse's server may work with.
struct BackendTypeEnum {
    Q_GADGET

public:
    enum Value : int { Tarsel = 0, Radidar = 5, International = 8, BrenmoLogistics = 9 };
    Q_ENUM(Value)
};
