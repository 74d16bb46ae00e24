#include "features/printonline/ViewOnlineViewModel.h"

#include "core/errors/CustomException.h"
#include "masterdata/Masterdata.h"
#include "server/Ask.h"

ViewOnlineViewModel::ViewOnlineViewModel()
{
    setTitle("View Online");
    connect(&m_choice, &GraderDropChoice::changedSelectedGraderDrop, this, [this] { m_work.end(); });
}

QCoro::Task<> ViewOnlineViewModel::Load()
{
    co_await ask(Masterdata::GetPrintOnlineMasterdata(), {.tells = Asking::Nothing}); // what the device has will do
    m_choice.Refresh();
}

void ViewOnlineViewModel::RefreshDropData()
{
    runAlone([this]() -> QCoro::Task<> {
        const auto job = co_await ask(m_choice.packJobOf(m_choice.getSelectedGraderDrop()),
            {.busy = "Getting Data, please wait...", .tells = Asking::Nothing});
        if (!job) // or the old data would pass for fresh
            throw CustomException("Cannot connect to Tarsel Pack Online screen.", "");
        setDropData(dropDataOf(*job));
    });
}
