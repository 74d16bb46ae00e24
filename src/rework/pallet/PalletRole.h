#pragma once

#include "core/async/Async.h"

#include <optional>

/// For pages on which a scanned pallet may be a source or the destination. The operator says which: true for a source,
/// nothing when they leave the question. The role that the page awaits is offered first.
QCoro::Task<std::optional<bool>> chooseRole(QString question, QString title, bool awaitsDestination);
