#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/temperatures/BOPalletTemperature.h"
#include "features/temperatures/TemperatureReadings.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "pallets/rows/ProgressSteps.h"
#include "server/records/EnquiryRecords.h"

#include <QElapsedTimer>

struct Verdict;

/// Takes the air temperatures of a room and those of its pallets. Save keeps them as one batch on the device, where it
/// stays until the server has accepted it or the operator deletes it. What isn't saved goes with the page,
/// after a question. So do temperatures that stand in the entries and were not added: no other pallet gets them.
class PalletTemperatureViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The pallet of a batch whose temperatures are being entered.
    Scope m_reading{m_work};

    Q_PROPERTY(ProgressSteps *Steps READ steps CONSTANT)
    LIST(MasterdataCoolstoreIntegration, CoolstoreIntegrationCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedCoolstoreIntegration, Scope::Page)

    // The room: a batch is of one
    LIST(MasterdataLocationRoom, CoolstoreRoomCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedCoolstoreRoom, m_work)
    /// What is typed for the next sample.
    PROPERTY(QString, AirTemperature, m_work, "")
    LIST(PalletTemperature_ScannedAirTemperature, ScannedAirTemperatureList, m_work)
    PROPERTY(QString, Comment, m_work, "")

    // The pallets
    /// What stands in the entry.
    PROPERTY(QString, PalletNumber, m_reading, "")
    /// Empty until the pallet of PalletNumber has been looked up; only then can it be added.
    PROPERTY(QString, Location, m_reading, "")
    OPTIONAL_PROPERTY(double, Internal, m_reading)
    OPTIONAL_PROPERTY(double, External, m_reading)
    LIST(PalletTemperature_ScannedPallet, ScannedPalletList, m_work)

    // What is stored
    PROPERTY(int, BatchCount, Scope::Page, 0)
    PROPERTY(bool, CanShowBatchedPopup, Scope::Page, false)
    LIST(PalletTemp_Header, HeaderList, Scope::Page)
    OPTIONAL_PROPERTY(PalletTemp_Header, SelectedBatch, Scope::Page)
    LIST(PalletTemp_Pallets, BatchPalletCollection, Scope::Page)
    OPTIONAL_PROPERTY(PalletTemp_Pallets, SelectedBatchPallet, Scope::Page)

public:
    PalletTemperatureViewModel();
    QCoro::Task<> Load() override;
    void Start() override;
    QString unsavedWork() const override;
    /// Takes pallets. The temperatures typed next are those of the new one.
    bool HandleScan(const QString &text) override;
    ProgressSteps *steps() { return &m_steps; }

    /// What was read in the room before stays in that room's batch, unless that was chosen by mistake.
    Q_INVOKABLE void ChooseRoom(const QVariant &room);

    /// A pallet's number or label, also a misread one: no temperature.
    Q_INVOKABLE static bool isLabel(const QString &text);
    /// Nothing typed is 0, but not right after another sample: a glove often presses Return twice. False when it is no
    /// temperature.
    Q_INVOKABLE bool OnAirTemperature_Completed(QString text);
    Q_INVOKABLE void OnAirTemperatureDeleteCommand(const QVariant &row);
    Q_INVOKABLE void PalletTemp_ClearAirTempCommand() { m_ScannedAirTemperatureList.clear(); }

    Q_INVOKABLE void OnPalletNumber_Edited(const QString &text);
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

    QCoro::Task<> takePallet(QString number, std::stop_token overtaken);
    void showPallet(const wire::EnquiryModel &pallet);
    bool isAirTemperatureTyped() const { return !m_AirTemperature.isEmpty(); }
    bool isReadingTyped() const { return m_Internal || m_External; }
    QCoro::Task<bool> settleReading();
    void addReading();
    void clearPallet();

    QCoro::Task<bool> settleRoom(QString next);
    QCoro::Task<> SaveTemperature();
    WholeTemperatureBatch batchOnScreen() const;
    QCoro::Task<> SendTemperature();
    QCoro::Task<Verdict> send(WholeTemperatureBatch batch);
    QCoro::Task<> LoadExistingPalletTemp();
    void OnBatchSelectionChangeCommand();

    ProgressSteps m_steps{{"Transfer", "Pallet"}, this};
    /// The pallet that the temperatures in the entries are of. Its location is empty until the server was asked.
    Scoped<wire::EnquiryModel> m_pallet{m_reading};
    QList<PalletTemp_Pallets> m_batchPalletAllCollection;
    QElapsedTimer m_lastSample;
};
