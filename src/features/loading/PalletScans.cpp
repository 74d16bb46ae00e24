#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/text/Utils.h"
#include "device/Notices.h"
#include "pallets/envelope/EnvelopeBarcode.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "server/clients/LoadPreloadClient.h"
#include "settings/Settings.h"

#include <QScopeGuard>

static bool isMultiGrowerBin(const QString &number)
{
    return number.size() == ScannedCode::BinLength && !Utils::IsDigit(number);
}

static bool isTruckCompany(const QString &text)
{
    const QString prefix = Settings::TruckingCompanyPrefix();
    return !prefix.isEmpty() && text.startsWith(prefix) && text.size() == 6;
}

bool PalletLoadPreLoadViewModel::HasMultiGrowerBins(const ObservableList<EnvelopePalletModel> &pallets)
{
    return std::ranges::any_of(pallets, isMultiGrowerBin, &EnvelopePalletModel::PalletNumber);
}

bool PalletLoadPreLoadViewModel::HandleScan(const QString &text)
{
    const QString scan = m_isPreloading ? text.trimmed() : text;
    if (const std::optional<QString> envelope = EnvelopeBarcode::numberIn(scan))
        openEnvelope(*envelope);
    else if (scan.size() == EnvelopeBarcode::Length)
        enqueue([] { return Dialogs::instance().showError("Not a valid Envelope barcode scan", "Invalid Scan", "OK"); },
            {.opens = scan});
    else if (m_isPreloading && PreloadLocation::isLocationScan(scan))
        enqueue([=, this] { return takeLocation(scan); });
    else if (ScannedCode(scan).isCutPallet())
        Utils::TellUnusedScan(scan);
    else if (!isUsed(scan))
        return false;
    else if (m_isPreloading)
        preloadInTurn(ScannedCode(scan).number, [=, this] { return routeScan(scan); });
    else
        enqueue([=, this] { return routeScan(scan); });
    return true;
}

bool PalletLoadPreLoadViewModel::mayOpen(const QString &label) const
{
    return ScannedCode(label).kind != ScannedCode::PackLabel && BaseViewModel::mayOpen(label);
}

bool PalletLoadPreLoadViewModel::isUsed(const QString &scan) const
{
    return scan.size() == ScannedCode::PalletLabelLength || scan.size() == ScannedCode::BinLength
        || isTruckCompany(scan.trimmed()) || (!m_isPreloading && isSeal(scan.trimmed()));
}

/// A label that is scanned again while its pallet is on the way must not take it off again.
void PalletLoadPreLoadViewModel::preloadInTurn(const QString &number, const Job &job)
{
    if (m_waitingPallets.contains(number))
        return;
    m_waitingPallets << number;
    enqueue([=, this]() -> QCoro::Task<> {
        const auto dealtWith = qScopeGuard([this, &number] { m_waitingPallets.removeOne(number); });
        co_await job();
    });
}

QCoro::Task<> PalletLoadPreLoadViewModel::routeScan(QString scan)
{
    const ScannedCode code(scan);
    const bool isBin = code.kind == ScannedCode::Bin;
    if (isBin && m_header.getSelectedMaterialGroup() && !isMarketersGroup() && !scan[0].isDigit()
        && Utils::IsDigit(scan.sliced(1)))
        m_opened->isMultiGrower = true;

    if (code.kind == ScannedCode::PalletLabel || (isBin && m_opened->isMultiGrower)) {
        co_await OnProcessPalletCommand(code.number, scan);
    } else if (isTruckCompany(scan.trimmed())) {
        m_truck.takeLabel(scan);
    } else if (m_isPreloading) {
        Utils::TellMissedScan(scan);
    } else if (isBin) {
        setTempRecorder(scan.trimmed().toUpper());
        Dialogs::instance().showToast("Temp Recorder: " + m_TempRecorder);
    } else {
        setSealNo(scan.trimmed().toUpper());
        Dialogs::instance().showToast("Seal No: " + m_SealNo);
    }
}

bool PalletLoadPreLoadViewModel::isSeal(const QString &text) const
{
    if (!m_header.getSelectedMaterialGroup())
        return false;
    return isMarketersGroup() ? text.size() == 7 && (text.startsWith('T') || text.startsWith('Z'))
                              : text.size() >= 7 && text.size() <= 9;
}

void PalletLoadPreLoadViewModel::OnPalletEntered(const QString &typed)
{
    const QString number = ScannedCode(typed.trimmed().toUpper()).number;
    const Job job = [=, this] { return OnProcessPalletCommand(number); };
    if (m_isPreloading)
        preloadInTurn(number, job);
    else
        enqueue(job);
}

QCoro::Task<> PalletLoadPreLoadViewModel::OnProcessPalletCommand(QString number, QString label)
{
    requireEnvelopesHeader();
    if (number.trimmed().isEmpty())
        throw CustomException("Empty Pallet number", "Invalid Entry");
    if (number.size() != ScannedCode::BinLength && !Utils::IsDigit(number))
        throw CustomException("Not a valid Pallet number\n-only digits allowed-", "Invalid Entry");
    if ((m_isPreloading || isEnvelopeOpen()) && m_EnvelopeNo.trimmed().isEmpty())
        throw CustomException("Invalid Envelope Number.", "Invalid Envelope");
    if (!isEnvelopeOpen() && !m_EnvelopeNo.trimmed().isEmpty())
        throw CustomException(
            "Envelope " + m_EnvelopeNo + " is not open yet. Press Return behind its number.", "Invalid Envelope");
    m_opened->isMultiGrower |= isMultiGrowerBin(number);

    if (!m_isPreloading)
        co_await ValidateLoadPallet(number);
    else if (!co_await PreloadPallet(number))
        co_return; // the camera would hide why
    if (!label.isEmpty() && Settings::BatchScanningPalletPreload())
        Q_EMIT batchModeScanning(label);
}

/// Puts it on the envelope, or takes it off when it is there. False when the server hasn't confirmed that.
QCoro::Task<bool> PalletLoadPreLoadViewModel::PreloadPallet(QString number)
{
    const bool isOnEnvelope = isListed(number);
    if (!co_await (isOnEnvelope ? confirmRemoval(number) : confirmEnvelopeAndPlace(number)))
        co_return true;

    wire::SetPreLoadedPalletRequest request;
    request.AppUsername = AppUserName();
    request.SiteCode = m_header.siteCode();
    request.EnvelopeNo = m_Envelope.EnvelopeNumber;
    request.PalletNumber = number;
    request.RemovePalletFromEnvelope = isOnEnvelope;
    request.CoolstoreIntegrationId = m_header.groupId();
    co_await (isOnEnvelope ? endPlacing(number) : beginPlacing(number));

    const auto booked = co_await ask(LoadPreloadClient().SetPalletAsPreloadedAsync(request),
        {.busy = "Pre loading/unloading pallet data, please wait...",
            .title = getTitle(),
            .doubtText = "\n\nThe envelope is read again now, to see whether pallet " + number + " is on it.",
            .tells = Asking::FailureOnly});
    if (booked.isInDoubt())
        co_await settleUnanswered(number);
    if (booked.outcome == Verdict::Refused) {
        co_await endPlacing(number);
        const auto now = isOnEnvelope ? co_await envelopeByNow() : std::nullopt; // others may have taken it off
        if (now) {
            showPallets(*now);
            co_await RefreshEnvelopeOrderLines();
        }
        RaiseOnError(booked.message);
    }
    if (!booked)
        co_return false;

    RecentEnvelopes::SaveLastFiveEnvelope(m_Envelope);
    showPreloaded(number, booked->Pallets);
    co_await SavePalletLocation(number);
    if (!m_opened->isMultiGrower)
        co_await RefreshEnvelopeOrderLines();
    co_return true;
}

bool PalletLoadPreLoadViewModel::isListed(const QString &pallet) const
{
    return firstWith(m_Pallets, &EnvelopePalletModel::PalletNumber, pallet).has_value();
}

QCoro::Task<bool> PalletLoadPreLoadViewModel::confirmRemoval(QString number)
{
    return Dialogs::instance().confirm(
        "Pallet already preloaded on this Envelope!\nDo you wish to remove it?\n\nSelect Yes to remove the "
        "pallet\nSelect No to Cancel the process.",
        "Pallet " + number + " already Preloaded");
}

void PalletLoadPreLoadViewModel::showPreloaded(const QString &number, const QList<wire::EnvelopePallet> &pallets)
{
    QList<EnvelopePalletModel> rows = EnvelopeRows::ofPallets(pallets, EnvelopeRows::AfterPreload);
    std::stable_partition(
        rows.begin(), rows.end(), [&](const EnvelopePalletModel &row) { return row.PalletNumber == number; });
    double weight = 0;
    for (const EnvelopePalletModel &row : std::as_const(rows))
        weight += row.LoadWeight;

    emptyPalletEntry(number);
    m_Pallets.replaceRange(rows);
    setTotalPallets(m_Pallets.size());
    setLoadWeight(int(weight));
}

QCoro::Task<> PalletLoadPreLoadViewModel::ValidateLoadPallet(QString number)
{
    const auto rowOfIt = [&] {
        return m_ValidatePallets.indexIf(
            [&](const EnvelopePalletModel &pallet) { return pallet.PalletNumber == number; });
    };
    if (rowOfIt() < 0 && isEnvelopeOpen()) {
        const auto now = co_await askForEnvelope(m_Envelope.EnvelopeNumber);
        if (now.outcome == Verdict::Refused)
            RaiseOnError(now.message);
        if (!now)
            co_return;
        showPalletsAgain(*now);
    }
    const int at = rowOfIt();
    if (at < 0) {
        co_await Dialogs::instance().showError(
            "Pallet " + number + " not preloaded on this Envelope!", "Pallet Scan", "Ok");
        co_return;
    }
    m_ValidatePallets.change(at, [](EnvelopePalletModel &pallet) { pallet.IsScanned = true; });
    emptyPalletEntry(number);
    sortScannedPallets();
    if (!arePalletsInSight())
        Dialogs::instance().showToast(number + ": " + m_PalletsToScanText);
}

/// Another number that stands in it is still to be entered.
void PalletLoadPreLoadViewModel::emptyPalletEntry(const QString &number)
{
    if (palletNumberIn(m_PalletNo.trimmed()) == number)
        setPalletNo("");
}

void PalletLoadPreLoadViewModel::sortScannedPallets()
{
    QList<EnvelopePalletModel> scanned, waiting;
    for (const EnvelopePalletModel &pallet : m_ValidatePallets)
        (pallet.IsScanned ? scanned : waiting) << pallet;
    m_Pallets.replaceRange(waiting);
    m_ScannedPallets.replaceRange(scanned);
    setToScanPallets(m_Pallets.size());
    setPalletsToScanText(QString("%1 of %2").arg(scanned.size()).arg(m_ValidatePallets.size()));
    updateButtons();
}

QColor PalletLoadPreLoadViewModel::getLoadWeightBackColor() const
{
    using namespace QColorConstants::Svg;
    return m_LoadWeight >= 30000 ? red : m_LoadWeight >= 26000 ? orange : whitesmoke;
}

QVariant PalletLoadPreLoadViewModel::IsNotOk(const EnvelopePalletModel &pallet)
{
    const QString mark = pallet.IsNotOk.trimmed().toLower();
    return mark == "true" || mark == "false" ? QVariant(mark == "true") : QVariant();
}

void PalletLoadPreLoadViewModel::TellReadiness(const EnvelopePalletModel &pallet)
{
    if (const QVariant isNotOk = IsNotOk(pallet); isNotOk.isValid())
        Dialogs::instance().showMessage(isNotOk.toBool()
                ? "Pallet has outstanding transactions\nThese must be submited before LoadOut"
                : "Pallet is OK",
            "Pallet " + pallet.PalletNumber, "OK");
}
