#include "features/packtype/PackTypeChoices.h"

#include "core/errors/CustomException.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataConditioningIndicator.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataCustomerLabel.h"
#include "masterdata/tables/MasterdataLabelIndicator.h"
#include "masterdata/tables/MasterdataPackIndicator.h"
#include "masterdata/tables/MasterdataPackLabel.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataPalletBase.h"
#include "masterdata/tables/MasterdataPlant.h"
#include "masterdata/tables/MasterdataSubBrand.h"
#include "masterdata/tables/MasterdataTemperatureIndicator.h"
#include "masterdata/tables/MasterdataTrialPackIndicator.h"
#include "pallets/header/FirstWith.h"
#include "rework/materials/PackTypeCode.h"

namespace
{
using Header = wire::PalletdataHeader;
using Request = wire::SetPalletAttributesRequest;
using Options = QList<PackTypeOption>;

constexpr auto mainPlant = "1000";

/// A box, what the pallet has of it, and what its choice does.
struct BoxRule {
    PackTypeAttribute *PackTypeChoices::*box;
    QString Header::*field;
    /// Where it is only a part of that field.
    QString (PackTypeCode::*part)() const;
    MaterialFilter::Attribute filters;
    QString Request::*isSavedAs = nullptr;
    const char *caption = nullptr;

    QString valueOf(const Header &pallet) const { return part ? (PackTypeCode(pallet.*field).*part)() : pallet.*field; }
};

/// Those that are saved stand in the order in which a missing one is told.
constexpr BoxRule boxRules[] = {
    {&PackTypeChoices::BrandFilter, &Header::Brand, {}, &MaterialRow::Brand},
    {&PackTypeChoices::PalletBaseFilter, &Header::PackType, &PackTypeCode::palletBase, &MaterialRow::PalletBase},
    {&PackTypeChoices::PackManufacturerFilter, &Header::PackType, &PackTypeCode::packManufacturer,
        &MaterialRow::PackManufacturer},
    {&PackTypeChoices::PackDescriptionFilter, &Header::PackType, &PackTypeCode::packDescription,
        &MaterialRow::PackDescription},
    {&PackTypeChoices::PackStyleFilter, &Header::PackType, &PackTypeCode::packStyle, &MaterialRow::PackStyle},
    {&PackTypeChoices::PackGraphicFilter, &Header::PackType, &PackTypeCode::packGraphic, &MaterialRow::PackGraphic},
    {&PackTypeChoices::LabelIndicatorFilter, &Header::LabellingIndicator, {}, &MaterialRow::LabellingIndicator,
        &Request::LabellingIndicator, "Label Indicator"},
    {&PackTypeChoices::Plant, &Header::RuzPlant, {}, {}, &Request::Plant, "RUZ Plant"},
    {&PackTypeChoices::PackIndicator, &Header::PackIndicator, {}, {}, &Request::PackIndicator, "Packaging Indicator"},
    {&PackTypeChoices::PackLabel, &Header::PackLabel, {}, {}, &Request::PackLabel, "Pack Label"},
    {&PackTypeChoices::CustomerLabel, &Header::CustomerLabel, {}, {}, &Request::CustomerLabel, "Customer Label"},
    {&PackTypeChoices::SubBrand, &Header::SubBrand, {}, {}, &Request::SubBrand, "Sub Brand"},
    {&PackTypeChoices::ConditioningIndicator, &Header::ConditioningIndicator, {}, {}, &Request::ConditioningIndicator,
        "Condition Indicator"},
    {&PackTypeChoices::TrialPackIndicator, &Header::TrialPackingIndicator, {}, {}, &Request::TrialPackagingIndicator,
        "Trial Pack Indicator"},
    {&PackTypeChoices::TemperatureIndicator, &Header::TemperatureIndicator, {}, {}, &Request::TemperatureIndicator,
        "Temperature Indicator"},
};

template <class Row> Options optionsOf(const QList<Row> &rows)
{
    Options options;
    for (const Row &row : rows) {
        if constexpr (std::is_same_v<Row, MasterdataPackManufacturer>)
            options.append({row.PackManufacturerCode, row.PackManufacturerDescription});
        else if constexpr (std::is_same_v<Row, MasterdataBrand>)
            options.append({row.Code, row.Description, row.MarketerCode, row.getCodeWithMarketer()});
        else
            options.append({row.Code, row.Description});
    }
    return options;
}

void addOnce(Options &options, const PackTypeOption &option)
{
    if (!options.contains(option))
        options << option;
}
}

PackTypeAttribute *PackTypeChoices::newBox()
{
    auto *box = new PackTypeAttribute(m_pallet);
    box->setParent(this);
    return box;
}

void PackTypeChoices::offerThoseOf(const MasterdataCoolstoreIntegration &group)
{
    const int groupId = group.CoolstoreIntegrationID;
    const QList<MasterdataBrand> brands = BOMasterdataRework::GetBrands(groupId);
    BrandFilter->offer(optionsOf(brands.isEmpty() ? BOMasterdataRework::GetBrands(group.MaterialGroupID) : brands));
    BrandFilter->setSelected(firstOf(BrandFilter->getOptions()));
    PalletBaseFilter->offer(optionsOf(BOMasterdataRework::GetPalletBases()));
    PackManufacturerFilter->offer(optionsOf(BOMasterdataRework::GetPackManufacturers(groupId)));
    LabelIndicatorFilter->offer(optionsOf(BOMasterdataRework::GetLabelIndicators(groupId)));
    Plant->offer(optionsOf(BOMasterdataRework::GetRUZPlants(groupId)));
    PackIndicator->offer(optionsOf(BOMasterdataRework::GetPackIndicators(groupId)));
    PackLabel->offer(optionsOf(BOMasterdataRework::GetPackLabels(groupId)));
    CustomerLabel->offer(optionsOf(BOMasterdataRework::GetCustomerLabels(groupId)));
    SubBrand->offer(optionsOf(BOMasterdataRework::GetSubBrands(groupId)));
    ConditioningIndicator->offer(optionsOf(BOMasterdataRework::GetConditioningIndicators(groupId)));
    TrialPackIndicator->offer(optionsOf(BOMasterdataRework::GetTrialPackIndicators(groupId)));
    TemperatureIndicator->offer(optionsOf(BOMasterdataRework::GetTemperatureIndicators(groupId)));
}

void PackTypeChoices::offerThoseOf(const QList<MaterialRow> &candidates)
{
    Options descriptions, styles, graphics;
    for (const MaterialRow &row : candidates) {
        const PackTypeCode packType(row.PackType);
        addOnce(descriptions, {row.PackDescription, row.PackDescription});
        addOnce(styles, {packType.packStyle(), row.PackStyle});
        addOnce(graphics, {packType.packGraphic(), row.PackGraphic});
    }
    PackDescriptionFilter->offer(descriptions);
    PackStyleFilter->offer(styles);
    PackGraphicFilter->offer(graphics);
}

void PackTypeChoices::preselect(const Header &pallet)
{
    for (const BoxRule &rule : boxRules)
        (this->*rule.box)->select(rule.valueOf(pallet));
}

bool PackTypeChoices::resetFilters(const Header &pallet)
{
    bool hasChanged = false;
    for (const BoxRule &rule : boxRules)
        if (rule.filters)
            hasChanged |= (this->*rule.box)->select(rule.valueOf(pallet));
    return hasChanged;
}

bool PackTypeChoices::areChangedFrom(const Header &pallet) const
{
    return std::ranges::any_of(boxRules, [&](const BoxRule &rule) {
        const std::optional<QString> code = (this->*rule.box)->code();
        const bool isChosen = !rule.filters && (this->*rule.box != Plant || m_PlantEnabled);
        return isChosen && code && *code != rule.valueOf(pallet);
    });
}

MaterialFilter PackTypeChoices::filter() const
{
    MaterialFilter filter;
    for (const BoxRule &rule : boxRules)
        if (rule.filters)
            filter.chosen(rule.filters, (this->*rule.box)->code());
    return filter;
}

void PackTypeChoices::ApplyPlantEnabled(const QString &palletPlant)
{
    const QString brand = BrandFilter->code().value_or(QString());
    setPlantEnabled(brand == "Z" || brand == "V");
    Plant->select(m_PlantEnabled ? palletPlant : mainPlant);
}

void PackTypeChoices::fillIn(Request &request, const QString &title) const
{
    for (const BoxRule &rule : boxRules) {
        if (!rule.isSavedAs)
            continue;
        const std::optional<QString> code = (this->*rule.box)->code();
        if (!code)
            throw CustomException(QString(rule.caption) + " is required.", title);
        request.*rule.isSavedAs = *code;
    }
}
