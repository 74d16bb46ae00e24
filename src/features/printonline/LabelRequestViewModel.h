#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataPrintingStation.h"
#include "masterdata/tables/MasterdataPrintingStationDrop.h"

/// Asks the line for a label with one tap, at a drop of the printing station that the device is set up for.
class LabelRequestViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// 0 on a device that has none.
    PROPERTY(int, PrintingStationId, Scope::Page, 0)
    OPTIONAL_PROPERTY(MasterdataPrintingStation, PrintingStationModel, Scope::Page)
    /// The station's first ones, one for each tile.
    LIST(MasterdataPrintingStationDrop, Drops, Scope::Page)
    Q_PROPERTY(int Tiles READ tiles CONSTANT)

public:
    LabelRequestViewModel() { setTitle("Label Request"); }

    static int tiles() { return 4; }

    void Start() override { UpdateGrid(); }
    void Resume() override { UpdateGrid(); }
    /// Each tap is a request of its own, and waits for no other.
    Q_INVOKABLE void MaterialClicked(int plcId);

private:
    void UpdateGrid();
};
