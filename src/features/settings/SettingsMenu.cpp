/*
 * Defines the settings menu as one constant table and answers questions about it. itemsFor() walks
 * the table and builds an item for each row that passes the tests for user, back end and page,
 * while pageOf() and labelOf() look up a single row without those tests. The table's order is the
 * order of the items, and nothing is kept between calls.
 */
#include "features/settings/SettingsMenu.h"

#include "core/BackendTypeEnum.h"
#include "core/pages/PageEntry.h"

#include <algorithm>
#include <QMetaEnum>
#include <span>

using namespace SettingsMenu;

namespace
{
// The backends are "All" or names joined by commas without spaces, because they are split and
// compared exactly. An empty page means that the row leads nowhere itself, as with a group.
struct Row {
    int id;
    int parent;
    const char *label;
    bool isAdminOnly;
    const char *backends;
    const char *page;
};

constexpr int top = AccordionMenuItem::NO_PARENT_MENU_ITEM_ID;
constexpr bool admins = true;
constexpr bool everyone = false;
constexpr auto packBackends = "Tarsel,Radidar,International";

// A child repeats the back ends and admin flag of its group. Nothing checks later that the parent
// was kept, so a child offered more widely than its group would point to a missing parent.
// Multi_OnlinePrinting stands here twice, under Multi and Apples; lookups by id find the first, so
// both rows need the same page.
constexpr Row menu[] = {
    {General, top, "General settings", admins, "All", "SettingsGeneral"},
    {Pack, top, "Pack settings", admins, packBackends, ""},
    {Apples, top, "Apples settings", everyone, "TarselApples", ""},
    {Grow, top, "Grow settings", everyone, "Maruvo,Brisan,Platform", ""},
    {Multi, top, "Multi settings", everyone, "TarselMulti", ""},
    {DatabaseData, top, "Database data", admins, "All", "Databasedata"},
    {Design, top, "Design", admins, "All", "DesignMenuPage"},
    {International, top, "International settings", everyone, "International", "SettingsInternational"},
    {Printer, top, "Printer settings", everyone, packBackends, "SettingsPrinter"},
    {About, top, "About", everyone, "All", "About"},

    {Pack_Misc, Pack, "Misc settings", admins, packBackends, "SettingsMisc"},
    {Pack_Locations, Pack, "Locations settings", admins, packBackends, "SettingsLocations"},
    {Pack_DiZide, Pack, "DiZide/DeCube settings", admins, packBackends, "SettingsDiZide"},
    {Pack_Repack, Pack, "Repack Settings", admins, packBackends, "SettingsRepack"},
    {Pack_PalletConsolidation, Pack, "Pallet consolidation settings", admins, packBackends,
        "SettingsPalletConsolidation"},
    {Pack_PackTransfer, Pack, "Pack transfer settings", admins, packBackends, "SettingsPackTransfer"},
    {Pack_ConditionCheck, Pack, "Condition checking settings", admins, packBackends, "SettingsConditionCheck"},
    {Pack_LoadPreload, Pack, "Load/Preload settings", admins, packBackends, "SettingsLoadPreload"},
    {Pack_Bin, Pack, "Bin settings", admins, packBackends, "SettingsBin"},
    {Pack_ChangePackType, Pack, "Change Pack Type settings", admins, packBackends, "SettingsChangePackType"},

    {Multi_Device, Multi, "Device", everyone, "TarselMulti", "SettingsMulti"},
    {Multi_BinTipping, Multi, "Bin tipping", everyone, "TarselMulti", "SettingsMultiBinTipping"},
    {Multi_BinFilling, Multi, "Bin filling", everyone, "TarselMulti", "SettingsMultiBinFilling"},
    {Multi_OnlinePrinting, Multi, "Online printing", everyone, "TarselMulti", "SettingsMultiOnlinePrinting"},

    {Apples_Device, Apples, "Device", everyone, "TarselApples", ""},
    {Multi_OnlinePrinting, Apples, "Online printing", everyone, "TarselApples", "SettingsMultiOnlinePrinting"},
};

/// The member's name as the rows have it, also for a number; empty for what is no back end.
QString knownBackend(const QString &module)
{
    // Digits are taken as the enumerator's value, other text as its name. valueToKey returns null
    // for a value without a name, and fromLatin1 turns that into an empty string.
    const QMetaEnum names = QMetaEnum::fromType<BackendTypeEnum::Value>();
    bool isNumber = false;
    const int number = module.toInt(&isNumber);
    return QString::fromLatin1(names.valueToKey(isNumber ? number : names.keyToValue(module.toLatin1())));
}

bool isOffered(const Row &row, const QString &backend, bool isAdminUser)
{
    const QString backends = QString::fromLatin1(row.backends);
    if (row.isAdminOnly && !isAdminUser)
        return false;
    // An empty back end skips this test, so rows of any back end pass. Splitting matters because
    // names overlap: a plain text search for "Tarsel" would also hit "TarselMulti".
    if (!backend.isEmpty() && backends != u"All" && !backends.split(u',').contains(backend))
        return false;
    // The first character is the terminator when the page is empty, so groups pass without a look
    // at the built-in pages.
    return !*row.page || PageEntry::all().contains(row.page);
}

// The first match wins. The pointer goes into the constant table and stays valid; null means no
// match.
const Row *find(auto condition)
{
    const auto found = std::ranges::find_if(menu, condition);
    return found == std::end(menu) ? nullptr : found;
}
}

QList<std::shared_ptr<AccordionMenuItem>> SettingsMenu::itemsFor(const QString &module, bool isAdminUser)
{
    const QString backend = knownBackend(module);
    QList<std::shared_ptr<AccordionMenuItem>> items;
    for (const Row &row : menu) {
        if (!isOffered(row, backend, isAdminUser))
            continue;
        // Items are created anew on each call, so changing one doesn't affect a menu that was
        // built earlier.
        const auto item = std::make_shared<AccordionMenuItem>(row.id, QString::fromLatin1(row.label), row.parent);
        item->IsAdminOnly = row.isAdminOnly;
        item->Backend = QString::fromLatin1(row.backends);
        items << item;
    }
    return items;
}

QString SettingsMenu::pageOf(int id)
{
    // An unknown id gives an empty name, just as a group does.
    const Row *row = find([id](const Row &row) { return row.id == id; });
    return row ? QString::fromLatin1(row->page) : QString();
}

QString SettingsMenu::labelOf(const QString &page)
{
    // The page name has to match exactly, including case. Admin flag and back end play no part, so
    // a page gets its label even where the menu doesn't offer it.
    const Row *row = find([&](const Row &row) { return page == QLatin1StringView(row.page); });
    return row ? QString::fromLatin1(row->label) : QString();
}
