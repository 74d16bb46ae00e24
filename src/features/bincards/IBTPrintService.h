#pragma once

#include <QCoroTask>
#include <QStringList>

/// The device's Bluetooth label printers. A platform that has any offers this through Services; here none does.
struct IBTPrintService {
    virtual ~IBTPrintService() = default;

    virtual QStringList GetDeviceList() = 0;
    /// Answers why the labels weren't printed; a blank text when they were.
    virtual QCoro::Task<QString> Print(QString printerName, QStringList labels) = 0;
    virtual QCoro::Task<bool> CheckBluetoothPermissions() = 0;
};
