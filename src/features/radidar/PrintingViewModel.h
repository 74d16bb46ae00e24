#pragma once

#include "features/radidar/RadidarViewModel.h"

struct ReprintLabels {
    RECORD(ReprintLabels)
    /// Or the number of a bin.
    FIELD(QString, SleeveNumber)
};

/// Has the server print labels for new sleeves, and print those of known sleeves and bins again. Scans go to the list
/// of reprints in either mode, and nothing is cleared by printing.
class PrintingViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, PrintIsChecked, Scope::Page, true)
    PROPERTY(bool, ReprintIsChecked, Scope::Page, false)
    LIST(RadidarMaterial, Materials, Scope::Page)
    OPTIONAL_PROPERTY(RadidarMaterial, SelectedMaterial, Scope::Page)
    /// The source orchards that grow the material.
    LIST(MasterdataKPIN, FilteredKpins, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataKPIN, SelectedKpin, Scope::Page)
    Q_PROPERTY(QString Region READ getRegion NOTIFY changedSelectedKpin)
    Q_PROPERTY(QString RadidarDestinationDescription READ getRadidarDestinationDescription NOTIFY changedSelectedKpin)
    PROPERTY(DateTime, HarvestDate, m_work, Proposal{DateTime::now})
    PROPERTY(int, LabelsToPrint, Scope::Page, 0)
    LIST(ReprintLabels, SleevesToReprint, Scope::Page)

public:
    /// The arguments "Material", a description, and "KPIN", a code, are chosen when it opens.
    explicit PrintingViewModel(const QVariantMap &arguments);
    QCoro::Task<> Load() override;
    bool HandleScan(const QString &text) override;

    QString getRegion() const { return m_SelectedKpin ? m_SelectedKpin->RegionDescription : QString(); }
    QString getRadidarDestinationDescription() const;

    Q_INVOKABLE void PrintLabels();
    Q_INVOKABLE void SleeveScanned(const QString &text);
    Q_INVOKABLE void RemoveSleeve(const QVariant &row);
    Q_INVOKABLE void ClearSleevesToReprint() { m_SleevesToReprint.clear(); }
    Q_INVOKABLE void ReprintSleeves();

Q_SIGNALS:
    /// The list of reprints takes a scan.
    void reprintScanned();

private:
    void FilterKpinsBySelectedMaterial();
    QCoro::Task<> print();
    QCoro::Task<> addToReprints(QString number);
    QCoro::Task<> reprint();

    const QVariantMap m_preselection;
    QList<MasterdataKPIN> m_kpins;
};
