#pragma once

#include "core/pages/BaseViewModel.h"

/// Takes the server's address from a code that the camera reads, for a page that shows the camera's picture itself.
/// Nothing in the client opens it.
class CustomScanPageViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(bool, IsScanning, Scope::Page)
    ANNOUNCED_PROPERTY(bool, IsAnalyzing, Scope::Page)
    ANNOUNCED_PROPERTY(QString, ScanResult, Scope::Page)
    ANNOUNCED_PROPERTY(QString, BarCode, Scope::Page)
    // How the page shares its room between the entry and the buttons.
    ANNOUNCED_PROPERTY(double, InputContainerFlexGrow, Scope::Page, 1.5)
    ANNOUNCED_PROPERTY(double, ButtonContainerFlexGrow, Scope::Page)

public:
    void SetContainerFlexGrowValues();
    /// Stores the address and closes the page. Without a result the address stays.
    Q_INVOKABLE void OnScanResultCommand();

private:
    QCoro::Task<> takeAddress();
};
