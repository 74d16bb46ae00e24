#include "features/radidar/ScanOutViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/radidar/BORadIdar.h"
#include "pallets/header/FirstWith.h"

namespace
{
constexpr auto SaveResult = "Save result.";

/// Whether a scan of this sleeve or bin takes the row off the list. What is saved stays: the server answers for that.
bool isTakenOffBy(const QString &scan, const ScanOutSleeve &row)
{
    return !row.getIsSaved() && (row.SleeveNumber == scan || row.BinNumber == scan);
}
}

ScanOutViewModel::ScanOutViewModel()
{
    setTitle("Scan Out");
}

void ScanOutViewModel::Start()
{
    run([this] { return GetMasterdata(); });
}

QCoro::Task<> ScanOutViewModel::GetMasterdata()
{
    const auto kpins
        = co_await BORadIdar::GetKpinsAsync(false, {.busy = "Downloading Kpins, please wait...", .title = getTitle()});
    if (kpins)
        m_Kpins.replaceRange(*kpins);
}

void ScanOutViewModel::inTurn(Job job)
{
    enqueue([this, job]() -> QCoro::Task<> {
        const bool wasUnanswered = m_isUnanswered;
        co_await settleLastSave();
        if (wasUnanswered && unsavedWork().isEmpty())
            m_work.end(); // it was saved, as a whole
        co_await job();
    });
}

void ScanOutViewModel::OnTransactionTypeChosen(int type)
{
    inTurn([this, type] { return changeTransactionType(type); });
}

QCoro::Task<> ScanOutViewModel::changeTransactionType(int type)
{
    const bool keepsList = isReturn() == (type == Return);
    if (!keepsList && !co_await AskToGoOnWith("a " + getTransactionTypeCollection().value(type)))
        co_return;
    removeSleeves([&](const ScanOutSleeve &row) { return !keepsList || row.getIsSaved(); });
    setSelectedTransactionType(type);
    if (type == CaneLoss)
        setSelectedKpin({});
}

void ScanOutViewModel::OnKpinChosen(const QVariant &kpin)
{
    inTurn([this, chosen = optionalIn<MasterdataKPIN>(kpin)] { return changeKpin(chosen); });
}

QCoro::Task<> ScanOutViewModel::changeKpin(std::optional<MasterdataKPIN> kpin)
{
    if (!m_SelectedKpin) {
        if (!kpin)
            co_return; // a text that was typed to find one is cleared
        for (const ScanOutSleeve &row : m_Sleeves)
            ValidateVariety(row.VarietyCode, kpin,
                "\nScanned: " + (*m_scanMode == ScanMode::Bin ? row.BinNumber : row.SleeveNumber));
        setSelectedKpin(kpin);
        co_return;
    }
    if (!m_IsKpinChangeOk)
        throw CustomException("The sleeves on the list are for another Kpin. Save them first, or scan them again to "
                              "take them off the list.",
            "Change Kpin");
    if (!unsavedWork().isEmpty()
        && !co_await Dialogs::instance().confirmLoss(
            "The sleeves on the list have not been saved.\nDo you want to clear it?", "Change Kpin"))
        co_return;
    if (!m_Sleeves.isEmpty())
        m_work.end();
    setSelectedKpin(kpin);
}

// Scanning

bool ScanOutViewModel::HandleScan(const QString &text)
{
    const bool isItem = RadidarNumber::isSleeve(text) || RadidarNumber::isBin(text);
    if (isItem)
        OnItemEntered(text);
    return isItem;
}

void ScanOutViewModel::OnItemEntered(const QString &text)
{
    if (text == m_ScanItem)
        *m_lastItem = text;
    inTurn([this, number = RadidarNumber::tidied(text)] { return OnScan(number); });
}

QCoro::Task<> ScanOutViewModel::OnScan(QString scan)
{
    if (!isListed(scan))
        needKpin();
    if (scan.trimmed().isEmpty())
        throw CustomException("The scanned or enterd value cannot be empty", "Invalid data");
    if (RadidarNumber::isSleeve(scan))
        return scanSleeve(scan);
    if (RadidarNumber::isBin(scan))
        return scanBin(scan);
    throw CustomException("The scanned/entered value is not a Sleeve nor a Bin number.", "Invalid data");
}

void ScanOutViewModel::needKpin() const
{
    if (isLoadout() && (!m_SelectedKpin || m_SelectedKpin->Code.trimmed().isEmpty()))
        throw CustomException("Please select a Kpin to receive the sleeves first.", "Invalid Kpin");
}

QCoro::Task<> ScanOutViewModel::scanSleeve(QString number)
{
    if (*m_scanMode == ScanMode::Bin)
        throw CustomException("Only bins are allowed to scan", "Invalid scan in Bin-Scan mode");
    showItem(number);
    if (isListed(number)) {
        if (co_await askToUnlist(number)) {
            setIsKpinChangeOk(false);
            unlist(number);
        }
        co_return;
    }

    const auto bin = co_await fetch(number);
    if (!bin)
        co_return;
    if (bin->BinNumber.trimmed().isEmpty())
        throw CustomException("The sleeve has not been receipted into a Bin.", "Invalid sleeve " + number);
    for (const wire::RadidarSleeveModel &sleeve : bin->Sleeves) {
        if (!isReturn() && sleeve.Status != SleeveStatus::InStore)
            throw CustomException("The Sleeve " + number + " is not in store anymore.", "Invalid scan");
        ValidateVariety(sleeve.VarietyCode, m_SelectedKpin);
    }
    if (addSleevesOf(*bin) == 0)
        throw CustomException("The Sleeve " + number + " is not loaded out.", "Invalid scan");
    *m_scanMode = ScanMode::Sleeve;
}

QCoro::Task<> ScanOutViewModel::scanBin(QString number)
{
    if (*m_scanMode == ScanMode::Sleeve)
        throw CustomException("Only Sleeves are allowed to be scanned", "Invalid scan in Sleeve-Scan mode");
    showItem(number);
    if (isListed(number)) {
        if (co_await Dialogs::instance().confirm(
                "Would you like to remove ALL bin's sleeves from this " + typeText() + "?",
                "Sleeves from the bin " + number + " already scanned."))
            unlist(number);
        co_return;
    }

    const auto bin = co_await fetch(number);
    if (!bin)
        co_return;
    for (const wire::RadidarSleeveModel &sleeve : bin->Sleeves)
        if (sleeve.Status == SleeveStatus::InStore)
            ValidateVariety(sleeve.VarietyCode, m_SelectedKpin);
    if (addSleevesOf(*bin) == 0)
        throw isReturn() ? CustomException("No Sleeve of the Bin " + number + " is loaded out.", "Invalid scan")
                         : CustomException("The are no sleeves in store in this bin.", "Bin " + number + " is empty");
    *m_scanMode = ScanMode::Bin;
    setIsKpinChangeOk(false);
}

QCoro::Task<std::optional<wire::RadidarBinModel>> ScanOutViewModel::fetch(QString number)
{
    co_return (co_await BORadIdar::GetBinData(number, {.busy = gettingBin(number), .title = "Invalid data"})).answer;
}

/// Wood of these two varieties goes only to orchards that grow it.
void ScanOutViewModel::ValidateVariety(
    const QString &variety, const std::optional<MasterdataKPIN> &kpin, const QString &which) const
{
    if (isLoadout() && (variety == "GA" || variety == "RS") && variety != kpin->VarietyCode)
        throw CustomException(
            "Sleeve Variety " + variety + " does not match Kpin Variety " + kpin->VarietyCode + "." + which,
            "Variety mismatch");
}

/// Unless another one has been typed there, which Return or "Save" will add.
void ScanOutViewModel::showItem(const QString &number)
{
    if (m_ScanItem == *m_lastItem)
        setScanItem(number);
    *m_lastItem = number;
}

/// Those that the transaction can book and the list lacks. Answers how many.
int ScanOutViewModel::addSleevesOf(const wire::RadidarBinModel &bin)
{
    if (m_Sleeves.isEmpty())
        m_list.begin();
    const int before = m_Sleeves.size();
    const QString wanted = isReturn() ? SleeveStatus::Loadout : SleeveStatus::InStore;
    for (const wire::RadidarSleeveModel &sleeve : bin.Sleeves)
        if (sleeve.Status == wanted && !firstWith(m_Sleeves, &ScanOutSleeve::SleeveNumber, sleeve.SleeveNumber))
            m_Sleeves.insert(0,
                {.SleeveNumber = sleeve.SleeveNumber,
                    .BinNumber = bin.BinNumber,
                    .HarvestDate = sleeve.HarvestDate.format("d"),
                    .PackDate = sleeve.PackDate,
                    .Kpin = sleeve.KPin,
                    .BudCount = bin.SleeveBudCount,
                    .VarietyCode = sleeve.VarietyCode});
    recount();
    return m_Sleeves.size() - before;
}

bool ScanOutViewModel::isListed(const QString &scan) const
{
    return m_Sleeves.indexIf([&](const ScanOutSleeve &row) { return isTakenOffBy(scan, row); }) >= 0;
}

void ScanOutViewModel::unlist(const QString &scan)
{
    removeSleeves([&](const ScanOutSleeve &row) { return isTakenOffBy(scan, row); });
}

void ScanOutViewModel::removeSleeves(const std::function<bool(const ScanOutSleeve &)> &isOne)
{
    m_Sleeves.removeIf(isOne);
    recount();
    if (m_Sleeves.isEmpty())
        m_list.end();
}

void ScanOutViewModel::recount()
{
    QList<KpinSmy> kpins;
    qint64 buds = 0;
    for (auto row = m_Sleeves.rows().crbegin(); row != m_Sleeves.rows().crend(); ++row) {
        if (const auto known = std::ranges::find(kpins, row->Kpin, &KpinSmy::Kpin); known != kpins.end())
            ++known->Count;
        else
            kpins.append({row->Kpin, 1});
        buds += row->BudCount;
    }
    m_KpinSmys.replaceRange(kpins);
    setSleeveCount(m_Sleeves.size());
    setBudCount(int(buds));
}

// Saving

void ScanOutViewModel::OnSave()
{
    runAlone([this] { return save(); });
}

QCoro::Task<> ScanOutViewModel::save()
{
    co_await settleLastSave();
    const QString type = typeText();
    needKpin();
    if (m_Sleeves.isEmpty())
        throw CustomException("Please scan a Bin or Sleeves before saving the " + type, "No Sleeves specified.");
    if (isLoadout() && m_CollectedBy.trimmed().isEmpty())
        throw CustomException("Please enter the Collected By before saving the " + type, "Invalid data.");

    const QString notAll = "Not all sleeves were valid for the " + type + ".";
    if (const wire::SaveDispatchRequest request = dispatchOnScreen(); !request.SleeveNumbers.isEmpty()) {
        const auto refused = co_await BORadIdar::SaveTransactionAsync(
            request, {.busy = "Saving " + type + " data...\nPlease wait...", .tells = Asking::Nothing});
        m_isUnanswered = refused.isInDoubt();
        if (m_isUnanswered)
            throw CustomException(
                "The " + type + " may have been saved. Save again to find out.\n\n" + refused.message, SaveResult);
        if (!refused)
            throw CustomException((refused.error ? "" : notAll + "\n") + refused.message, SaveResult);
        if (!refused->isEmpty()) {
            markRows(request.SleeveNumbers, *refused);
            throw CustomException(notAll, SaveResult);
        }
    }
    m_work.end();
    co_await Dialogs::instance().showMessage(type + " successfully saved", SaveResult, "OK");
}

/// The server would refuse sleeves that it has booked already.
QCoro::Task<> ScanOutViewModel::settleLastSave()
{
    if (!m_isUnanswered)
        co_return;
    QSet<QString> bins;
    for (const ScanOutSleeve &row : m_Sleeves)
        if (!row.getIsSaved())
            bins << row.BinNumber;
    QStringList saved;
    for (const QString &number : std::as_const(bins)) {
        const auto bin = co_await BORadIdar::GetBinData(number, {.busy = gettingBin(number), .tells = Asking::Nothing});
        if (bin.outcome == Verdict::Failed)
            throw CustomException(
                "It is not known yet whether the " + typeText() + " was saved.\n" + bin.message, SaveResult);
        if (!bin)
            continue;
        for (const wire::RadidarSleeveModel &sleeve : bin->Sleeves)
            if (isListed(sleeve.SleeveNumber)
                && (isReturn() ? sleeve.Status != SleeveStatus::Loadout : sleeve.Status == transactionCode()))
                saved << sleeve.SleeveNumber;
    }
    m_isUnanswered = false;
    if (saved.isEmpty())
        co_return;
    markRows(saved, {});
    Dialogs::instance().showToast(typeText() + " of " + countOf(saved.size(), "sleeves") + " was saved.");
}

wire::SaveDispatchRequest ScanOutViewModel::dispatchOnScreen() const
{
    QStringList numbers;
    for (const ScanOutSleeve &row : m_Sleeves)
        if (!row.getIsSaved())
            numbers << row.SleeveNumber;
    return {.SleeveNumbers = numbers,
        .DestinationKPinID = isLoadout() ? m_SelectedKpin->Id : -1,
        .LoadoutDateTime = m_LoadoutDate.date() + DateTime::now().timeOfDay(),
        .TransactionType = transactionCode(),
        .CollectedBy = RadidarNumber::tidied(m_CollectedBy)};
}

void ScanOutViewModel::markRows(const QStringList &sent, const QList<wire::SleevesInError> &refused)
{
    for (int at = 0; at < m_Sleeves.size(); ++at) {
        if (!sent.contains(m_Sleeves[at].SleeveNumber))
            continue;
        m_Sleeves.change(at, [&](ScanOutSleeve &row) {
            const auto refusal = firstWith(refused, &wire::SleevesInError::SleeveNumber, row.SleeveNumber);
            row.Status = refusal ? ScanOutSleeve::Errored : ScanOutSleeve::Saved;
            row.SaveErrorMsg = refusal ? refusal->ErrorMessage : QString();
        });
    }
    setIsKpinChangeOk(true);
}

void ScanOutViewModel::OnShowSaveMessage(const QVariant &row)
{
    const auto sleeve = optionalIn<ScanOutSleeve>(row);
    if (!sleeve || sleeve->Status == ScanOutSleeve::Scanned)
        return;
    enqueue([this, sleeve] {
        const QString &number = sleeve->SleeveNumber;
        if (sleeve->getIsSaved())
            return Dialogs::instance().showMessage("Successfuly saved.", "Sleeve " + number, "OK");
        return Dialogs::instance().showError(
            sleeve->SaveErrorMsg, "Error Saving " + typeText() + " for sleeve " + number);
    });
}

QString ScanOutViewModel::unsavedWork() const
{
    return countOf(std::ranges::count_if(m_Sleeves, [](const ScanOutSleeve &row) { return !row.getIsSaved(); }),
        "scanned sleeves");
}
