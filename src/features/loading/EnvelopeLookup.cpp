#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "pallets/envelope/EnvelopeBarcode.h"
#include "pallets/header/FirstWith.h"
#include "server/clients/LoadPreloadClient.h"
#include "settings/Settings.h"

/// Written with a point in every language; 0 for what is no number.
static double measureIn(const QString &text)
{
    const double number = text.toDouble();
    return std::isfinite(number) ? number : 0;
}

void PalletLoadPreLoadViewModel::OnProcessEnvelopeCommand(const QString &typed)
{
    const QString number = EnvelopeBarcode::numberIn(typed.trimmed()).value_or(typed.trimmed());
    if (!Utils::IsDigit(number)) {
        setEnvelopeNo(m_Envelope.EnvelopeNumber); // pallets still go onto that one
        Dialogs::instance().showError("Not a valid Envelope number\n-only digits allowed-", "Invalid Scan");
    } else if (!number.isEmpty()) {
        openEnvelope(number);
    }
}

void PalletLoadPreLoadViewModel::GetEnvelopeDataOnGridRowSelect(const QString &envelopeNumber)
{
    openEnvelope(envelopeNumber, "Get Envelope Data");
}

void PalletLoadPreLoadViewModel::openEnvelope(const QString &number, const QString &failureTitle)
{
    // The pallets that wait behind a preload's look-up are meant for its envelope, so that one is not overtaken.
    if (m_isPreloading)
        enqueue(
            [=, this]() -> QCoro::Task<> {
                co_await RefreshEnvelope(number, {});
                co_await askForMissingPlaces();
            },
            {.title = failureTitle, .opens = number});
    else
        lookUp([=, this](std::stop_token overtaken) { return RefreshEnvelope(number, overtaken); },
            {.title = failureTitle, .opens = number});
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::confirmLosingWork(QString number)
{
    if (co_await AskToGoOnWith("envelope " + number, neededToCommit()))
        co_return true;
    setEnvelopeNo(m_Envelope.EnvelopeNumber);
    m_recent.noteOpened(m_Envelope);
    co_return false;
}

QCoro::Task<Asked<wire::GetEnvelopeDataResult>> PalletLoadPreLoadViewModel::askForEnvelope(
    QString number, std::stop_token overtaken)
{
    return ask(LoadPreloadClient(overtaken).GetEnvelopeDetailAsync(m_header.siteCode(), number, m_header.groupId()),
        {.busy = "Loading envelope data, please wait...",
            .title = getTitle(),
            .tells = Asking::FailureOnly,
            .overtaken = overtaken},
        hasEnvelope);
}

QCoro::Task<std::optional<wire::GetEnvelopeDataResult>> PalletLoadPreLoadViewModel::envelopeByNow() const
{
    const auto look = [this](std::stop_token limit) {
        return LoadPreloadClient(limit).GetEnvelopeDetailAsync(
            m_header.siteCode(), m_Envelope.EnvelopeNumber, m_header.groupId());
    };
    co_return co_await readAgain(look, hasEnvelope);
}

Judge::Refusal PalletLoadPreLoadViewModel::hasEnvelope(const wire::GetEnvelopeDataResult &answer)
{
    return Judge::refusedUnless(answer.ErrorMessage.isEmpty() && answer.EnvelopeDetails, answer);
}

QCoro::Task<> PalletLoadPreLoadViewModel::RefreshEnvelope(QString number, std::stop_token overtaken)
{
    requireHeader();
    const std::pair header(m_header.groupId(), m_header.siteCode());
    // An envelope's own label is at hand while its pallets are scanned onto the truck.
    const bool staysOpen
        = number == m_Envelope.EnvelopeNumber && header == m_opened->header && !neededToCommit().isEmpty();
    if (!staysOpen) {
        if (!co_await confirmLosingWork(number))
            co_return;
        m_work.end();
    }
    setEnvelopeNo(number);
    m_opened->header = header;

    const auto found = co_await askForEnvelope(number, overtaken);
    if (found.outcome == Verdict::Refused)
        RaiseOnError(found.message);
    if (!found)
        co_return;
    co_await PopulateTruckCompaniesProtocols();
    if (overtaken.stop_requested())
        co_return;

    if (staysOpen) {
        joinEnvelope(*found, false);
    } else {
        showEnvelope(*found->EnvelopeDetails);
        m_opened->savedTotals = found->CustomPackCategoryTotals;
        showPallets(*found);
        showLoadoutData(*found->EnvelopeDetails);
        showLoadoutControls();
        m_load.noteShown();
    }
    if (!m_isPreloading)
        m_recent.noteOpened(m_Envelope);
    co_await RefreshEnvelopeOrderLines(overtaken);

    if (!m_isPreloading && !m_OkToLoad && !overtaken.stop_requested())
        co_await Dialogs::instance().showError("The envelope " + m_Envelope.EnvelopeNumber
                + " has unsent EDI transactions!\nThis envelope cannot be Committed until ALL relevant transactions "
                  "are sent to RUZ.",
            "Outstanding Transactions.", "Ok");
}

/// Ready for the next load.
void PalletLoadPreLoadViewModel::InitEnvelope()
{
    m_work.end();
    m_uprightSteps.restart();
    m_lyingSteps.restart();
    goTo(EnvelopeStep);
}

void PalletLoadPreLoadViewModel::showEnvelope(const wire::EnvelopeData &details)
{
    auto envelope = copyRecord<EnvelopeModel>(details);
    envelope.IsNotCommitted = details.IsNotCommitTed;
    envelope.PreverificationStatus = details.PreverificationSent ? "YES" : "NO";
    if (envelope.LoadoutProtocol.toLower() == "not set")
        envelope.LoadoutProtocol = "";
    setEnvelope(envelope);
    setEnvelopeNo(envelope.EnvelopeNumber);
    setEnvelopeId(details.EnvelopeId.toInt());

    setHasChecklist(details.HasChecklist.toLower() == "true");
    if (m_HasChecklist && Settings::Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote())
        m_signatures.setApprovedPerson(details.ZozApprovedPerson);

    const QString &status = details.PreverificationStatus;
    setStatusInError(status == "Processed (With Errors)");
    setPreverificationStatusVesk(m_StatusInError ? "ERROR" : status == "OK" ? "Processed OK" : status);
}

void PalletLoadPreLoadViewModel::showPallets(const wire::GetEnvelopeDataResult &answer)
{
    // Entries without a number aren't listed, but they count here.
    double weight = 0;
    bool isOk = true;
    for (const wire::EnvelopePallet &pallet : answer.EnvelopePallets) {
        weight += pallet.PalletMaxWeightKgs;
        isOk &= !Utils::StrToBoolDef(pallet.IsNotOk, false);
    }
    setLoadWeight(int(weight));
    setOkToLoad(isOk);

    QList<EnvelopePalletModel> pallets = EnvelopeRows::ofPallets(answer.EnvelopePallets, EnvelopeRows::EnvelopeDetail);
    for (EnvelopePalletModel &pallet : pallets)
        pallet.IsScanned
            = firstWith(m_ScannedPallets, &EnvelopePalletModel::PalletNumber, pallet.PalletNumber).has_value();
    m_ValidatePallets.replaceRange(pallets);
    setTotalPallets(m_ValidatePallets.size());
    setSharedContainer(GetSharedContainer());
    sortScannedPallets();
    UpdatePackCategoryTotals();
}

void PalletLoadPreLoadViewModel::showLoadoutData(const wire::EnvelopeData &details)
{
    const auto company = m_truck.company(&MasterdataTruckCompanies::Description, m_Envelope.TruckCompany);
    m_truck.show(company, company ? m_Envelope.TruckNumber : "");
    Settings::setPreserveTruckCoID(company ? company->ID : 0);

    setContainerNo(m_Envelope.ContainerNumber.toUpper());
    setIsSharedContainer(m_Envelope.SharedContainer);
    setPrevTempSealNumber(m_Envelope.PreviousTemporarySealNumber);
    setSealNo(m_Envelope.TempSealNumber.toUpper());
    setSealAppliedBy(m_Envelope.SealAppliedBy);
    setIsBrenmoSeal(details.SealNumberIsBrenmo);
    setLOTemperature(measureIn(m_Envelope.LoadoutTemperature));
    setTareWeight(measureIn(m_Envelope.ContainerTareWeight));
    setTempRecorder(m_Envelope.TemperatureRecorderNumber.toUpper());
    setTempRecorderExtra(m_Envelope.TemperatureRecorderNumberExtra.toUpper());
    setPestProofingIndex(m_Envelope.PestProofingRequirementsMet ? 0 : 1);

    const QString code = m_Envelope.LoadoutProtocol.trimmed();
    const int at = m_ClearanceProtocol.indexIf([&](const MasterdataLoadoutProtocols &protocol) {
        return protocol.Code.trimmed().compare(code, Qt::CaseInsensitive) == 0;
    });
    setSelectedClearanceProtocol(code.isEmpty() || at < 0 ? std::nullopt : std::optional(m_ClearanceProtocol[at]));
}

void PalletLoadPreLoadViewModel::showLoadoutControls()
{
    const bool isCooledCharter = m_Envelope.ShipmentTypeCode == "0003" || m_Envelope.ShipmentTypeCode == "0023";
    setTempRecorderVisible(getIsContainer() || (isCooledCharter && !isKiwifruitGroup()));
    setTempRecorderExtraVisible(getIsContainer() && !isKiwifruitGroup());
    setIsBrenmoSealVisible(getIsContainer() && isKiwifruitGroup());

    setIsValidated(isCountedInPacks());
    setShowValidateButton(m_header.groupCode().toLower() != "dorvantil");
}

QString PalletLoadPreLoadViewModel::GetSharedContainer() const
{
    const int expected = m_Envelope.ExpectedQuantityPalletsInContainer.toInt();
    const bool isFull = (expected == 9 || expected == 20) && m_TotalPallets == expected;
    return getIsContainer() && isFull ? "No" : "Yes";
}

void PalletLoadPreLoadViewModel::OnEnvelopePopupShow()
{
    runAlone([this] { return offerCurrentEnvelopes(); });
}

QCoro::Task<> PalletLoadPreLoadViewModel::offerCurrentEnvelopes()
{
    requireHeader();
    const auto current = co_await ask(LoadPreloadClient().GetCurrentEnvelopesForSiteAsync(
                                          m_header.siteCode(), m_header.groupId(), m_header.groupCode()),
        {.busy = "Loading Envelope data ...\nPlease wait.", .title = getTitle(), .tells = Asking::FailureOnly});
    if (current)
        m_choice.offer(current->CurrentEnvelopes);
    else if (current.outcome == Verdict::Refused)
        RaiseOnError(current.message);
}
