#pragma once

#include "core/properties/Property.h"

/// What a row has before a layout sees it: a property that announces nothing, and a plain member in C++.
#define PLAIN_PROPERTY(type, name, ...)                                                                                \
    Q_PROPERTY(type name MEMBER name CONSTANT)                                                                         \
public:                                                                                                                \
    type name{__VA_ARGS__};                                                                                            \
                                                                                                                       \
private:
