#include "features/donorrepack/DonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/Crashes.h"
#include "device/DeviceInfo.h"
#include "device/Notices.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/ScannedCode.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <QMetaEnum>

namespace
{
const PageEntry donorRepackPage = workPage<DonorRepackViewModel>("DonorRepack",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}, {.text = "HiTags", .opens = "HiTagView"}},
        .takesScansUnderErrorPage = true});
const TileEntry donorRepackTile(PermissionTypeEnum::DonorRepack,
    {.page = "DonorRepack",
        .when = [] { return !Utils::isBackend(BackendTypeEnum::International); },
        .busyText = "Loading Pallet Donor Repack,"});
}

DonorRepackViewModel::DonorRepackViewModel()
    : RepackViewModel({.header = {.keepsSite = true, .hasExternalSites = true},
        .teams = {.noTeams = ReworkHeader::Toast},
        .orders = {.checkHeader = [this] { m_header.CheckForValidHeader(); },
            .typedOrderLoads = OrderChoice::WhenEmpty,
            .typedMarket = OrderChoice::ReplacesOrder},
        .repackTypes
        = {{Repack_With_FruitLoss, "Repack with FruitLoss"}, {Repack_With_No_FruitLoss, "Repack with No FruitLoss"},
            {NoFruitLoss_With_No_Repack, "No FruitLoss & No Repack"},
            {FruitLoss_With_No_Repack, "FruitLoss with No Repack"}},
        .losses = LossChoices::KeepChoices,
        .onRefusal = PackEntry::KeepEntries})
{
    setTitle("Donor Repack");
    setIsValidatePacksVisible(Settings::DonorRepackValidatePacks());
    setIsProgressBarVisible(runtimePlatform() != "Windows");
    m_packEntry.setIsPalletNumberHiden(true);

    setPopupViewMinHeight(m_orders.getPopupViewMinHeight());
    goTo(NavigationSteps::Start);

    connect(&m_packEntry, &PackEntry::entered, this,
        [this](const QString &text) { enqueue([this, text] { return OnPackOrSequenceEnterAsync(text); }); });
    connect(&m_packEntry, &PackEntry::takeOffRequested, this, &DonorRepackViewModel::OnRemovePackFromScanList);
    connect(this, &DonorRepackViewModel::changedSelectedNewMaterial, this,
        [this] { setNewMaterialPackType(m_SelectedNewMaterial ? m_SelectedNewMaterial->PackCategory : ""); });
}

QCoro::Task<> DonorRepackViewModel::Load()
{
    try {
        DefaultSettings::requireProduce();
    } catch (const CustomException &error) {
        Crashes::TrackError(std::current_exception());
        throw CustomException(error.message(), "Error Init");
    }
    co_return;
}

void DonorRepackViewModel::Start()
{
    if (!isHeaderLoaded())
        runAlone(
            [this] { return loadHeader("Initializing screen.\nPlease wait ..."); }, {.title = "Initializing screen"});
}

bool DonorRepackViewModel::HandleScan(const QString &text)
{
    const QString scan = text.trimmed();
    const ScannedCode code(scan);
    const bool takesPacks = packsOfStep();
    if (!code.isPallet() && !code.isPack() && !(code.kind == ScannedCode::Sequence && takesPacks))
        return false;
    // Where no pack can be taken, one alert is enough.
    if (code.isPallet() || takesPacks || !Dialogs::instance().current())
        enqueue([this, scan] { return OnScanAsync(scan); }, {.opens = code.isPallet() ? code.number : ""});
    else
        Utils::TellUnusedScan(scan);
    return true;
}

QCoro::Task<> DonorRepackViewModel::OnScanAsync(QString text)
{
    const ScannedCode code(text);
    if (code.isPack() || code.kind == ScannedCode::Sequence) {
        if (!packsOfStep())
            throw CustomException("A Pack cannot be scanned at this stage.", "Invalid Scan");
        return OnPackOrSequenceEnterAsync(text);
    }
    if (m_step == NavigationSteps::Start)
        return OnRepackPalletEnterAsync(code.number);
    if (m_step == NavigationSteps::MaterialOrDonorPallet)
        return OnDonorPalletEnterAsync(code.number);
    const QString step = QMetaEnum::fromType<NavigationSteps>().valueToKey(int(m_step));
    throw CustomException("A Pallet cannot be scanned at this stage [" + step + "].", getTitle() + " - Invalid Scan");
}

QString DonorRepackViewModel::unsavedWork() const
{
    if (m_plan.isBegun())
        return SavePlan::Unconfirmed;
    if (m_step == NavigationSteps::MaterialOrDonorPallet && m_SelectedNewMaterial
        && m_SelectedNewMaterial->Material != m_pallet->header.Material)
        return "the material " + m_SelectedNewMaterial->Material;
    const bool isValidating = m_step == NavigationSteps::Validate || m_step == NavigationSteps::Losses;
    qsizetype packs = isValidating ? m_validated.packs().size() : 0;
    for (const EnteredPacks *entered : {&m_lost, &m_topUp})
        packs += entered->hasUnsaved() ? entered->packs().size() : 0;
    return countOf(packs, "entered packs");
}

void DonorRepackViewModel::goTo(NavigationSteps step)
{
    m_step = step;
    setIsOptionsEnabled(step == NavigationSteps::Start);
    setIsRepackPalletEnabled(step == NavigationSteps::Start);
    setIsScanPacksEnabled(packsOfStep() != nullptr);
    setIsRepackPacksEnabled(step == NavigationSteps::Validate);
    setIsRepackLossesEnabled(step == NavigationSteps::Losses);
    setIsChangeMaterialEnabled(step == NavigationSteps::MaterialOrDonorPallet);
    setIsDonorPalletEnabled(step == NavigationSteps::MaterialOrDonorPallet);
    setIsTopUpEnabled(step == NavigationSteps::TopUp);
    m_packEntry.clearEntries();
    m_packEntry.ClearPackError();
}

void DonorRepackViewModel::ClearScreen(NavigationSteps level)
{
    Scope &ending = level == NavigationSteps::Start ? m_work
        : level == NavigationSteps::Validate        ? m_validating
        : level == NavigationSteps::Losses          ? m_losing
                                                    : m_toppingUp;
    ending.end();
    m_packEntry.clearEntries();
    m_packEntry.ClearPackError();
    showTotals();
}

void DonorRepackViewModel::startAnew()
{
    ClearScreen(NavigationSteps::Start);
    goTo(NavigationSteps::Start);
}

void DonorRepackViewModel::showTotals()
{
    const wire::PalletdataHeader &pallet = m_pallet->header;
    m_topUp.setRange(pallet.Packs, pallet.MaxPacksPerPallet);
    // Once the losses are booked, their counts tell of the pallet as it came.
    if (m_step > NavigationSteps::Losses && !m_pallet->number().isEmpty())
        return;
    const int present = pallet.Packs + int(m_validated.foundOn(*m_pallet).size());
    m_validated.setRange(0, present);
    m_lost.setRange(0, present - m_validated.getCount());
}
