#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "features/loading/parts/LoadoutRules.h"
#include "pallets/loads/PipsChecklistValidator.h"
#include "server/clients/LoadPreloadClient.h"
#include "settings/Settings.h"

static QCoro::Task<> tellObjection(QString objection)
{
    return Dialogs::instance().showError(objection, "Validation Error", "OK");
}

static void refuseUnless(bool holds, const QString &objection)
{
    if (!holds)
        throw CustomException(objection, "Validation Error");
}

void PalletLoadPreLoadViewModel::checkField(const QString &objection)
{
    if (!objection.isEmpty())
        enqueue([objection] { return tellObjection(objection); });
}

void PalletLoadPreLoadViewModel::Container_Validate(const QVariant &number)
{
    checkField(LoadoutRules::objectionToContainer(number.isValid() ? std::optional(m_ContainerNo) : std::nullopt));
}

void PalletLoadPreLoadViewModel::LOTemperature_Validate(const QVariant &number)
{
    checkField(LoadoutRules::objectionToTemperature(number.isValid() ? std::optional(m_LOTemperature) : std::nullopt));
}

void PalletLoadPreLoadViewModel::TareWeight_Validate(const QVariant &number)
{
    checkField(
        LoadoutRules::objectionToTareWeight(number.isValid() ? std::optional(m_TareWeight) : std::nullopt, m_Envelope));
}

void PalletLoadPreLoadViewModel::TempRecorder_Validate()
{
    enqueue([this]() -> QCoro::Task<> { co_await IsTempRecorderValidAsync(FirstRecorder); });
}

void PalletLoadPreLoadViewModel::TempRecorderExtra_Validate()
{
    enqueue([this]() -> QCoro::Task<> { co_await IsTempRecorderValidAsync(ExtraRecorder); });
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::IsTempRecorderValidAsync(Recorder recorder)
{
    const QString number = recorder == FirstRecorder ? m_TempRecorder : m_TempRecorderExtra;
    if (number.isEmpty())
        co_return true;
    if (number == m_SealNo) {
        co_await tellObjection("Incorrect Scan");
        recorder == FirstRecorder ? setTempRecorder("") : setTempRecorderExtra("");
        co_return false;
    }

    wire::IsValidTemperatureRecorderRequest request;
    request.CoolstoreIntegrationID = m_header.groupId();
    request.TempRecorderNo = number;
    request.ErrorMessage = "";
    const auto known = co_await ask(LoadPreloadClient().IsValidTemperatureRecorderAsync(request),
        {.title = getTitle(), .tells = Asking::FailureOnly}, Judge::ByResult);
    if (known.outcome == Verdict::Refused)
        co_await tellObjection("Please enter a valid Temperature Recorder Number.");
    co_return bool(known);
}

void PalletLoadPreLoadViewModel::requireOpenEnvelope() const
{
    refuseUnless(isEnvelopeOpen(), "Invalid Envelope Number.");
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::hasOnlyGoodPallets()
{
    if (!m_OkToLoad)
        co_await Dialogs::instance().showError("The envelope " + m_Envelope.EnvelopeNumber
                + " has bad pallets or unsent EDI transactions!\nThis envelope cannot be Committed until ALL pallets "
                  "are fixed and the relevant transactions are sent to RUZ.",
            "Outstanding Transactions.", "Ok");
    co_return bool(m_OkToLoad);
}

/// What Validate and Commit both need, in the order in which the operator hears of it.
QCoro::Task<bool> PalletLoadPreLoadViewModel::ValidateEnvelopeForLoadoutSaveAsync()
{
    requireOpenEnvelope();
    if (!co_await hasOnlyGoodPallets())
        co_return false;
    refuseUnless(!m_ValidatePallets.isEmpty(), "No pallets preloaded on the envelope.");
    requireTruck();

    QStringList objections{LoadoutRules::objectionToContainer(m_ContainerNo),
        LoadoutRules::objectionToTemperature(m_LOTemperature),
        m_IsSharedContainer ? QString() : LoadoutRules::objectionToTareWeight(m_TareWeight, m_Envelope)};
    objections.removeAll(QString());
    if (!objections.isEmpty()) {
        co_await tellObjection(objections.first());
        co_return false;
    }
    if (!co_await IsTempRecorderValidAsync(FirstRecorder))
        co_return false;
    requireSignatures();
    co_return true;
}

void PalletLoadPreLoadViewModel::requireTruck() const
{
    refuseUnless(!m_truck.companyCode().isEmpty(), "No TruckCo specified.");
    refuseUnless(m_truck.getTruckNo().trimmed().size() == m_truck.requiredLength(),
        QString("Truck Number must be %1 digits.").arg(m_truck.requiredLength()));
}

void PalletLoadPreLoadViewModel::requireSignatures() const
{
    if (getIsContainer() && isPestProofed())
        refuseUnless(
            !m_signatures.getZOZConfirmationSignatureStrokes().isEmpty(), "ZOZ Confimation Signature is Required.");

    const bool isPrepared = !m_signatures.getPreparedBySignatureStrokes().isEmpty()
        || !m_signatures.PreparedBySignatureEncoded().isEmpty();
    const bool isVerified = !m_signatures.getPIPSVerifiedSignatureStrokes().isEmpty();
    refuseUnless(HasMultiGrowerBins(m_ValidatePallets) || (isPrepared && isVerified),
        "Prepared By and PIP Verified Signatures are Required.");
}

void PalletLoadPreLoadViewModel::requireCustomerPalletBases() const
{
    const auto lacksBase = [](const auto &total) { return total->getCustomerPalletBaseCode().trimmed().isEmpty(); };
    if (m_CustomerPalletBaseColumnVisible && std::ranges::any_of(m_PackCategoryTotals, lacksBase))
        throw CustomException("Select a Customer Pallet Base for every Pack Category.", "Customer Pallet Base");
}

/// What only a commit needs.
QCoro::Task<bool> PalletLoadPreLoadViewModel::isReadyToCommit()
{
    if (!DeviceState::instance().isInternetAvailable())
        throw CustomException("This device is offline. Connectivity is required to commit a loadout.", "Offline");
    co_await PipsChecklistValidator::requireForCommit(
        PipsChecklistValidator::Envelope, *m_header.getSelectedMaterialGroup(), m_EnvelopeId);
    requireCustomerPalletBases();

    const bool lacksTotal = m_PackCategoryTotalsVisible
        && std::ranges::any_of(m_PackCategoryTotals, [](const auto &total) { return total->getTotal() == 0; });
    if (lacksTotal
        && !co_await Dialogs::instance().confirm("Proceed without Pack Category Totals?", "Pack Category Totals"))
        co_return false;

    if (!co_await isValidatedIfNeeded())
        co_return false;
    refuseUnless(
        !getIsContainer() || !m_signatures.getDriverSignatureStrokes().isEmpty(), "Driver Signature is Required.");
    co_return !Settings::ForcePalletScanning() || co_await confirmUnscanned();
}

bool PalletLoadPreLoadViewModel::hasContainerToItself() const
{
    return getIsContainer() && (m_SharedContainer == "No" || !m_IsSharedContainer);
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::isValidatedIfNeeded()
{
    if (Settings::IsAllowToSendLoadout())
        setIsValidated(true);
    if (!isMarketersGroup() || !hasContainerToItself() || m_IsValidated)
        co_return true;
    co_await Dialogs::instance().showError("Please validate before sending Loadout", "Validation", "Ok");
    co_return false;
}

QStringList PalletLoadPreLoadViewModel::numbersOf(const ObservableList<EnvelopePalletModel> &pallets)
{
    QStringList numbers;
    for (const EnvelopePalletModel &pallet : pallets)
        numbers << pallet.PalletNumber;
    return numbers;
}

/// Others may have preloaded pallets, or taken some off, while this truck was being loaded.
void PalletLoadPreLoadViewModel::showPalletsAgain(const wire::GetEnvelopeDataResult &now)
{
    const QStringList before = numbersOf(m_ValidatePallets);
    QStringList gone = numbersOf(m_ScannedPallets);
    showPallets(now);
    if (numbersOf(m_ValidatePallets) != before)
        showLoadoutControls(); // others have never been validated
    gone.removeIf([still = numbersOf(m_ScannedPallets)](const QString &pallet) { return still.contains(pallet); });
    if (!gone.isEmpty())
        throw CustomException(
            QString("Scanned, but no longer on envelope %1: %2").arg(m_Envelope.EnvelopeNumber, gone.join(", ")),
            "Validation Failed");
}

/// Bins of several growers, and what shares their envelope, needn't be scanned.
QCoro::Task<bool> PalletLoadPreLoadViewModel::confirmUnscanned()
{
    if (m_Pallets.isEmpty())
        co_return true;
    co_return co_await Dialogs::instance().confirm("Nobody has scanned " + numbersOf(m_Pallets).join(", ")
            + ".\n\nDo you want to commit envelope " + m_Envelope.EnvelopeNumber + " all the same?",
        "Validation Failed");
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::IsCoolstoreSetUpForELNServiceAsync()
{
    wire::IsCoolstoreSetUpForELNServiceRequest request;
    request.CoolstoreIntegrationID = m_header.groupId();
    request.SiteCode = m_header.siteCode();
    request.ErrorMessage = "";
    co_return bool(co_await ask(LoadPreloadClient().IsCoolstoreSetUpForELNServiceAsync(request),
        {.title = getTitle(), .refusalTitle = "Check if Coolstore is SetUp For ELN Service"}, Judge::ByBoth));
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::IsValidLoadoutAsync()
{
    const auto isOnlyFinding = [](const QString &message) {
        static const QStringList findings{
            "has already been staged", "is on hold for varieties", "cannot find temperature record"};
        return std::ranges::any_of(
            findings, [&](const QString &finding) { return message.contains(finding, Qt::CaseInsensitive); });
    };
    const auto valid
        = co_await ask(LoadPreloadClient().IsValidLoadoutAsync(requestAboutEnvelope<wire::IsValidLoadoutRequest>()),
            {.title = getTitle(), .refusalTitle = "Loadout validation failed"},
            [=](const wire::IsValidLoadoutResult &answer) {
                return Judge::refusedUnless(
                    answer.ErrorMessage.isEmpty() ? answer.IsValidLoadoutResponse : isOnlyFinding(answer.ErrorMessage),
                    answer);
            });
    if (valid && !valid->ErrorMessage.isEmpty())
        co_await Dialogs::instance().showError(valid->ErrorMessage, "Loadout validation", "OK");
    co_return bool(valid);
}
