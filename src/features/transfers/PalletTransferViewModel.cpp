#include "features/transfers/PalletTransferViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/transfers/TransferTexts.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/BOMasterdataPalletTransfer.h"
#include "masterdata/IQZMasterdataService.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "settings/Settings.h"

#include <QScopeGuard>

static QCoro::Task<> downloadTransferMasterdata()
{
    const auto downloads = Services::get<IQZMasterdataService>();
    co_await downloads->GetMaterialGroupMasterDataNoUI();
    co_await downloads->GetPalletTransferMasterData();
}

PalletTransferViewModel::PalletTransferViewModel(bool receiptData)
    : m_receiptData(receiptData)
{
    using Self = PalletTransferViewModel;
    setTitle(receiptData ? "Pallet Transfer In" : "Pallet Transfer Out");
    followChoices();
    connect(&m_ScannedPalletList, &ObservableListModel::countChanged, this, &Self::changedProgress);
    connect(this, &Self::changedReceivedPalletCount, this, &Self::changedProgress);
    connect(this, &Self::changedPalletCount, this, &Self::changedProgress);
}

bool PalletTransferViewModel::getTransferFieldsEditable() const
{
    return m_TransferId <= 0 || !Settings::PalletTransferPreventSiteChangeAfterTransferNote();
}

double PalletTransferViewModel::getProgress() const
{
    const int done = m_receiptData ? m_ReceivedPalletCount : getScannedPalletCount();
    return m_PalletCount > 0 ? done * 100 / m_PalletCount : 0;
}

void PalletTransferViewModel::Start()
{
    // In turn: a transfer that is scanned at once needs the lists to be shown with.
    enqueue([this] { return GetMasterData(); }, {.title = FailureTitle});
}

QCoro::Task<> PalletTransferViewModel::GetMasterData()
{
    using Groups = BOMasterdataMaterialGroup;
    using Lists = BOMasterdataPalletTransfer;
    Thrown failure;
    if (DeviceState::instance().isInternetAvailable())
        failure = co_await errorOf(downloadTransferMasterdata());
    m_SupplierCollection.replaceRange(co_await Lists::GetSuppliersAsync());
    m_truck.offer(co_await Lists::GetTruckingCompaniesByRoleIDAsync(Constants::TruckingCompanyRole::Pallets));
    m_allSites = co_await Groups::GetSitesAsync();
    m_externalSites = co_await Lists::GetExternalCoolstoreAsync();
    // Last, so that no group can be chosen before its sites are known.
    m_CoolstoreIntegrationCollection.replaceRange(co_await Groups::GetCoolstoreIntegrationAsync());

    if (const QString code = Settings::DefaultMaterialGroupCode(); !code.isEmpty())
        setSelectedCoolstoreIntegration(
            firstWith(m_CoolstoreIntegrationCollection, &MasterdataCoolstoreIntegration::MaterialGroupCode, code));
    if (failure)
        std::rethrow_exception(failure); // to be told; the lists of the last download will do
}

/// Nine or ten characters.
static bool hasBinLength(const QString &scan)
{
    return scan.size() == ScannedCode::BinLength || scan.size() == ScannedCode::BinLength - 1;
}

bool PalletTransferViewModel::HandleScan(const QString &text)
{
    const QString truckPrefix = Settings::TruckingCompanyPrefix();
    if (ScannedCode(text).isPallet() || (hasBinLength(text) && !text.front().isDigit())) {
        OnPalletNumber_Completed(text);
    } else if (TransferTexts::hasBarcodePrefix(text) && !TransferTexts::numberIn(text).isEmpty()) {
        openTransfer(TransferTexts::numberIn(text));
    } else if (!truckPrefix.isEmpty() && text.trimmed().startsWith(truckPrefix)) {
        enqueue([this, text]() -> QCoro::Task<> {
            m_truck.takeLabel(text);
            co_return;
        });
    } else if (ScannedCode(text).isCutPallet()) {
        Utils::TellUnusedScan(text);
    } else {
        return false;
    }
    return true;
}

bool PalletTransferViewModel::mayOpen(const QString &label) const
{
    return ScannedCode(label).kind != ScannedCode::PackLabel && BaseViewModel::mayOpen(label);
}

void PalletTransferViewModel::OnPalletNumber_Completed(const QString &number)
{
    ++m_waitingPallets;
    if (!m_TransferNumber.isEmpty())
        m_steps.setCurrent(1); // a handheld shows the pallets only there
    const auto job = [this, pallet = palletNumberIn(number)]() -> QCoro::Task<> {
        const auto dealtWith = qScopeGuard([this] { --m_waitingPallets; });
        co_await (m_receiptData ? ReceiptPalletToTransferCommand(pallet) : PreloadPalletToTransferCommand(pallet));
    };
    enqueue(job, {.title = FailureTitle});
}

void PalletTransferViewModel::ProcessClear()
{
    giveUp([this]() -> QCoro::Task<> {
        const QString transfer = m_shown->number.isEmpty() ? "" : " in place of transfer " + m_shown->number;
        if (co_await AskToGoOnWith("an empty page" + transfer))
            ClearScreen();
    });
}

void PalletTransferViewModel::ClearScreen()
{
    m_work.end();
    m_count.end();
    if (!m_receiptData) // the next truck arrives here too
        m_destination.end();
    m_steps.setCurrent(0);
}

Asking PalletTransferViewModel::asking(const QString &busy)
{
    return {.busy = busy, .title = FailureTitle, .tells = Asking::FailureOnly};
}

void PalletTransferViewModel::raiseRefusal(const Verdict &verdict, const QString &before)
{
    if (verdict.outcome == Verdict::Refused)
        RaiseOnError(before + verdict.message);
}

QString PalletTransferViewModel::AppUserName()
{
    return Settings::CurrentUser().UserName;
}
