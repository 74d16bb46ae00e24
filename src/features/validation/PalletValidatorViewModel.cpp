#include "features/validation/PalletValidatorViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry validationPage = workPage<PalletValidatorViewModel>("PalletValidationSummary",
    {.orientation = Orientation::Landscape,
        .menu = {
            {.text = "Hi Tag", .opens = "HiTagView", .orBack = true, .from = WorkPage::NoCaller},
            {.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails", .from = WorkPage::NoCaller},
        },
        .takesScansUnderErrorPage = true});
static const TileEntry validationTile(PermissionTypeEnum::PalletValidation, {.page = "PalletValidationSummary"});

PalletValidatorViewModel::PalletValidatorViewModel()
{
    using Self = PalletValidatorViewModel;
    setTitle("Pallet Validation");
    connect(this, &Self::changedIsPackhouse, this, [this] {
        m_work.end();
        setReference(ReworkReference::first());
    });
    connect(this, &Self::changedPackNumber, this, [this] {
        m_pack.end();
        m_verdict.end();
    });
    connect(this, &Self::changedDestPalletNumber, this, [this] {
        m_card.end();
        m_verdict.end();
    });
    connect(this, &Self::changedSelectedProductionFacility, this, [this] {
        if (m_SelectedProductionFacility)
            Settings::setStickyProductionFacility(m_SelectedProductionFacility->Code);
    });
}

QCoro::Task<> PalletValidatorViewModel::Load()
{
    if (DeviceState::instance().isInternetAvailable()) { // else, and after a failure, what the device has will do
        co_await ask(Masterdata::GetBinReceipts(), {.tells = Asking::Nothing});
        co_await ask(Masterdata::GetPrintCustomerLabelsMasterdata(), {.tells = Asking::Nothing});
    }
    setIsEnabledTransferAndKeep(!Settings::DisableTransferAndKeep());
    co_await BindSiteAndPrinterGroup();
}

QCoro::Task<> PalletValidatorViewModel::BindSiteAndPrinterGroup()
{
    m_ProductionFacilityCollection.replaceRange(
        co_await BOMasterdataBinReceipts::GetProductionFacilitiesInternalAsync());
    if (const QString code = Settings::StickyProductionFacility(); !code.isEmpty())
        setSelectedProductionFacility(
            firstWith(m_ProductionFacilityCollection, &MasterdataProductionFacility::Code, code));
    co_await m_printers.load();
    m_SiteCollection.replaceRange(co_await BOMasterdataRework::GetInternalSitesAsync());
    const QString own = Settings::StickyValidationSite();
    setSelectedSite(
        firstWith(m_SiteCollection, &MasterdataSite::Code, own.isEmpty() ? Settings::StickyInternalSite() : own));
    // From now on it is the operator's choice, which the home page's site doesn't change any more.
    connect(this, &PalletValidatorViewModel::changedSelectedSite, this, [this] {
        if (m_SelectedSite)
            Settings::setStickyValidationSite(m_SelectedSite->Code);
    });
}

void PalletValidatorViewModel::Start()
{
    if (m_printers.getGroups().isEmpty()) // pallets can be checked all the same
        Dialogs::instance().showError(m_printers.lack().message(), m_printers.lack().title(), "Ok");
}

QString PalletValidatorViewModel::getPackCountSummary() const
{
    return m_Pallet ? QString("%1 of %2").arg(m_Pallet->Packs).arg(m_Pallet->Packs + m_Pallet->ToFillPacks) : "";
}
