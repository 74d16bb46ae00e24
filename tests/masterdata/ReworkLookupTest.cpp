#include "database/Database.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataBrenmoProduce.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataPackLabel.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataReworkTeam.h"
#include "masterdata/tables/MasterdataSite.h"
#include "settings/Settings.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
using Lookup = BOMasterdataRework;

struct ReworkLookup : testing::Test {
    FreshDatabase database;

    template <class Row> static void store(QList<Row> rows) { Database::insertAll(rows); }
    template <class Row> static QString listed(const QList<Row> &rows, QString Row::*field = &Row::Code)
    {
        QStringList texts;
        for (const Row &row : rows)
            texts << row.*field;
        return texts.join(' ');
    }
};
}

TEST_F(ReworkLookup, AGroupIsFoundByItsKeyAsATextOrANumber)
{
    store<MasterdataPackLabel>({{"B", "", "5"}, {"X", "", "05"}, {"Y", "", " 5"}, {"A", "", "5"}, {"A", "", "6"}});
    store<MasterdataPackManufacturer>({{1, "C", "of five", 5}, {2, "C", "of six", 6}});
    store<MasterdataFruitLossCode>({{1, "a", "", "5"}, {2, "Z", "", "5"}, {3, "B", "", "5"}, {4, "A", "", "6"}});

    EXPECT_EQ(listed(Lookup::GetPackLabels(5)), QString("B A"));
    EXPECT_EQ(listed(finished(Lookup::GetPackLabelAsync())), QString("B X Y A A"));
    EXPECT_EQ(Lookup::GetPackManufactureByCode(6, "C").value().PackManufacturerID, 2);
    EXPECT_FALSE(Lookup::GetPackManufactureByCode(6, "c"));
    EXPECT_EQ(listed(Lookup::GetFruitLossCode(5)), QString("B Z a"));
}

TEST_F(ReworkLookup, AnAbsentTextIsNotAnEmptyOne)
{
    store<MasterdataReworkTeam>({{"HERE", "", "HARB", "1"}, {"EMPTY", "", "", "1"}, {"ABSENT", "", {}, "1"}});

    EXPECT_EQ(listed(Lookup::GetReworkTeam(1, "HARB")), QString("HERE"));
    EXPECT_EQ(listed(Lookup::GetReworkTeam(1, "")), QString("EMPTY"));
    EXPECT_EQ(listed(Lookup::GetReworkTeam(1, {})), QString("ABSENT"));
}

TEST_F(ReworkLookup, InternalSitesAreThoseOfTheDefaultGroup)
{
    store<MasterdataCoolstoreIntegration>({{.CoolstoreIntegrationID = 2, .MaterialGroupCode = "ZOVEVA"}});
    Settings::setDefaultMaterialGroupCode("ZOVEVA");
    store<MasterdataSite>({{1, 1, "A"}, {2, 2, "OUT", "", "", true}, {2, 2, "B"}});
    Settings::setStickyCoolstoreIntegrationId(1);

    EXPECT_EQ(listed(Lookup::GetInternalSites()), QString("B"));
    EXPECT_FALSE(Lookup::GetInternalSitesByCode("OUT"));
    EXPECT_EQ(Lookup::GetInternalSitesById(2, 2).value().Code, QString("OUT"));
    Settings::setDefaultMaterialGroupCode("");
    EXPECT_TRUE(Lookup::GetInternalSites().isEmpty());
}

TEST_F(ReworkLookup, PlaceholdersAreLeftOut)
{
    store<MasterdataBrenmoProduce>({{1, "N/a"}, {2, "NA"}, {3, {}}, {4, "KIWI"}});
    store<MasterdataBinType>({{2, "W", "Wood"}, {0, "-", "None"}, {1, "P", "Plastic"}});

    EXPECT_EQ(listed(Lookup::GetBrenmoProduces()), QString("NA KIWI"));
    EXPECT_EQ(listed(Lookup::GetBinTypes(), &MasterdataBinType::PalletTypeCode), QString("P W"));
}
