/*
 * Registers one page under its name, with a menu tile for the Locations permission, and passes
 * what happens on it to its view model. Appearing switches scanning on and then calls the view
 * model's setup; scanned text is handed on while scanning is on. The caller's page name, taken
 * from the arguments, decides whether a way back is shown.
 */
#include "features/locations/SetPalletOrBinLocationMain.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "core/pages/TileEntry.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry setLocationEntry("SetPalletOrBinLocationMain", [](const QVariantMap &arguments) {
    return std::make_shared<SetPalletOrBinLocationMain>(arguments.value("callerPage").toString());
});
static const TileEntry setLocationTile(PermissionTypeEnum::Locations, {.page = "SetPalletOrBinLocationMain"});

SetPalletOrBinLocationMain::SetPalletOrBinLocationMain(QString callerPage)
    : SetPalletOrBinLocationMain(std::make_shared<SetPalletOrBinLocationViewModel>(), std::move(callerPage))
{
}

// The base gets its own share of the pointer first; only then is the parameter moved into the
// member.
SetPalletOrBinLocationMain::SetPalletOrBinLocationMain(
    std::shared_ptr<SetPalletOrBinLocationViewModel> viewModel, QString callerPage)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
    , m_callerPage(std::move(callerPage))
{
}

QUrl SetPalletOrBinLocationMain::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Locations/SetPalletOrBinLocationMainLayout.qml");
}

void SetPalletOrBinLocationMain::appearing()
{
    BaseContentPage::appearing();
    Settings::setIsNeededScanning(true);
    Settings::setIsScanningOn(true);
    m_viewModel->OnInitilizeScreen();
}

void SetPalletOrBinLocationMain::OnScan(const QString &text)
{
    // Text of blanks alone is dropped, but other text goes on untrimmed.
    if (Settings::IsScanningOn() && !text.trimmed().isEmpty())
        m_viewModel->OnScan(text);
}

QVariantList SetPalletOrBinLocationMain::toolbar() const
{
    static const QMap<QString, QString> ways{{"PreloadMain", "Preload"}, {"MissionRequestSummary", "Mission Request"}};
    if (!ways.contains(m_callerPage))
        return {};
    return {QVariantMap{{"Description", ways[m_callerPage]}, {"IsEnabled", true}}};
}

void SetPalletOrBinLocationMain::OnToolbarItem()
{
    Navigator::instance().close(this);
}
