#include "features/printonline/LabelRequestViewModel.h"

#include "core/errors/CustomException.h"
#include "database/Rows.h"
#include "server/Ask.h"
#include "server/clients/PrintClient.h"
#include "settings/Settings.h"

void LabelRequestViewModel::UpdateGrid()
{
    using Station = MasterdataPrintingStation;
    using Drop = MasterdataPrintingStationDrop;
    run([this]() -> QCoro::Task<> {
        const int id = Settings::PrintingStationId();
        setPrintingStationId(id);
        setPrintingStationModel(Rows<Station>().where(&Station::PrintingStationId, id).first());
        if (id == 0) {
            m_Drops.clear();
            throw CustomException("Please set the Printing Station in the Settings", "Printing Station");
        }
        m_Drops.replaceRange(Rows<Drop>().where(&Drop::PrintingStationId, id).list().mid(0, tiles()));
        co_return;
    });
}

void LabelRequestViewModel::MaterialClicked(int plcId)
{
    run([plcId]() -> QCoro::Task<> {
        co_await ask(PrintClient().PrintRequestAsync({plcId}), {.title = "Error Printing Label"});
    });
}
