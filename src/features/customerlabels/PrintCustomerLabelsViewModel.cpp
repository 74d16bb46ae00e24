#include "features/customerlabels/PrintCustomerLabelsViewModel.h"

#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry customerLabels = workPage<PrintCustomerLabelsViewModel>("PrintCustomerLabels",
    {.orientation = Orientation::Landscape,
        .menu = {
            {.text = "Rolling Repack", .from = "RollingRepackView"},
            {.text = "DiZide", .from = "DiZideSummary"},
            {.text = "Pallet Consolidation", .from = "PalletConsolidationSummary"},
        },
        .takesScansUnderErrorPage = true});
static const TileEntry customerLabelsTile(PermissionTypeEnum::PrintCustomerLabels, {.page = "PrintCustomerLabels"});

PrintCustomerLabelsViewModel::PrintCustomerLabelsViewModel()
{
    using Self = PrintCustomerLabelsViewModel;
    setTitle("Print Customer Labels");
    m_LabelTypes.replaceRange({
        {LIDL, "LIDL", ""},
        {Korean, "Korean", "KR"},
        {Indian, "Indian", IndianMarket},
        {KoreanFacility, "KoreanFacility", ""},
    });
    if (DeviceInfo::IsSmallDevice()) {
        setPopupViewMinHeight(450);
        setPopupViewMinWidth(300);
    }

    connect(&m_header, &CoolstoreChoice::changedSelectedMaterialGroup, this, [this] { m_work.end(); });
    connect(this, &Self::changedSelectedLabelType, this, [this] { setIsLabelOptionsEnabled(true); });
    connect(this, &Self::changedSelectedLabelType, this, &Self::renewQuantity);
    connect(this, &Self::changedSelectedCustomerLabelType, this, &Self::renewQuantity);
    connect(this, &Self::changedSelectedOrderMarketFilter, this, &Self::RefresFilteredOrders);
    connect(this, &Self::changedSelectedPackhouse, this, [this] {
        if (m_SelectedPackhouse)
            Settings::setStickyPackhouse(m_SelectedPackhouse->PackhouseCode);
    });
    connect(this, &Self::changedSelectedCoolstore, this, [this] {
        setFacilityDescription(m_SelectedCoolstore ? m_SelectedCoolstore->CoolstoreDescription : QString());
    });
}

QCoro::Task<> PrintCustomerLabelsViewModel::Load()
{
    DefaultSettings::requireProduceAndMaterialGroup();
    m_header.fill();
    requireHeader();
    if (DeviceState::instance().isInternetAvailable())
        co_await ask(GetMasterData(), {.title = getTitle()});
    // The page opens with the group of the home page, not with the one that was chosen here last.
    co_await m_printers.require(Settings::StickyPrinterGroup());
    loadChoices();
}

void PrintCustomerLabelsViewModel::requireHeader() const
{
    m_header.requireGroup();
    if (!m_header.hasSite())
        throw CustomException("Coolstore is required.", ValidationFailed);
}

QCoro::Task<> PrintCustomerLabelsViewModel::GetMasterData()
{
    co_await Masterdata::GetPrintCustomerLabelsMasterdataNew(m_header.groupId(), m_header.siteCode());
    co_await Masterdata::GetPalletEnquiryMasterdata();
}

void PrintCustomerLabelsViewModel::loadChoices()
{
    QList<CustomerLabelStyle> styles = BOMasterdataRework::GetCustomerLabelStyles();
    std::stable_sort(styles.begin(), styles.end(), [](const CustomerLabelStyle &a, const CustomerLabelStyle &b) {
        return a.CustomerLabelStyleCode.compare(b.CustomerLabelStyleCode, Qt::CaseInsensitive) < 0;
    });
    m_CustomerLabelStyles.replaceRange(styles);
    m_CustomerLabelTypes.replaceRange(BOMasterdataRework::GetCustomerLabelTypes());
    m_Importers.replaceRange(BOMasterdataRework::GetImporters());
    m_Coolstores.replaceRange(BOMasterdataRework::GetCoolstores());
    m_Packhouses.replaceRange(BOMasterdataRework::GetPackhouses());
    if (const QString code = Settings::StickyPackhouse(); !code.isEmpty())
        setSelectedPackhouse(firstWith(m_Packhouses, &Packhouse::PackhouseCode, code));
}
