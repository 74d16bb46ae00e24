#include "features/fruitloss/FruitLossViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "core/text/Utils.h"
#include "design/pages/WorkPage.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "rework/header/ReworkReference.h"
#include "rework/pallet/HeldPallet.h"
#include "rework/pallet/PalletCheck.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ReworkClient.h"
#include "server/records/PermissionTypeEnum.h"

static const PageEntry entry = workPage<FruitLossViewModel>("FruitLoss",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
        .takesScansUnderErrorPage = true});
static const TileEntry tile(PermissionTypeEnum::FruitLoss, {.page = "FruitLoss"});

namespace
{
constexpr auto validationFailed = "Validation Failed";

[[noreturn]] void refuse(const QString &message)
{
    throw CustomException(message, validationFailed);
}

QCoro::Task<> downloadMasterdata()
{
    co_await Masterdata::GetMaterialGroupMasterdata();
    const BusyMessage busy("Getting Masterdata, please wait...");
    co_await Masterdata::GetReworkMasterData();
}

QList<GrowerLine> linesOf(const ReworkPallet &pallet)
{
    QList<GrowerLine> rows;
    for (const GrowerPacksModel &line : pallet.lines)
        rows.append({.Fruit = line.FruitCount,
            .Grower = line.GrowerCode,
            .GrowerLineTransactionID = line.GrowerLineId,
            .Packrun = line.Packrun,
            .Packs = line.PackCount,
            .PalletNumber = pallet.number(),
            .QuantityFruitOnPallet = line.FruitOnPallet,
            .FruitPerPack = double(pallet.header.FruitPerPack)});
    return rows;
}

QList<std::shared_ptr<PalletPack>> packsOf(const ReworkPallet &pallet)
{
    QList<std::shared_ptr<PalletPack>> rows;
    for (const PalletPacksModel &pack : pallet.packs) {
        const auto &row = rows.emplaceBack(std::make_shared<PalletPack>());
        row->SeqNumber = pack.Sequence;
        row->PackNumber = pack.PackNumber;
        row->PackRun = pack.Packrun;
    }
    return rows;
}
}

FruitLossViewModel::FruitLossViewModel()
    : m_header({.remembersGroup = false,
                   .firstSite = ReworkHeader::OwnElseFirstSite,
                   .keepsSite = true,
                   .remembersSite = ReworkHeader::Nowhere},
        {.firstTeam = ReworkHeader::RememberedElseFirstTeam, .forgetsTeam = true})
    , m_losses(m_header, LossChoices::KeepChoices)
{
    setTitle("Fruit Loss");
    m_RepackTypes.addRange(
        {{Repack_With_FruitLoss, "Repack with FruitLoss"}, {Repack_With_No_FruitLoss, "Repack with No FruitLoss"},
            {Fruit_Loss_With_No_Repack, "FruitLoss with No Repack"}});
    setSelectedRepackType(m_RepackTypes.first());
    m_Abandons.addRange({*m_SelectedAbandon, {"L", "Low Loss"}, {"H", "High Loss"}});

    connect(this, &FruitLossViewModel::changedReference, this, [this] { setIsPalletEnabled(true); });
    setIsPalletEnabled(!m_Reference.isEmpty());
    // A reason that was missing was all that kept the sections closed; another one leaves the quantities alone.
    connect(&m_losses, &LossChoices::changedSelectedFruitLossReason, this, [this] {
        if (!m_IsMovementEnabled)
            IsUserSelectionValid();
    });
    connect(this, &FruitLossViewModel::changedSelectedGrowerLine, this, [this] { m_line.end(); });
    m_line.add([this](bool hasEnded, Scope::Changes &changes) {
        if (hasEnded)
            changes << [this] { m_losses.SetDefaultLossCodes(); };
    });
    for (const auto changed : {&FruitLossViewModel::changedFullPacksLoss, &FruitLossViewModel::changedFruitPiecesLoss,
             &FruitLossViewModel::changedIsMovementEnabled, &FruitLossViewModel::changedSelectedRepackType})
        connect(this, changed, this, [this] {
            const bool mayLoseNothing = m_IsMovementEnabled && function() != Fruit_Loss_With_No_Repack;
            setIsSaveEnabled(mayLoseNothing || m_FullPacksLoss > 0 || m_FruitPiecesLoss > 0);
        });
}

QCoro::Task<> FruitLossViewModel::Load()
{
    DefaultSettings::requireProduceAndMaterialGroup();
    co_await m_header.load(downloadMasterdata, {.title = getTitle()});
    if (!m_header.hasGroup())
        co_await Dialogs::instance().showError("Please select a Material Group.", getTitle());
}

bool FruitLossViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPack()) {
        PackScannedOrSelected(code.number);
    } else if (code.isPallet()) {
        // Only a whole label takes the place of the pallet that is being worked on.
        const auto take = [this, code]() -> QCoro::Task<> {
            if (m_pallet->number().isEmpty() || m_PalletNumber.isEmpty() || code.kind == ScannedCode::PalletLabel)
                co_await takeAnotherPallet(code.number);
            else
                tellOfHeldPallet(m_pallet->number(), code.number);
        };
        enqueue(take, {.opens = code.number});
    }
    return code.isPack() || code.isPallet();
}

QString FruitLossViewModel::unsavedWork() const
{
    if (m_plan.isBegun())
        return "losses whose save was not confirmed";
    if (const QStringList marked = markedAmong(*m_packsAll); !marked.isEmpty())
        return countOf(marked.size(), "marked packs");
    QHash<int, Entries> entered = *m_ofOtherLines;
    if (m_SelectedGrowerLine)
        entered.insert(m_SelectedGrowerLine->GrowerLineTransactionID, entries());
    QStringList lines;
    for (const GrowerLine &line : m_GrowerLines) {
        const Entries ofLine = entered.value(line.GrowerLineTransactionID);
        if (ofLine.packsLost + ofLine.piecesLost > 0)
            lines << "line " + line.Packrun;
    }
    return lines.isEmpty() ? QString() : "the losses of " + lines.join(" and ");
}

void FruitLossViewModel::PalletNumber_CompletedCommand(const QString &text)
{
    if (!text.isEmpty())
        enqueue([this, text] { return takeAnotherPallet(palletNumberIn(text)); }, {.opens = palletNumberIn(text)});
}

void FruitLossViewModel::FormIsValid() const
{
    m_header.requireGroup();
    if (!m_header.hasTeam())
        refuse("Rework Team is required.");
    ReworkReference::validate(m_Reference, {ReworkReference::Number});
}

void FruitLossViewModel::ValidatePalletScan(const ReworkPallet &pallet) const
{
    PalletCheck(pallet.header, validationFailed)
        .mayBeReworked(PalletCheck::Short)
        .hasFruit("Pallet has no Fruit Quantity.");
    checkSiteAndGroup(pallet.header);
    PalletCheck(pallet.header, validationFailed).hasLineIds(pallet.lines);
}

void FruitLossViewModel::checkSiteAndGroup(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, validationFailed)
        .site(m_header.siteCode(), "Pallet has incorrect Coolstore : {found}")
        .materialGroup(m_header.groupCode(), "Pallet has incorrect Material Group : " + pallet.MaterialGroupCode);
}

QCoro::Task<> FruitLossViewModel::takeAnotherPallet(QString number)
{
    m_plan.requireNotBegun();
    if (co_await AskToGoOnWith("pallet " + number))
        co_await OnPalletNumber_Completed(number);
    else
        setPalletNumber(m_pallet->number());
}

QCoro::Task<> FruitLossViewModel::OnPalletNumber_Completed(QString palletNumber)
{
    m_work.end();
    setPalletNumber(palletNumber);
    FormIsValid();
    const std::optional<ReworkPallet> pallet = co_await fetchPallet(palletNumber);
    if (!pallet)
        co_return m_work.end();
    show(*pallet);
    if (pallet->packs.isEmpty())
        throw CustomException("Pallet " + pallet->number() + " has no PackId(s).", "No Packs");
}

QCoro::Task<std::optional<ReworkPallet>> FruitLossViewModel::fetchPallet(QString palletNumber)
{
    const BusyMessage busy("Retrieving pallet data, please wait...");
    const auto answer = co_await EnquiryClient().PalletdataFromCoolstoreAsync(palletNumber, m_header.groupId());
    if (!answer.ErrorMessage.isEmpty()) {
        RaiseOnError(answer.ErrorMessage);
        co_return std::nullopt;
    }
    ReworkPallet pallet = ReworkPallet::of(answer.PalletData);
    ValidatePalletScan(pallet);
    // Whatever the server says about packs that it doesn't list, loose fruit can still be booked.
    const auto packs = co_await ReworkClient().GetPacksForPalletAsync(m_header.groupId(), pallet.number(), false);
    pallet.setPacks(packs.Packs);
    co_return pallet;
}

void FruitLossViewModel::show(const ReworkPallet &pallet)
{
    m_work.begin();
    *m_pallet = pallet;
    const wire::PalletdataHeader &header = pallet.header;
    setPalletNumber(header.PalletNumber);
    setMaterial(materialTextOf(header));
    setMarketHolds(header.MarketHolds);
    setBlockedHolds(header.BlockedHolds);
    setInternalHolds(header.InternalHolds);
    m_GrowerLines.replaceRange(linesOf(pallet));
    *m_packsAll = packsOf(pallet);
    m_Packs.replaceRange(*m_packsAll);
    countMarks();
}

void FruitLossViewModel::ClearAll()
{
    giveUp([this]() -> QCoro::Task<> {
        const bool wasBegun = m_plan.isBegun();
        m_plan.clear();
        setIsSaveUnfinished(false);
        if (m_GrowerLines.size() == 1)
            co_return m_work.end();
        mark(*m_packsAll, false);
        m_ofOtherLines->clear();
        m_line.end();
        setIsUserSelectionEnabled(false);
        if (wasBegun)
            co_await OnPalletNumber_Completed(m_pallet->number());
    });
}

void FruitLossViewModel::ChooseGrowerLine(const GrowerLine &line)
{
    enqueue([this, line]() -> QCoro::Task<> {
        if (m_IsMovementEnabled)
            m_ofOtherLines->insert(m_SelectedGrowerLine->GrowerLineTransactionID, entries());
        setSelectedGrowerLine(line);
        EnableUserSelection();
        if (m_ofOtherLines->contains(line.GrowerLineTransactionID))
            enterAgain(m_ofOtherLines->take(line.GrowerLineTransactionID));
        co_return;
    });
}

FruitLossViewModel::Entries FruitLossViewModel::entries() const
{
    return {m_SelectedRepackType, m_losses.getSelectedFruitLossCode(), m_losses.getSelectedFruitLossReason(),
        m_SelectedAbandon, m_Notes, m_IsDonor, m_FullPacksChecked, m_FruitPiecesChecked, m_FullPacksLoss,
        m_FruitPiecesLoss, markedAmong(m_Packs.rows())};
}

void FruitLossViewModel::enterAgain(const Entries &entries)
{
    setSelectedRepackType(entries.function);
    m_losses.setSelectedFruitLossCode(entries.codes);
    m_losses.setSelectedFruitLossReason(entries.reason);
    setSelectedAbandon(entries.abandon);
    setNotes(entries.notes);
    setIsDonor(entries.isDonor);
    IsUserSelectionValid();
    setChecked(entries.packsChecked, entries.piecesChecked);
    setLost(entries.packsLost, entries.piecesLost);
    if (markedAmong(m_Packs.rows()) != entries.marked) // meanwhile, as all of the packrun's lines have the same packs
        loseMarked();
}

void FruitLossViewModel::EnableUserSelection()
{
    if (!m_SelectedGrowerLine || m_IsMovementEnabled)
        return;
    setIsUserSelectionEnabled(true);
    IsUserSelectionValid();
    auto packs = *m_packsAll;
    packs.removeIf([this](const auto &pack) { return pack->PackRun != m_SelectedGrowerLine->Packrun; });
    if (packs != m_Packs.rows())
        m_Packs.replaceRange(packs);
    loseMarked();
}

void FruitLossViewModel::IsUserSelectionValid()
{
    if (!m_IsUserSelectionEnabled || !m_SelectedGrowerLine || !m_SelectedRepackType
        || !m_losses.getSelectedFruitLossReason())
        return;
    if (function() == Fruit_Loss_With_No_Repack)
        setChecked(0, 0);
    else if (m_SelectedAbandon && m_SelectedAbandon->Code == "N") // any other level has quantities of its own
        setChecked(m_SelectedGrowerLine->Packs, m_SelectedGrowerLine->Fruit);
    setIsLossPacksEnabled(function() != Repack_With_No_FruitLoss);
    setIsMovementEnabled(true);
}

void FruitLossViewModel::setChecked(int packs, int pieces)
{
    setFullPacksChecked(packs);
    setFruitPiecesChecked(pieces);
}

void FruitLossViewModel::setLost(int packs, int pieces)
{
    setFullPacksLoss(packs);
    setFruitPiecesLoss(pieces);
}

void FruitLossViewModel::AdandonCheck()
{
    enqueue([this]() -> QCoro::Task<> {
        if (!m_SelectedGrowerLine || !m_SelectedAbandon)
            co_return;
        if (m_SelectedAbandon->Code == "N")
            setChecked(m_SelectedGrowerLine->Packs, m_SelectedGrowerLine->Fruit);
        else if (m_SelectedAbandon->Code == "H")
            setChecked(0, 0);
        else if (co_await Dialogs::instance().confirm("Is this a 1000 fruit check?", "Please confirm"))
            Calculate1000FruitCheck();
    });
}

void FruitLossViewModel::Calculate1000FruitCheck()
{
    constexpr int sample = 1000;
    if (m_SelectedGrowerLine->QuantityFruitOnPallet < sample)
        refuse("The Source Pallet does not have enough for a 1000 fruit check.");
    PalletCheck(m_pallet->header, validationFailed).hasFruitPerPack();
    setChecked(sample / m_pallet->header.FruitPerPack, sample % m_pallet->header.FruitPerPack);
    checkMovement();
}

void FruitLossViewModel::IsMovementValid()
{
    enqueue([this]() -> QCoro::Task<> { co_return checkMovement(); });
}

void FruitLossViewModel::checkMovement()
{
    if (!m_SelectedGrowerLine)
        return;
    const int held = m_SelectedGrowerLine->Packs;
    if (m_FullPacksChecked > held)
        setFullPacksChecked(0);
    else if (m_FullPacksLoss > held)
        setFullPacksLoss(0);
    else
        return;
    refuseMorePacks();
}

void FruitLossViewModel::refuseMorePacks() const
{
    refuse(QString("Selected Grower Line %1 only has %2 packs.")
               .arg(m_SelectedGrowerLine->Packrun, QString::number(m_SelectedGrowerLine->Packs)));
}

void FruitLossViewModel::PackScannedOrSelected(const QString &text)
{
    const ScannedCode code(text);
    if (!code.isPack() && code.kind != ScannedCode::Sequence)
        return;
    const auto enter = [this, code]() -> QCoro::Task<> {
        enterPack(code);
        co_return;
    };
    enqueue(enter, {.title = code.isPack() ? "PackScannedAsync Error" : "SequenceNumberEnteredAsync Error"});
}

void FruitLossViewModel::enterPack(const ScannedCode &code)
{
    m_plan.requireNotBegun();
    const int sequence = code.isPack() ? 0 : Utils::StrToIntDef(code.number, 0);
    const int at = m_Packs.indexIf([&](const auto &pack) {
        return code.isPack() ? pack->PackNumber == code.number : sequence > 0 && pack->SeqNumber == sequence;
    });
    if (at < 0)
        refuse(code.isPack() ? "Invalid Pack Number." : "Invalid Sequence Number.");
    const std::shared_ptr<PalletPack> pack = m_Packs[at];
    if (code.isPack())
        noteOpened();
    mark({pack}, !code.isPack() || !pack->getSelected());
    setScannedPack(pack->PackNumber);
    if (code.isPack())
        setSeqNumber(QString::number(pack->SeqNumber));
    if (!AboutScan::current().number.isEmpty())
        Q_EMIT packScanned();
}

void FruitLossViewModel::SelectDeselectAllPacks(bool value)
{
    enqueue([this, value]() -> QCoro::Task<> {
        mark(m_Packs.rows(), value);
        setIsAllPacksChecked(value);
        co_return;
    });
}

void FruitLossViewModel::mark(const QList<std::shared_ptr<PalletPack>> &packs, bool isLost)
{
    if (isLost && m_SelectedGrowerLine) {
        requireLossFunction();
        const qsizetype marked
            = markedAmong(m_Packs.rows()).size() + std::ranges::count(packs, false, &PalletPack::getSelected);
        if (marked > m_SelectedGrowerLine->Packs + (m_SelectedGrowerLine->Fruit > 0 ? 1 : 0))
            refuseMorePacks();
    }
    const bool hadPartPack = hasMarkedPartPack();
    for (const auto &pack : packs)
        pack->setSelected(isLost);
    if (hadPartPack)
        setFruitPiecesLoss(0);
    loseMarked();
}

void FruitLossViewModel::requireLossFunction() const
{
    if (function() == Repack_With_No_FruitLoss)
        refuse("No packs can be lost under \"" + m_SelectedRepackType->Description + "\".");
}

/// More marks than whole packs: the last one is that of the line's loose fruit.
bool FruitLossViewModel::hasMarkedPartPack() const
{
    return m_SelectedGrowerLine && markedAmong(m_Packs.rows()).size() > m_SelectedGrowerLine->Packs;
}

/// What is booked as lost must be the packs whose labels go with it.
void FruitLossViewModel::loseMarked()
{
    countMarks();
    if (hasMarkedPartPack())
        setLost(m_SelectedGrowerLine->Packs, m_SelectedGrowerLine->Fruit);
    else
        setFullPacksLoss(int(markedAmong(m_Packs.rows()).size()));
}

QStringList FruitLossViewModel::markedAmong(const QList<std::shared_ptr<PalletPack>> &packs)
{
    QStringList numbers;
    for (const auto &pack : packs)
        if (pack->getSelected())
            numbers << pack->PackNumber;
    return numbers;
}

void FruitLossViewModel::countMarks()
{
    setPacksScannedXofY(
        QString("Scanned %1 of %2").arg(markedAmong(m_Packs.rows()).size()).arg(m_pallet->header.Packs));
}
