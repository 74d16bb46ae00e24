#pragma once

#include "features/radidar/RadidarViewModel.h"

/// Looks a bin up by its own number or by that of a sleeve in it. After a failed look-up the last bin stays.
class RadidarBinEnquiryViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, ItemScanned, m_work, "")
    OPTIONAL_PROPERTY(BWBinModel, Bin, m_work)
    /// Of the bin that was found last, in words.
    PROPERTY(QString, RadidarDestination, m_work, "")

public:
    RadidarBinEnquiryViewModel();
    bool HandleScan(const QString &text) override;
    /// Takes the text as it is, also an empty one.
    Q_INVOKABLE void OnProcessScanned(const QString &text);

protected:
    using Show = std::function<void(const BWBinModel &)>;
    /// Shows the bin, or tells why there is none; neither once it is overtaken.
    QCoro::Task<> GetBinOrSleeveData(QString number, std::stop_token overtaken, Show show);
};

/// Moves a sleeve into another bin. Bin is the one that holds it now. A scan goes to the side that its length names,
/// and overtakes only the look-up of that side.
class MoveSleeveViewModel : public RadidarBinEnquiryViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, SleeveNo, m_work, "")
    PROPERTY(QString, DestBinNo, m_work, "")
    OPTIONAL_PROPERTY(BWBinModel, DestBin, m_work)

public:
    MoveSleeveViewModel();
    bool HandleScan(const QString &text) override;
    void Leave() override;
    Q_INVOKABLE void OnSleeveNo_Completed(const QString &text);
    Q_INVOKABLE void OnDestBinNo_Completed(const QString &text);
    Q_INVOKABLE void OnProcessMovedSleeve();
    Q_INVOKABLE void OnCancel();

private:
    QCoro::Task<> move();

    std::stop_source m_sourceLookUp;
    std::stop_source m_destinationLookUp;
};
