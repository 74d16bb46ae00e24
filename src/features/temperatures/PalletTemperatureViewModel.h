#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/temperatures/BOPalletTemperature.h"
#include "features/temperatures/TemperatureReadings.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "pallets/rows/ProgressSteps.h"

struct Verdict;
namespace wire
{
struct EnquiryModel;
}

/// Takes the air temperatures of a room and those of its pallets. Save keeps them as one batch on the device, where it
/// stays until the server has accepted it or the operator deletes it. What isn't saved goes with the page,
/// after a question.
class PalletTemperatureViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ProgressSteps *Steps READ steps CONSTANT)
    LIST(MasterdataCoolstoreIntegration, CoolstoreIntegrationCollection)
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedCoolstoreIntegration)

    // The room
    LIST(MasterdataLocationRoom, CoolstoreRoomCollection)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedCoolstoreRoom)
    PROPERTY(QString, AirTemperature, "0")
    LIST(PalletTemperature_ScannedAirTemperature, ScannedAirTemperatureList)
    PROPERTY(QString, Comment, "")

    // The pallets
    PROPERTY(QString, PalletNumber, "")
    /// Empty until the pallet of PalletNumber has been looked up; only then can it be added.
    PROPERTY(QString, Location, "")
    PROPERTY(QString, LocationRoom, "")
    PROPERTY(QString, LocationRow, "")
    PROPERTY(QString, LocationColumn, "")
    PROPERTY(QString, LocationHeight, "")
    OPTIONAL_PROPERTY(double, Internal)
    OPTIONAL_PROPERTY(double, External)
    LIST(PalletTemperature_ScannedPallet, ScannedPalletList)

    // What is stored
    PROPERTY(int, BatchCount, 0)
    PROPERTY(bool, CanShowBatchedPopup, false)
    LIST(PalletTemp_Header, HeaderList)
    OPTIONAL_PROPERTY(PalletTemp_Header, SelectedBatch)
    LIST(PalletTemp_Pallets, BatchPalletCollection)
    OPTIONAL_PROPERTY(PalletTemp_Pallets, SelectedBatchPallet)

public:
    PalletTemperatureViewModel();
    QCoro::Task<> Load() override;
    void Start() override;
    bool HandleScan(const QString &text) override;
    QCoro::Task<bool> BeforeNavigateBackAsync(std::shared_ptr<Page> page) override;
    ProgressSteps *steps() { return &m_steps; }

    /// True for a pallet's number or label, which is no temperature: a scan has met the wrong entry, and counts as one.
    Q_INVOKABLE bool TakesAsScan(const QString &text);
    Q_INVOKABLE void OnAirTemperature_Completed(const QString &text);
    Q_INVOKABLE void OnAirTemperatureDeleteCommand(const QVariant &row);
    Q_INVOKABLE void PalletTemp_ClearAirTempCommand() { m_ScannedAirTemperatureList.clear(); }

    /// The operator has changed the number by hand: what is known or asked about the pallet before no longer counts.
    Q_INVOKABLE void OnPalletNumber_Edited(const QString &text);
    /// Looks a pallet up by its number or label, and ignores any other text.
    Q_INVOKABLE void OnPallet_Completed(const QString &text);
    Q_INVOKABLE void OnPallet_Added();
    Q_INVOKABLE void OnPalletDeleteCommand(const QVariant &row);

    Q_INVOKABLE void PalletTemp_SaveCommand();
    Q_INVOKABLE void PalletTemp_SendAllCommand();
    Q_INVOKABLE void ShowBatchedPopup() { setCanShowBatchedPopup(true); }
    Q_INVOKABLE void OnBatchDeleteCommand(const QVariant &row);
    Q_INVOKABLE void OnBatchPalletDeleteCommand(const QVariant &row);

private:
    QCoro::Task<> GetMasterData();
    QCoro::Task<> readChoices();
    int GetMaxSampleForAirTemperature() const;
    void tell(const QString &message);

    QCoro::Task<> GetPalletDetail(QString number, std::stop_token overtaken);
    void showUnplaced(const QString &number);
    void showPlaced(const wire::EnquiryModel &pallet);

    QCoro::Task<> SaveTemperature();
    WholeTemperatureBatch batchOnScreen() const;
    void ClearScreen();
    QCoro::Task<> SendTemperature();
    QCoro::Task<Verdict> send(WholeTemperatureBatch batch);
    QCoro::Task<> LoadExistingPalletTemp();
    void OnBatchSelectionChangeCommand();

    ProgressSteps m_steps{{"Transfer", "Pallet"}, this};
    /// The pallet whose place is being asked for.
    QString m_awaitedPallet;
    QList<PalletTemp_Pallets> m_batchPalletAllCollection;
};
