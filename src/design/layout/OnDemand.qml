import QtQuick
import Quorvel.Design

/// Makes what stands in it when it is first needed, and keeps it from then on. For what most visits to a page never
/// show: a page opens as fast as it has few items, seen or not.
///
///     OnDemand {
///         when: root.vm.IsWeightsDialogOpen
///         BinWeights { vm: root.vm }
///     }
RoundBox { // a Loader refuses the components of a layout that says `ComponentBehavior: Bound`
    id: place

    property var when: false
    default property Component content
    property Item item: null

    onWhenChanged: if (when && !item) item = content.createObject(place)
}
