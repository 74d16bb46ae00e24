#include "design/pages/WorkPage.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/pages/Navigator.h"
#include "design/inputs/Entries.h"
#include "design/pages/ErrorPage.h"
#include "device/Notices.h"

WorkPage::WorkPage(
    const QString &name, std::shared_ptr<BaseViewModel> viewModel, Options options, const QString &callerPage)
    : BaseContentPage(std::move(viewModel))
    , m_options(std::move(options))
{
    setObjectName(name);
    m_options.menu.removeIf(
        [&](const Way &way) { return way.from.value_or(callerPage) != callerPage || (way.when && !way.when()); });
}

void WorkPage::appearing()
{
    BaseContentPage::appearing();
    if (std::exchange(m_hasStarted, true))
        viewModel()->Resume();
    else
        viewModel()->Start();
}

void WorkPage::disappearing()
{
    if (!m_options.takesScansUnderErrorPage || !qobject_cast<ErrorPage *>(Navigator::instance().current()))
        BaseContentPage::disappearing();
}

void WorkPage::closed()
{
    BaseContentPage::closed();
    viewModel()->Leave();
}

bool WorkPage::OnScan(const QString &text)
{
    const bool isAgain = std::exchange(m_lastScan, text) == text; // else a place may be meant for the next pallet
    const DialogRequest *open = Dialogs::instance().current();
    if (isAgain && open && open->asksAbout(text)) // behind its "Yes, remove it" this would be added again
        return true;
    BaseViewModel *vm = viewModel();
    const BaseViewModel::Texts texts = Entries::typedBefore(text, this);
    if (texts.isEmpty() && !vm->isGoingOn())
        return vm->TakeScan(text);
    vm->goOn(texts, [=](bool isRefused) {
        if (isRefused)
            Utils::ShowSnackbar("Not done: " + AboutScan::shortened(text), true);
        else if (!vm->TakeScan(text))
            Utils::TellMissedScan(text);
    });
    return true;
}

QVariantList WorkPage::toolbar() const
{
    QVariantList items;
    for (const Way &way : m_options.menu)
        items << QVariantMap{{"Description", way.text}, {"IsEnabled", way.isEnabled}};
    return items;
}

void WorkPage::OnToolbarItem(const QString &description)
{
    const auto way = std::ranges::find(std::as_const(m_options.menu), description, &Way::text);
    if (way == m_options.menu.cend() || !way->isEnabled || m_isOpening)
        return;
    if (way->opens.isEmpty())
        backPressed();
    else
        launch(shared_from_this(), [this, way = *way] { return follow(way); });
}

QCoro::Task<> WorkPage::follow(Way way)
{
    Navigator &navigator = Navigator::instance();
    const QVariantMap arguments{{"callerPage", name()}};
    m_isOpening = true;
    const Thrown error = co_await errorOf(
        way.orBack ? navigator.OpenPage(way.opens, arguments) : navigator.open(way.opens, arguments));
    m_isOpening = false;
    if (error)
        co_await tellOperator(error, "Error");
}
