#pragma once

#include <QCoroTask>
#include <QString>

/// Scans one code with the camera for whoever asks, past the pages that listen for scans.
struct ScanningService {
    /// An empty text when the operator cancelled.
    static QCoro::Task<QString> ScanAsync();
};
