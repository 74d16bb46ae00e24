#include "features/settings/multi/SettingsMulti.h"

#include "core/pages/PageEntry.h"
#include "design/dialogs/JexPopup.h"
#include "masterdata/GraderLineMasterdata.h"
#include "masterdata/Masterdata.h"
#include "server/Ask.h"
#include "settings/Settings.h"

static const PageEntry multi(
    "SettingsMulti", [](const QVariantMap &arguments) { return std::make_shared<SettingsMulti>(arguments); });

SettingsMulti::SettingsMulti(const QVariantMap &arguments)
    : SettingsPage("SettingsMulti", arguments)
{
}

QUrl SettingsMulti::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Settings/SettingsMultiLayout.qml");
}

void SettingsMulti::RefreshMasterData()
{
    launch(shared_from_this(), [this]() -> QCoro::Task<> {
        const JexPopup question("No", "Yes");
        const JexPopup::Action answer = co_await question.ShowDialog(ControlType::JexDialogType::Confirm,
            "Refresh Master Data", "This will delete and re-download all master-data. Do you want to continue?");
        if (answer == JexPopupDialogAction::Confirmed)
            co_await ask(refresh(), {.busy = "Getting Masterdata, please wait...", .title = "Master Data"});
    });
}

QCoro::Task<> SettingsMulti::refresh()
{
    co_await Masterdata::GetBinReceipts(); // has the pallet types of "Bin filling"
    co_await refreshGraderLineMasterdata();
    Settings::setLastRefreshTZMultiMasterData(DateTime::now());
    co_await viewModel()->Load();
}
