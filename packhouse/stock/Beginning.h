#pragma once

#include "packhouse/SampleData.h"

// What stands before any area adds its samples.
namespace practice
{
/// The back ends, who may sign in to them, and what they set devices to.
void addInstallations(SampleData &data);
/// The rooms and orders that all areas count on.
void addSharedStock(SampleData &data);
}
