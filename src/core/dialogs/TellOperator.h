#pragma once

#include "core/async/Async.h"

/// Records an error and shows it in an alert; ends when the operator has dismissed that. A CustomException is a refusal
/// in our own words: it isn't recorded, and the title that it brings wins.
QCoro::Task<> tellOperator(std::exception_ptr error, QString title, Caller caller = Caller::current());

/// The two halves of that, for an error that is told in another way.
void recordFailure(const std::exception_ptr &error, Caller caller = Caller::current());
QString titleOf(const std::exception_ptr &error, const QString &otherwise);
