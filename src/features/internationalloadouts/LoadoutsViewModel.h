#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/internationalloadouts/LoadoutsRows.h"
#include "pallets/rows/ProgressSteps.h"
#include "server/records/InternationalRecords.h"

/// Takes an order abroad from its number to a committed container: the order is looked up, gets an envelope, pallets
/// are scanned onto that, and the load is saved or committed. Every change is the server's first; nothing stays on the
/// device.
class LoadoutsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The order and its pallets share the first step.
    Q_PROPERTY(bool IsLandscape MEMBER m_isLandscape CONSTANT)
    Q_PROPERTY(ProgressSteps *Steps READ steps CONSTANT)

    /// Of the order that was looked up, never what is being typed.
    PROPERTY(QString, OrderNumber, m_work, "")
    PROPERTY(int, OrderId, m_work, 0)
    PROPERTY(QString, Shipment, m_work, "")
    PROPERTY(QString, LoadPort, m_work, "")
    PROPERTY(QString, DestPort, m_work, "")
    PROPERTY(bool, IsMiscOrder, m_work, false)
    PROPERTY(DateTime, LoadoutDateTime, m_work, DateTime::now)
    LIST(loadouts::OrderLine, OrderLines, m_work)

    /// 0 while there is none.
    PROPERTY(int, EnvelopeId, m_work, 0)
    PROPERTY(QString, EnvelopeNumber, m_work, "")
    PROPERTY(QString, PalletNumber, m_work, "")
    LIST(loadouts::Pallet, Pallets, m_work)
    PROPERTY(QString, XofY, m_work, "0/0")

    LIST(loadouts::TruckCompany, TruckCompanies, Scope::Page)
    OPTIONAL_PROPERTY(loadouts::TruckCompany, SelectedTruckCompany, m_work, [this] { return defaultTruckCompany(); })
    PROPERTY(QString, TruckNumber, m_work, "")
    PROPERTY(QString, ContainerNumber, m_work, "")
    PROPERTY(QString, PermanentSeal, m_work, "")
    PROPERTY(double, TareWeight, m_work, 0)
    PROPERTY(QString, TempLoggerDoor, m_work, "")
    PROPERTY(QString, TempLoggerCoolstore, m_work, "")
    PROPERTY(QString, TempLoggerOptional, m_work, "")

public:
    explicit LoadoutsViewModel(bool isLandscape);

    ProgressSteps *steps() { return &m_steps; }

    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void GetLoadoutData(const QString &orderNumber);
    Q_INVOKABLE void CreateEnvelope();
    /// Puts the pallet on the envelope, or offers to take a listed one off.
    Q_INVOKABLE void PreloadPallet(const QString &palletNumber);
    /// On the last step it commits.
    Q_INVOKABLE void Next();
    Q_INVOKABLE void Previous() { m_steps.setCurrent(m_steps.getCurrent() - 1); }
    /// Saves the load for later.
    Q_INVOKABLE void PreloadButtonPressed();

private:
    QCoro::Task<> GetMasterData();
    std::optional<loadouts::TruckCompany> defaultTruckCompany() const;
    void showOrder(const wire::InternationalLoadoutsModel &order);
    void showEnvelope(int id, const QString &number);
    void showSaved(const wire::InternationalLoadoutsModel &load);
    QCoro::Task<> preload(QString palletNumber);
    /// Orders have no label.
    bool mayOpen(const QString &) const override { return false; }
    void countPallets();

    wire::InternationalLoadoutsModel loadRequest() const;
    QCoro::Task<> PreloadLoad();
    void CommitIsValid() const;
    QCoro::Task<> CommitLoad();
    QCoro::Task<> ResetAfterSave(QString success);

    const bool m_isLandscape;
    ProgressSteps m_steps;
    /// What was saved, by the id of its order.
    QHash<int, wire::InternationalLoadoutsModel> m_saved;
    /// The open one as it was saved, if it has come back.
    Scoped<wire::InternationalLoadoutsModel> m_cameBack{m_work};
};
