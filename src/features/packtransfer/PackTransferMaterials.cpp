#include "features/packtransfer/PackTransferMaterials.h"

#include "core/errors/CustomException.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "pallets/header/FirstWith.h"
#include "rework/materials/PackTypeCode.h"

namespace
{
using Indicator = PackTransferIndicator;
constexpr auto anyCode = "All";

template <class Describe>
QList<Indicator> indicatorsOf(const QList<MaterialRow> &rows, MaterialFilter::Attribute attribute, Describe describe)
{
    QStringList codes = MaterialFilter::valuesOf(rows, attribute);
    std::ranges::sort(codes, [](const QString &a, const QString &b) { return a.localeAwareCompare(b) < 0; });
    QList<Indicator> indicators{{anyCode, ""}};
    for (const QString &code : std::as_const(codes))
        indicators.append({code, describe(code)});
    return indicators;
}

template <class Row> QString descriptionIn(const std::optional<Row> &row, QString Row::*field = &Row::Description)
{
    return row ? (*row).*field : "";
}

std::optional<Indicator> indicatorIn(const ObservableList<Indicator> &picker, const QString &code)
{
    return firstWith(picker, &Indicator::Code, code);
}

/// Nothing where every code passes.
std::optional<QString> restrictionOf(const Optional<Indicator> &choice)
{
    return choice && choice->Code != anyCode ? std::optional(choice->Code) : std::nullopt;
}
}

void PackTransferMaterials::offer(
    int groupId, const wire::PalletdataHeader &source, const QList<MaterialRow> &materials)
{
    *m_ValidPackTransferMaterials = MaterialFilter()
                                        .like(source,
                                            {&MaterialRow::FruitSize, &MaterialRow::FruitClass,
                                                &MaterialRow::GrowingMethod, &MaterialRow::LabellingIndicator})
                                        .without(&MaterialRow::PackStyle, source.PackStyle)
                                        .apply(materials);
    BuildAttributeDataForMaterialsRange(groupId);

    const auto nearest = [&](const ObservableList<Indicator> &picker, MaterialFilter::Attribute attribute) {
        return indicatorIn(picker, MaterialFilter::valueOf(source, attribute)).value_or(picker.first());
    };
    setSelectedPackStyle(nearest(m_PackStyles, &MaterialRow::PackStyle));
    setSelectedBrand(nearest(m_Brands, &MaterialRow::Brand));
    setSelectedManufacturer(nearest(m_Manufacturers, &MaterialRow::PackManufacturer));
    setSelectedPackDescription(nearest(m_PackDescription, &MaterialRow::PackDescription));
    setSelectedPackGraphic(nearest(m_PackGraphics, &MaterialRow::PackGraphic));
    RefreshValidMaterialsForIndicators();
}

void PackTransferMaterials::OnPalletIndicatorChanged()
{
    if (!m_ValidPackTransferMaterials->isEmpty())
        RefreshValidMaterialsForIndicators();
}

void PackTransferMaterials::choosePackStyleOfMaterial()
{
    setSelectedPackStyle(indicatorIn(m_PackStyles, m_SelectedValidMaterial->PackStyle));
}

void PackTransferMaterials::CheckAndSetPalletAttributes(
    const wire::PalletdataHeader &destination, const wire::PalletdataHeader &source)
{
    const auto require = [](bool isMet, const QString &words) {
        if (!isMet)
            throw CustomException("Source Pallet " + words, "Invalid Source Pallet");
    };
    const QString notOnOffer = " does not match any valid Materials.";
    const PackTypeCode sourceType(source.PackType);

    require(m_SelectedPackStyle && m_SelectedPackStyle->Code == destination.PackStyle,
        "PackStyle (" + destination.PackStyle + ") does not match the selected Material.");
    const auto brand = indicatorIn(m_Brands, destination.Brand);
    require(brand.has_value(), "Brand" + notOnOffer);
    const auto graphic = indicatorIn(m_PackGraphics, sourceType.packGraphic());
    require(graphic.has_value(), "Pack Graphic" + notOnOffer);
    const auto manufacturer = indicatorIn(m_Manufacturers, sourceType.packManufacturer());
    require(manufacturer.has_value(), "PackManufacturer" + notOnOffer);
    const auto material = firstWith(m_ValidMaterials, &MaterialRow::Material, destination.Material);
    require(material.has_value(), "Material" + notOnOffer);

    setSelectedBrand(brand);
    setSelectedPackGraphic(graphic);
    setSelectedManufacturer(manufacturer);
    setSelectedValidMaterial(material);
}

void PackTransferMaterials::BuildAttributeDataForMaterialsRange(int groupId)
{
    using Lists = BOMasterdataRework;
    const QList<MaterialRow> &rows = *m_ValidPackTransferMaterials;
    m_PackStyles.replaceRange(indicatorsOf(rows, &MaterialRow::PackStyle,
        [=](const QString &code) { return descriptionIn(Lists::GetPackStyleByCode(groupId, code)); }));
    m_Brands.replaceRange(indicatorsOf(rows, &MaterialRow::Brand,
        [=](const QString &code) { return descriptionIn(Lists::GetBrandByBrandCode(groupId, code)); }));
    m_Manufacturers.replaceRange(indicatorsOf(rows, &MaterialRow::PackManufacturer, [=](const QString &code) {
        return descriptionIn(
            Lists::GetPackManufactureByCode(groupId, code), &MasterdataPackManufacturer::PackManufacturerDescription);
    }));
    m_PackDescription.replaceRange(indicatorsOf(rows, &MaterialRow::PackDescription, std::identity()));
    m_PackGraphics.replaceRange(indicatorsOf(rows, &MaterialRow::PackGraphic, std::identity()));
}

void PackTransferMaterials::RefreshValidMaterialsForIndicators()
{
    const auto hasDescription = [wanted = restrictionOf(m_SelectedPackDescription)](const MaterialRow &row) {
        return !wanted || PackTypeCode(row.PackType).packDescription() == *wanted;
    };
    setSelectedValidMaterial({});
    m_ValidMaterials.replaceRange(MaterialFilter()
                                      .chosen(&MaterialRow::PackStyle, restrictionOf(m_SelectedPackStyle))
                                      .chosen(&MaterialRow::Brand, restrictionOf(m_SelectedBrand))
                                      .chosen(&MaterialRow::PackGraphic, restrictionOf(m_SelectedPackGraphic))
                                      .chosen(&MaterialRow::PackManufacturer, restrictionOf(m_SelectedManufacturer))
                                      .where(hasDescription)
                                      .apply(*m_ValidPackTransferMaterials));
}
