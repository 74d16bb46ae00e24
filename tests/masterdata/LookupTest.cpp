#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/BOMasterdataTranslation.h"
#include "masterdata/BOMasterdataVersion.h"
#include "masterdata/tables/MasterdataDiaryEventConfiguration.h"
#include "masterdata/tables/MasterdataEnglishMessage.h"
#include "masterdata/tables/MasterdataEnglishMessageTranslation.h"
#include "masterdata/tables/MasterdataLanguage.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

using BO = BOMasterdataMaterialGroup;

namespace
{
struct MasterdataLookup : testing::Test {
    FreshDatabase database;

    MasterdataLookup()
    {
        QList<MasterdataSite> sites{{1, 1, "b3", "Third"}, {1, 1, "A1", "First"}, {1, 1, "B2", "Second"},
            {1, 1, {}, "Without a code"}, {1, 1, "X9", "External", {}, true}, {2, 1, "A1", "First again"}};
        Database::insertAll(sites);
        QList<MasterdataCoolstoreIntegration> integrations(2);
        integrations[0].CoolstoreIntegrationID = 1;
        integrations[0].MaterialGroupCode = "K1";
        integrations[0].DefaultSiteCode = "A1";
        integrations[1].CoolstoreIntegrationID = 2;
        integrations[1].MaterialGroupCode = "K2";
        for (auto &integration : integrations)
            integration.ProduceCode = "KIWI";
        Database::insertAll(integrations);
    }

    static QStringList codes(const QList<MasterdataSite> &sites)
    {
        QStringList codes;
        for (const MasterdataSite &site : sites)
            codes << site.Code;
        return codes;
    }
};
}

TEST_F(MasterdataLookup, SitesOfAnIntegration)
{
    QLocale::setDefault(QLocale::English);
    EXPECT_EQ(codes(BO::GetSitesByCoolstoreIntegrationID(1, 1)), (QStringList{{}, "A1", "B2", "b3", "X9"}));
    EXPECT_EQ(
        codes(finished(BO::GetSitesByCoolstoreIntegrationIDAsync(1, 1))), (QStringList{{}, "A1", "B2", "X9", "b3"}))
        << "capitals first";
    EXPECT_EQ(codes(BO::GetSitesByCoolstoreIntegrationID(1, 1, true)), QStringList("X9"));
    EXPECT_EQ(codes(BO::GetSitesByCoolstoreIntegrationIDExSource(1, 1, false, "A1")), (QStringList{"b3", "B2"}));
    EXPECT_EQ(codes(finished(BO::GetSitesByCoolstoreIntegrationIDExSourceAsync(1, 1, false, {}))),
        (QStringList{"b3", "A1", "B2"}));
    EXPECT_EQ(BO::GetSitesBySiteCode("A1")->Description, "First");
    EXPECT_FALSE(BO::GetSitesBySiteCode("a1"));
    EXPECT_FALSE(BO::GetSitesBySiteCode({}));
}

TEST_F(MasterdataLookup, SitesOfAProduceComeOncePerIntegration)
{
    EXPECT_EQ(codes(BO::GetSitesByProduceCode("KIWI")), (QStringList{"b3", "A1", "B2", {}, "A1"}));
    const auto sites = BO::GetSitesByProduceCode("KIWI", 2);
    EXPECT_EQ(codes(sites), QStringList("A1"));
    EXPECT_TRUE(BO::SiteComparer::Equals(sites.first(), *BO::GetSitesBySiteCode("A1")));
    EXPECT_EQ(BO::GetSitesByProduceCode("APPL").size(), 0);
}

TEST_F(MasterdataLookup, IntegrationsAreDescribedForTheirListsOnly)
{
    for (const auto &integrations : {BO::GetCoolstoreIntegration(), finished(BO::GetCoolstoreIntegrationAsync())}) {
        EXPECT_EQ(integrations[0].MaterialGroupDescription, "K1 - A1");
        EXPECT_EQ(integrations[1].MaterialGroupDescription, "K2 - ");
    }
    EXPECT_EQ(BO::GetCoolstoreIntegrationByMaterialGroup("K1")->MaterialGroupDescription, QString());
    EXPECT_EQ(BO::GetCoolstoreIntegrationForProduceCode("KIWI").size(), 3);
    const auto none = BO::GetCoolstoreIntegrationForProduceCode("APPL");
    ASSERT_EQ(none.size(), 1);
    EXPECT_EQ(none.first().MaterialGroupCode, "All");
    EXPECT_EQ(none.first().CoolstoreIntegrationID, -1);
}

TEST_F(MasterdataLookup, PrinterGroupsHaveAnIdOfTheirOwn)
{
    MasterdataPrinterGroup office{.PrinterGroupId = 50, .Description = "Office", .IsSelected = true};
    EXPECT_EQ(finished(BO::Add(MasterdataPrinterGroup{.PrinterGroupId = 40})), 1);
    EXPECT_EQ(finished(BO::Add(office)), 1);
    office = *BO::GetSelectedPrinterGroup();
    EXPECT_EQ(BO::GetPrinterGroup(office.Id)->PrinterGroupId, 50);
    EXPECT_EQ(BO::GetPrinterGroupByDescription("Office")->PrinterGroupId, 50);
    EXPECT_EQ(BO::GetPrinterGroupByDescription({})->PrinterGroupId, 40);
    EXPECT_EQ(finished(BO::Remove(office)), 1);
    EXPECT_FALSE(finished(BO::GetSelectedPrinterGroupAsync()));
    EXPECT_THROW(BO::Update(MasterdataSite()), DatabaseException) << "sites have no key";
}

TEST_F(MasterdataLookup, EmptiedTablesComeDownAgain)
{
    MasterdataVersion version;
    version.Type = "MaterialGroup";
    version.Hash = "old";
    Database::insert(version);
    finished(BO::RemoveAllMasterdataMasterialGroup());
    EXPECT_EQ(BO::GetSites().size(), 0);
    EXPECT_EQ(finished(BOMasterdataVersion::GetMasterdataVersionByType(Masterdata::MaterialGroup)).Hash, QString());
}

TEST_F(MasterdataLookup, RowsStandInTheOrderOfTheirDownloadWhateverTheirNumbers)
{
    QList<MasterdataLocationRow> rows{{.RowID = 9, .RowCode = "A"}, {.RowID = 2, .RowCode = "A"}};
    Database::insertAll(rows);
    EXPECT_EQ(Rows<MasterdataLocationRow>().list(), rows);
    EXPECT_EQ(Rows<MasterdataLocationRow>().where(&MasterdataLocationRow::RowCode, "A").first()->RowID, 9);
}

TEST_F(MasterdataLookup, AVersionIsFoundByItsWholeName)
{
    for (const char *type : {"BinTransfer", "BinTip"}) {
        MasterdataVersion version;
        version.Type = QString::fromLatin1(type);
        Database::insert(version);
    }
    const auto versionOf = [](Masterdata::MasterdataType type) {
        return finished(BOMasterdataVersion::GetMasterdataVersionByType(type));
    };
    EXPECT_EQ(versionOf(Masterdata::Bin).MasterdataVersionID, 0);
    EXPECT_GT(versionOf(Masterdata::BinTip).MasterdataVersionID, 0);
    finished(BOMasterdataVersion::DeleteMasterdataVersionByType(Masterdata::BinTip));
    EXPECT_EQ(Rows<MasterdataVersion>().count(), 1);
    connection().exec("DROP TABLE MasterdataVersion");
    EXPECT_EQ(versionOf(Masterdata::BinTransfer), MasterdataVersion()) << "then everything is downloaded";
}

TEST_F(MasterdataLookup, AMessageComesInEveryLanguageThereIs)
{
    QList<MasterdataEnglishMessage> messages{{2, "LATE", "You are late"}, {3, "EARLY", "You are early"}};
    QList<MasterdataLanguage> languages{{1, "Samoan"}, {2, "Hindi"}, {3, "Tongan"}};
    QList<MasterdataEnglishMessageTranslation> translations{
        {1, "Ua e tuai", 2, 1}, {2, "", 2, 2}, {3, "Toki tomui", 2, 3}};
    Database::insertAll(messages);
    Database::insertAll(languages);
    Database::insertAll(translations);
    EXPECT_EQ(BOMasterdataTranslation::LoadTranslationMessage(2),
        "\r\nYou are late\r\n\r\nSamoan Translation:\r\nUa e tuai\r\n\r\nTongan Translation:\r\nToki tomui\r\n\r\n");
    EXPECT_EQ(BOMasterdataTranslation::LoadTranslationMessage(3), "\r\nYou are early\r\n\r\n");
    const QString hours = BOMasterdataTranslation::LoadTranslationMessage(9);
    EXPECT_TRUE(hours.startsWith("Total hours") && hours.endsWith("? "));
    finished(BOMasterdataTranslation::PurgeTranslationMasterData());
    EXPECT_EQ(BOMasterdataTranslation::LoadTranslationMessage(2), hours);

    using Configuration = MasterdataDiaryEventConfiguration;
    EXPECT_EQ(Configuration::GetCropIdsFromString("4||9"), (QStringList{"4", "", "9"}));
    EXPECT_EQ(Configuration::GetCropIdsAsString({"4", "9"}), "4|9");
}
