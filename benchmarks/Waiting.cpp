#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"

#include <QQuickWindow>

using namespace std::chrono_literals;

namespace
{
/// What all threads of the client use, in percent of one core, once that which has just come up is drawn.
double load()
{
    runFor(1s);
    return loadDuring([] { runFor(3s); });
}
}

/// What the battery pays while the client waits, on a tablet's display. The page stays busy under what it asks.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Application application;
    if (!application.showWindow())
        return 1;
    application.window()->resize(1280, 800);

    BaseViewModel *viewModel = nullptr;
    run("Start", [&]() -> QCoro::Task<> {
        co_await application.start();
        co_await Navigator::instance().open("PalletEnquiryDetails");
        viewModel = Navigator::instance().current()->property("viewModel").value<BaseViewModel *>();
    });
    if (!viewModel)
        return 1;
    bool isGood = report("A page waits for a scan", load(), "%", 5);

    const auto busy = viewModel->busy();
    const BusyMessage message("Retrieving pallet data, please wait...");
    isGood &= report("The spinners turn", load(), "%", 5);

    Dialogs &dialogs = Dialogs::instance();
    launch(nullptr, [&] { return dialogs.showError("Invalid Pallet Number.", "Oops"); });
    isGood &= report("An alert waits for the operator", load(), "%", 5);
    dialogs.closeAll();

    launch(nullptr, [&]() -> QCoro::Task<> { co_await dialogs.prompt({}, "Password", DialogRequest::PasswordEntry); });
    isGood &= report("A prompt waits for the operator", load(), "%", 5);
    dialogs.closeAll();

    application.finish();
    return isGood ? 0 : 1;
}
