#include "server/api/ApiResult.h"
#include "server/api/OrchardModels.h"
#include "server/api/ServiceFor.h"
#include "server/api/ServiceInterfaces.h"
#include "server/records/AppSettingsRecords.h"
#include "server/records/BinReceiptRecords.h"
#include "server/records/CommonRecords.h"
#include "server/records/CustomEnvelopeRecords.h"
#include "server/records/EnquiryRecords.h"
#include "server/records/ItemLocationRecords.h"
#include "server/records/LoadPreloadRecords.h"
#include "server/records/LocationMasterdata.h"
#include "server/records/PalletTransferRecords.h"
#include "server/records/PermissionTypeEnum.h"
#include "server/records/PrintOnlineMasterdata.h"
#include "server/records/PrintRecords.h"
#include "server/records/QMSamplingRecords.h"
#include "server/records/RadidarRecords.h"

#include <gtest/gtest.h>

namespace
{
TEST(WireRecords, APalletKeepsWhatTheServerLeftOut)
{
    const auto bare = readJson<wire::EnquiryModel>(R"({"palletNumber":"0012","errorMessage":""})");
    EXPECT_EQ(bare.Packs, 0);
    EXPECT_TRUE(bare.LastLocationTime.isDefault());
    EXPECT_TRUE(bare.Lines.isAbsent());

    const auto pallet = readJson<wire::EnquiryModel>(
        R"({"PALLETNUMBER":"0012","fruitWeight":"12.50","packIso":"2024W06","packrunBatchId":"17",)"
        R"("lines":[{"fruitWeight":12.50,"packISO":"2024W06","packrunBatchId":17}]})");
    EXPECT_EQ(pallet.PalletNumber, u"0012");
    EXPECT_EQ(pallet.PackIso, pallet.Lines[0].PackISO);
    EXPECT_EQ(pallet.FruitWeight, pallet.Lines[0].FruitWeight.toString());
    EXPECT_EQ(pallet.PackrunBatchId.toInt(), pallet.Lines[0].PackrunBatchId);
    for (const char *null : {R"({"packs":null})", R"({"lastLocationTime":null})", R"({"lines":[{"fruit":null}]})"})
        EXPECT_THROW(readJson<wire::EnquiryModel>(null), JsonException) << null;

    const auto data = readJson<wire::PalletDataResponse>(R"({"errorMessage":"Pallet does not exist"})");
    EXPECT_FALSE(data.PalletData);
    EXPECT_THROW(data.PalletData->PalletHeader.first(), std::bad_optional_access);
}

TEST(WireRecords, AnActionAnswersWithATextOrATree)
{
    for (const char *text :
        {R"({"result":true,"data":"[{\"itemNumber\":\"0012\",\"locationDateTime\":\"2024-02-07T13:05:09\",)"
         R"(\"createdDate\":\"2024-02-07T13:05:09\",\"successfullyProcessed\":\"Y\"}]"})",
            R"({"data":[{"itemNumber":"0012","locationDateTime":"2024-02-07T13:05:09",)"
            R"("createdDate":"2024-02-07T13:05:09","successfullyProcessed":"Y"}],"result":true})"}) {
        const auto answer = readJson<wire::WsResponseModel>(text);
        EXPECT_TRUE(answer.Result);
        const auto located = answer.Data.as<QList<wire::ItemLocationTransaction>>();
        EXPECT_EQ(located[0].SuccessfullyProcessed, u"Y");
        EXPECT_EQ(located[0].LocationDateTime, DateTime(2024, 2, 7, 13, 5, 9));
    }
    EXPECT_THROW(readJson<wire::ItemLocationTransaction>(R"({"createdDate":"2024-02-07T13:05:09"})"), JsonException);
    EXPECT_FALSE(readJson<wire::WsResponseModel>("{}").Result);
    EXPECT_THROW(readJson<wire::WsResponseModel>(R"({"result":null})"), JsonException);
}

TEST(WireRecords, ASentLocationNamesEveryNumberAndDate)
{
    wire::ItemLocationTransaction moved;
    moved.ItemNumber = "0012";
    moved.SuccessfullyProcessed = "";
    moved.MaterialGroupID = -1;
    EXPECT_EQ(writeJson(wire::ItemLocationTransactionsModel{.Items = {moved}}).toStdString(),
        R"({"items":[{"itemNumber":"0012","column":0,"appUserID":0,"locationRoomID":0,"locationRowID":0,)"
        R"("locationDateTime":"0001-01-01T00:00:00","createdDate":"0001-01-01T00:00:00","materialGroupID":-1,)"
        R"("successfullyProcessed":"","locationTransactionID":0}]})");
}

TEST(WireRecords, AnEnvelopeHasTwoFlagsThatDifferInOneCapital)
{
    const auto envelope = readJson<wire::EnvelopeData>(R"({"isNotCommitted":false,"isNotCommitTed":true})");
    EXPECT_TRUE(envelope.IsNotCommitTed);
    EXPECT_FALSE(envelope.IsNotCommitted);
    EXPECT_THROW(readJson<wire::EnvelopeData>(R"({"sharedContainer":null})"), JsonException);
}

TEST(WireRecords, AnswersNotGivenStayOutOfAChecklist)
{
    wire::CoolstoreEnvelopeChecklistModel checklist;
    checklist.EnvelopeIdField = 5;
    checklist.AreasCleanField = false;
    EXPECT_EQ(writeJson(checklist), R"({"envelopeIdField":5,"areasCleanField":false})");
}

TEST(WireRecords, ASignatureIsStrokesOfPoints)
{
    wire::CommitTransferRequest transfer;
    transfer.SignatureDriver = {{{10, 20}, {11, 21}}};
    transfer.SignaturePrepared = QList<QList<QList<int>>>();
    const QByteArray text = writeJson(transfer);
    EXPECT_TRUE(text.contains(R"("signatureDriver":[[[10,20],[11,21]]],"signaturePrepared":[]})")) << text.constData();
}

TEST(WireRecords, NumbersThatMayBeAbsentAreNotZero)
{
    const auto header = readJson<wire::CustomEnvelopeHeaderModel>(R"({"loadoutTemperature":4.50,"envelopeId":0})");
    EXPECT_EQ(header.LoadoutTemperature->toString(), u"4.50");
    EXPECT_EQ(header.EnvelopeId, 0);
    EXPECT_FALSE(header.CustomerId || header.LoadoutDate);
    EXPECT_EQ(writeJson(header), R"({"envelopeId":0,"loadoutTemperature":4.50})");

    wire::CoolstoreModel coolstore{.CoolstoreCode = "K1"};
    EXPECT_EQ(coolstore.CodeWithDescription(), u"K1");
    coolstore.CoolstoreDescription = "Kauri";
    EXPECT_EQ(coolstore.CodeWithDescription(), u"K1 - Kauri");
}

TEST(WireRecords, MasterdataKeepsItsOrderAndItsGaps)
{
    const auto station = readJson<wire::MasterdataPrintingStationModel>(R"({"dropInfo":{"10":"Ten","9":"Nine"}})");
    EXPECT_EQ(*station.DropInfo, TextPairs({{"10", "Ten"}, {"9", "Nine"}}));
    EXPECT_FALSE(readJson<wire::MasterdataPrintingStationModel>("{}").DropInfo);
    EXPECT_TRUE(readJson<wire::MasterdataPrintingStationModel>(R"({"dropInfo":{}})").DropInfo->isEmpty());

    const auto locations = readJson<wire::MasterdataLocationModel>(R"({"locationRooms":[{"roomID":7}],"hash":"a"})");
    EXPECT_EQ(locations.LocationRooms[0].RoomID, 7);
    EXPECT_TRUE(locations.LocationRows.isAbsent());
}

TEST(WireRecords, SamplesCarryExactWeightsGuidsAndPictures)
{
    const auto answer = readJson<wire::QMSamplingDataModel>(
        R"({"samples":[{"sampleId":"6F9619FF-8B86-D011-B42D-00CF4FC964FF","sampleWeight":1.250}],)"
        R"("images":[{"imageData":"/9j/"}]})");
    EXPECT_EQ(answer.Samples[0].SampleWeight.toString(), u"1.250");
    EXPECT_EQ(answer.Images[0].ImageData.toHex(), "ffd8ff");
    const QByteArray text = writeJson(answer);
    EXPECT_TRUE(text.contains(R"("sampleId":"6f9619ff-8b86-d011-b42d-00cf4fc964ff")"));
    EXPECT_TRUE(text.contains(R"("graderId":"00000000-0000-0000-0000-000000000000")"));
}

TEST(WireRecords, UnusualNamesTravelAsTheServerSpellsThem)
{
    EXPECT_EQ(writeJson(wire::RadidarKPinCountModel{.KPin = "1234"}),
        R"({"kPin":"1234","instoreCount":0,"loadedOutCount":0,"caneLossCount":0})");
    EXPECT_EQ(writeJson(wire::PreloadPalletToTransferRequest{.SzValues = "", .BOverride = true}),
        R"({"coolstoreIntegrationId":0,"bRemove":false,"szValues":"","bOverride":true})");
    EXPECT_TRUE(writeJson(wire::BinReceiptSummary()).contains(R"("endOfMA":false,"binTemperature":0)"));
}

TEST(WireRecords, EnumerationsTravelAsNumbers)
{
    using Permission = PermissionTypeEnum;
    const auto permissions = readJson<QList<Permission::Value>>("[0,1,70]");
    EXPECT_EQ(permissions, QList({Permission::None, Permission::Enquiry, Permission::MultiGrowerCustomEnvelope}));
}

TEST(ApiModels, ReadTheSameJsonWithTheirOwnCapitals)
{
    const auto answer = readJson<wire::WsResponseModel>(
        R"({"data":[{"LocationRoomCode":"K1","VarietyCompositions":[{"VarietyCode":"GA","Percentage":62.5}]}]})");
    const auto rooms = answer.Data.as<QList<api::VarietyComposition>>();
    EXPECT_EQ(rooms[0].VarietyCompositions[0].Percentage, 62.5);
    EXPECT_EQ(readJson<api::PalletdataGrowerlines>(R"({"OKUntilDate":"2024W06"})").OkUntilDate, u"2024W06");
    EXPECT_EQ(writeJson(api::MasterdataBlockListModel()), R"({"Model":[]})");
}

TEST(ApiModels, AResultSucceedsWithoutErrors)
{
    EXPECT_TRUE(api::ApiResult().Success());
    EXPECT_FALSE(api::ApiResult(QString()).Success());
    EXPECT_TRUE(api::ApiResultOf<int>::success(1, {"late"}).Success());
    EXPECT_FALSE(api::ApiResultOf<int>::failure({"gone"}).Success());
    EXPECT_EQ(api::ServiceFor({api::BackendType::BrenmoLogistics, api::BackendType::Tarsel}).ServiceBackendTypeStrings,
        QStringList({"brenmologistics", "tarsel"}));
}
}
