/*
 * Measures how long the icon preview and a refreshed list of cards take to appear. Each step is
 * started through untilShown, which waits for a painted frame in which a visible item has the
 * expected object name. The list page has to be the root and on screen before its view model is
 * refreshed, and the icon page is pushed on top of it last.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/pages/WorkPage.h"
#include "features/gallery/cards/CardListDemoViewModel.h"

#include <QQuickItem>

namespace
{
// Searches the tree depth first and stops at the first match. An invisible item ends its branch,
// so nothing inside a hidden page is found.
bool hasItem(const QQuickItem *item, const QString &name)
{
    return item->isVisible()
        && (item->objectName() == name
            || std::ranges::any_of(item->childItems(), [&](const QQuickItem *child) { return hasItem(child, name); }));
}
}

/// The two demos that put the most on screen at once. The first time also compiles their layouts.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Packhouse packhouse;
    Application application;
    if (!application.showWindow() || !startSignedIn(application, packhouse))
        return 1;
    QQuickWindow *window = application.window();
    window->resize(1280, 800);
    Navigator &navigator = Navigator::instance();
    // The clock starts before the step, so the time includes the step's own work as well as the
    // layout and painting after it.
    const auto untilShown = [&](const QString &name, const std::function<void()> &step) {
        const auto start = Clock::now();
        step();
        return since(start, painted(window, [&] { return hasItem(window->contentItem(), name); }));
    };

    const auto list = std::static_pointer_cast<WorkPage>(PageEntry::make("CardListIndex"));
    // The time is dropped on purpose: this only brings the page up, so that "Refresh" is measured
    // without it.
    untilShown("page_content", [&] { navigator.setRoot(list); });
    const double cards
        = untilShown("card", [&] { qobject_cast<CardListDemoViewModel *>(list->viewModel())->Refresh(); });
    const double icons = untilShown("iconsView", [&] { navigator.push(PageEntry::make("IconPreviewPage")); });

    bool isGood = report("\"View Icons\" to its first frame", icons, "ms", 1000);
    isGood &= report("\"Refresh\" to the first frame of 100 cards", cards, "ms", 300);
    application.finish();
    return isGood ? 0 : 1;
}
