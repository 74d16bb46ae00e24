#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/conditioncheck/ConditionCheckViewModel.h"
#include "pallets/header/FirstWith.h"
#include "server/AskOrLook.h"
#include "server/clients/ConditionCheckingClient.h"
#include "server/clients/EnquiryClient.h"
#include "server/SharedRecord.h"
#include "settings/Settings.h"

namespace
{
QString inWords(bool flag)
{
    return flag ? "True" : "False";
}

/// An absent text would be left out of the request.
QString orEmpty(const QString &text)
{
    return text.isNull() ? QString("") : text;
}

QString donorPacksTextOf(const QList<Line> &packs)
{
    QStringList entries;
    for (const Line &pack : packs)
        entries << pack.PackNumber + '|' + QString::number(pack.SeqNo);
    return orEmpty(entries.join(','));
}

QUuid teamIdOf(const Optional<MasterdataSampleTeam> &team)
{
    if (!team)
        throw CustomException("Sample Team is required.", "Save Error");
    const QUuid id = QUuid::fromString(team->SampleTeamID);
    if (id.isNull())
        throw CustomException("Sample Team " + team->TeamName + " has no valid ID.", "Save Error");
    return id;
}

Asking saving()
{
    return {.busy = "Saving pallet data, please wait...", .title = "Save Error"};
}

/// A manual quantity goes under the id of the type's size "200".
MasterdataSampleSize manualSizeOf(const SampleChoices &sample, int quantity)
{
    const auto full = firstWith(sample.getFilteredSampleSizes(), &MasterdataSampleSize::Description, "200");
    return {.SampleSizeID = full ? full->SampleSizeID : -1, .Description = QString::number(quantity)};
}
}

void ConditionCheckViewModel::Save()
{
    runAlone(forOpenLine([this] { return SaveTransaction(); }), {.title = "Save Error"});
}

QCoro::Task<> ConditionCheckViewModel::SaveTransaction()
{
    if (!co_await m_orders.takeTyped() || !m_IsSaveEnabled || (m_HasPassed && !co_await stillPasses()))
        co_return;
    wire::ConditionCheckSaveRequest request = saveRequest();
    if (!co_await AskToStayWith("pallet " + m_SourcePalletNumber))
        co_return;
    co_await takeOverResults();
    const std::optional<bool> passesAll = co_await askToPassAll();
    if (!passesAll)
        co_return;
    request.AutoUpdateAllGrowers = *passesAll;
    request.Header->AutoPassAllGrowers = inWords(*passesAll);
    const std::optional<bool> wasSaved = co_await wasSavedBefore();
    if (!wasSaved || (!*wasSaved && !co_await send(request)))
        co_return;

    for (const auto &line : m_SourceGrowerLines) {
        const bool isPassedToo = *passesAll && (!*wasSaved || line->getCCKStatus() == "P");
        if (isPassedToo || line.get() == m_SelectedPalletGrowerLine) {
            line->HasBeenChecked = true;
            line->setCCKStatus(m_HasPassed ? "P" : "F");
        }
    }
    co_await Dialogs::instance().showMessage("Transaction for Grower Line " + request.Header->GrowerCode
            + " successful."
            + (*m_unanswered == request
                    ? ""
                    : "\n\nIt was saved by the first try. What was changed since is not part of it."),
        "Transaction Saved", "OK");
    ClearTransactionPostSave();
    if (std::ranges::all_of(m_SourceGrowerLines, &CCKGrowerLine::HasBeenChecked))
        m_work.end();
}

QCoro::Task<std::optional<bool>> ConditionCheckViewModel::wasSavedBefore()
{
    if (!*m_unanswered || (*m_unanswered)->Header->ResultIsPass != inWords(m_HasPassed))
        co_return false;
    const CCKGrowerLine &line = *m_SelectedPalletGrowerLine;
    if (line.getCCKStatus() != (m_HasPassed ? "P" : "F"))
        co_return (co_await ask(isCheckedByNow(), saving(), Judge::AnyAnswer)).answer;
    // It had this result before: only the server knows whether it was checked once more.
    co_return co_await ValidForCCK(line.Packrun) ? std::optional(false) : std::nullopt;
}

QCoro::Task<bool> ConditionCheckViewModel::send(wire::ConditionCheckSaveRequest request)
{
    const auto before = std::exchange(*m_unanswered, request);
    const auto saved = co_await askOrLook(
        ConditionCheckingClient().SendCCKDataToQMAsync(request), saving(), [this] { return isCheckedByNow(); });
    if (!saved && !saved.isInDoubt())
        *m_unanswered = before;
    co_return bool(saved);
}

QCoro::Task<bool> ConditionCheckViewModel::isCheckedByNow() const
{
    const QString result = m_HasPassed ? "P" : "F";
    const auto enquiry
        = co_await EnquiryClient().PalletdataFromCoolstoreAsync(m_SourcePalletNumber, m_header.groupId());
    const ReworkPallet now = ReworkPallet::of(enquiry.PalletData);
    const auto line = std::ranges::find(
        now.growerLines, m_SelectedPalletGrowerLine->Packrun, &wire::PalletdataGrowerlines::Packrun);
    co_return line != now.growerLines.end() && line->ConditionCheckStatus == result
        && m_SelectedPalletGrowerLine->getCCKStatus() != result;
}

QCoro::Task<> ConditionCheckViewModel::takeOverResults()
{
    const auto look = [number = m_SourcePalletNumber, group = m_header.groupId()](std::stop_token limit) {
        return EnquiryClient(limit).PalletdataFromCoolstoreAsync(number, group);
    };
    const auto now = co_await readAgain(look);
    if (!now || !now->PalletData)
        co_return;
    const QString contrary = m_HasPassed ? "F" : "P";
    bool isContradicted = false;
    for (const wire::PalletdataGrowerlines &checked : now->PalletData->PalletGrowerLines) {
        const QString &result = checked.ConditionCheckStatus;
        for (const auto &line : m_SourceGrowerLines) {
            const bool isOpen = line.get() == m_SelectedPalletGrowerLine;
            if (line->getCCKStatus() == result || (isOpen && result != contrary)
                || std::tie(line->Packrun, line->Batch, line->ProductionRun)
                    != std::tie(checked.Packrun, checked.Batch, checked.ProductionRun))
                continue;
            line->setCCKStatus(result);
            isContradicted = isContradicted || isOpen;
        }
    }
    if (isContradicted)
        throw CustomException(
            QString("Grower Line %1 has been %2 meanwhile.\n\nTo save it as %3 all the same, press Save again.")
                .arg(m_SelectedPalletGrowerLine->Packrun, m_HasPassed ? "failed" : "passed",
                    m_HasPassed ? "passed" : "failed"),
            "Changed Meanwhile");
}

QCoro::Task<std::optional<bool>> ConditionCheckViewModel::askToPassAll()
{
    int unpassed = 0;
    QStringList failed;
    for (const auto &line : m_SourceGrowerLines) {
        if (line.get() == m_SelectedPalletGrowerLine || line->getCCKStatus() == "P")
            continue;
        ++unpassed;
        if (line->getCCKStatus() == "F")
            failed << line->Packrun;
    }
    if (!m_HasPassed)
        co_return false;
    if (unpassed == 0) // maybe by the first try
        co_return *m_unanswered && (*m_unanswered)->AutoUpdateAllGrowers;
    co_return co_await Dialogs::instance().choose(
        QString("There are %1 unpassed Grower Line(s)\r\n\r\n%2Do you wish to automatically pass all Grower Line(s)?")
            .arg(QString::number(unpassed), failed.isEmpty() ? "" : "Failed: " + failed.join(", ") + "\r\n\r\n"),
        "Please confirm");
}

/// Refuses what the checker has taken away since the result was pressed.
wire::ConditionCheckSaveRequest ConditionCheckViewModel::saveRequest() const
{
    QList<wire::SaveDefects> defects;
    for (const CCKDefectsFound &row : m_defects.getDefectsFound())
        defects.append({row.DefectID, row.Defect, row.Quantity});
    return {.ErrorMessage = "",
        .SampleTypeID = sampleTypeId(),
        .MessageToUser = "",
        .Header = saveHeader(),
        .DefectsFound = defects};
}

wire::SaveHeader ConditionCheckViewModel::saveHeader() const
{
    requireChecker();
    requireSampleSize();
    const MasterdataSampleSize size
        = hasManualQuantity() ? manualSizeOf(m_sample, m_LessThanTwoHundred) : *m_sample.getSampleSizeFilter();
    const CCKGrowerLine &line = *m_SelectedPalletGrowerLine;
    const CCKGrowerLine *donor = m_HasPassed ? getSelectedDonorGrowerLine() : nullptr;
    // Another coolstore or order may have been chosen since the scans.
    requireOrder();
    ValidatePalletScan(*m_sourceHeader);
    checkSource(*m_sourceHeader);
    requireNoMarketHold(line);
    if (donor) {
        ValidatePalletScan(*m_donorHeader);
        requireNoMarketHold(*donor);
    }
    return {.ReferenceNumber = m_Reference,
        .QcPin = m_QCPin,
        .QcPinID = *m_qcPinId,
        .PalletNumber = m_SourcePalletNumber,
        .GrowerCode = line.GrowerCode,
        .PackrunCode = line.Packrun,
        .MaturityAreaCode = line.MaturityAreaCode,
        .DonorPallet = donor ? m_DestPalletNumber : "",
        .DonorGrowerCode = donor ? donor->GrowerCode : "",
        .DonorPackrunCode = donor ? donor->Packrun : "",
        .DonorPacks = donorPacksTextOf(m_PackScannedCollection.rows()),
        .DonorMaturityAreaCode = donor ? donor->MaturityAreaCode : "",
        .ResultIsPass = inWords(m_HasPassed),
        .SampleSizeID = QString::number(size.SampleSizeID),
        .SampleSize = size.Description,
        .SiteCode = m_header.siteCode(),
        .OrderNumber = orEmpty(m_orders.getSelectedOrderCode()),
        .Market = orEmpty(m_orders.getSelectedMarketCode()),
        .SampleTeamID = teamIdOf(m_sample.getSelectedSampleTeam()),
        .Notes = orEmpty(m_Notes)};
}

void ConditionCheckViewModel::ClearTransactionPostSave()
{
    m_line.end();
    if (!Settings::StickyQCPin()) {
        setQCPin("");
        setQCName("");
    }
}
