#pragma once

#include <QString>

/// The name that the maker gave this device, such as the model of a handheld.
QString deviceModel();
