#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "server/AskOrLook.h"
#include "server/clients/LoadPreloadClient.h"
#include "settings/Settings.h"

#include <QJsonArray>

void PalletLoadPreLoadViewModel::OnLoadoutCommand(LodoutOpType operation)
{
    const auto job = [this, operation]() -> QCoro::Task<> {
        requireEnvelopesHeader();
        // The office may have entered what is asked for here.
        if (operation != Save && isEnvelopeOpen() && !m_opened->isCommitted && !m_opened->isCommitInDoubt)
            co_await catchUp(operation == Commit);
        if (operation == Save)
            co_await saveLoadout();
        else if (co_await ValidateEnvelopeForLoadoutSaveAsync())
            co_await (operation == Validate ? validateLoadout() : commitLoadout());
    };
    runAlone(job, {.title = getTitle()});
}

QCoro::Task<> PalletLoadPreLoadViewModel::validateLoadout()
{
    BusyMessage validating("Validating Load, please wait...");
    if (!co_await IsCoolstoreSetUpForELNServiceAsync() || !co_await SetLoadoutHeaderAndPalletsAsLoadedAsync(Validate))
        co_return;
    if (!Settings::IsAllowToSendLoadout()) {
        if (!co_await IsValidLoadoutAsync())
            co_return;
        validating.close();
        co_await Dialogs::instance().showMessage(
            "Envelope Number " + m_Envelope.EnvelopeNumber + " is valid.", "Loadout Validation", "OK");
    }
    setIsValidated(true);
}

QCoro::Task<> PalletLoadPreLoadViewModel::commitLoadout()
{
    if (m_opened->isCommitInDoubt) {
        m_opened->isCommitted = co_await isCommittedByNow();
        if (m_opened->isCommitted && hasNewData())
            co_await Dialogs::instance().showError("Envelope " + m_Envelope.EnvelopeNumber
                    + " is committed. What was entered here since is not part of it.",
                "Committed Meanwhile");
    }
    if ((m_opened->isCommitted || co_await saveAndCommit()) && co_await PrintLoadoutAsync())
        InitEnvelope();
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::saveAndCommit()
{
    if (!co_await isReadyToCommit())
        co_return false;

    // Without the question nothing is committed: the load is saved and its note printed.
    std::optional<bool> commits = false;
    if (Settings::IsPromptUserToCommit()) {
        commits = co_await Dialogs::instance().choose(
            "Do you wish to automatically Commit this loadout?", "Auto Commit Loadout");
        if (!commits)
            co_return false;
        if (!*commits)
            setSealAppliedBy("");
    }

    if (!co_await SetLoadoutHeaderAndPalletsAsLoadedAsync(Commit))
        co_return false;
    if (*commits)
        co_return co_await SetLoadoutAsCommittedAsync();
    if (Settings::IsPromptUserToCommit())
        Dialogs::instance().showSnackbar(notCommitted());
    else // nobody has asked for that
        co_await Dialogs::instance().showMessage(notCommitted(), getTitle(), "OK");
    co_return true;
}

QCoro::Task<> PalletLoadPreLoadViewModel::saveLoadout()
{
    requireOpenEnvelope();
    requireCustomerPalletBases();
    if (!co_await SetLoadoutHeaderAndPalletsAsLoadedAsync(Save))
        co_return;
    Dialogs::instance().showSnackbar(notCommitted());
    InitEnvelope();
}

QString PalletLoadPreLoadViewModel::notCommitted() const
{
    return "Loadout " + m_Envelope.EnvelopeNumber + " is saved, but not committed.";
}

wire::SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest PalletLoadPreLoadViewModel::loadedRequest(bool isSaveOnly) const
{
    auto request = requestAboutEnvelope<wire::SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest>();
    request.IsSaveOnly = isSaveOnly;
    if (!isSaveOnly)
        request.LoadoutDateTime = DateTime::now();
    request.UseOrderManagement = Settings::IsUseOrderManagement();
    request.PalletNumbers.clear(); // sent also when there is none
    for (const EnvelopePalletModel &pallet : m_ScannedPallets)
        request.PalletNumbers << pallet.PalletNumber;
    request.CustomPackCategoryTotalsJson = packCategoryTotalsAsJson();

    request.TruckCompanyCode = m_truck.companyCode();
    request.TruckNo = m_truck.getSelectedTruckCo() ? m_truck.wholeNumber() : "";
    const QString protocol = m_SelectedClearanceProtocol ? m_SelectedClearanceProtocol->Code.trimmed() : QString();
    request.LoProtocol = protocol.isEmpty() ? m_Envelope.LoadoutProtocol : protocol;
    request.LoadoutTemperature = QString::number(m_LOTemperature);
    request.TemperatureRecorderNumber = m_TempRecorder;
    request.TemperatureRecorderNumberExtra = m_TempRecorderExtra;

    request.ContainerNumber = m_ContainerNo;
    request.SharedContainer = m_IsSharedContainer;
    request.TareWeight = QString::number(m_TareWeight);
    request.TempSealNumber = m_SealNo;
    request.PrevTempSealNumber = m_PrevTempSealNumber;
    request.SealAppliedBy = m_SealAppliedBy;
    request.IsBrenmoSeal = m_IsBrenmoSeal;
    request.PestProofingRequirementsMet = isPestProofed();

    request.SignatureDriver = m_signatures.getDriverSignatureStrokes().toWholeNumbers();
    request.SignaturePrepared = m_signatures.getPreparedBySignatureStrokes().toWholeNumbers();
    request.SignaturePIPS = m_signatures.getPIPSVerifiedSignatureStrokes().toWholeNumbers();
    request.SignatureZOZConfirmation = m_signatures.getZOZConfirmationSignatureStrokes().toWholeNumbers();
    request.PreparedBySignatureEncoded = m_signatures.PreparedBySignatureEncoded();
    return request;
}

QJsonObject PalletLoadPreLoadViewModel::entered() const
{
    const auto load = loadedRequest(true);
    QJsonArray totals;
    for (const wire::CustomPackCategoryTotal &total : enteredTotals())
        totals << totalInWords(total);
    return {{"Truck Co", load.TruckCompanyCode}, {"Truck No", m_truck.wholeNumber()}, {"Cont No", load.ContainerNumber},
        {"Previous Seal No", load.PrevTempSealNumber}, {"Seal No", load.TempSealNumber},
        {"is Brenmo Seal", load.IsBrenmoSeal}, {"Applied By", load.SealAppliedBy}, {"LO Temp", load.LoadoutTemperature},
        {"Temp Recorder", load.TemperatureRecorderNumber}, {"Temp Recorder Extra", load.TemperatureRecorderNumberExtra},
        {"LO Protocol", load.LoProtocol}, {"Tare Weight", load.TareWeight}, {"Shared Container", load.SharedContainer},
        {"Pest Proofing Requirement Met", load.PestProofingRequirementsMet},
        {"Approved Person", m_signatures.getApprovedPerson()}, {"Pack Category Totals", totals}};
}

/// The office may enter the container and its seals while the truck is being loaded.
void PalletLoadPreLoadViewModel::joinEnvelope(const wire::GetEnvelopeDataResult &now, bool isCommit)
{
    const QString name = "Envelope " + m_Envelope.EnvelopeNumber;
    if (!now.EnvelopeDetails->IsNotCommitTed && m_Envelope.IsNotCommitted) {
        const bool isOwn = m_opened->isCommitted || m_opened->isCommitInDoubt;
        throw CustomException(name + (isOwn ? " is committed." : " was committed meanwhile by another device.")
                + " What was entered here since is not part of it.",
            "Committed Meanwhile");
    }

    const QStringList seen = numbersOf(m_ValidatePallets);
    showPalletsAgain(now);
    const bool mustScan = mustScanMore();
    QStringList more = numbersOf(mustScan ? m_Pallets : m_ValidatePallets);
    more.removeIf([&](const QString &pallet) { return !mustScan && seen.contains(pallet); });
    if (isCommit && !more.isEmpty())
        throw CustomException(name + " has got more pallets meanwhile"
                + (mustScan ? ", which nobody has scanned: " : ": ") + more.join(", "),
            "Validation Failed");

    QStringList contested;
    const auto show = [&] {
        showEnvelope(*now.EnvelopeDetails);
        showLoadoutData(*now.EnvelopeDetails);
        contested = joinPackCategoryTotals(now.CustomPackCategoryTotals);
    };
    m_load.join(show, name, isCommit, contested);
}

QCoro::Task<> PalletLoadPreLoadViewModel::catchUp(bool isCommit)
{
    if (const auto now = co_await envelopeByNow())
        joinEnvelope(*now, isCommit);
}

/// Without a company the server gets no truck at all.
QCoro::Task<bool> PalletLoadPreLoadViewModel::confirmMissingTruck()
{
    const QString truck = m_truck.getTruckNo().isEmpty() ? m_Envelope.TruckNumber : m_truck.getTruckNo();
    if (m_truck.getSelectedTruckCo() || (truck + m_Envelope.TruckCompany).isEmpty())
        co_return true;
    const bool isItsOwn = truck == m_Envelope.TruckNumber && !m_Envelope.TruckCompany.isEmpty();
    const QString company = isItsOwn ? " of " + m_Envelope.TruckCompany : "";
    co_return co_await Dialogs::instance().confirmLoss(
        QString("Truck %1 can't be saved without its Truck Co.\n\nDo you want to save envelope %2 without a truck?")
            .arg(truck + company, m_Envelope.EnvelopeNumber),
        "Truck Co");
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::SetLoadoutHeaderAndPalletsAsLoadedAsync(LodoutOpType operation)
{
    co_await catchUp(operation == Commit);
    if (!co_await confirmMissingTruck() || (operation == Commit && !co_await isValidatedIfNeeded()))
        co_return false;
    const auto load = loadedRequest(true);
    const auto saved = co_await ask(
        LoadPreloadClient().SetLoadoutHeaderDetailsAndPalletsAsLoadedAsync(loadedRequest(operation == Save)),
        {.busy = "Saving loadout, please wait...", .title = getTitle(), .refusalTitle = "Validation Error"},
        Judge::ByBoth);
    if (saved.outcome != Verdict::Failed)
        m_recent.noteSaved();
    m_load.noteSaved(saved);
    if (saved.isInDoubt())
        m_opened->unansweredTotals << enteredTotals();
    if (saved) {
        m_opened->saved = load;
        m_opened->savedTotals = enteredTotals();
        m_opened->unansweredTotals.clear();
    }
    co_return bool(saved);
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::SetLoadoutAsCommittedAsync()
{
    auto request = requestAboutEnvelope<wire::SetLoadoutAsCommittedRequest>();
    request.LoadoutDateTime = DateTime::now();
    request.SealAppliedBy = m_SealAppliedBy;
    request.IsBrenmoSeal = m_IsBrenmoSeal;
    const auto committed = co_await askOrLook(
        LoadPreloadClient().SetLoadoutAsCommittedAsync(request),
        {.busy = "Committing loadout, please wait...",
            .title = getTitle(),
            .refusalTitle = "Commit of loadout " + request.EnvelopeNo + " failed."},
        [this] { return isCommittedByNow(); }, Judge::ByBoth);
    m_opened->isCommitted = bool(committed);
    m_opened->isCommitInDoubt = committed.outcome == Verdict::Failed;
    if (m_opened->isCommitted)
        Dialogs::instance().showSnackbar("Loadout has been committed successfully.");
    co_return bool(m_opened->isCommitted);
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::isCommittedByNow() const
{
    const auto now = co_await LoadPreloadClient().GetEnvelopeDetailAsync(
        m_header.siteCode(), m_Envelope.EnvelopeNumber, m_header.groupId());
    if (!now.EnvelopeDetails)
        throw Exception(now.ErrorMessage);
    co_return !now.EnvelopeDetails->IsNotCommitTed;
}
