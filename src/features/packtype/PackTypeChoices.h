#pragma once

#include "features/packtype/PackTypeAttribute.h"
#include "rework/materials/MaterialFilter.h"

struct MasterdataCoolstoreIntegration;

/// The fifteen boxes: seven filters that narrow a pallet's candidate materials down, and eight attributes that are
/// saved with the new material.
class PackTypeChoices : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope &m_pallet;
    Q_PROPERTY(PackTypeAttribute *BrandFilter MEMBER BrandFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PalletBaseFilter MEMBER PalletBaseFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackManufacturerFilter MEMBER PackManufacturerFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackDescriptionFilter MEMBER PackDescriptionFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *LabelIndicatorFilter MEMBER LabelIndicatorFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackStyleFilter MEMBER PackStyleFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackGraphicFilter MEMBER PackGraphicFilter CONSTANT)
    Q_PROPERTY(PackTypeAttribute *Plant MEMBER Plant CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackIndicator MEMBER PackIndicator CONSTANT)
    Q_PROPERTY(PackTypeAttribute *PackLabel MEMBER PackLabel CONSTANT)
    Q_PROPERTY(PackTypeAttribute *CustomerLabel MEMBER CustomerLabel CONSTANT)
    Q_PROPERTY(PackTypeAttribute *SubBrand MEMBER SubBrand CONSTANT)
    Q_PROPERTY(PackTypeAttribute *ConditioningIndicator MEMBER ConditioningIndicator CONSTANT)
    Q_PROPERTY(PackTypeAttribute *TrialPackIndicator MEMBER TrialPackIndicator CONSTANT)
    Q_PROPERTY(PackTypeAttribute *TemperatureIndicator MEMBER TemperatureIndicator CONSTANT)
    PROPERTY(bool, PlantEnabled, m_pallet, true)

public:
    using EachPropertyNamesItsScope = void;

    /// What is chosen ends with the pallet.
    explicit PackTypeChoices(Scope &pallet)
        : m_pallet(pallet)
    {
    }

    PackTypeAttribute *BrandFilter = newBox(), *PalletBaseFilter = newBox(), *PackManufacturerFilter = newBox(),
                      *PackDescriptionFilter = newBox(), *LabelIndicatorFilter = newBox(), *PackStyleFilter = newBox(),
                      *PackGraphicFilter = newBox();
    PackTypeAttribute *Plant = newBox(), *PackIndicator = newBox(), *PackLabel = newBox(), *CustomerLabel = newBox(),
                      *SubBrand = newBox(), *ConditioningIndicator = newBox(), *TrialPackIndicator = newBox(),
                      *TemperatureIndicator = newBox();

    /// Fills the twelve lists that come from the masterdata, and chooses the first brand.
    void offerThoseOf(const MasterdataCoolstoreIntegration &group);
    /// Fills the other three: descriptions, styles and graphics.
    void offerThoseOf(const QList<MaterialRow> &candidates);

    /// All as the pallet has them; what a list lacks is left open.
    void preselect(const wire::PalletdataHeader &pallet);
    /// The seven filters as the pallet has them. False when none of them has changed.
    bool resetFilters(const wire::PalletdataHeader &pallet);
    /// Whether the operator has chosen any of the eight attributes otherwise.
    bool areChangedFrom(const wire::PalletdataHeader &pallet) const;

    MaterialFilter filter() const;
    /// Two brands may be of any plant, and get the pallet's own. All others are of the main plant.
    void ApplyPlantEnabled(const QString &palletPlant);
    /// Throws a CustomException of this title that names the first box that the request needs and that is empty.
    void fillIn(wire::SetPalletAttributesRequest &request, const QString &title) const;

private:
    PackTypeAttribute *newBox();
};
