#include "rework/materials/MaterialFilter.h"

#include "rework/materials/PackTypeCode.h"

namespace
{
using PalletField = QString wire::PalletdataHeader::*;
using CodePart = QString (PackTypeCode::*)() const;

const std::pair<MaterialFilter::Attribute, PalletField> palletFields[] = {
    {&MaterialRow::Material, &wire::PalletdataHeader::Material},
    {&MaterialRow::Brand, &wire::PalletdataHeader::Brand},
    {&MaterialRow::FruitSize, &wire::PalletdataHeader::FruitSize},
    {&MaterialRow::FruitClass, &wire::PalletdataHeader::FruitClass},
    {&MaterialRow::Variety, &wire::PalletdataHeader::Variety},
    {&MaterialRow::GrowingMethod, &wire::PalletdataHeader::GrowingMethod},
    {&MaterialRow::LabellingIndicator, &wire::PalletdataHeader::LabellingIndicator},
    {&MaterialRow::PackType, &wire::PalletdataHeader::PackType},
    {&MaterialRow::PackCode, &wire::PalletdataHeader::PackCode},
    {&MaterialRow::PackStyle, &wire::PalletdataHeader::PackStyle},
};

const std::pair<MaterialFilter::Attribute, CodePart> codeParts[] = {
    {&MaterialRow::PalletBase, &PackTypeCode::palletBase},
    {&MaterialRow::StackingConfiguration, &PackTypeCode::stackingConfiguration},
    {&MaterialRow::PackCategory, &PackTypeCode::packCategory},
    {&MaterialRow::PackManufacturer, &PackTypeCode::packManufacturer},
    {&MaterialRow::PackDescription, &PackTypeCode::packDescription},
    {&MaterialRow::PackGraphic, &PackTypeCode::packGraphic},
};

CodePart codePartOf(MaterialFilter::Attribute attribute)
{
    for (const auto &[listed, part] : codeParts)
        if (listed == attribute)
            return part;
    return nullptr;
}
}

MaterialFilter MaterialFilter::samePacksAs(const wire::PalletdataHeader &pallet)
{
    return MaterialFilter()
        .where([count = pallet.FruitPerPack](const MaterialRow &row) { return row.FruitPerPack == count; })
        .like(pallet,
            {&MaterialRow::PackStyle, &MaterialRow::PackManufacturer, &MaterialRow::PackDescription,
                &MaterialRow::PackGraphic, &MaterialRow::LabellingIndicator, &MaterialRow::Brand,
                &MaterialRow::FruitSize, &MaterialRow::FruitClass, &MaterialRow::GrowingMethod});
}

QString MaterialFilter::valueOf(const wire::PalletdataHeader &pallet, Attribute attribute)
{
    if (const CodePart part = codePartOf(attribute))
        return (PackTypeCode(pallet.PackType).*part)();
    for (const auto &[listed, field] : palletFields)
        if (listed == attribute)
            return pallet.*field;
    return {};
}

QStringList MaterialFilter::valuesOf(const QList<MaterialRow> &rows, Attribute attribute)
{
    QStringList values;
    for (const MaterialRow &row : rows)
        values << row.*attribute;
    values.removeDuplicates();
    return values;
}

MaterialFilter &MaterialFilter::with(Attribute attribute, const QString &value)
{
    return withAnyOf(attribute, {value});
}

MaterialFilter &MaterialFilter::withAnyOf(Attribute attribute, const QStringList &values)
{
    return where([=](const MaterialRow &row) { return values.contains(row.*attribute); });
}

MaterialFilter &MaterialFilter::without(Attribute attribute, const QString &value)
{
    return where([=](const MaterialRow &row) { return row.*attribute != value; });
}

MaterialFilter &MaterialFilter::where(Condition condition)
{
    m_conditions << std::move(condition);
    return *this;
}

MaterialFilter &MaterialFilter::like(const wire::PalletdataHeader &pallet, std::initializer_list<Attribute> attributes)
{
    for (const Attribute attribute : attributes) {
        if (codePartOf(attribute))
            PackTypeCode(pallet.PackType).requireWhole();
        with(attribute, valueOf(pallet, attribute));
    }
    return *this;
}

MaterialFilter &MaterialFilter::chosen(Attribute attribute, const std::optional<QString> &value)
{
    m_isComplete = m_isComplete && value;
    return value ? with(attribute, *value) : *this;
}

QList<MaterialRow> MaterialFilter::apply(QList<MaterialRow> rows) const
{
    for (const Condition &condition : m_conditions)
        rows.removeIf(std::not_fn(condition));
    return rows;
}
