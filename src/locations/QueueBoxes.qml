import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Locations

/// What waits to be sent and what failed, always up to date; a tap shows those moves. It needs nothing of the page.
StackBox {
    id: boxes

    property alias busyText: queue.BusyText
    property alias isCurrentBackEndOnly: queue.IsCurrentBackEndOnly

    orientation: Qt.Horizontal

    QueueCounters {
        id: queue
    }
    CountBox {
        automationId: "lblBatchAll"
        caption: AppResources.Batched_Count_
        color: queue.BatchCountColor
        note: queue.IsVisibleWhenSending ? "Sending ..." : ""
        value: queue.LocTransCount
        onTapped: queue.OnShowBatches("All")
    }
    CountBox {
        automationId: "lblBatchErr"
        caption: AppResources.Error_Count_
        color: "lightcyan"
        ink: "#d00000"
        value: queue.LocTransErrCount
        onTapped: queue.OnShowBatches("Error")
    }
}
