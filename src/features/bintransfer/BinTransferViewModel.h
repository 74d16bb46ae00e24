#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataThirdParty.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"
#include "pallets/rows/ProgressSteps.h"
#include "server/records/BinTransferRecords.h"

struct BinTransferBin {
    RECORD(BinTransferBin)
    FIELD(QString, BinNumber)
    FIELD(QString, BinLot)
    /// What the server said of this bin when it refused the docket.
    FIELD(QString, Remark, "")
    FIELD(bool, IsValid)
};

/// A truck docket that takes field bins from one production facility to another. It stays as it is, to be corrected
/// and sent again, until the server has accepted it.
class BinTransferViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    /// Loadout, which goes to a third party, isn't offered.
    enum eTransferType { Internal, External, Loadout };
    Q_ENUM(eTransferType)

private:
    /// Within the docket, which is the piece of work. The first bin begins one that nobody has begun.
    Scope m_bins{m_work};

    Q_PROPERTY(ProgressSteps *Steps READ getSteps CONSTANT)
    /// The names of those that are offered, by eTransferType.
    Q_PROPERTY(QStringList TransferTypeCollection READ getTransferTypeCollection CONSTANT)
    /// Each choice, also of the same type, lists the receiving sites anew and drops the chosen one.
    ANNOUNCED_PROPERTY(int, SelectedTransferType, m_work, Internal)
    Q_PROPERTY(bool IsLoadout READ getIsLoadout NOTIFY changedSelectedTransferType)

    LIST(MasterdataProductionFacility, SiteCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedSiteFrom, Scope::Page)
    LIST(MasterdataProductionFacility, ReceivingSiteCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedSiteTo, m_work)
    LIST(MasterdataThirdParty, ThirdPartyCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataThirdParty, SelectedThirdParty, m_work)
    LIST(MasterdataTruckCompanies, TruckingCompaniesCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTruckCompanies, SelectedTruckingCompany, m_work)
    PROPERTY(QString, DocketNumber, m_work, "")
    PROPERTY(DateTime, LoadDate, m_work, DateTime::now)
    PROPERTY(QString, Note, m_work, "")

    LIST(BinTransferBin, BinsCollection, m_bins)
    PROPERTY(QString, BinNumber, Scope::Page, "")

public:
    BinTransferViewModel();

    ProgressSteps *getSteps() { return &m_steps; }
    QStringList getTransferTypeCollection() const { return {"Internal", "External"}; }
    bool getIsLoadout() const { return m_SelectedTransferType == Loadout; }

    void Start() override;
    /// What is as long as a bin's number is one. Anything else is the docket's, which the operator confirms where it
    /// has another number.
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    /// For a bin that is listed already it offers to remove that.
    Q_INVOKABLE void ProcessAddBin(const QString &number);
    Q_INVOKABLE void ProcessDeleteBin(const QString &number);
    Q_INVOKABLE void ProcessClear();
    Q_INVOKABLE void ProcessSend();

private:
    QCoro::Task<> GetMasterData();
    QCoro::Task<> BindData();
    void listReceivers();
    QCoro::Task<> takeDocketNumber(QString number);
    int placeOf(const QString &bin) const;
    QCoro::Task<> addBin(QString number);
    wire::BinTransferRequestModel request() const;
    QCoro::Task<> send();
    void markBins(const QList<wire::BinScannedModel> &verdicts);

    enum Step { DetailsStep, BinsStep };
    ProgressSteps m_steps{{"Details", "Bins"}};
};
