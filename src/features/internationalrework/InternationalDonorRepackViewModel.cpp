#include "features/internationalrework/InternationalDonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Refusals.h"
#include "core/errors/Exception.h"
#include "core/records/IsoDate.h"
#include "core/text/AppResources.h"
#include "device/Notices.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "rework/saving/SavePlan.h"
#include "server/Ask.h"
#include "server/clients/InternationalClient.h"
#include "server/clients/ReworkClient.h"
#include "settings/Settings.h"

#include <QScopeGuard>

namespace
{
using Header = wire::PalletdataHeader;

/// A date that can't be read is as bad as one that has passed.
bool isInDate(const QString &okUntil)
{
    try {
        return Utils::ISOToDate(okUntil) >= DateTime::now();
    } catch (const std::exception &) {
        return false;
    }
}

Asking retrievingFor(const QString &title)
{
    return {.busy = AppResources::Retrieving_pallet_data__please_wait(), .title = title};
}

QCoro::Task<Asked<wire::PalletPacks>> askForPacks(const QString &palletNumber, const QString &title)
{
    return ask(ReworkClient().GetPacksForPalletAsync(-1, palletNumber, false), retrievingFor(title), Judge::AnyAnswer);
}

/// The pallet is loaded all the same.
QCoro::Task<> tellOfMissingPacks(wire::PalletPacks answer, QString palletNumber)
{
    if (!answer.ErrorMessage.trimmed().isEmpty())
        co_await Dialogs::instance().showError("Error getting Packs for Pallet " + palletNumber, "Packs Failed");
    if (answer.Packs.isEmpty())
        co_await Dialogs::instance().showError(QString("No packs on the pallet"), "Packs Failed");
}
}

InternationalDonorRepackViewModel::InternationalDonorRepackViewModel()
    : InternationalPalletViewModel("Donor Repack")
{
    connect(this, &InternationalDonorRepackViewModel::changedSelectedRepackType, this, [this] {
        if (m_SelectedRepackType)
            Settings::setStickyInternationalRepackType(m_SelectedRepackType->ID);
    });
    for (const auto changed : {&InternationalDonorRepackViewModel::changedSelectedRepackType,
             &InternationalDonorRepackViewModel::changedIsLossesEnabled,
             &InternationalDonorRepackViewModel::changedIsDonorPalletEnabled})
        connect(this, changed, this, [this] {
            setIsScanPacksEnabled((m_IsLossesEnabled && isRepackType(WithFruitLoss))
                || (m_IsDonorPalletEnabled && !isRepackType(WithoutDonor)));
        });
    connect(&m_packScan, &PackEntry::entered, this, &InternationalDonorRepackViewModel::PackScannedOrSelected);
    connect(&m_packScan, &PackEntry::takeOffRequested, this, [this] { RemoveDuplicatePack(m_packScan.getPackNo()); });
    connect(this, &InternationalDonorRepackViewModel::changedSelectedFruitLossReason, this, [this] {
        if (m_SelectedFruitLossReason)
            Settings::setStickyInternationalFruitLossReason(m_SelectedFruitLossReason->Code);
    });
}

void InternationalDonorRepackViewModel::fillLists()
{
    InternationalPalletViewModel::fillLists();
    m_RepackTypes.replaceRange(BOMasterdataRework::GetRepackTypes());
    m_FruitLossReasons.replaceRange(BOMasterdataRework::GetTZFruitLossReasons());
    m_FruitLossCodes.replaceRange(BOMasterdataRework::GetTZFruitLossCodes());

    setSelectedRepackType(
        firstWith(m_RepackTypes, &MasterdataRepackType::ID, Settings::StickyInternationalRepackType()));
    setSelectedFruitLossReason(firstWith(
        m_FruitLossReasons, &MasterdataTZFruitLossReason::Code, Settings::StickyInternationalFruitLossReason()));
    QVariantList codes;
    for (const QVariant &chosen : std::as_const(m_SelectedFruitLossCode))
        if (const auto code = stillChosen(optionalIn<MasterdataTZFruitLossCode>(chosen), m_FruitLossCodes.rows()))
            codes << QVariant::fromValue(*code);
    setSelectedFruitLossCode(codes);
}

bool InternationalDonorRepackViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.kind == ScannedCode::Pallet)
        scanUnlessHeld(code.number);
    else if (code.kind == ScannedCode::PalletLabel)
        PalletNumber_CompletedCommand(code.number);
    else if (code.isPack())
        PackScannedOrSelected(code.number);
    return code.isPallet() || code.isPack();
}

QString InternationalDonorRepackViewModel::unsavedWork() const
{
    return countOf(m_packs.marked().size() + m_donorPacks.marked().size(), "marked packs");
}

void InternationalDonorRepackViewModel::tellOfHeld(const QString &scanned) const
{
    if (!m_IsDonorPalletEnabled)
        return InternationalPalletViewModel::tellOfHeld(scanned);
    RefusalsSince::note();
    Utils::ShowSnackbar("Scan the label of donor " + scanned + ", or type its number under DONOR PALLET.");
}

// The two pallets

QCoro::Task<> InternationalDonorRepackViewModel::OnPalletNumber_Completed(QString number)
{
    const auto showDonorAgain = qScopeGuard([this] {
        if (hasDonor())
            setDonorPalletNumber(m_DestPalletNumber);
    });
    const auto pallet = co_await EnquiryByPallet(number,
        {.noReference = AppResources::Reference_is_required(),
            .referenceNotNumeric = AppResources::Reference_must_be_numeric(),
            .noPalletNumber = "Pallet Number is required.",
            .tellsOfNoHeader = true});
    if (!pallet)
        co_return;
    if (pallet->header.PalletStatus != "Transferred")
        refuse("Pallet has incorrect Status : " + pallet->header.PalletStatus);
    if (m_IsDonorPalletEnabled)
        co_await loadDonor(*pallet, number);
    else
        co_await loadSource(*pallet, number);
}

void InternationalDonorRepackViewModel::checkSource(const Header &header)
{
    if (isHeldForMarket(header)) {
        setPalletNumber("");
        refuse("Pallet " + header.PalletNumber + " has a Market Hold of " + getSelectedMarketHold()->Code
            + " and cannot be used.");
    }
}

QCoro::Task<bool> InternationalDonorRepackViewModel::mayUseDonor(Header source)
{
    QString misfit;
    if (hasDonor() && m_DestPalletNumber == source.PalletNumber)
        misfit = "Source Pallet cannot be the same as the Donor Pallet.";
    else if (hasDonor() && m_donor->Material != source.Material)
        misfit = "Source Pallet and Donor pallet Material mismatch.";
    if (misfit.isEmpty())
        co_return true;
    const QString question = "\n\nDo you want to put donor " + m_DestPalletNumber + " away?";
    if (!co_await Dialogs::instance().confirm(misfit + question, AppResources::Validation_Failed()))
        co_return false;
    putDonorAway();
    co_return true;
}

QCoro::Task<> InternationalDonorRepackViewModel::loadSource(FoundPallet pallet, QString scanned)
{
    checkSource(pallet.header);
    if (!co_await mayReplaceMarks(getSourcePalletNumber(), pallet.header.PalletNumber)
        || !co_await mayUseDonor(pallet.header))
        co_return;
    const auto valid = co_await ask(InternationalClient().GetValidMaterialsByPackCodeAsync(pallet.header.PackCode, -1),
        retrievingFor(getTitle()), Judge::AnyAnswer);
    if (!valid)
        co_return;
    const auto packs = co_await askForPacks(scanned, getTitle());
    if (!packs)
        co_return;

    if (pallet.header.PalletNumber != getSourcePalletNumber())
        m_work.begin();
    showSource(pallet);
    QList<MasterdataMaterial> materials;
    for (const wire::ValidMaterialModel &material : valid->Materials)
        materials << copyRecord<MasterdataMaterial>(material);
    m_Materials.replaceRange(materials);
    m_packs.load(packs->Packs, pallet.header.Packs);
    m_donorPacks.unmarkAll();
    m_inDoubt.reset();
    ClearPackScan();
    setIsLossesEnabled(true);
    co_await tellOfMissingPacks(*packs, pallet.header.PalletNumber);
}

void InternationalDonorRepackViewModel::checkDonor(const Header &header) const
{
    const QString sourceNumber = neededSourceNumber();
    if (header.PalletNumber == sourceNumber)
        refuse("Donor Pallet cannot be the same as the Source Pallet.");
    if (Settings::DonorPalletISOCheck() && !isInDate(header.OkUntilDate))
        refuse("Donor Pallet has an invalid Ok Until ISO Date " + header.OkUntilDate + ".");
    static const std::pair<QString Header::*, const char *> alike[]{{&Header::Brand, "Brand"},
        {&Header::Variety, "Variety"}, {&Header::FruitClass, "Class"}, {&Header::GrowingMethod, "Grow Method"},
        {&Header::FruitSize, "Size"}};
    const Header &source = *getSource();
    for (const auto &[field, name] : alike)
        if (source.*field != header.*field)
            refuse(QString("Source Pallet '%1' and Donor Pallet '%2' %3 mismatch.")
                       .arg(source.*field, header.*field, name));
}

QCoro::Task<> InternationalDonorRepackViewModel::loadDonor(FoundPallet pallet, QString scanned)
{
    checkDonor(pallet.header);
    if (!co_await mayReplaceMarks(m_DestPalletNumber, pallet.header.PalletNumber))
        co_return;
    const auto packs = co_await askForPacks(scanned, getTitle());
    if (!packs)
        co_return;

    showDonor(pallet.header);
    QList<wire::Pack> offered = packs->Packs;
    offered.removeIf([](const wire::Pack &pack) { return pack.PackStatus == "D"; });
    m_donorPacks.load(offered, pallet.header.Packs);
    ClearPackScan();
    setIsTopUpEnabled(true);
    co_await tellOfMissingPacks(*packs, pallet.header.PalletNumber);
}

QCoro::Task<bool> InternationalDonorRepackViewModel::mayReplaceMarks(QString loaded, QString next)
{
    const QString marks
        = m_IsDonorPalletEnabled ? countOf(m_donorPacks.marked().size(), "marked packs") : unsavedWork();
    co_return marks.isEmpty() || (next != loaded && co_await AskToGoOnWith("pallet " + next, marks));
}

void InternationalDonorRepackViewModel::showDonor(const Header &header)
{
    *m_donor = header;
    setDonorPalletNumber(header.PalletNumber);
    setDonorMaterial(materialTextOf(header));
    setDestPalletNumber(header.PalletNumber);
    setDestMarketHolds(header.MarketHolds);
    setDestBlockedHolds(header.BlockedHolds);
    setDestInternalHolds(header.InternalHolds);
}

void InternationalDonorRepackViewModel::putDonorAway()
{
    m_topUp.end();
    m_donorPacks.unload();
    m_packScan.ClearPackError();
}

// Packs. Whatever changes a mark waits its turn: behind the look-up of its pallet, and behind a save.

void InternationalDonorRepackViewModel::PackScannedOrSelected(const QString &value)
{
    const ScannedCode code(value);
    if (!code.isPack() && code.kind != ScannedCode::Sequence) {
        if (!value.isEmpty())
            Utils::TellUnusedScan(value);
        return;
    }
    const auto mark = [this, code]() -> QCoro::Task<> {
        if (code.isPack())
            toggleByNumber(code.number);
        else
            markBySequence(code.number);
        co_return;
    };
    enqueue(mark, {.title = code.isPack() ? "PackScannedAsync Error" : "SequenceNumberEnteredAsync Error"});
}

void InternationalDonorRepackViewModel::markBySequence(const QString &seqNumber)
{
    ClearPackScan();
    const int sequence = seqNumber.toInt();
    if (sequence <= 0)
        refuse("Invalid Sequence Number.");
    if (m_IsDonorPalletEnabled && isRepackType(WithFruitLoss)
        && m_donorPacks.marked().size() >= m_packs.marked().size())
        refuse("Cannot overfill the pallet.");
    const auto pack = currentPacks().bySequence(sequence);
    if (!pack)
        return m_packScan.refuse({"The pallet has no pack " + seqNumber + '.', "Invalid Sequence Number."});
    if (!m_packScan.showAsNew(*pack, pack->IsScanned))
        return;
    currentPacks().setMarked(pack->PackNumber, true);
    setIsLossesEnabled(true);
}

void InternationalDonorRepackViewModel::toggleByNumber(const QString &packNumber)
{
    ClearPackScan();
    const auto pack = currentPacks().byNumber(packNumber);
    if (!pack)
        refuse("Invalid Pack Number.");
    noteOpened();
    currentPacks().setMarked(packNumber, !pack->IsScanned);
    m_packScan.showAsNew(*pack, false);
    if (pack->IsScanned)
        Utils::ShowSnackbar("Pack " + packNumber + " is no longer marked.");
}

void InternationalDonorRepackViewModel::RemoveDuplicatePack(const QString &packNumber)
{
    enqueue([this, packNumber]() -> QCoro::Task<> {
        if (!currentPacks().byNumber(packNumber))
            co_return;
        currentPacks().setMarked(packNumber, false);
        ClearPackScan();
    });
}

void InternationalDonorRepackViewModel::showPacks(const QString &title, const MarkedPacks &packs)
{
    setPackPopUpTitle(title);
    m_CurrentPacksForPopup.replaceRange(packs.marked());
    setIsPacksPopupOpen(true);
}

// Clearing

void InternationalDonorRepackViewModel::ClearPackScan()
{
    m_packScan.clearEntries();
    m_packScan.ClearPackError();
}

void InternationalDonorRepackViewModel::ClearLossData()
{
    setSelectedFruitLossCode({});
    m_packs.unmarkAll();
}

void InternationalDonorRepackViewModel::ClearMiddlePanel()
{
    giveUp([this]() -> QCoro::Task<> {
        ClearPackScan();
        if (m_IsDonorPalletEnabled)
            openLosses();
        else
            ClearLossData();
        co_return;
    });
}

void InternationalDonorRepackViewModel::openLosses()
{
    setIsDonorPalletEnabled(false);
    setIsTopUpEnabled(false);
    setIsLossesEnabled(true);
}

void InternationalDonorRepackViewModel::ClearRightPanel()
{
    giveUp([this]() -> QCoro::Task<> {
        putDonorAway();
        co_return;
    });
}
