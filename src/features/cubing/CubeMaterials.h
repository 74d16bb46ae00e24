#pragma once

#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataLabelIndicator.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataPalletBase.h"
#include "masterdata/tables/MasterdataSubBrand.h"
#include "masterdata/tables/MasterdataTrialPackIndicator.h"
#include "rework/header/LabelChoices.h"
#include "rework/materials/MaterialFilter.h"
#include "rework/materials/RepalMaterial.h"

/// What a pallet is to become: four attributes that narrow the server's materials down, the material that comes of
/// them, and five labels. CubeMaterialPanel shows it.
class CubeMaterials : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope m_ofSource;
    /// The pallet that gets the material.
    Scope m_ofLabelled;

    LIST(MasterdataBrand, BrandCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBrand, SelectedBrand, m_ofSource)
    LIST(MasterdataPalletBase, PalletBaseCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPalletBase, SelectedPalletBase, m_ofSource)
    LIST(MasterdataPackManufacturer, PackManufactureCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackManufacturer, SelectedPackManufacture, m_ofSource)
    LIST(MasterdataLabelIndicator, LabellingIndicatorCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLabelIndicator, SelectedLabellingIndicator, m_ofSource)

    LIST(RepalMaterial, MaterialCollection, m_ofSource)
    OPTIONAL_PROPERTY(RepalMaterial, SelectedPackType, m_ofSource)
    Q_PROPERTY(QString NewPackCategory READ getNewPackCategory NOTIFY changedSelectedPackType)

    LIST(MasterdataPackIndicator, PackIndicatorCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackIndicator, SelectedPackIndicator, m_ofLabelled)
    LIST(MasterdataSubBrand, SubBrandCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSubBrand, SelectedSubBrand, m_ofLabelled)
    LIST(MasterdataPackLabel, PackLabelCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackLabel, SelectedPackLabel, m_ofLabelled)
    LIST(MasterdataTrialPackIndicator, TrialPackingIndicatorCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTrialPackIndicator, SelectedTrialPackingIndicator, m_ofLabelled)
    LIST(MasterdataCustomerLabel, CustomerLabelCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataCustomerLabel, SelectedCustomerLabel, m_ofLabelled)

public:
    using EachPropertyNamesItsScope = void;

    /// The height of the materials that are offered.
    enum Height { HiCube, Normal };

    CubeMaterials(Height height, const CoolstoreChoice &header);

    QString getNewPackCategory() const;
    /// Throws a CustomException when there is none.
    RepalMaterial requireMaterial() const;

    /// Offers those of these materials that suit the source, and presets the four attributes as it has them.
    /// The server may have refused to list any.
    void offer(const wire::PalletdataHeader &source, const QList<MaterialRow> &valid, const QString &refusal);
    void forgetSource() { m_ofSource.end(); }
    void forgetLabels() { m_ofLabelled.end(); }
    /// Does nothing until all four attributes are chosen.
    Q_INVOKABLE void Material_ApplyCommand();
    /// Takes back every choice: the nine boxes are as the source has them.
    Q_INVOKABLE void PackType_ClearedCommand();

    QCoro::Task<> offerLabelsOfAllGroups();
    void offerLabelsOfGroup();
    /// A code that the material group lacks leaves its box empty.
    void presetLabels(const wire::PalletdataHeader &pallet);
    /// What was chosen for the pallet as it stood `before`, for the same pallet as it is `now`.
    void chooseAgain(
        const wire::PalletdataHeader &chosen, const wire::PalletdataHeader &before, wire::PalletdataHeader now);
    /// Absent where a box is empty.
    LabelChoices::Codes chosenLabels() const;
    /// The pallet with the labels and indicators that are chosen, and without those that were taken off. It keeps a
    /// code that `presetLabels` couldn't choose.
    wire::PalletdataHeader relabelled(wire::PalletdataHeader pallet) const;

private:
    void offerAttributes();
    void presetAttributes();

    const Height m_height;
    const CoolstoreChoice &m_header;
    Scoped<wire::PalletdataHeader> m_source{m_ofSource};
    Scoped<QString> m_refusal{m_ofSource};
    /// Of the right height, in the source's pack style and fruit size.
    Scoped<QList<MaterialRow>> m_suitable{m_ofSource};
};
