#pragma once

#include "core/pages/Property.h"
#include "features/printonline/GraderDropData.h"
#include "masterdata/tables/MasterdataGraderDrop.h"

/// The left or the right half of a display between two drops. It never shows what another drop than its own packs.
class DropSide : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    OPTIONAL_PROPERTY(MasterdataGraderDrop, SelectedGraderDrop)
    ANNOUNCED_PROPERTY(GraderDropData, DropData)
    /// From the first data that are retrieved until the side has no drop.
    PROPERTY(bool, PrintOneEnabled, false)

public:
    DropSide()
    {
        connect(this, &DropSide::changedSelectedGraderDrop, this, [this] {
            setDropData({});
            if (!m_SelectedGraderDrop)
                setPrintOneEnabled(false);
        });
    }
};
