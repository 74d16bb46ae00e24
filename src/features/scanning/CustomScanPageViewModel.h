#pragma once

#include "core/pages/BaseViewModel.h"

/// Takes the server's address from a code that the camera reads, for a page that shows the camera's picture itself.
/// Nothing in the client opens it.
class CustomScanPageViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(bool, IsScanning)
    ANNOUNCED_PROPERTY(bool, IsAnalyzing)
    ANNOUNCED_PROPERTY(QString, ScanResult)
    ANNOUNCED_PROPERTY(QString, BarCode)
    // How the page shares its room between the entry and the buttons.
    ANNOUNCED_PROPERTY(double, InputContainerFlexGrow, 1.5)
    ANNOUNCED_PROPERTY(double, ButtonContainerFlexGrow)

public:
    void SetContainerFlexGrowValues();
    /// Stores the address and closes the page. Without a result the address stays.
    Q_INVOKABLE void OnScanResultCommand();

private:
    QCoro::Task<> takeAddress();
};
