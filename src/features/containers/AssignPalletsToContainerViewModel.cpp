#include "features/containers/AssignPalletsToContainerViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "locations/RackingLabel.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/IQZEnquriyService.h"
#include "rework/pallet/PalletCheck.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

#include <QScopeGuard>

static const PageEntry assignPage = workPage<AssignPalletsToContainerViewModel>(
    "AssignPalletsToContainerSummary", {.orientation = Orientation::Landscape});
static const TileEntry assignTile(
    PermissionTypeEnum::AssignPalletsToContainer, {.page = "AssignPalletsToContainerSummary"});

AssignPalletsToContainerViewModel::AssignPalletsToContainerViewModel()
    : m_showStillToLoad(Settings::IsUseStillToLoad())
{
    setTitle("Assign Pallets To Container");
    followLocationEntries();
}

QCoro::Task<> AssignPalletsToContainerViewModel::Load()
{
    m_header.fill();
    co_return;
}

void AssignPalletsToContainerViewModel::Start()
{
    run([this] { return DownloadReworkMasterData(); }, {.title = getTitle()});
}

QCoro::Task<> AssignPalletsToContainerViewModel::DownloadReworkMasterData()
{
    if (!DeviceState::instance().isInternetAvailable())
        co_return;
    const Asking asking{.title = getTitle()};
    if (co_await ask(Masterdata::GetReworkMasterData(), asking))
        co_await ask(Masterdata::GetLocations(Settings::StickyInternalSite()), asking);
}

void AssignPalletsToContainerViewModel::Leave()
{
    BaseViewModel::Leave();
    enqueue([this] { return finishPallet(); });
}

bool AssignPalletsToContainerViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (RackingLabel::isOne(text)) {
        enqueue([this, text] { return takeRackingLabel(text); }, {.title = ValidationFailed});
        return true;
    }
    if (code.isPallet())
        OnPalletNumber_Completed(text);
    return routeLocationScan(text) || code.isPallet();
}

void AssignPalletsToContainerViewModel::OnPalletNumber_Completed(const QString &palletNumber)
{
    const QString number = palletNumberIn(palletNumber);
    enqueue([this, number] { return takePallet(number); }, {.title = getTitle(), .opens = number});
}

QCoro::Task<> AssignPalletsToContainerViewModel::takePallet(QString number)
{
    co_await finishPallet();
    setPalletNumber(number);
    // The entry never names another pallet than the one that Save would book.
    const auto showAccepted = qScopeGuard([this] {
        if (m_SelectedPallet)
            setPalletNumber(m_SelectedPallet->PalletNumber);
    });
    m_header.requireGroupAndSite();
    const auto answer = co_await Services::get<IQZEnquriyService>()->EnquiryByPallet(number, m_header.groupId());
    if (!answer.ErrorMessage.isEmpty())
        co_return;
    if (!answer.PalletData || answer.PalletData->PalletHeader.isEmpty())
        throw CustomException("Nothing was found for " + number + '.', ValidationFailed);

    const wire::PalletdataHeader &pallet = answer.PalletData->PalletHeader.first();
    ValidatePalletScan(pallet);
    if (pallet.PreloadStatus == "P")
        co_await offerRemoval(pallet);
    else
        accept(pallet);
}

void AssignPalletsToContainerViewModel::ValidatePalletScan(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, ValidationFailed)
        .notOwnedByTarsel(PalletCheck::Long)
        .cleared(PalletCheck::Long)
        .refuseIf(pallet.PreAllocatedStatus != "A",
            "Pallet is not Allocated to Order - You cannot perform this function with this pallet.")
        .site(m_header.siteCode(), "Pallet has incorrect Coolstore : {found}")
        .materialGroup(m_header.groupCode(), "Pallet has incorrect Material Group : {found}");
}

QCoro::Task<> AssignPalletsToContainerViewModel::offerRemoval(wire::PalletdataHeader pallet)
{
    const bool isListed = bool(firstWith(m_EnvelopePallets, &wire::EnvelopePallet::PalletNumber, pallet.PalletNumber));
    const QString envelope = isListed ? m_EnvelopeNumber : pallet.EnvelopeNumber;
    const QString state = isListed
        ? " is already on the load"
        : " is already Preloaded to Order " + pallet.OrderNumber + " and Envelope " + pallet.EnvelopeNumber;
    const QString question = "Pallet " + pallet.PalletNumber + state + ", do you wish to remove it?";
    voidPresses(); // a Save pressed before would put it on again
    const auto isRemoved = co_await Dialogs::instance().choose(question, ValidationFailed);
    if (isRemoved == false)
        m_work.end();
    if (isRemoved != true)
        co_return;
    accept(pallet);
    co_await OnPallet_Preloaded(true, envelope);
}

/// The operator has turned to another pallet, or leaves. The place that comes next is not this one's, also when the
/// other pallet is refused.
QCoro::Task<> AssignPalletsToContainerViewModel::finishPallet()
{
    if (!awaitsPlace())
        co_return;
    const QString number = m_SelectedPallet->PalletNumber;
    if (!(m_Room + m_Row + m_Position + m_Height).isEmpty())
        if (const std::exception_ptr error = co_await errorOf(OnLocation_SaveClicked(true)))
            co_await tellOperator(error, "The location of pallet " + number + " was not saved");
    m_pallet.end();
}

void AssignPalletsToContainerViewModel::accept(const wire::PalletdataHeader &pallet)
{
    if (pallet.OrderNumber != *m_chosenOrder)
        m_container.end();
    m_pallet.end();
    setSelectedPallet(pallet);
}
