#include "features/bintip/BinTipViewModel.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "design/pages/ErrorPage.h"
#include "design/pages/WorkPage.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataPrintOnline.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "pallets/FieldBinNumber.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/header/FirstWith.h"
#include "server/AskOrLook.h"
#include "server/clients/BinTipClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry binTipPage
    = workPage<BinTipViewModel>("BinTip", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
static const TileEntry binTipTile(PermissionTypeEnum::BinTip, {.page = "BinTip"});

BinTipViewModel::BinTipViewModel()
{
    setTitle("Bin Tip");
    connect(this, &BinTipViewModel::changedSelectedSite, this, &BinTipViewModel::followSite);
    connect(this, &BinTipViewModel::changedSelectedGrader, this, [this] { m_work.end(); });
    connect(this, &BinTipViewModel::changedSelectedPackrun, this, &BinTipViewModel::followPackrun);
}

QCoro::Task<> BinTipViewModel::Load()
{
    DefaultSettings::requireProduceAndMaterialGroup();
    co_await m_header.load(&Masterdata::GetBinTipMasterdata, {.title = getTitle()});
    m_Sites.replaceRange(BOMasterdataBinReceipts::GetProductionFacilities());
    if (const QString code = Settings::StickyProductionFacility(); !code.isEmpty())
        setSelectedSite(firstWith(m_Sites, &MasterdataProductionFacility::Code, code));
    m_BinTypes.replaceRange(BOMasterdataRework::GetBinTypes());
    setSelectedBinType(firstOf(m_BinTypes));
}

// Choosing

void BinTipViewModel::followSite()
{
    if (!m_SelectedSite)
        return;
    Settings::setStickyProductionFacility(m_SelectedSite->Code);
    m_Graders.replaceRange(BOMasterdataPrintOnline::GetGradersByProductionFacilityID(m_SelectedSite->ID));
    setSelectedGrader(firstWith(m_Graders, &MasterdataGrader::ID, Settings::StickyGraderID()));
    setIsPackrunDetailsEnabled(true);
}

void BinTipViewModel::GetPackrunBatches()
{
    runAlone([this] { return loadPackruns(); });
}

QCoro::Task<> BinTipViewModel::loadPackruns()
{
    m_work.end();
    if (!m_SelectedGrader)
        throw CustomException("Please select Grader first!", getTitle());
    if (!m_SelectedSite)
        throw CustomException("Please select Site first!", getTitle());

    const auto found = co_await ask(BinTipClient().GetPackrunBatchesAsync(m_SelectedGrader->ID, m_SelectedSite->ID),
        {.busy = "Getting Packrun Batches, please wait...", .tells = Asking::Nothing}, Judge::ByResult);
    if (!raiseUnlessAccepted(*this, found))
        co_return;
    *m_batches = found->Batches;
    m_Packruns.replaceRange(found->Packruns);
}

void BinTipViewModel::followPackrun()
{
    m_packrun.end();
    if (!m_SelectedPackrun)
        return;
    QList<wire::Batch> batches = *m_batches;
    batches.removeIf([this](const wire::Batch &batch) { return batch.ProductionRunID != m_SelectedPackrun->Id; });
    m_FilteredBatches.replaceRange(batches);
    if (batches.size() == 1)
        setSelectedBatch(batches.first());
    setBinsExpected(QString::number(m_SelectedPackrun->AllocatedBins));
    setIsBinsEnabled(true);
    lookUp([this, packrun = *m_SelectedPackrun](std::stop_token overtaken) { return loadBins(packrun, overtaken); });
}

QCoro::Task<> BinTipViewModel::loadBins(wire::Packrun packrun, std::stop_token overtaken)
{
    const auto found = co_await askForBins(packrun, overtaken);
    if (raiseUnlessAccepted(*this, found) && m_SelectedPackrun)
        showBins(found->TippedBins);
}

/// The list tells what has become of a bin that was refused, or whose answer was lost.
QCoro::Task<> BinTipViewModel::lookAgain(Tip tip)
{
    if (!isShown(tip))
        co_return;
    const auto found = co_await askForBins(*tip.packrun, {});
    if (found && isShown(tip))
        showBins(found->TippedBins);
}

QCoro::Task<Asked<wire::BinTipGetTippedBinsResponseModel>> BinTipViewModel::askForBins(
    wire::Packrun packrun, std::stop_token overtaken)
{
    const bool tips = Settings::BinTipType() == eTipWithoutWeights;
    BinTipClient client(overtaken);
    co_return co_await ask(tips ? client.GetBinsTippedForPackrunAsync(packrun.PackingScheduleID, packrun.Id)
                                : client.GetBinsScannedForPackrunAsync(packrun.PackingScheduleID, packrun.Id),
        {.busy = tips ? "Getting Tipped Bins, please wait..." : "Getting Scanned Bins, please wait...",
            .tells = Asking::Nothing,
            .overtaken = overtaken},
        Judge::ByResult);
}

void BinTipViewModel::showBins(const QList<wire::TippedBin> &bins)
{
    m_TippedBins.replaceRange(bins);
    CalculateBinsToTip();
}

void BinTipViewModel::CalculateBinsToTip()
{
    setBinsTipped(QString::number(m_TippedBins.size()));
    setBinsToTip(QString::number(m_SelectedPackrun->AllocatedBins - m_TippedBins.size()));
}

// Tipping

bool BinTipViewModel::HandleScan(const QString &text)
{
    const bool isBin = m_IsBinsEnabled && text.size() == FieldBinNumber::Length;
    if (isBin)
        OnBinNumber_Completed(text);
    return isBin;
}

void BinTipViewModel::OnBinNumber_Completed(const QString &number)
{
    enqueue([this, tip = tipOf(number)] { return takeBin(tip); });
}

void BinTipViewModel::UntipBin(const QString &number)
{
    enqueue([this, tip = tipOf(number)]() -> QCoro::Task<> {
        checkForm(tip);
        if (isListed(tip))
            co_await book(tip, true);
    });
}

BinTipViewModel::Tip BinTipViewModel::tipOf(const QString &bin) const
{
    constexpr int noBatch = -1;
    return {bin, m_header.hasGroup(), m_SelectedSite, m_SelectedGrader, m_SelectedPackrun,
        m_SelectedBatch ? m_SelectedBatch->Id : noBatch};
}

void BinTipViewModel::checkForm(const Tip &tip)
{
    const auto require = [](bool holds, const char *otherwise) {
        if (!holds)
            throw CustomException(otherwise, "Validation Failed");
    };
    require(tip.hasGroup, "Material Group is required.");
    require(tip.site.has_value(), "Site is required.");
    require(tip.bin.size() == FieldBinNumber::Length, "Invalid scan.");
}

/// Whether the list is still that of the tip's packrun.
bool BinTipViewModel::isShown(const Tip &tip) const
{
    return tip.packrun && m_SelectedPackrun && tip.packrun->Id == m_SelectedPackrun->Id;
}

bool BinTipViewModel::isListed(const Tip &tip) const
{
    return isShown(tip) && firstWith(m_TippedBins, &wire::TippedBin::PalletNumber, tip.bin);
}

QCoro::Task<> BinTipViewModel::takeBin(Tip tip)
{
    checkForm(tip);
    setBinNumber(tip.bin);
    const bool unTip = isListed(tip);
    if (!unTip
        || co_await Dialogs::instance().confirm(
            "Bin " + tip.bin + " has already been Tipped, do you wish to UnTip?", "Bin Already Tipped"))
        co_await book(tip, unTip);
}

QCoro::Task<> BinTipViewModel::book(Tip tip, bool unTip)
{
    const AboutScan about(tip.bin); // also of a bin that was typed or swiped
    try {
        const auto booked = co_await ask(
            TipBin(tip, unTip), {.busy = "Tipping Bin, please wait...", .tells = Asking::Nothing}, Judge::ByResult);
        const bool isBooked = raiseUnlessAccepted(*this, booked);
        if (isWorthALook(booked)) // another device may have tipped or untipped it
            co_await lookAgain(tip);
        if (!isBooked)
            co_return;
        if (!unTip && qobject_cast<ErrorPage *>(Navigator::instance().current())) // about a bin before it
            Dialogs::instance().showToast("Bin " + tip.bin + " has been tipped.");
        if (!isShown(tip))
            co_return;
        if (!unTip)
            m_TippedBins.replaceRange(booked->Data.as<QList<wire::TippedBin>>());
        else if (const auto row = firstWith(m_TippedBins, &wire::TippedBin::PalletNumber, tip.bin))
            m_TippedBins.remove(*row);
        CalculateBinsToTip();
    } catch (...) {
        RaiseOnError(std::current_exception());
    }
}

/// Throws, and sends nothing, where no request can be made.
QCoro::Task<wire::WsResponseModel> BinTipViewModel::TipBin(const Tip &tip, bool unTip)
{
    const int mode = Settings::BinTipType();
    if (mode != eTipWithoutWeights && mode != eScanOnly)
        throw Exception("Tipping with weights is not available.");
    if (!unTip && !tip.grader)
        throw Exception("Please select Grader first!");
    if (!tip.packrun)
        throw Exception("Please select Packrun first!");

    BinTipClient client;
    const QString user = Settings::CurrentUser().UserName;
    const int run = tip.packrun->Id;
    const int schedule = tip.packrun->PackingScheduleID;
    if (unTip && mode == eScanOnly)
        return client.UnScanBinAsync(tip.bin, run, schedule, user);
    if (unTip)
        return client.UnTipBinAsync(tip.bin, run, schedule, user);
    if (mode == eScanOnly)
        return client.ScanBinAsync(tip.bin, tip.grader->ID, run, schedule, tip.batchId, tip.site->ID, user);
    return client.TipBinAsync(
        tip.bin, tip.grader->ID, run, schedule, tip.batchId, tip.site->ID, false, false, 0, 0, 0, user);
}
