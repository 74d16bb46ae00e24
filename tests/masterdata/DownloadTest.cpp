#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "database/tables/PrinterGroups.h"
#include "device/CrashLog.h"
#include "masterdata/BOMasterdataVersion.h"
#include "masterdata/IQZMasterdataService.h"
#include "masterdata/Refresh.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataSite.h"
#include "support/Eventually.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"
#include "support/Requests.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QScopedValueRollback>

using Download = QCoro::Task<> (*)();

namespace
{
QByteArray lastQuery(const Packhouse &packhouse, const char *path)
{
    const auto requests = packhouse.requests(QString::fromLatin1(path));
    return requests.isEmpty() ? "nothing was asked" : requests.last().query;
}

std::optional<MasterdataVersion> storedVersion(const char *area)
{
    return Rows<MasterdataVersion>().where(&MasterdataVersion::Type, QString::fromLatin1(area)).first();
}

int rowsIn(const char *table)
{
    return Database::count("SELECT COUNT(*) FROM " + quoted(table), {});
}

/// How many rows of these tables have a value, column by column.
QMap<QByteArray, int> valuesIn(const QByteArrayList &tables)
{
    QMap<QByteArray, int> counts;
    for (const QByteArray &table : tables)
        for (const record::Field &field : Table::find(table)->fields())
            counts[table + '.' + field.name] = Database::count(
                "SELECT COUNT(*) FROM " + quoted(table) + " WHERE " + quoted(field.name) + " NOT IN ('', '0', 0)", {});
    return counts;
}

/// Changes whenever another thread writes to the file.
int writes()
{
    return connection().execAndGet("PRAGMA data_version").getInt();
}

qsizetype recordedErrors()
{
    QFile file(CrashLog::FilePath());
    return file.open(QIODevice::ReadOnly) ? CrashLog::SplitEntries(QString::fromUtf8(file.readAll())).size() : 0;
}

const QString locationsPath = "/api/v4/MasterdataLocations";
const QString printerGroupsPath = "/api/v4/PrintCustomerLabels/getPrinterGroups";
const QString materialGroupsPath = "/api/v4/MasterdataMaterialGroup";

struct MasterdataDownload : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;

    MasterdataDownload()
    {
        device.signIn("anna");
        CrashLog::Clear();
    }
};

struct AreaCase {
    const char *area;
    Download download;
    QByteArrayList tables;
};

const AreaCase everyArea[]{
    {"MaterialGroup", &Masterdata::GetMaterialGroupMasterDataNoUI,
        {"MasterdataMaterialGroup", "MasterdataProduce", "MasterdataCoolstoreIntegration", "MasterdataSite",
            "MasterdataPrinterGroup", "MasterdataStorageMethod"}},
    {"Locations", [] { return Masterdata::GetLocations("HARB"); }, {"MasterdataLocationRoom", "MasterdataLocationRow"}},
    {"PalletEnquiry", &Masterdata::GetPalletEnquiryMasterdata, {"MasterdataFruitSize", "MasterdataVariety"}},
    {"Rework", [] { return Masterdata::GetReworkMasterData(); },
        {"MasterdataPackManufacturer", "MasterdataMarketHold", "MasterdataMarketer", "MasterdataReworkTeam",
            "MasterdataBrand", "MasterdataSubBrand", "MasterdataValidBrand", "MasterdataCustomerLabel",
            "MasterdataPackLabel", "MasterdataLabelIndicator", "MasterdataPackIndicator",
            "MasterdataTrialPackIndicator", "MasterdataPlant", "MasterdataConditioningIndicator",
            "MasterdataTemperatureIndicator", "MasterdataFruitLossCode", "MasterdataFruitLossReason",
            "MasterdataPalletBase", "MasterdataPackTransferReason"}},
    {"International", &Masterdata::GetInternationalMasterData,
        {"MasterdataTZMarket", "MasterdataRepackType", "MasterdataTZFruitLossReason", "MasterdataTZFruitLossCode",
            "MasterdataTZSampleSize", "MasterdataTZDefectGroup"}},
    {"RoomMap", &Masterdata::GetRoomMapMasterData,
        {"MasterdataVarietyGrowMethod", "MasterdataStackingConfiguration", "MasterdataPackStyle",
            "MasterdataLoadoutPriority", "MasterdataStoringCharacteristic", "MasterdataMaturityIndicator",
            "MasterdataProductRestriction", "MasterdataFruitGroup", "MasterdataBrand", "MasterdataDryMatter",
            "RoomMapLabelIndicator", "RoomMapInternalHold"}},
    {"PalletInternalHolds", &Masterdata::GetPalletInternalHoldsMasterdata, {"MasterdataInternalHold"}},
    {"PalletLoadPreload", &Masterdata::GetPalletLoadPreloadMasterData,
        {"MasterdataSupplier", "MasterdataLoadoutProtocols", "MasterdataTruckCompanies", "MasterdataProductionFacility",
            "MasterdataCustomerPalletBase"}},
    {"PalletTransfer", &Masterdata::GetPalletTransferMasterData,
        {"MasterdataSupplier", "MasterdataLoadoutProtocols", "MasterdataTruckCompanies", "MasterdataProductionFacility",
            "MasterdataExternalCoolstore"}},
    {"PalletTemperature", &Masterdata::GetPalletTemperatureMasterData, {"MasterdataCoolstoreRoom"}},
    {"CustomEnvelope",
        []() -> QCoro::Task<> { EXPECT_EQ(co_await Masterdata::GetCustomEnvelopeMasterData(), QString()); },
        {"VZ_MaterialGroup", "VZ_Coolstore", "VZ_TruckingCompany"}},
    {"Brenmo", &Masterdata::GetBrenmoMasterdata,
        {"MasterdataBrenmoCoolstore", "MasterdataBrenmoFacility", "MasterdataBrenmoProduce", "MasterdataBrenmoRoom",
            "MasterdataBrenmoRow"}},
    {"Bin", &Masterdata::GetBinReceipts,
        {"MasterdataPickingGang", "MasterdataStorageMethod", "MasterdataBinType", "MasterdataProductionFacility",
            "MasterdataTarselSetting", "MasterdataProductionFacilityToProduce", "MasterdataTruckCompanies"}},
    {"BinTransfer", &Masterdata::GetBinTransfer, {"MasterdataProductionFacility", "MasterdataThirdParty"}},
    {"BinTip", &Masterdata::GetBinTipMasterdata,
        {"MasterdataGrader", "MasterdataProductionFacility", "MasterdataBinType"}},
    {"InfieldBinCardPrinting", &Masterdata::GetMasterdataBinCardPrinting,
        {"MasterdataPickingGang", "MasterdataProductionFacility"}},
    {"ConditionChecking", &Masterdata::GetConditionCheckingMasterData,
        {"MasterdataMarketHold", "MasterdataQCPin", "MasterdataDefectGroup", "MasterdataDefect",
            "MasterdataDefectToDefectGroup", "MasterdataSampleSize", "MasterdataSampleTypeGroup",
            "MasterdataSampleType", "MasterdataSampleTeam"}},
    {"FQSampling", &Masterdata::GetBZSamplingMasterData,
        {"MasterdataQMHeader", "MasterdataQMSampleType", "MasterdataQMRuleSet", "MasterdataQMDefect",
            "MasterdataQMQCPin", "MasterdataQMGrowerMA", "MasterdataQMPackrun", "MasterdataQMGrader",
            "MasterdataQMLookupType", "MasterdataQMRoom", "MasterdataQMFruitClass", "MasterdataQMFruitSize",
            "MasterdataQMPackType"}},
    {"PrintOnline", &Masterdata::GetPrintOnlineMasterdata,
        {"MasterdataProductionFacility", "MasterdataGrader", "MasterdataGraderDrop"}},
    {"PackMaintenance", &Masterdata::GetPackMaintenanceMasterdata, {"PrinterGroups"}},
    {"PrintCustomerLabel", &Masterdata::GetPrintCustomerLabelsMasterdata, {"PrinterGroups", "ValidPackTypes"}},
    {"PrintCustomerLabel", [] { return Masterdata::GetPrintCustomerLabelsMasterdataNew(1, "HARB"); },
        {"PrinterGroups", "Importer", "Packhouse", "CustomerLabelType", "CustomerLabelStyle", "Coolstore"}},
    {"TarselPrinterGroups", &Masterdata::GetTarselPrinterGroups, {"PrinterGroups"}},
};
}

TEST_F(MasterdataDownload, FillsEveryAreaOnceAndWritesNothingUntilTheServerHasNews)
{
    for (const auto &[area, download, tables] : everyArea) {
        SCOPED_TRACE(area);
        const auto before = storedVersion(area);
        const int writesAtFirst = writes();
        finished(download());
        EXPECT_NE(writes(), writesAtFirst);
        for (const QByteArray &table : tables)
            EXPECT_GT(rowsIn(table), 0) << table.constData();
        const auto stored = storedVersion(area);
        ASSERT_TRUE(stored);
        EXPECT_FALSE(stored->Hash.isEmpty());
        EXPECT_NE(stored->LastImported, before ? before->LastImported : DateTime());

        const int writesBefore = writes();
        finished(download());
        EXPECT_EQ(writes(), writesBefore);
        EXPECT_EQ(Dialogs::instance().busyText(), QString());
    }
    EXPECT_EQ(recordedErrors(), 0);
}

TEST_F(MasterdataDownload, TellsTheServerWhichDataTheDeviceHas)
{
    const auto expectQueries = [&](const char *path, Download download, const QByteArray &first, const char *next) {
        SCOPED_TRACE(path);
        finished(download());
        EXPECT_EQ(lastQuery(packhouse, path), first);
        finished(download());
        EXPECT_TRUE(lastQuery(packhouse, path).startsWith(next)) << lastQuery(packhouse, path).constData();
    };
    expectQueries("/api/v4/MasterdataMaterialGroup", &Masterdata::GetMaterialGroupMasterDataNoUI, "", "hash=");
    expectQueries(
        "/api/v4/Masterdata/MasterQMSampling", &Masterdata::GetBZSamplingMasterData, "siteId=1", "siteId=1&hash=");
    expectQueries("/api/v4/Masterdata/MasterdataBinTransfer", &Masterdata::GetBinTransfer, "", "");
    for (const auto &[path, download] : std::initializer_list<std::pair<const char *, Download>>{
             {"/api/v4/MasterDataRoomMap", &Masterdata::GetRoomMapMasterDataNoUI},
             {"/api/v4/MasterdataPalletLoadPreload", &Masterdata::GetPalletLoadPreloadMasterData},
             {"/api/v4/MasterdataPalletTransfer", &Masterdata::GetPalletTransferMasterData}}) {
        finished(download());
        finished(download());
        EXPECT_EQ(lastQuery(packhouse, path), "hash=");
    }

    const char *locations = "/api/v4/MasterdataLocations";
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    EXPECT_EQ(lastQuery(packhouse, locations), "coolstoreCode=HARB&tarselOnly=false");
    Settings::setBackendType("InterNational");
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    EXPECT_TRUE(lastQuery(packhouse, locations).endsWith("&coolstoreCode=HARB&tarselOnly=true"));
    finished(Masterdata::GetTarselLocationsNoUIAsync());
    EXPECT_TRUE(lastQuery(packhouse, locations).endsWith("&coolstoreCode=&tarselOnly=true"));
}

TEST_F(MasterdataDownload, RoomsComeWithWhatTheirPagesCheck)
{
    const auto known = packhouse.data()->rooms;
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    auto rooms = Rows<MasterdataLocationRoom>().list();
    ASSERT_EQ(rooms.size(), std::ranges::count(known, "HARB", &practice::Room::site));
    EXPECT_EQ(rooms[0].InventoryType, MasterdataLocationRoom::Mixed);
    EXPECT_EQ(rooms[0].RoomValidHeight, "1,2,3");
    EXPECT_EQ(rooms[0].ValidHeight, "1,2,3");

    finished(Masterdata::GetTarselLocationsNoUIAsync());
    rooms = Rows<MasterdataLocationRoom>().list();
    ASSERT_EQ(rooms.size(), qsizetype(known.size())) << "another selection took their place";

    for (practice::Room &room : packhouse.data()->rooms)
        room.site = "HARB";
    finished(Masterdata::GetTarselLocationsNoUIAsync());
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    EXPECT_EQ(Rows<MasterdataLocationRoom>().first()->SiteCode, "HARB") << "although the answer is the same";
}

TEST_F(MasterdataDownload, AFailureLeavesTheOldRowsAndTheNextDownloadBringsTheNew)
{
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    const auto rooms = Rows<MasterdataLocationRoom>().list();
    const auto rows = Rows<MasterdataLocationRow>().list();
    const auto version = storedVersion("Locations");
    packhouse.data()->rooms[0].name = "Renamed";

    for (const Fault &fault : {Fault::answer(500), Fault::answer(200, "{\"locationRooms\":null"), Fault::cutShort(),
             Fault::answer(200, R"({"hash":"new","locationRooms":[{"roomID":9}]})"),
             Fault::answer(200, R"({"hash":"new","locationRooms":[{"roomID":null}],"locationRows":[]})")}) {
        CrashLog::Clear();
        packhouse.order(locationsPath, fault);
        EXPECT_NE(failure(Masterdata::GetLocations("HARB")), QString());
        EXPECT_EQ(recordedErrors(), 1);
        EXPECT_EQ(Dialogs::instance().busyText(), QString());
        EXPECT_EQ(Rows<MasterdataLocationRoom>().list(), rooms);
        EXPECT_EQ(Rows<MasterdataLocationRow>().list(), rows);
        EXPECT_EQ(storedVersion("Locations"), version);
    }
    finished(Masterdata::GetLocationsNoUIAsync("HARB"));
    EXPECT_EQ(Rows<MasterdataLocationRoom>().first()->Description, "Renamed");
}

TEST_F(MasterdataDownload, WhoNeedsBinListsAmongOthersGoesOnWithoutNewOnes)
{
    finished(Masterdata::GetBinReceipts());
    const int gangs = rowsIn("MasterdataPickingGang");
    for (const Fault &fault : {Fault::answer(500), Fault::cutShort(), Fault::answer(200, R"({"hash":"new"})")}) {
        CrashLog::Clear();
        packhouse.order("/api/v4/MasterdataBinReceipts", fault);
        EXPECT_EQ(failure(Masterdata::GetBinReceipts()), QString());
        EXPECT_EQ(recordedErrors(), 1);
        EXPECT_EQ(rowsIn("MasterdataPickingGang"), gangs);
    }
}

TEST_F(MasterdataDownload, ADatabaseThatRefusesIsTheCallersErrorAndIsRecordedOnce)
{
    const auto downloads = std::initializer_list<Download>{&Masterdata::GetMaterialGroupMasterDataNoUI,
        &Masterdata::GetConditionCheckingMasterData, [] { return Masterdata::GetLocationsNoUIAsyncNS("HARB"); }};
    // Every area ends by writing its version.
    connection().exec("CREATE TRIGGER full BEFORE INSERT ON MasterdataVersion BEGIN SELECT RAISE(ABORT, 'full'); END");
    for (const Download download : downloads) {
        CrashLog::Clear();
        EXPECT_THROW(finished(download()), DatabaseException);
        EXPECT_EQ(recordedErrors(), 1);
    }
    for (const char *table : {"MasterdataSite", "MasterdataDefect", "MasterdataLocationRoom"})
        EXPECT_EQ(rowsIn(table), 0);
    connection().exec("DROP TRIGGER full");
    for (const Download download : downloads)
        finished(download());
    for (const char *table : {"MasterdataSite", "MasterdataDefect", "MasterdataLocationRoom"})
        EXPECT_GT(rowsIn(table), 0);
}

TEST_F(MasterdataDownload, WhenTheServerSaysWhyThereIsNoDataNothingChanges)
{
    const QString silent;
    const QString reason = "Season is closed";
    for (const auto &[path, download, message] : std::initializer_list<std::tuple<QString, Download, QString>>{
             {materialGroupsPath, &Masterdata::GetMaterialGroupMasterdata, "MaterialGroup Masterdata\r\n" + reason},
             {locationsPath, [] { return Masterdata::GetLocations("HARB"); }, silent},
             {"/api/v4/MasterDataRoomMap", &Masterdata::GetRoomMapMasterDataNoUI, silent},
             {"/api/v4/Masterdata/MasterdataBrenmo", &Masterdata::GetBrenmoMasterdata, reason},
             {"/api/v4/Masterdata/MasterdataConditionChecking", &Masterdata::GetConditionCheckingMasterData, reason},
             {"/api/v4/PrintCustomerLabels/getPrinterGroups",
                 [] { return Masterdata::GetPrinterGroupsByCoolstoreCode("HARB"); }, reason}}) {
        CrashLog::Clear();
        packhouse.order(path, Fault::answer(200, R"({"errorMessage":"Season is closed","hash":"new"})"));
        const int before = writes();
        EXPECT_EQ(failure(download()), message) << path.toStdString();
        EXPECT_EQ(writes(), before);
        EXPECT_EQ(recordedErrors(), 1);
    }
    packhouse.order("/api/v4/MasterdataCustomEnvelope", Fault::answer(200, R"({"errorMessage":"Season is closed"})"));
    EXPECT_EQ(finished(Masterdata::GetCustomEnvelopeMasterData()), reason);
}

TEST_F(MasterdataDownload, AnUnchangedServerCausesNoWriteInWhateverOrderItIsAsked)
{
    // The two label pages ask one area two different questions: a device uses one of them.
    QMap<QByteArray, Download> downloads{{"Site", [] { return Masterdata::GetPrinterGroupsByCoolstoreCode("HARB"); }}};
    for (const AreaCase &area : everyArea)
        downloads[area.area] = area.download;
    QList<Download> order = downloads.values();
    for (const Download download : order)
        finished(download());

    const int writesBefore = writes();
    for (int round = 0; round < 2; ++round) {
        for (const Download download : order)
            finished(download());
        std::ranges::reverse(order);
    }
    EXPECT_EQ(writes(), writesBefore);
}

TEST_F(MasterdataDownload, NoAreaTakesAwayWhatAnotherKnows)
{
    QList<AreaCase> order(std::begin(everyArea), std::end(everyArea));
    for (int round = 0; round < 2; ++round) {
        for (const auto &[area, download, tables] : order) {
            Rows<MasterdataVersion>().set(&MasterdataVersion::Hash, "old");
            const auto before = valuesIn(tables);
            finished(download());
            const auto after = valuesIn(tables);
            for (const auto &[column, count] : before.asKeyValueRange())
                EXPECT_GE(after[column], count) << area << " has emptied " << column.constData();
        }
        std::ranges::reverse(order);
    }
}

TEST_F(MasterdataDownload, PrinterGroupsOfOneSystemOrSiteLeaveTheOthersAlone)
{
    const auto groups = [](PrinterGroups::eSource source) {
        return Rows<PrinterGroups>().where(&PrinterGroups::Source, source).list();
    };
    finished(Masterdata::GetPackMaintenanceMasterdata());
    const auto coolstoreGroups = groups(PrinterGroups::Virelo);
    ASSERT_EQ(coolstoreGroups.size(), 2);
    finished(Masterdata::GetTarselPrinterGroups());
    EXPECT_EQ(groups(PrinterGroups::Virelo), coolstoreGroups);
    ASSERT_EQ(groups(PrinterGroups::Tarsel).size(), 2);
    EXPECT_EQ(groups(PrinterGroups::Tarsel).first().Id, 1) << "the server's number";
    finished(Masterdata::GetPrintCustomerLabelsMasterdataNew(1, "HARB"));
    EXPECT_EQ(groups(PrinterGroups::Tarsel).size(), 2);
    EXPECT_EQ(groups(PrinterGroups::Virelo), coolstoreGroups) << "those of one site have come";

    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    Settings::setDefaultMaterialGroupCode("ZOVEVA");
    for (int i = 0; i < 2; ++i)
        finished(Services::get<IQZMasterdataService>()->GetPrinterGroups());
    const int all = Rows<MasterdataPrinterGroup>().count();
    finished(BOMasterdataVersion::DeleteMasterdataVersionByType(Masterdata::MaterialGroup));
    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    EXPECT_EQ(Rows<MasterdataPrinterGroup>().count(), all);
    for (const auto &[site, count] : {std::pair("HARB", 2), {"HILL", 2}})
        EXPECT_EQ(Rows<MasterdataPrinterGroup>()
                      .where(&MasterdataPrinterGroup::CoolstoreCode, QString::fromLatin1(site))
                      .count(),
            count);
}

TEST_F(MasterdataDownload, TheRoomMapAsksNothingWithoutANetwork)
{
    DeviceState::instance().setReported(DeviceState::None);
    finished(Masterdata::GetRoomMapMasterData());
    EXPECT_EQ(lastQuery(packhouse, "/api/v4/MasterDataRoomMap"), "nothing was asked");
    EXPECT_EQ(recordedErrors(), 0);
}

TEST_F(MasterdataDownload, AnOperatorGetsWhatTheirBackEndNeedsAndSeesWhatIsGoingOn)
{
    struct Case {
        const char *backEnd;
        QStringList texts;
        int tarselPrinters;
    };
    const QString groups = "Getting Material Group Masterdata,\r\nPlease wait...";
    const QString rework = "Getting Rework Group Masterdata,\r\nPlease wait...";
    const QString settings = "Getting Global Settings Masterdata,\r\nPlease wait...";
    for (const Case &expected : {Case{"Tarsel", {groups, rework, settings}, 0}, Case{"Tarsel", {groups, settings}, 0},
             Case{"International", {groups, settings}, 2}, Case{"Radidar", {}, 2}}) {
        SCOPED_TRACE(expected.backEnd);
        Settings::setBackendType(QString::fromLatin1(expected.backEnd));
        const auto progress = std::make_shared<BusyMessage>("Logging in");
        QStringList texts;
        QObject watcher;
        QObject::connect(&Dialogs::instance(), &Dialogs::busyTextChanged, &watcher,
            [&] { texts << Dialogs::instance().busyText(); });
        finished(Masterdata::GetOperatorMasterdata(progress));
        EXPECT_EQ(texts, expected.texts);
        EXPECT_EQ(Rows<PrinterGroups>().count(), expected.tarselPrinters);
    }
}

TEST_F(MasterdataDownload, SilentServerKeepsNobodyFromWhatTheDeviceHas)
{
    const auto openPage = []() -> QCoro::Task<> {
        co_await Masterdata::GetMaterialGroupMasterdata();
        co_await Masterdata::GetLocations("HARB");
        co_await Masterdata::GetPrinterGroupsByCoolstoreCode("HARB");
    };
    finished(openPage());
    const int rooms = rowsIn("MasterdataLocationRoom");
    const QScopedValueRollback limit(Refresh::Limit, std::chrono::milliseconds(100));
    for (const QString &path : {materialGroupsPath, locationsPath, printerGroupsPath})
        packhouse.order(path, Fault::silence());
    finished(openPage());
    EXPECT_TRUE(Dialogs::instance().notice()->message.contains("as this device last had them"));
    EXPECT_EQ(rowsIn("MasterdataLocationRoom"), rooms);
    EXPECT_TRUE(Refresh(true).limit().stop_requested()) << "the page's next area doesn't wait as long again";
    EXPECT_TRUE(eventually([] { return !Refresh(true).limit().stop_requested(); })) << "the next page may";
    Dialogs::instance().dismissNotices();

    // Another site's rooms are no help.
    packhouse.order(locationsPath, Fault::silence());
    QTimer patience;
    patience.callOnTimeout([] { timeOutRequests(locationsPath); });
    patience.start(2 * Refresh::Limit);
    EXPECT_THROW(finished(Masterdata::GetLocations("HILL")), NetworkException);
    EXPECT_FALSE(Dialogs::instance().notice());
}
