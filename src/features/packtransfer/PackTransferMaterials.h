#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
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
    Scope m_source;
    Scope m_pickers{m_source};

    LIST(PackTransferIndicator, PackStyles, m_pickers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackStyle, m_pickers)
    LIST(PackTransferIndicator, Brands, m_pickers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedBrand, m_pickers)
    LIST(PackTransferIndicator, Manufacturers, m_pickers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedManufacturer, m_pickers)
    LIST(PackTransferIndicator, PackDescription, m_pickers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackDescription, m_pickers)
    LIST(PackTransferIndicator, PackGraphics, m_pickers)
    OPTIONAL_PROPERTY(PackTransferIndicator, SelectedPackGraphic, m_pickers)
    /// Those that pass the pickers.
    LIST(wire::PopulateRollingRepalMaterialModel, ValidMaterials, m_source)
    OPTIONAL_PROPERTY(wire::PopulateRollingRepalMaterialModel, SelectedValidMaterial, m_source)

public:
    using EachPropertyNamesItsScope = void;

    /// Keeps those of the source's fruit in another pack style, and sets the pickers as near to the source as they go.
    void offer(int groupId, const wire::PalletdataHeader &source, const QList<MaterialRow> &materials);
    void clear() { m_source.end(); }
    /// Empties the pickers, and leaves the materials.
    void ResetMaterialIndicators() { m_pickers.end(); }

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

    Scoped<QList<MaterialRow>> m_ValidPackTransferMaterials{m_source};
};
