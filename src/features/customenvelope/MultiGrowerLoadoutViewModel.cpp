#include "features/customenvelope/MultiGrowerLoadoutViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "features/customenvelope/CustomEnvelopeRules.h"
#include "masterdata/BOMasterdataCustomEnvelope.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry multiGrowerPage = workPage<MultiGrowerLoadoutViewModel>("MultiGrowerLoadoutPage");
static const TileEntry multiGrowerTile(
    PermissionTypeEnum::MultiGrowerCustomEnvelope, {.page = "MultiGrowerLoadoutPage"});

MultiGrowerLoadoutViewModel::MultiGrowerLoadoutViewModel()
{
    setTitle("Custom Envelope Loadout");
    connect(&m_ScannedBins, &ObservableListModel::countChanged, this,
        &MultiGrowerLoadoutViewModel::changedTotalBinsScanned);
}

QCoro::Task<> MultiGrowerLoadoutViewModel::showError(const QString &message, const QString &title)
{
    return Dialogs::instance().showError(message, title, AlertButton);
}

void MultiGrowerLoadoutViewModel::Start()
{
    enqueue([this] { return LoadMasterdataAsync(); });
}

QCoro::Task<> MultiGrowerLoadoutViewModel::LoadMasterdataAsync()
{
    QString syncError;
    if (DeviceState::instance().isInternetAvailable())
        syncError = co_await Masterdata::GetCustomEnvelopeMasterData();
    if (!co_await ask(readLists(), {.title = "Load failed", .button = AlertButton}))
        co_return;
    ApplyDefaultSelections();
    if (!syncError.isEmpty())
        co_await showError(syncError, "Could not refresh masterdata");
    co_await LoadUncommittedAsync();
}

static wire::CoolstoreModel coolstoreModelOf(const VZ_Coolstore &row)
{
    wire::CoolstoreModel coolstore;
    coolstore.CoolstoreId = row.CoolstoreId;
    coolstore.CoolstoreCode = row.CoolstoreCode;
    coolstore.CoolstoreDescription = row.CoolstoreDescription;
    coolstore.IsExternal = row.IsExternal;
    coolstore.SupplierCode = row.SupplierCode;
    if (!row.MaterialGroupCodesCsv.isEmpty())
        coolstore.MaterialGroupCodes = row.MaterialGroupCodesCsv.split(',');
    return coolstore;
}

QCoro::Task<> MultiGrowerLoadoutViewModel::readLists()
{
    using Lists = BOMasterdataCustomEnvelope;
    QList<VZ_MaterialGroup> groups = co_await Lists::GetMaterialGroupsAsync();
    groups.removeIf([](const auto &group) { return !CustomEnvelopeRules::isOffered(group.MaterialGroupCode); });
    m_MaterialGroups.replaceRange(groups);
    const QList<VZ_Coolstore> coolstores = co_await Lists::GetCoolstoresAsync();
    for (const VZ_Coolstore &row : coolstores)
        m_allCoolstores << coolstoreModelOf(row);
    m_TruckingCompanies.replaceRange(co_await Lists::GetTruckingCompaniesAsync());
}

void MultiGrowerLoadoutViewModel::ApplyDefaultSelections()
{
    if (m_MaterialGroups.isEmpty())
        return;
    const int usual = m_MaterialGroups.indexIf(
        [](const auto &group) { return CustomEnvelopeRules::IsNonZovevaDefault(group.MaterialGroupCode); });
    setSelectedMaterialGroup(m_MaterialGroups[std::max(usual, 0)]);
    PopulateCoolstoresForMaterialGroup();

    setSelectedCoolstore(homeCoolstore());
    if (const int remembered = Settings::StickyMgbCoolstoreId(); !m_SelectedCoolstore && remembered != 0)
        setSelectedCoolstore(firstWith(m_Coolstores, &wire::CoolstoreModel::CoolstoreId, remembered));
}

void MultiGrowerLoadoutViewModel::PopulateCoolstoresForMaterialGroup()
{
    const QString code = m_SelectedMaterialGroup->MaterialGroupCode;
    QList<wire::CoolstoreModel> coolstores = m_allCoolstores;
    coolstores.removeIf(
        [&](const auto &coolstore) { return code.isNull() || !coolstore.MaterialGroupCodes.contains(code); });
    m_Coolstores.replaceRange(coolstores);
}

std::optional<wire::CoolstoreModel> MultiGrowerLoadoutViewModel::homeCoolstore() const
{
    const QString home = Settings::StickyInternalSite().trimmed();
    const int at = m_Coolstores.indexIf(
        [&](const auto &coolstore) { return coolstore.CoolstoreCode.compare(home, Qt::CaseInsensitive) == 0; });
    return home.isEmpty() || at < 0 ? std::nullopt : std::optional(m_Coolstores[at]);
}

void MultiGrowerLoadoutViewModel::ChooseMaterialGroup(const VZ_MaterialGroup &group)
{
    choose([=, this] {
        if (!setSelectedMaterialGroup(group))
            return;
        PopulateCoolstoresForMaterialGroup();
        setSelectedCoolstore(homeCoolstore());
        followCoolstore();
    });
}

void MultiGrowerLoadoutViewModel::ChooseCoolstore(const wire::CoolstoreModel &coolstore)
{
    choose([=, this] {
        if (setSelectedCoolstore(coolstore))
            followCoolstore();
    });
}

/// At once, unless the operator has something to lose by it.
void MultiGrowerLoadoutViewModel::choose(std::function<void()> choice)
{
    if (unsavedWork().isEmpty())
        return choice();
    runAlone([=, this]() -> QCoro::Task<> {
        if (co_await AskToGoOnWith("the new choice"))
            choice();
    });
}

void MultiGrowerLoadoutViewModel::followCoolstore()
{
    Settings::setStickyMgbCoolstoreId(m_SelectedCoolstore ? m_SelectedCoolstore->CoolstoreId.value_or(0) : 0);
    lookUp([this](std::stop_token overtaken) -> QCoro::Task<> {
        m_work.end();
        co_await LoadUncommittedAsync(overtaken);
    });
}
