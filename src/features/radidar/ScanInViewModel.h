#pragma once

#include "features/radidar/RadidarViewModel.h"

/// Fills a bin with sleeves. Scans are worked off in their order, each against the bin that is open at its turn, and
/// the screen shows the bin as the server described it last.
class ScanInViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The bin that was loaded or created; empty while there is none.
    PROPERTY(QString, OpenBin, m_work, "")
    /// What stands in the entry. A bin that is typed there is opened by Return, or by what needs it next.
    PROPERTY(QString, BinNumber, m_work)
    PROPERTY(QString, BinMaterial, m_work)
    PROPERTY(DateTime, BinReceiptDate, m_work)
    /// The earliest of its sleeves in store.
    PROPERTY(DateTime, BinHarvestDate, m_work)
    PROPERTY(QString, BinRegion, m_work)
    PROPERTY(QString, RadidarDestination, m_work)
    LIST(KpinSmy, KPins, m_work)

    // The sleeve that was added last
    PROPERTY(QString, SleeveNumber, m_work)
    PROPERTY(QString, SleeveMaterial, m_work)
    PROPERTY(DateTime, SleeveHarvestDate, m_work)
    PROPERTY(DateTime, SleevePackDate, m_work)
    PROPERTY(QString, ScannedSleeveKPIN, m_work)

    PROPERTY(int, SleeveCount, m_work, 0)
    PROPERTY(int, MaxSleeveCount, m_work, 0)
    /// In percent; more than 100 in a bin that holds too many.
    PROPERTY(int, ScanInProgress, m_work, 0)
    PROPERTY(bool, IsProgressBarVisible, m_work, false)
    PROPERTY(QString, ProgressText, m_work)

public:
    ScanInViewModel();
    bool HandleScan(const QString &text) override;
    Q_INVOKABLE void OnBinEntered(const QString &text);
    Q_INVOKABLE void OnSleeveEntered(const QString &text);
    Q_INVOKABLE void OnNewBin();
    Q_INVOKABLE void OnPrintCard();
    /// Opens the printing page with the material and orchard of the sleeve on the screen.
    Q_INVOKABLE void OnPrintLabels();

private:
    QCoro::Task<> OnScan(QString scan);
    QCoro::Task<> Bin_ScanAsync(QString number);
    QCoro::Task<> enterBin(QString number);
    QCoro::Task<> LoadBinAsync(QString number);
    QCoro::Task<> Scan_SleeveAsync(QString number);
    QCoro::Task<> addSleeve(QString number);
    QCoro::Task<> removeSleeve(QString number);
    QCoro::Task<> createBin();
    QCoro::Task<> printCard();

    void showBin(const wire::RadidarBinModel &bin);
    void UpdateScreenWithBinData(const QString &scan, const wire::RadidarBinModel &bin, bool isRemoveSleeve);
    void showSleeve(const wire::RadidarSleeveModel &sleeve);

    Scoped<QStringList> m_sleevesInStore{m_work};
};
