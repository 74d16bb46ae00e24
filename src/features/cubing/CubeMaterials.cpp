#include "features/cubing/CubeMaterials.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "rework/materials/PackTypeCode.h"

namespace
{
template <class Row> QList<Row> withCodes(QList<Row> rows, const QStringList &codes, QString Row::*code = &Row::Code)
{
    rows.removeIf([&](const Row &row) { return !codes.contains(row.*code); });
    return rows;
}

template <class Row> QString codeOf(const Optional<Row> &choice)
{
    return choice ? choice->Code : QString();
}
}

CubeMaterials::CubeMaterials(Height height, const CoolstoreChoice &header)
    : m_height(height)
    , m_header(header)
{
}

QString CubeMaterials::getNewPackCategory() const
{
    if (!m_SelectedPackType)
        return "";
    const RepalMaterial &material = *m_SelectedPackType;
    if (m_height == HiCube)
        return material.PalletBase + material.StackingConfiguration + material.PackStyle;
    return PackTypeCode(material.PackType).packCategory();
}

RepalMaterial CubeMaterials::requireMaterial() const
{
    if (!m_SelectedPackType)
        throw CustomException(("There is no available material!\n\n" + *m_refusal).trimmed(), "Validation Failed");
    return *m_SelectedPackType;
}

void CubeMaterials::offer(const wire::PalletdataHeader &source, const QList<MaterialRow> &valid, const QString &refusal)
{
    forgetSource();
    *m_source = source;
    *m_refusal = refusal;
    *m_suitable = MaterialFilter()
                      .where([this](const MaterialRow &row) {
                          return (row.StackingConfiguration == "N") == (m_height == Normal);
                      })
                      .like(source, {&MaterialRow::PackStyle, &MaterialRow::FruitSize})
                      .apply(valid);
    offerAttributes();
    presetAttributes();
}

void CubeMaterials::PackType_ClearedCommand()
{
    presetAttributes();
    presetLabels(*m_source);
    Dialogs::instance().showToast("Your choices are taken back.");
}

void CubeMaterials::presetAttributes()
{
    m_MaterialCollection.clear();
    setSelectedPackType({});

    const PackTypeCode packType(m_source->PackType);
    setSelectedBrand(firstWith(m_BrandCollection, &MasterdataBrand::Code, m_source->Brand));
    setSelectedPalletBase(firstWith(m_PalletBaseCollection, &MasterdataPalletBase::Code, packType.palletBase()));
    setSelectedPackManufacture(firstWith(
        m_PackManufactureCollection, &MasterdataPackManufacturer::PackManufacturerCode, packType.packManufacturer()));
    setSelectedLabellingIndicator(
        firstWith(m_LabellingIndicatorCollection, &MasterdataLabelIndicator::Code, m_source->LabellingIndicator));
    Material_ApplyCommand();
}

void CubeMaterials::offerAttributes()
{
    const auto values = std::bind_front(MaterialFilter::valuesOf, *m_suitable);
    const int groupId = m_header.groupId();
    const int materialGroupId = m_header.getSelectedMaterialGroup()->MaterialGroupID;

    auto brands = withCodes(BOMasterdataRework::GetBrands(groupId), values(&MaterialRow::Brand));
    if (brands.isEmpty())
        brands = withCodes(BOMasterdataRework::GetBrands(materialGroupId), values(&MaterialRow::Brand));
    m_BrandCollection.replaceRange(brands);
    m_PalletBaseCollection.replaceRange(
        withCodes(BOMasterdataRework::GetPalletBase(materialGroupId), values(&MaterialRow::PalletBase)));
    m_PackManufactureCollection.replaceRange(withCodes(BOMasterdataRework::GetPackManufacturers(groupId),
        values(&MaterialRow::PackManufacturer), &MasterdataPackManufacturer::PackManufacturerCode));
    m_LabellingIndicatorCollection.replaceRange(
        withCodes(BOMasterdataRework::GetLabelIndicators(groupId), values(&MaterialRow::LabellingIndicator)));
}

void CubeMaterials::Material_ApplyCommand()
{
    auto filter = MaterialFilter()
                      .chosen(&MaterialRow::Brand, m_SelectedBrand)
                      .chosen(&MaterialRow::PalletBase, m_SelectedPalletBase)
                      .chosen(&MaterialRow::PackManufacturer, m_SelectedPackManufacture,
                          &MasterdataPackManufacturer::PackManufacturerCode)
                      .chosen(&MaterialRow::LabellingIndicator, m_SelectedLabellingIndicator);
    if (!filter.isComplete() || m_suitable->isEmpty())
        return;

    filter.like(*m_source,
        {&MaterialRow::Variety, &MaterialRow::FruitClass, &MaterialRow::GrowingMethod, &MaterialRow::PackGraphic});
    // Another maker describes the same pack in a code of its own.
    const bool isSameMaker
        = m_SelectedPackManufacture->PackManufacturerCode == PackTypeCode(m_source->PackType).packManufacturer();
    if (isSameMaker || m_height == Normal)
        filter.like(*m_source, {&MaterialRow::PackDescription});

    QList<RepalMaterial> materials;
    for (const MaterialRow &row : filter.apply(*m_suitable))
        materials << RepalMaterial::from(row);
    m_MaterialCollection.replaceRange(materials);
    setSelectedPackType(firstOf(materials));
}

QCoro::Task<> CubeMaterials::offerLabelsOfAllGroups()
{
    m_PackIndicatorCollection.replaceRange(co_await BOMasterdataRework::GetPackIndicatorAsync());
    m_SubBrandCollection.replaceRange(co_await BOMasterdataRework::GetSubBrandAsync());
    m_PackLabelCollection.replaceRange(co_await BOMasterdataRework::GetPackLabelAsync());
    m_TrialPackingIndicatorCollection.replaceRange(co_await BOMasterdataRework::GetTrialPackingIndicatorAsync());
    m_CustomerLabelCollection.replaceRange(co_await BOMasterdataRework::GetCustomerLabelAsync());
}

void CubeMaterials::offerLabelsOfGroup()
{
    const int groupId = m_header.groupId();
    m_PackIndicatorCollection.replaceRange(BOMasterdataRework::GetPackIndicators(groupId));
    m_SubBrandCollection.replaceRange(BOMasterdataRework::GetSubBrands(groupId));
    m_PackLabelCollection.replaceRange(BOMasterdataRework::GetPackLabels(groupId));
    m_TrialPackingIndicatorCollection.replaceRange(BOMasterdataRework::GetTrialPackIndicators(groupId));
    m_CustomerLabelCollection.replaceRange(BOMasterdataRework::GetCustomerLabels(groupId));
}

void CubeMaterials::presetLabels(const wire::PalletdataHeader &pallet)
{
    const int groupId = m_header.groupId();
    setSelectedPackIndicator(BOMasterdataRework::GetPackIndicatorByCode(groupId, pallet.PackIndicator));
    setSelectedSubBrand(BOMasterdataRework::GetSubBrandByCode(groupId, pallet.SubBrand));
    setSelectedPackLabel(BOMasterdataRework::GetPackLabelByCode(groupId, pallet.PackLabel));
    setSelectedTrialPackingIndicator(
        BOMasterdataRework::GetTrialPackIndicatorByCode(groupId, pallet.TrialPackingIndicator));
    setSelectedCustomerLabel(BOMasterdataRework::GetCustomerLabelByCode(groupId, pallet.CustomerLabel));
}

void CubeMaterials::chooseAgain(
    const wire::PalletdataHeader &chosen, const wire::PalletdataHeader &before, wire::PalletdataHeader now)
{
    using Header = wire::PalletdataHeader;
    for (QString Header::*label : {&Header::PackIndicator, &Header::SubBrand, &Header::PackLabel,
             &Header::TrialPackingIndicator, &Header::CustomerLabel})
        if (chosen.*label != before.*label)
            now.*label = chosen.*label;
    presetLabels(now);
    if (const auto material = firstWith(m_MaterialCollection, &RepalMaterial::Material, chosen.Material))
        setSelectedPackType(material);
}

LabelChoices::Codes CubeMaterials::chosenLabels() const
{
    return {codeOf(m_SelectedPackLabel), codeOf(m_SelectedPackIndicator), codeOf(m_SelectedCustomerLabel)};
}

wire::PalletdataHeader CubeMaterials::relabelled(wire::PalletdataHeader pallet) const
{
    using Lists = BOMasterdataRework;
    const int groupId = m_header.groupId();
    const auto relabel = [](QString &code, const auto &choice, const auto &preset) {
        if (choice || preset)
            code = choice ? choice->Code : "";
    };
    relabel(
        pallet.PackIndicator, m_SelectedPackIndicator, Lists::GetPackIndicatorByCode(groupId, pallet.PackIndicator));
    relabel(pallet.SubBrand, m_SelectedSubBrand, Lists::GetSubBrandByCode(groupId, pallet.SubBrand));
    relabel(pallet.PackLabel, m_SelectedPackLabel, Lists::GetPackLabelByCode(groupId, pallet.PackLabel));
    relabel(pallet.TrialPackingIndicator, m_SelectedTrialPackingIndicator,
        Lists::GetTrialPackIndicatorByCode(groupId, pallet.TrialPackingIndicator));
    relabel(
        pallet.CustomerLabel, m_SelectedCustomerLabel, Lists::GetCustomerLabelByCode(groupId, pallet.CustomerLabel));
    return pallet;
}
