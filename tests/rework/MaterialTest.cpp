#include "core/errors/CustomException.h"
#include "rework/materials/MaterialFilter.h"
#include "rework/materials/RepalMaterial.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
const wire::PalletdataHeader greenTrays{.FruitPerPack = 36,
    .GrowingMethod = "CK",
    .FruitSize = "36",
    .FruitClass = "1",
    .PackType = "ENITCB1",
    .PackStyle = "IT",
    .Brand = "Z",
    .LabellingIndicator = "L"};

const MaterialRow likeGreenTrays{.Material = "same",
    .FruitPerPack = 36,
    .Brand = "Z",
    .FruitSize = "36",
    .FruitClass = "1",
    .GrowingMethod = "CK",
    .LabellingIndicator = "L",
    .PackStyle = "IT",
    .PalletBase = "E",
    .PackManufacturer = "C",
    .PackGraphic = "1",
    .PackDescription = "B"};

MaterialRow differingIn(MaterialFilter::Attribute attribute, const QString &name)
{
    MaterialRow row = likeGreenTrays;
    row.Material = name;
    row.*attribute = "x";
    return row;
}

QString passed(const MaterialFilter &filter, const QList<MaterialRow> &rows)
{
    return MaterialFilter::valuesOf(filter.apply(rows), &MaterialRow::Material).join(' ');
}
}

TEST(Materials, ANewPalletTakesTheSamePacksOnAnyBase)
{
    QList<MaterialRow> rows{differingIn(&MaterialRow::PalletBase, "base"), likeGreenTrays, likeGreenTrays};
    rows.last().Material = "count";
    rows.last().FruitPerPack = 33;
    for (const auto attribute : {&MaterialRow::PackStyle, &MaterialRow::PackManufacturer, &MaterialRow::PackDescription,
             &MaterialRow::PackGraphic, &MaterialRow::LabellingIndicator, &MaterialRow::Brand, &MaterialRow::FruitSize,
             &MaterialRow::FruitClass, &MaterialRow::GrowingMethod})
        rows << differingIn(attribute, "unfit");

    EXPECT_EQ(passed(MaterialFilter::samePacksAs(greenTrays), rows), QString("base same"));
    EXPECT_EQ(passed(MaterialFilter::samePacksAs(greenTrays).withAnyOf(&MaterialRow::PalletBase, {"E", "H"}), rows),
        QString("same"));
}

TEST(Materials, AShortPackTypeIsRefusedOnlyWhereItIsNeeded)
{
    wire::PalletdataHeader pallet = greenTrays;
    pallet.PackType = "EN";

    EXPECT_THROW(MaterialFilter::samePacksAs(pallet), CustomException);
    EXPECT_EQ(passed(MaterialFilter().like(pallet, {&MaterialRow::Brand}), {likeGreenTrays}), QString("same"));
    EXPECT_EQ(MaterialFilter::valueOf(pallet, &MaterialRow::StackingConfiguration), QString("N"));
    EXPECT_TRUE(MaterialFilter::valueOf(pallet, &MaterialRow::PackGraphic).isEmpty());
}

TEST(Materials, AnOpenChoiceLetsAllPassAndIsTold)
{
    const QList<MaterialRow> rows{likeGreenTrays, differingIn(&MaterialRow::Brand, "brand")};
    MaterialFilter filter;

    EXPECT_TRUE(filter.chosen(&MaterialRow::PalletBase, QString("E")).isComplete());
    EXPECT_EQ(passed(filter.chosen(&MaterialRow::PackStyle, std::nullopt), rows), QString("same brand"));
    EXPECT_EQ(passed(filter.chosen(&MaterialRow::Brand, QString("x")), rows), QString("brand"));
    EXPECT_FALSE(filter.isComplete());
    EXPECT_EQ(RepalMaterial::from(likeGreenTrays).PackManufacture, QString("C"));
}
