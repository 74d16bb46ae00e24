#include "core/records/Record.h"

#include <gtest/gtest.h>

#include <QJSEngine>
#include <QMetaProperty>

namespace
{
struct Pack {
    RECORD(Pack)
    FIELD(QString, number)
    FIELD(int, fruit, 20)
};

struct Pallet {
    RECORD(Pallet)
    FIELD(QString, PalletNumber)
    FIELD(int, packs)
    FIELD(bool, held)
    FIELD(Decimal, weight)
    FIELD(DateTime, packed)
    OPTIONAL_FIELD(int, coolstoreId)
    OPTIONAL_FIELD(Pack, best)
    LIST_FIELD(Pack, lines)
};

TEST(Record, IsReachedByNameFromEverywhere)
{
    const record::Fields &fields = record::fieldsOf<Pallet>();
    const QMetaObject &meta = Pallet::staticMetaObject;
    ASSERT_EQ(int(fields.size()), meta.propertyCount());
    for (size_t i = 0; i < fields.size(); ++i)
        EXPECT_EQ(fields[i].name, meta.property(int(i)).name());

    Pallet pallet;
    *static_cast<int *>(fields.find("coolstoreId")->create(&pallet)) = 4;
    EXPECT_EQ(pallet.coolstoreId, 4);
    EXPECT_EQ(meta.property(meta.indexOfProperty("coolstoreId")).readOnGadget(&pallet), 4);
    fields.find("coolstoreId")->clear(&pallet);
    EXPECT_THROW(pallet.packs = *pallet.coolstoreId, std::bad_optional_access);
    EXPECT_THROW(pallet.best->fruit = 1, std::bad_optional_access);
    EXPECT_EQ(fields.find("coolstoreId")->value(&pallet), nullptr);
    EXPECT_EQ(meta.property(meta.indexOfProperty("coolstoreId")).readOnGadget(&pallet), QVariant());

    const auto lines = meta.property(meta.indexOfProperty("lines"));
    EXPECT_TRUE(lines.writeOnGadget(&pallet, QVariant::fromValue(QList<Pack>())));
    EXPECT_FALSE(pallet.lines.isAbsent());
}

struct PalletRow {
    PLAIN_RECORD(PalletRow)
    FIELD(QString, palletNumber)
    FIELD(int, Packs, 7)
    FIELD(int, CoolstoreID, 3)
    OPTIONAL_FIELD(bool, Held)
    FIELD(QString, Weight)
    LIST_FIELD(Pack, Lines)
};

TEST(Record, BecomesAnotherWithTheSameFields)
{
    Pallet pallet{.PalletNumber = "0012", .packs = 5, .held = true, .weight = 2, .lines = {Pack()}};
    const auto row = copyRecord<PalletRow>(pallet);
    EXPECT_EQ(row, (PalletRow{.palletNumber = "0012", .Packs = 5, .Held = true, .Lines = {Pack()}}));
    pallet.coolstoreId = 9;
    EXPECT_EQ(copyRecord<PalletRow>(pallet).CoolstoreID, 9);
    EXPECT_EQ(copyRecord<Pallet>(row).coolstoreId, 3);
}

TEST(Record, CanBeShownInALayout)
{
    QJSEngine engine;
    engine.globalObject().setProperty("pallet",
        engine.toScriptValue(Pallet{.PalletNumber = "0012",
            .weight = *Decimal::fromString(u"12.50"),
            .packed = DateTime(2024, 2, 7, 13, 5),
            .best = Pack{.number = "7"},
            .lines = {Pack{.fruit = 3}, Pack()}}));
    const std::pair<const char16_t *, const char16_t *> rows[] = {
        {u"pallet.PalletNumber", u"0012"},
        {u"'' + pallet.weight", u"12.50"},
        {u"pallet.weight.value + 1", u"13.5"},
        {u"pallet.weight.format(1)", u"12.5"},
        {u"pallet.packed.format('dd/MM/yyyy hh:mm tt')", u"07/02/2024 01:05 PM"},
        {u"pallet.coolstoreId", u"undefined"},
        {u"pallet.best.number", u"7"},
        {u"pallet.lines.length", u"2"},
        {u"pallet.lines[0].fruit", u"3"},
    };
    for (const auto &[expression, text] : rows)
        EXPECT_EQ(engine.evaluate(QStringView(expression).toString()).toString(), QStringView(text))
            << QStringView(expression).toString().toStdString();
}
}

#include "RecordTest.moc"
