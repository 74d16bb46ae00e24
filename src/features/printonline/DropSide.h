#pragma once

#include "core/properties/Property.h"
#include "features/printonline/GraderDropData.h"
#include "masterdata/tables/MasterdataGraderDrop.h"

/// The left or the right half of a display between two drops. It never shows what another drop than its own packs.
class DropSide : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// While there is a drop, and while there is the same one.
    Scope m_side, m_drop{m_side};

    OPTIONAL_PROPERTY(MasterdataGraderDrop, SelectedGraderDrop, Scope::Page)
    ANNOUNCED_PROPERTY(GraderDropData, DropData, m_drop)
    /// From the first data that are retrieved until the side has no drop.
    PROPERTY(bool, PrintOneEnabled, m_side, false)

public:
    using EachPropertyNamesItsScope = void;

    DropSide()
    {
        connect(this, &DropSide::changedSelectedGraderDrop, this,
            [this] { (m_SelectedGraderDrop ? m_drop : m_side).end(); });
    }
};
