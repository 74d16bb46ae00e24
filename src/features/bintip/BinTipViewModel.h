#pragma once

#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "pallets/header/CoolstoreChoice.h"
#include "server/records/BinTipRecords.h"
#include "server/records/CommonRecords.h"

template <class T> struct Asked;

/// Tips field bins onto a grader's packrun, or only scans them where another system does the tipping. The list shows
/// what the server has confirmed, and nothing else.
class BinTipViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// Within m_work, the packruns of a grader.
    Scope m_packrun{m_work};

    /// Only its material group counts here: bins are tipped at production facilities, not in coolstores.
    Q_PROPERTY(CoolstoreChoice *Header READ getHeader CONSTANT)
    LIST(MasterdataProductionFacility, Sites, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedSite, Scope::Page)
    LIST(MasterdataGrader, Graders, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataGrader, SelectedGrader, Scope::Page)
    LIST(wire::Packrun, Packruns, m_work)
    OPTIONAL_PROPERTY(wire::Packrun, SelectedPackrun, m_work)
    LIST(wire::Batch, FilteredBatches, m_packrun)
    OPTIONAL_PROPERTY(wire::Batch, SelectedBatch, m_packrun)

    LIST(wire::TippedBin, TippedBins, m_packrun)
    PROPERTY(QString, BinNumber, Scope::Page, "")
    // Empty while they aren't known.
    PROPERTY(QString, BinsExpected, m_packrun, "")
    PROPERTY(QString, BinsTipped, m_packrun, "")
    PROPERTY(QString, BinsToTip, m_packrun, "")

    PROPERTY(DateTime, TipDate, m_work, DateTime::today)
    PROPERTY(bool, IsPackrunDetailsEnabled, Scope::Page, false)
    /// From the first packrun on. Until then scans are ignored.
    PROPERTY(bool, IsBinsEnabled, Scope::Page, false)

    LIST(MasterdataBinType, BinTypes, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBinType, SelectedBinType, Scope::Page)
    PROPERTY(bool, IsWeightsDialogOpen, Scope::Page, false)

public:
    /// The setting BinTipType.
    enum eBinTipType { eTipWithoutWeights, eScanOnly, eTipWithWeights };

    BinTipViewModel();

    CoolstoreChoice *getHeader() { return &m_header; }

    QCoro::Task<> Load() override;
    bool HandleScan(const QString &text) override;

    /// Forgets the packrun, and asks for those of the grader.
    Q_INVOKABLE void GetPackrunBatches();
    /// Tips the bin onto what is chosen now, however long it waits for its turn. For a listed bin it offers to untip.
    Q_INVOKABLE void OnBinNumber_Completed(const QString &number);
    /// Without a question.
    Q_INVOKABLE void UntipBin(const QString &number);
    Q_INVOKABLE void ShowWeightsDialog() { setIsWeightsDialogOpen(true); }

private:
    /// A bin, and what was chosen when it was scanned.
    struct Tip {
        QString bin;
        bool hasGroup;
        std::optional<MasterdataProductionFacility> site;
        std::optional<MasterdataGrader> grader;
        std::optional<wire::Packrun> packrun;
        int batchId;
    };

    void followSite();
    void followPackrun();
    QCoro::Task<> loadPackruns();
    QCoro::Task<> loadBins(wire::Packrun packrun, std::stop_token overtaken);
    static QCoro::Task<Asked<wire::BinTipGetTippedBinsResponseModel>> askForBins(
        wire::Packrun packrun, std::stop_token overtaken);
    void showBins(const QList<wire::TippedBin> &bins);

    Tip tipOf(const QString &bin) const;
    static void checkForm(const Tip &tip);
    bool isShown(const Tip &tip) const;
    bool isListed(const Tip &tip) const;
    QCoro::Task<> takeBin(Tip tip);
    QCoro::Task<> book(Tip tip, bool unTip);
    QCoro::Task<> lookAgain(Tip tip);
    static QCoro::Task<wire::WsResponseModel> TipBin(const Tip &tip, bool unTip);
    void CalculateBinsToTip();

    CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::MarketerGroup, .remembersSite = CoolstoreChoice::Nowhere}};
    /// Of all the grader's packruns.
    Scoped<QList<wire::Batch>> m_batches{m_work};
};
