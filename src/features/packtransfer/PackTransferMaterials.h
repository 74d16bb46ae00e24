#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/Property.h"
#include "rework/materials/MaterialFilter.h"

/// One entry of a picker.
struct PackTransferIndicator {
    RECORD(PackTransferIndicator)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

/// The materials that a source's fruit may be packed as, and the five pickers that narrow them down. Each begins with
/// "All". A material is only ever chosen by the operator, or by the destination pallet that they scan.
class PackTransferMaterials : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(PackTransferIndicator, PackStyles)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackStyle)
    LIST(PackTransferIndicator, Brands)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedBrand)
    LIST(PackTransferIndicator, Manufacturers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedManufacturer)
    LIST(PackTransferIndicator, PackDescription)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackDescription)
    LIST(PackTransferIndicator, PackGraphics)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackGraphic)
    /// Those that pass the pickers.
    LIST(wire::PopulateRollingRepalMaterialModel, ValidMaterials)
    OPTIONAL_PROPERTY(wire::PopulateRollingRepalMaterialModel, SelectedValidMaterial)

public:
    /// Keeps those of the source's fruit in another pack style, and sets the pickers as near to the source as they go.
    void offer(int groupId, const wire::PalletdataHeader &source, const QList<MaterialRow> &materials);
    void clear();
    /// Empties the pickers, and leaves the materials.
    void ResetMaterialIndicators();

    /// After the operator has changed a picker: filters anew, and drops the chosen material.
    Q_INVOKABLE void OnPalletIndicatorChanged();
    /// Sets the picker to what the chosen material has, so that an existing pallet of it fits too.
    void choosePackStyleOfMaterial();
    /// Chooses what an existing destination is made of, without filtering anew. Throws a CustomException about the
    /// first thing that isn't on offer, and then changes nothing.
    void CheckAndSetPalletAttributes(const wire::PalletdataHeader &destination, const wire::PalletdataHeader &source);

private:
    void BuildAttributeDataForMaterialsRange(int groupId);
    void RefreshValidMaterialsForIndicators();

    QList<MaterialRow> m_ValidPackTransferMaterials;
};
