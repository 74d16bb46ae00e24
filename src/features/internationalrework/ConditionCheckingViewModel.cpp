#include "features/internationalrework/ConditionCheckingViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/text/AppResources.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/ScannedCode.h"
#include "server/AskOrLook.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/InternationalClient.h"
#include "settings/Settings.h"

#include <QMetaEnum>

namespace
{
const QString NoSampleSize = "Sample Size is required.";

/// The server has a count for each of the defects 1 to 8, and none for others.
void enterDefects(wire::ConditionCheckModel &check, const QList<CCKDefectsFound> &defects)
{
    const std::array counts{&check.QuantityBotrytis, &check.QuantityOtherRots, &check.QuantitySoft,
        &check.QuantityPitting, &check.QuantityStaining, &check.QuantityFungalGrowth, &check.QuantityPressureMarks,
        &check.QuantityOtherMajorDefects};
    for (const CCKDefectsFound &defect : defects)
        if (defect.DefectID >= 1 && defect.DefectID <= std::ssize(counts))
            *counts[defect.DefectID - 1] = defect.Quantity;
}
}

static QCoro::Task<bool> areCheckedByNow(QList<wire::ConditionCheckModel> checks)
{
    const auto now = co_await EnquiryClient().PalletDataFromPackhouseAsync(checks.first().PalletNumber);
    const QList<wire::PalletdataGrowerlines> lines = now.PalletData.value().PalletGrowerLines;
    co_return std::ranges::all_of(checks, [&](const wire::ConditionCheckModel &check) {
        return std::ranges::any_of(lines, [&](const wire::PalletdataGrowerlines &line) {
            return line.ProductionRun == check.Packrun && line.Batch == check.Batch
                && line.ConditionCheckStatus == (check.Pass ? "P" : "F");
        });
    });
}

ConditionCheckingViewModel::ConditionCheckingViewModel()
    : InternationalPalletViewModel("Condition Check")
{
    m_tally.setParent(this);
    m_check.add([this](bool hasEnded, Scope::Changes &changes) {
        if (hasEnded)
            changes << [this] { m_tally.ClearDefects(); };
    });
    connect(this, &ConditionCheckingViewModel::changedSelectedDefect, this, [this] {
        if (m_SelectedDefect)
            m_tally.choose(CCKDefectsFound{.DefectID = m_SelectedDefect->ID, .Defect = m_SelectedDefect->Description});
        else
            m_tally.choose({});
    });
    connect(this, &ConditionCheckingViewModel::changedSelectedPalletGrowerLine, this, [this] {
        if (!m_SelectedPalletGrowerLine || !m_SelectedPalletGrowerLine->getCCKStatus().isEmpty())
            return;
        setIsDefectsEnabled(true);
        setIsResultsEnabled(true);
    });
}

void ConditionCheckingViewModel::fillLists()
{
    InternationalPalletViewModel::fillLists();
    m_SampleSizes.replaceRange(BOMasterdataRework::GetTZSampleSizes());
    m_Defects.replaceRange(BOMasterdataRework::GetTZDefects());
    setSelectedSampleSize(stillChosen(m_SelectedSampleSize, m_SampleSizes.rows()));
    setSelectedDefect(stillChosen(m_SelectedDefect, m_Defects.rows()));
}

// The pallet

bool ConditionCheckingViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPallet())
        scanUnlessHeld(code.number);
    return code.isPallet();
}

QCoro::Task<> ConditionCheckingViewModel::OnPalletNumber_Completed(QString number)
{
    const auto pallet = co_await EnquiryByPallet(number,
        {.noReference = "Reference is required.",
            .referenceNotNumeric = "Reference must be numeric.",
            .noPalletNumber = AppResources::Pallet_Number_is_required()});
    if (!pallet)
        co_return;
    ValidatePalletScan(pallet->header);
    if (!co_await AskToGoOnWith("pallet " + number))
        co_return;
    m_work.begin();
    showSource(*pallet);
    setIsFirmnessEnabled(true);
}

void ConditionCheckingViewModel::ValidatePalletScan(const wire::PalletdataHeader &pallet)
{
    const QString status = pallet.PalletStatus;
    if (Settings::UseEuropeCCKLayout() ? status == "Comitted" : status != "Transferred")
        refuse(AppResources::Pallet_has_incorrect_Status__() + status);
    if (status.toLower() != "transferred" && status.toLower() != "instore") {
        setPalletNumber("");
        refuse("Pallet has an incorrect Pallet Status of " + status + " and cannot be used.");
    }
    if (isHeldForMarket(pallet)) {
        setPalletNumber("");
        refuse(AppResources::Pallet___has_a_Market_Hold_of___and_cannot_be_used()
                   .replace('%', getSelectedMarketHold()->Code)
                   .replace('*', pallet.PalletNumber));
    }
}

// Firmness

void ConditionCheckingViewModel::FirmnessButtonPressed(FirmnessType type)
{
    setSelectedMaturityIndicatorCode(QMetaEnum::fromType<FirmnessType>().valueToKey(type));
    setIsLiteSaveEnabled(true);
}

void ConditionCheckingViewModel::SaveLiteTransaction()
{
    const QString title = "SaveLiteTransaction Error";
    const auto save = [this, title]() -> QCoro::Task<> {
        if (m_SelectedMaturityIndicatorCode.isEmpty())
            throw CustomException("Maturity Indicator is required.");
        const QString number = neededSourceNumber();
        if (!co_await AskToStayWith("pallet " + number))
            co_return;
        if (!co_await ask(InternationalClient().SaveConditionCheckLiteAsync(
                              m_SelectedMaturityIndicatorCode, Settings::CurrentUser().Id, number),
                {.busy = AppResources::Saving_Condition_Check_data__please_wait(), .title = title}, Judge::ByResult))
            co_return;
        co_await Dialogs::instance().showMessage(
            AppResources::Transaction_Processed_Successfully(), AppResources::LSave_Success(), AppResources::Ok());
        m_work.end();
    };
    runAlone(save, {.title = title});
}

// Passing and failing

void ConditionCheckingViewModel::judge(bool hasPassed)
{
    runAlone([this, hasPassed]() -> QCoro::Task<> {
        if (!m_SelectedSampleSize)
            refuse(NoSampleSize);
        setHasPassed(hasPassed);
        setIsSaveEnabled(true);
        co_return;
    });
}

void ConditionCheckingViewModel::Save()
{
    runAlone([this] { return SaveTransaction(); }, {.title = "SaveTransaction Error"});
}

int ConditionCheckingViewModel::neededSampleSize() const
{
    if (!m_SelectedSampleSize)
        throw CustomException(NoSampleSize);
    bool isNumber = false;
    const int size = m_SelectedSampleSize->Code.toInt(&isNumber);
    if (!isNumber)
        throw CustomException("The Sample Size " + m_SelectedSampleSize->Code + " is not a whole number.");
    return size;
}

/// The selected one comes first.
QList<std::shared_ptr<CCKGrowerLine>> ConditionCheckingViewModel::linesToSave() const
{
    QList<std::shared_ptr<CCKGrowerLine>> lines;
    for (const auto &line : getSourceGrowerLines()) {
        if (line.get() == m_SelectedPalletGrowerLine)
            lines.prepend(line);
        else if (line->getCCKStatus().isEmpty())
            lines.append(line);
    }
    if (lines.isEmpty() || lines.first().get() != m_SelectedPalletGrowerLine)
        throw CustomException("Please select a Grower Line.");
    return lines;
}

QCoro::Task<> ConditionCheckingViewModel::SaveTransaction()
{
    const QString number = neededSourceNumber();
    const auto lines = linesToSave();
    if (!m_HasPassed)
        throw CustomException("Please select PASS or FAIL.");
    const bool hasPassed = *m_HasPassed;
    const int sampleSize = neededSampleSize();
    if (!co_await AskToStayWith("pallet " + number))
        co_return;

    QList<wire::ConditionCheckModel> checks;
    for (const auto &line : lines)
        checks << wire::ConditionCheckModel{number, line->ProductionRun, line->Batch, hasPassed, sampleSize};
    enterDefects(checks.first(), m_tally.getDefectsFound().rows());
    const auto saved
        = co_await askOrLook(InternationalClient().SaveConditionCheckAsync(Settings::CurrentUser().Id, checks),
            {.busy = AppResources::Saving_Condition_Check_data__please_wait(), .title = "SaveTransaction Error"},
            std::bind_front(areCheckedByNow, checks), Judge::ByResult);
    setSelectedPalletGrowerLine(nullptr);
    if (!saved)
        co_return;
    for (const auto &line : lines) {
        line->HasBeenChecked = true;
        line->setCCKStatus(hasPassed ? "P" : "F");
    }
    m_line.end();
}

QString ConditionCheckingViewModel::unsavedWork() const
{
    const bool isBegun = m_tally.getDefectTotal() > 0 || m_HasPassed || !m_SelectedMaturityIndicatorCode.isEmpty();
    return isBegun && getSource() ? "the check of pallet " + getSourcePalletNumber() : QString();
}
