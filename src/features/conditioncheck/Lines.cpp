#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/conditioncheck/ConditionCheckViewModel.h"
#include "features/conditioncheck/DonorDifferences.h"
#include "server/Ask.h"
#include "server/clients/ConditionCheckingClient.h"

namespace
{
/// A line with fewer fruit may be sampled by a manual quantity.
constexpr int smallLineLimit = 300;

bool isAmong(const ObservableList<std::shared_ptr<CCKGrowerLine>> &lines, const CCKGrowerLine *line)
{
    return lines.indexIf([line](const auto &row) { return row.get() == line; }) >= 0;
}

QString defectsTextOf(const DefectTally &tally)
{
    QStringList pairs;
    for (const CCKDefectsFound &row : tally.getDefectsFound())
        pairs << QString("%1 = %2").arg(row.DefectID).arg(row.Quantity);
    // The server expects the key also where there is no defect.
    return pairs.isEmpty() ? QString("") : pairs.join(',');
}
}

void ConditionCheckViewModel::SourceGrowerLineSelected(CCKGrowerLine *line)
{
    enqueue([this, line = QPointer(line)]() -> QCoro::Task<> {
        if (isAmong(m_SourceGrowerLines, line) && line != m_SelectedPalletGrowerLine)
            co_await openLine(line);
    });
}

QCoro::Task<> ConditionCheckViewModel::openLine(CCKGrowerLine *line)
{
    requireChecker();
    requireSampleType();
    requireNoMarketHold(*line);
    if (!*m_dontPromptUserAgainForThreeDayCheck && !co_await ValidForCCK(line->Packrun))
        co_return;
    *m_dontPromptUserAgainForThreeDayCheck = true;
    if (!co_await AskToGoOnWith("line " + line->Packrun))
        co_return;
    m_line.begin();
    setSelectedPalletGrowerLine(line);
    setLessThanTwoHundredEnabled(line->FruitQuantity < smallLineLimit);
    setIsLineOpen(true);
}

void ConditionCheckViewModel::requireNoMarketHold(const CCKGrowerLine &line) const
{
    for (const QString &market : m_orders.markets())
        if (!market.isEmpty() && line.MarketHolds.contains(market))
            throw CustomException(
                "Pallet has a Market Hold of '" + market + "' and cannot be Condition Checked.", ValidationFailed);
}

QCoro::Task<bool> ConditionCheckViewModel::ValidForCCK(QString packrun)
{
    const auto verdict = co_await ask(
        ConditionCheckingClient().CheckPalletIsOkToCCKAsync(m_SourcePalletNumber, packrun, sampleTypeId(), "", "", 0),
        {.busy = "CCK Check, please wait...", .title = "Error"}, Judge::AnyAnswer);
    if (!verdict)
        co_return false;
    const QString warning = verdict->WsResult.isNull() ? QString() : QString::fromUtf8(verdict->WsResult.content());
    if (verdict->Result || warning.isEmpty())
        co_return true;
    co_return co_await Dialogs::instance().confirm(warning + " are you sure you wish to continue?", "Please confirm");
}

Job ConditionCheckViewModel::forOpenLine(Job job)
{
    return [this, job = std::move(job), line = m_SelectedPalletGrowerLine]() -> QCoro::Task<> {
        if (m_IsLineOpen && line == m_SelectedPalletGrowerLine)
            co_await job();
    };
}

void ConditionCheckViewModel::requireSampleSize() const
{
    if (!m_sample.getSampleSizeFilter() && !hasManualQuantity())
        throw CustomException("Sample Size is required.", "Sample Size Error");
    const int fruit = m_SelectedPalletGrowerLine->FruitQuantity;
    if (hasManualQuantity() && m_LessThanTwoHundred > fruit)
        throw CustomException(QString("This Grower Line has only %1 fruit.").arg(fruit), "Sample Size Error");
}

void ConditionCheckViewModel::showResult(bool hasPassed)
{
    setHasPassed(hasPassed);
    setHasFailed(!hasPassed);
}

void ConditionCheckViewModel::CheckIfDonorRequired()
{
    enqueue(forOpenLine([this] { return passLine(); }));
}

QCoro::Task<> ConditionCheckViewModel::passLine()
{
    requireSampleSize();
    const auto answer
        = co_await ask(ConditionCheckingClient().DoINeedADonorAsync(defectsTextOf(m_defects), sampleTypeId()),
            {.title = "Do I Need A Donor Error"});
    if (answer.outcome == Verdict::Failed)
        co_return;

    *m_passedDefects = defectsTextOf(m_defects);
    showResult(true);
    if (answer)
        setIsDonorPalletEnabled(answer->DoINeedADonor);
    setIsSaveEnabled(answer && !answer->DoINeedADonor);
    if (m_IsSaveEnabled)
        m_donor.end(); // one that was scanned before is no part of this pass
    else
        setSelectedDonorGrowerLine(nullptr); // to be accepted anew
}

/// More may have been counted since "Pass" was pressed, and then the server may want a donor.
QCoro::Task<bool> ConditionCheckViewModel::stillPasses()
{
    const QString defects = defectsTextOf(m_defects);
    if (*m_passedDefects == defects)
        co_return true;
    const QString donor = m_DestPalletNumber;
    co_await passLine();
    if (m_DestPalletNumber != donor)
        throw CustomException("With the defects that are left, this Grower Line is saved without a Donor Pallet.\n\n"
                              "Pallet "
                + donor + " is no longer chosen. Please check it, and save again.",
            "Donor Pallet not required");
    if (m_IsDonorPalletEnabled && !m_IsSaveEnabled)
        throw CustomException("With the defects that were counted since, this Grower Line needs a Donor Pallet.",
            "Donor Pallet required");
    co_return *m_passedDefects == defects &&m_IsSaveEnabled;
}

void ConditionCheckViewModel::FailPallet()
{
    enqueue(forOpenLine([this]() -> QCoro::Task<> {
        requireSampleSize();
        showResult(false);
        setIsDonorPalletEnabled(false);
        setIsSaveEnabled(true);
        co_return;
    }));
}

void ConditionCheckViewModel::DonorLineSelected(CCKGrowerLine *line)
{
    enqueue([this, line = QPointer(line)]() -> QCoro::Task<> {
        if (!m_IsDonorPalletEnabled || !isAmong(m_DonorGrowerLines, line))
            co_return;
        setIsSaveEnabled(false);
        setSelectedDonorGrowerLine(nullptr);
        requireNoMarketHold(*line);
        setSelectedDonorGrowerLine(line);
        if (co_await CheckAndBuildDifferencesAsync())
            setIsSaveEnabled(true);
        else
            setSelectedDonorGrowerLine(nullptr);
    });
}

QCoro::Task<bool> ConditionCheckViewModel::CheckAndBuildDifferencesAsync()
{
    const QString differences = DonorDifferences::ofDryMatter(m_SourceDryMatter, m_DonorDryMatter)
        + DonorDifferences::ofMarketHolds(
            m_SelectedPalletGrowerLine->MarketHolds, m_SelectedDonorGrowerLine->MarketHolds);
    if (differences.isEmpty())
        co_return true;
    co_return co_await Dialogs::instance().confirm(differences, "Please confirm");
}
