#pragma once

#include "features/roommap/older/RoomMapViewModel.h"

/// A trial of the room map's list of sizes, with four fixed entries. No tile opens it, and it draws no map.
class RoomMapViewModelNew : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(RoomMapFilterValue, FruitSizesz, Scope::Page)
    PROPERTY(QVariantList, SelectedFruitSizesz, Scope::Page)
    LIST(RoomMapFilterValue, SelectedPackStyles, Scope::Page)
    LIST(RoomMapFilterValue, SelectedStackingConfigurations, Scope::Page)
    // Other pages start with what is chosen in these two.
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedMaterialGroup, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSite, SelectedCoolstore, Scope::Page)

public:
    RoomMapViewModelNew();

    // Each takes all that a box has selected, once. No selection at all leaves the list as it is.
    Q_INVOKABLE void OnSetSelectedPackStyles(const QVariantList &selection);
    Q_INVOKABLE void OnSetSelectedStackingConfiguration(const QVariantList &selection);

private:
    void take(const QVariantList &selection, ObservableList<RoomMapFilterValue> &list, const QString &failureTitle);
};
