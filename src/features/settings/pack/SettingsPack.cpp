#include "features/settings/pack/SettingsPack.h"

#include "core/dialogs/TellOperator.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

static const PageEntry pack(
    "SettingsPack", [](const QVariantMap &arguments) { return std::make_shared<SettingsPack>(arguments); });

SettingsPack::SettingsPack(const QVariantMap &arguments)
    : SettingsPage("SettingsPack", arguments)
{
}

QUrl SettingsPack::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Settings/SettingsPackLayout.qml");
}

void SettingsPack::Open(const QString &page)
{
    launch(shared_from_this(), [this, page]() -> QCoro::Task<> {
        const auto shared = std::static_pointer_cast<SettingsViewModel>(viewModel()->shared_from_this());
        const QVariantMap arguments{{"viewModel", QVariant::fromValue(shared)}};
        if (const Thrown error = co_await errorOf(Navigator::instance().open(page, arguments)))
            co_await tellOperator(error, "Error");
    });
}
