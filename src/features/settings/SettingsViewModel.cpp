#include "features/settings/SettingsViewModel.h"

#include "core/async/TaskTimer.h"
#include "core/pages/PageEntry.h"
#include "core/records/EnumNames.h"
#include "database/Rows.h"
#include "database/tables/LocationTransactionHistory.h"
#include "design/theme/ApplicationResources.h"
#include "device/DeviceInfo.h"
#include "device/Scanner.h"
#include "features/settings/SettingsMenu.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"
#include "masterdata/setup/MissingDefaults.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "settings/SaveMethods.h"

#include <QLocale>

using Constants::eLocationMethod;
using Constants::eSaveMethod;

namespace
{
using Item = std::shared_ptr<LookupModelBase>;

template <class E> Item itemOf(E member)
{
    return std::make_shared<LookupModelBase>(int(member), GetEnumDisplay(member));
}

/// The rows of a table that something can be assigned to by their id.
template <class T> QCoro::Task<QList<T>> withId(int T::*id)
{
    return Rows<T>().where(id, FilterArguments::Is::More, 0).listAsync();
}

/// The row whose field has this value, or null.
template <class T, class Value> const T *find(const ObservableList<T> &list, Value T::*field, const Value &value)
{
    const int row = list.indexIf([&](const T &item) { return item.*field == value; });
    return row < 0 ? nullptr : &list[row];
}

QString lastRefresh(const DateTime &date)
{
    return "Last Refresh: " + (date == Constants::EmptyDateValue ? "Unknown" : date.toLocal().toString("g", QLocale()));
}
}

SettingsViewModel::SettingsViewModel()
{
    Settings::setIsOrvanesUser(Utils::IsOrvanesUser());
    connect(&Settings::instance(), &Settings::changedLocationMethod, this,
        &SettingsViewModel::PopulateSaveMethodCollection); // before anyone hears of it
    for (const auto signal : {&Settings::changedTaskTimerFrequency, &Settings::changedIsAllowComboboxFiltering,
             &Settings::changedDefaultMaterialGroupCode, &Settings::changedLocationMethod, &Settings::changedSaveMethod,
             &Settings::changedLostPalletRoomId, &Settings::changedDamagedPalletRoom,
             &Settings::changedPalletisationPrinterId, &Settings::changedLastRefreshTZMultiMasterData,
             &Settings::changedLastRefreshTZApplesMasterData})
        connect(&Settings::instance(), signal, this, &SettingsViewModel::changedSettings);
    connect(&Settings::instance(), &Settings::changedPipsChecklistEnforcementMaterialGroups, this,
        &SettingsViewModel::followPipsEnforcement);

    const QMetaEnum scanners = QMetaEnum::fromType<Scanner::Type>();
    for (int i = 0; i < scanners.keyCount(); ++i)
        m_ScannerTypeCollection.append(
            std::make_shared<LookupModelBase>(scanners.value(i), QString::fromLatin1(scanners.key(i))));
    for (const eLocationMethod::Value method : GetEnumValues<eLocationMethod::Value>())
        m_LocationMethodCollection.append(itemOf(method));
    PopulateSaveMethodCollection();

    setTitle("Settings");
    InitAccordionMenu();
    connect(&Settings::instance(), &Settings::changedCurrentUser, this, &SettingsViewModel::followAdministrator);
}

void SettingsViewModel::HandleSizeAllocated(double width, double height)
{
    m_isWide = width > height && !DeviceInfo::current().isPhone();
    RefreshView();
}

bool SettingsViewModel::BeforeNavigateBack(Page *page)
{
    BaseAccordionViewModel::BeforeNavigateBack(page);
    // The display was turned while the page stood alone: the menu must not end up beside nothing.
    if (getCanShowContentOnSide())
        run([this] { return SelectDefaultMenuItem(); });
    return true;
}

QList<std::shared_ptr<AccordionMenuItem>> SettingsViewModel::BuildAccordionMenu()
{
    m_isForAdministrator = Settings::CurrentUser().IsAdminUser;
    const auto items = SettingsMenu::itemsFor(Settings::Module(), m_isForAdministrator);
    const auto first
        = std::ranges::find_if(items, [](const auto &item) { return !SettingsMenu::pageOf(item->getId()).isEmpty(); });
    if (first != items.end())
        (*first)->setIsDefault(true);
    return items;
}

void SettingsViewModel::followAdministrator()
{
    if (m_isForAdministrator == Settings::CurrentUser().IsAdminUser)
        return;
    const int selected = getDataSource()->getSelectedMenuItemId();
    InitAccordionMenu();
    if (getDataSource()->find(selected))
        getDataSource()->SetSelectedItem(selected);
    else if (getCanShowContentOnSide())
        run([this] { return SelectDefaultMenuItem(); });
}

QCoro::Task<std::shared_ptr<Page>> SettingsViewModel::OnSelectedViewChanging(int menuItemId)
{
    const auto self = std::static_pointer_cast<SettingsViewModel>(shared_from_this());
    const std::shared_ptr<Page> page
        = PageEntry::make(SettingsMenu::pageOf(menuItemId), {{"viewModel", QVariant::fromValue(self)}});
    if (page)
        setTitle("Settings"); // until the page has another heading
    co_return std::shared_ptr<Page>(page);
}

QCoro::Task<> SettingsViewModel::Init()
{
    if (!Utils::IsKiwiUser())
        co_return;
    co_await Load();
    co_await Masterdata::GetBinReceipts();
    co_await Load();
}

QCoro::Task<> SettingsViewModel::Load()
{
    m_MaterialGroupCollection.replaceRange(co_await Rows<MasterdataMaterialGroup>().listAsync());
    m_ProduceCollection.replaceRange(co_await Rows<MasterdataProduce>().listAsync());
    m_PickGangCollection.replaceRange(co_await Rows<MasterdataPickingGang>().listAsync());
    m_BinTypeCollection.replaceRange(co_await Rows<MasterdataBinType>().listAsync());
    m_PalletTypeCollection.replaceRange(m_BinTypeCollection.rows());
    m_PalletTypeCollection.removeIf([](const MasterdataBinType &type) { return type.PalletTypeID == 0; });
    m_GraderCollection.replaceRange(co_await withId(&MasterdataGrader::ID));
    m_PrintingStationCollection.replaceRange(co_await withId(&MasterdataPrintingStation::PrintingStationId));
    m_PalletisationPrinterCollection.replaceRange(
        co_await withId(&MasterdataPalletisationPrinter::PalletisationPrinterId));
    m_FacilityCollection.replaceRange(co_await withId(&MasterdataProductionFacility::ID));
    ListPipsEnforcement();
    co_await LoadRooms();
    if (Utils::IsKiwiUser() && co_await chooseMissingDefaults())
        co_await UseMaterialGroup();
    else
        co_await LoadFruitLoss();
}

void SettingsViewModel::ListPipsEnforcement()
{
    const QList<int> enforced = Settings::PipsChecklistEnforcementMaterialGroups();
    QList<std::shared_ptr<PipsEnforcementMaterialGroupOption>> options;
    QSet<int> known;
    for (const MasterdataMaterialGroup &group : m_MaterialGroupCollection)
        if (const int id = group.MaterialGroupID; id > 0 && !known.contains(id)) {
            known << id;
            options << std::make_shared<PipsEnforcementMaterialGroupOption>(
                id, group.MaterialGroupCode, enforced.contains(id));
        }
    std::ranges::stable_sort(options,
        [](const auto &a, const auto &b) { return a->MaterialGroupCode.localeAwareCompare(b->MaterialGroupCode) < 0; });
    m_PipsEnforcementMaterialGroups.replaceRange(options);
}

/// A download has its say, too.
void SettingsViewModel::followPipsEnforcement()
{
    const QList<int> enforced = Settings::PipsChecklistEnforcementMaterialGroups();
    const auto isTrue
        = [&](const auto &option) { return option->getIsSelected() == enforced.contains(option->MaterialGroupID); };
    if (!std::ranges::all_of(m_PipsEnforcementMaterialGroups, isTrue))
        ListPipsEnforcement();
}

QCoro::Task<> SettingsViewModel::LoadRooms()
{
    const QList<MasterdataLocationRoom> rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync();
    m_LostRooms.replaceRange(rooms);

    QList<MasterdataLocationRoom> others = rooms;
    others.removeIf([lost = getLostPalletRoomId()](const auto &room) { return room.RoomID == lost; });
    m_DamagedRooms.replaceRange(others);

    QList<MasterdataLocationRoom> forBins = rooms;
    forBins.removeIf([](const auto &room) { return room.RoomID <= 0 || !room.IsBinReceiptLocation; });
    std::ranges::stable_sort(forBins, {}, &MasterdataLocationRoom::RoomCode);
    m_RoomCollection.replaceRange(forBins);
}

QCoro::Task<> SettingsViewModel::UseMaterialGroup()
{
    const int integration = co_await LoadFruitLoss();
    if (integration > 0)
        Settings::setStickyCoolstoreIntegrationId(integration);
}

QCoro::Task<int> SettingsViewModel::LoadFruitLoss()
{
    const QString group = Settings::DefaultMaterialGroupCode();
    const auto integration = co_await Rows<MasterdataCoolstoreIntegration>()
                                 .where(&MasterdataCoolstoreIntegration::MaterialGroupCode, group)
                                 .firstAsync();
    const int id = integration ? integration->CoolstoreIntegrationID : 0;
    auto codes = co_await Rows<MasterdataFruitLossCode>()
                     .where(&MasterdataFruitLossCode::MaterialGroupId, QString::number(id))
                     .orderBy(&MasterdataFruitLossCode::Code)
                     .listAsync();
    auto reasons = co_await Rows<MasterdataFruitLossReason>()
                       .where(&MasterdataFruitLossReason::MaterialGroupId, QString::number(id))
                       .orderBy(&MasterdataFruitLossReason::Category)
                       .listAsync();
    if (group != Settings::DefaultMaterialGroupCode())
        co_return 0; // the operator has chosen another one meanwhile
    for (MasterdataFruitLossCode &code : codes)
        code.Description = code.Code + " - " + code.Description;
    for (MasterdataFruitLossReason &reason : reasons)
        reason.Description = reason.Category + " - " + reason.Description;
    m_FruitLossCodeCollection.replaceRange(codes);
    m_FruitLossReasonCodeCollection.replaceRange(reasons);
    co_return int(id);
}

void SettingsViewModel::setTaskTimerFrequency(int seconds)
{
    Settings::setTaskTimerFrequency(std::max(0, seconds));
    TaskTimer::instance().changeFrequency(seconds);
}

void SettingsViewModel::OnMaxLocationHistory_Finished()
{
    if (Settings::MaxLocationHistory() <= 0)
        run([]() -> QCoro::Task<> { co_await Rows<LocationTransactionHistory>().removeAsync(); });
}

void SettingsViewModel::setIsAllowComboboxFiltering(bool allow)
{
    Settings::setIsAllowComboboxFiltering(allow);
    ApplicationResources::instance().setAllowFiltering(allow);
}

void SettingsViewModel::setDefaultMaterialGroupCode(const QString &code)
{
    Settings::setDefaultMaterialGroupCode(code);
    run([this] { return UseMaterialGroup(); }, {.onFailure = JobOptions::Silence});
}

int SettingsViewModel::getLocationMethod() const
{
    constexpr int notChosen = -1;
    return Settings::LocationMethod() == notChosen ? eLocationMethod::ScanPalletFirst : Settings::LocationMethod();
}

void SettingsViewModel::PopulateSaveMethodCollection()
{
    QList<Item> methods;
    for (const int method : SaveMethods::offered(getLocationMethod() == eLocationMethod::ScanPalletFirst))
        methods << itemOf(eSaveMethod::Value(method));
    m_SaveMethodCollection.replaceRange(methods);
}

int SettingsViewModel::getSaveMethod() const
{
    return SaveMethods::inForce(getLocationMethod() == eLocationMethod::ScanPalletFirst);
}

int SettingsViewModel::getLostPalletRoomId() const
{
    return Settings::LostPalletRoom().trimmed().isEmpty() ? -1 : Settings::LostPalletRoomId();
}

void SettingsViewModel::setLostPalletRoomId(int id)
{
    const MasterdataLocationRoom *room = find(m_LostRooms, &MasterdataLocationRoom::RoomID, id);
    if (!room)
        return;
    const Settings::Together together;
    Settings::setLostPalletRoom(room->RoomCode);
    Settings::setLostPalletRoomId(room->RoomID);
}

void SettingsViewModel::setDamagedPalletRoom(const QString &code)
{
    const MasterdataLocationRoom *room = find(m_DamagedRooms, &MasterdataLocationRoom::RoomCode, code);
    if (!room)
        return;
    const Settings::Together together;
    Settings::setDamagedPalletRoom(room->RoomCode);
    Settings::setDamagedPalletRoomId(room->RoomID);
}

void SettingsViewModel::setPalletisationPrinterId(int id)
{
    const auto *printer
        = find(m_PalletisationPrinterCollection, &MasterdataPalletisationPrinter::PalletisationPrinterId, id);
    if (!printer)
        return;
    const Settings::Together together;
    Settings::setPalletisationPrinterId(id);
    Settings::setPalletisationPalletCardPrinterID(id);
    Settings::setPalletisationPalletCardPrinter(printer->PalletisationPrinterCode);
}

QString SettingsViewModel::getLastRefreshTZMultiMasterDataAsString() const
{
    return lastRefresh(Settings::LastRefreshTZMultiMasterData());
}

QString SettingsViewModel::getLastRefreshTZApplesMasterDataAsString() const
{
    return lastRefresh(Settings::LastRefreshTZApplesMasterData());
}
