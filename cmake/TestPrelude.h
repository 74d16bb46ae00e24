#pragma once

#include "Prelude.h"

#define GTEST_DONT_DEFINE_FAIL 1 // FAIL is one of our texts; tests say GTEST_FAIL
#include <gtest/gtest.h>
#include <QTemporaryDir>
