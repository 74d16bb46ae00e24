#include "features/roommap/RoomMapDiaNewViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Messages.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "features/roommap/data/BORoomMap.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

// The page's life, what holds for all of it, and its lists of lost pallets and earlier places.

RoomMapDiaNewViewModel::RoomMapDiaNewViewModel()
    : DefaultProduce(Settings::DefaultProduceCode())
{
    setTitle("Room Map");
    setPopupViewMinHeight(DeviceInfo::IsSmallDevice() ? 550 : 600);
    setPopupViewMinWidth(DeviceInfo::IsSmallDevice() ? 300 : 450);
    checkNetwork();
    connect(&m_drawing, &RoomDrawing::changedIsSideView, this, [this] {
        const CSRow &row = m_drawing.openedRow();
        setTitle(m_drawing.getIsSideView() ? QString("Room %1, Row %2 Side View").arg(row.RoomCode, row.RowCode)
                                           : "Room Map");
    });
    connect(this, &RoomMapDiaNewViewModel::changedShowMainFilter, this,
        [this] { setExpandImage(m_ShowMainFilter ? "expand_less" : "expand_more"); });
    connect(this, &RoomMapDiaNewViewModel::changedSelectedCSRoom, this, &RoomMapDiaNewViewModel::showLocateHint);
    connect(m_palletPopup.get(), &PalletInfoPopupViewModel::palletMoved, this,
        [this](const LocationTransaction &move, const CSItem &pallet) {
            m_drawing.change([&](LoadedRoom &room) { room.follow(move, pallet); });
        });
    connect(m_palletPopup.get(), &PalletInfoPopupViewModel::roomChanged, this,
        [this] { inTurn([this] { return RefreshAsync(); }, {.title = "Error Refresh RoomMap"}); });
    Messages::subscribe(this, "LocTransRefused", [this](const QVariant &) { reloadAfterRefusal(); });
}

void RoomMapDiaNewViewModel::Start()
{
    inTurn(
        [this]() -> QCoro::Task<> {
            const auto started = qScopeGuard([this] { IsLoading = false; });
            co_await InitAsync();
        },
        {.title = "Error getting masterdata"});
}

void RoomMapDiaNewViewModel::Leave()
{
    BaseViewModel::Leave();
    m_closing.request_stop();
    m_bars.request_stop();
    m_palletPopup->Leave();
    m_lostPallets->Leave();
}

bool RoomMapDiaNewViewModel::BeforeNavigateBack(Page *)
{
    return !m_drawing.setIsSideView(false) && !getIsBusy();
}

Job RoomMapDiaNewViewModel::whileOpen(Job job)
{
    return [this, job = std::move(job)]() -> QCoro::Task<> {
        try {
            if (!isClosed())
                co_await job();
        } catch (...) {
            if (!isClosed())
                throw;
        }
    };
}

void RoomMapDiaNewViewModel::inTurn(Job job, JobOptions options, Caller caller)
{
    enqueue(whileOpen(std::move(job)), std::move(options), caller);
}

void RoomMapDiaNewViewModel::alone(Job job, JobOptions options, Caller caller)
{
    runAlone(whileOpen(std::move(job)), std::move(options), caller);
}

bool RoomMapDiaNewViewModel::checkNetwork()
{
    setIsOnLine(DeviceState::instance().isNetworkAvaiable());
    return m_IsOnLine;
}

QCoro::Task<bool> RoomMapDiaNewViewModel::needNetwork(QString otherwise)
{
    const bool isThere = checkNetwork();
    if (!isThere)
        m_drawing.keep();
    if (!isThere && !isClosed())
        co_await Dialogs::instance().showError(otherwise, "No network connection", "Ok");
    co_return isThere && !isClosed();
}

void RoomMapDiaNewViewModel::CheckForValidCS() const
{
    if (!m_SelectedCoolstore)
        throw CustomException("Please select a valid Coolstore.", "Invalid selection");
}

RoomMapScope RoomMapDiaNewViewModel::scope() const
{
    return {m_SelectedMaterialGroup ? m_SelectedMaterialGroup->CoolstoreIntegrationID : -1, DefaultProduce,
        m_SelectedCoolstore ? m_SelectedCoolstore->Code : QString(), m_closing.get_token()};
}

// Starting

QCoro::Task<> RoomMapDiaNewViewModel::InitAsync()
{
    if (!co_await needNetwork("Unable to connect to API and get data."))
        co_return;
    const BusyMessage busy(m_words.loadingData);
    Thrown error = co_await errorOf(InitializeMasterData());
    if (isClosed())
        co_return;
    if (const Thrown further = co_await errorOf(InitializeBaseAsync())) // most of it is on the device
        error = further;
    co_await RefreshPackruns();
    if (error)
        std::rethrow_exception(error);
}

QCoro::Task<> RoomMapDiaNewViewModel::InitializeMasterData()
{
    setIsEnabledSite(DeviceState::instance().isInternetAvailable());
    if (!m_IsEnabledSite)
        co_return;
    co_await Masterdata::GetLocationsNoUIAsync(Settings::StickyInternalSite());
    m_downloadedSite = Settings::StickyInternalSite();
    co_await Masterdata::GetPalletEnquiryMasterDataNoUI();
    co_await Masterdata::GetRoomMapMasterDataNoUI();
}

QCoro::Task<> RoomMapDiaNewViewModel::InitializeBaseAsync()
{
    const QString site = Settings::StickyRoomMapSiteCode();
    co_await fillPickers(
        Settings::StickyRoomMapCoolstoreIntegrationId(), isBlankText(site) ? Settings::StickyInternalSite() : site);
    co_await GetMissionRequestNumbers();
    if (m_SelectedCoolstore)
        co_await OnSiteChange();
}

QCoro::Task<> RoomMapDiaNewViewModel::fillPickers(int groupId, QString siteCode)
{
    m_rooms.setAll(co_await BORoomMap::GetCSRoomsAsync(Settings::StickyInternalSite()));
    m_MaterialGroups.replaceRange(BOMasterdataMaterialGroup::GetCoolstoreIntegrationForProduceCode(DefaultProduce));
    offerSites({});
    setSelectedMaterialGroup(firstWith(
        m_MaterialGroups, &MasterdataCoolstoreIntegration::CoolstoreIntegrationID, groupId > 0 ? groupId : -1));
    setSelectedCoolstore(firstWith(m_Coolstores, &MasterdataSite::Code, siteCode));
    co_await m_criteria.loadChoices(m_SelectedMaterialGroup);
    co_await loadColours();
}

void RoomMapDiaNewViewModel::offerSites(std::optional<int> coolstoreIntegrationId)
{
    QList<MasterdataSite> sites;
    for (const auto &site : BOMasterdataMaterialGroup::GetSitesByProduceCode(DefaultProduce, coolstoreIntegrationId))
        if (!firstWith(sites, &MasterdataSite::Code, site.Code))
            sites << site;
    m_Coolstores.replaceRange(sites);
}

QCoro::Task<> RoomMapDiaNewViewModel::loadColours()
{
    m_colours = co_await PalletColours::of(m_SelectedMaterialGroup, DefaultProduce);
}

// Material group, site and storage method

void RoomMapDiaNewViewModel::ChooseMaterialGroup(const QVariant &group)
{
    inTurn([this, group]() -> QCoro::Task<> {
        if (!setSelectedMaterialGroup(optionalIn<MasterdataCoolstoreIntegration>(group)))
            co_return;
        co_await loadColours();
        co_await OnMaterialGroupChange();
    });
}

QCoro::Task<> RoomMapDiaNewViewModel::OnMaterialGroupChange()
{
    const int id = scope().coolstoreIntegrationId;
    if (m_SelectedMaterialGroup)
        Settings::setStickyRoomMapCoolstoreIntegrationId(id);
    dropCriteriaOfGroup();
    co_await m_criteria.loadChoices(m_SelectedMaterialGroup);

    const QString site = scope().coolstoreCode;
    offerSites(id > 0 ? std::optional(id) : std::nullopt);
    if (setSelectedCoolstore(firstWith(m_Coolstores, &MasterdataSite::Code, site)) && !m_SelectedCoolstore)
        co_await OnSiteChange();
    else
        co_await UpdateUIOnFilterChangeAsync(currentFilter);
}

void RoomMapDiaNewViewModel::ChooseCoolstore(const QVariant &site)
{
    inTurn(
        [this, site]() -> QCoro::Task<> {
            if (!setSelectedCoolstore(optionalIn<MasterdataSite>(site)))
                co_return;
            if (m_SelectedCoolstore)
                co_await askAboutForks(m_SelectedCoolstore->Code);
            co_await OnSiteChange();
        },
        {.title = "Error getting masterdata"});
}

/// What was taken up at one coolstore isn't put down in another by mistake.
QCoro::Task<> RoomMapDiaNewViewModel::askAboutForks(QString site)
{
    if (onForks().isEmpty() || m_pallet->Site == site)
        co_return;
    const QString question = QString("%1 is on the forks.\n\nDo you want to put it down at %2?").arg(onForks(), site);
    if (!co_await Dialogs::instance().confirm(question, getTitle()))
        emptyForks();
}

QCoro::Task<> RoomMapDiaNewViewModel::OnSiteChange()
{
    const QString site = m_SelectedCoolstore ? m_SelectedCoolstore->Code : "";
    Settings::setStickyRoomMapSiteCode(site);
    std::exchange(m_bars, {}).request_stop();
    selectedRowData.reset();
    m_namedRoom.reset();
    ClearSCreen();
    m_rooms.setAll({});
    if (!m_SelectedCoolstore)
        co_return;
    Thrown error;
    if (m_IsEnabledSite && !(IsLoading && site == m_downloadedSite))
        error = co_await errorOf(Masterdata::GetLocationsNoUIAsync(site));
    m_rooms.setAll(co_await BORoomMap::GetCSRoomsAsync(site));

    QList<MasterdataStorageMethod> methods{{.ID = 0, .Code = "ALL", .Description = "ALL"}};
    for (const CSRoom &room : m_rooms.all())
        if (!firstWith(methods, &MasterdataStorageMethod::Code, room.StoreMethod))
            methods << MasterdataStorageMethod{
                .ID = room.RoomID, .Code = room.StoreMethod, .Description = room.StoreMethod};
    m_StorageMethods.replaceRange(methods);
    const QString sticky = Settings::StickyRoomMapStorageMethodCode();
    setSelectedStorageMethod(firstWith(methods, &MasterdataStorageMethod::Code, isBlankText(sticky) ? "ALL" : sticky));
    if (!m_SelectedStorageMethod)
        Settings::setStickyRoomMapStorageMethodCode("");
    co_await GetAndUpdateFilteredRoomStatusAsync();
    if (error)
        std::rethrow_exception(error);
}

void RoomMapDiaNewViewModel::ChooseStorageMethod(const QVariant &method)
{
    inTurn([this, chosen = optionalIn<MasterdataStorageMethod>(method)] {
        setSelectedStorageMethod(chosen);
        const bool isOne = chosen && chosen->ID > 0;
        if (isOne || !chosen)
            Settings::setStickyRoomMapStorageMethodCode(isOne ? chosen->Code : "");
        m_rooms.listOnly(isOne ? std::optional(chosen->Code) : std::nullopt);
        return GetAndUpdateFilteredRoomStatusAsync();
    });
}

// Lost pallets and earlier places

void RoomMapDiaNewViewModel::OnLostPallets()
{
    alone([this]() -> QCoro::Task<> {
        const QString room = PalletInfoPopupViewModel::lostPalletRoom();
        if (isBlankText(room))
            throw CustomException("There is no default Lost Pallet Room defined.\n\n"
                                  "Please set a Default Lost Pallets Room in Settings => Locations\n\n"
                                  "All Pallets flagged as ''Lost'' will be automatically located in this Room.",
                "Missing Lost Pallet setup");
        CheckForValidCS();
        if (!co_await needNetwork(
                "Unable to connect to API and get Room data.\n\nPlease check your network WIFI connection."))
            co_return;
        co_await m_lostPallets->open(scope(), room, m_words.loadingLostPallets);
    });
}

void RoomMapDiaNewViewModel::OnShowHistory()
{
    const QString title = QString("Device last %1 locations").arg(Settings::MaxLocationHistory());
    alone([this, title] { return m_history.showDevice(title); }, {.busy = m_words.loadingDeviceHistory});
}

void RoomMapDiaNewViewModel::OnShowLastLocations()
{
    alone(
        [this]() -> QCoro::Task<> {
            if (isBlankText(m_PalletNo))
                co_return;
            if (m_PalletNo != m_PalletInfo.PalletNumber)
                throw CustomException("Pallet Info. does not match the pallet on screen.", "Invalid Pallet Info");
            co_await showLastLocations(
                (DeviceInfo::IsSmallDevice() ? "" : "Pallet ") + m_PalletNo + " location history");
        },
        {.busy = m_words.loadingPalletHistory});
}

QCoro::Task<> RoomMapDiaNewViewModel::showLastLocations(QString title)
{
    using Group = MasterdataCoolstoreIntegration;
    const int id = m_PalletInfo.MaterialGroupId;
    const bool isOwn = BOMasterdataMaterialGroup::GetMaterialGroupById(id).has_value(); // else its integration's
    const auto group
        = firstWith(m_MaterialGroups, isOwn ? &Group::MaterialGroupID : &Group::CoolstoreIntegrationID, id);
    if (!group)
        throw CustomException(
            "Pallet Material Group not specified\nUnable to get last location transactions", "Invalid Material Group");
    co_await m_history.showPallet(
        {m_PalletNo, group->CoolstoreIntegrationID, group->ProduceCode}, title, LocationHistory::Tidied);
}
