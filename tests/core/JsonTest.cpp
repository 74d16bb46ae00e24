#include "core/records/Record.h"

#include <gtest/gtest.h>

namespace
{
enum class Grade { None, First, Second };

struct Pack {
    RECORD(Pack)
    FIELD(QString, number)
    FIELD(int, fruit, 20)
};

struct Pallet {
    RECORD(Pallet)
    FIELD(QString, PalletNumber)
    FIELD(int, packs)
    FIELD(qint64, tag)
    FIELD(bool, held)
    FIELD(double, temperature)
    FIELD(Decimal, weight)
    FIELD(DateTime, packed)
    FIELD(QUuid, id)
    FIELD(Grade, grade)
    FIELD(QByteArray, picture)
    FIELD(JsonValue, data)
    OPTIONAL_FIELD(int, coolstoreId)
    OPTIONAL_FIELD(Pack, best)
    LIST_FIELD(Pack, lines)
    LIST_FIELD(QList<QList<int>>, signature)
};

struct Scan {
    RECORD(Scan)
    REQUIRED_FIELD(DateTime, locationDateTime)
    FIELD(QString, room)
};

struct StoredUser {
    RECORD(StoredUser, record::ExactNames)
    FIELD(QString, UserName)
};

QString faultOf(const QByteArray &text)
{
    try {
        readJson<Pallet>(text);
    } catch (const JsonException &error) {
        return error.message();
    }
    return {};
}

TEST(Json, WritesAllButAbsentFieldsInTheirOrder)
{
    EXPECT_EQ(writeJson(Pallet()).toStdString(),
        R"({"packs":0,"tag":0,"held":false,"temperature":0,"weight":0,"packed":"0001-01-01T00:00:00",)"
        R"("id":"00000000-0000-0000-0000-000000000000","grade":0})");
}

TEST(Json, ReadsWhatItWrites)
{
    const QByteArray text = R"({"palletNumber":"\"A\\\u0001é\n","packs":-3,"tag":9007199254740993,"held":true,)"
                            R"("temperature":-0.1,"weight":12.50,"packed":"2024-02-07T13:05:09.25Z",)"
                            R"("id":"6f9619ff-8b86-d011-b42d-00cf4fc964ff","grade":2,"picture":"AP8=",)"
                            R"("data":{"b":[1, null],"a":"x"},"coolstoreId":0,"best":{"number":"","fruit":20},)"
                            R"("lines":[{"fruit":1},{"number":"2","fruit":20}],"signature":[[[1,2],[3,4]],[]]})";
    const auto pallet = readJson<Pallet>(text);
    EXPECT_EQ(writeJson(pallet).toStdString(), text.toStdString());
    EXPECT_EQ(readJson<Pallet>(writeJson(pallet)), pallet);
    EXPECT_EQ(pallet.PalletNumber, "\"A\\\u0001é\n");
    EXPECT_EQ(pallet.packed.kind(), DateTime::Utc);
    EXPECT_EQ(pallet.lines[0].number, QString());
    EXPECT_EQ(pallet.signature[0][1][0], 3);
}

TEST(Json, AbsentIsNotEmpty)
{
    const auto absent = readJson<Pallet>(R"({"palletNumber":null,"lines":null,"best":null,"coolstoreId":null})");
    EXPECT_EQ(absent, Pallet());
    EXPECT_TRUE(absent.PalletNumber.isNull() && absent.lines.isAbsent() && absent.data.isNull() && !absent.best);

    auto empty = readJson<Pallet>(R"({"palletNumber":"","lines":[],"data":"","picture":""})");
    EXPECT_FALSE(empty.PalletNumber.isNull() || empty.lines.isAbsent() || empty.data.isNull());
    EXPECT_NE(empty.lines, absent.lines);
    EXPECT_TRUE(writeJson(empty).startsWith(R"({"palletNumber":"",)"));
    EXPECT_TRUE(writeJson(empty).endsWith(R"("picture":"","data":"","lines":[]})"));
    Pallet filled;
    filled.lines = QList<Pack>();
    EXPECT_TRUE(writeJson(filled).endsWith(R"("lines":[]})"));
}

TEST(Json, RefusesWhatDoesNotFitAndSaysWhere)
{
    const std::pair<const char *, const char *> rows[] = {
        {R"({"packs":null})", "packs: null stands where a whole number must"},
        {R"({"packed":null})", "packed: null stands where a date must"},
        {R"({"packed":"soon"})", "packed: \"soon\" isn't a date"},
        {R"({"lines":[{},{"fruit":1.5}]})", "lines[1].fruit: 1.5 stands where a whole number must"},
        {R"({"packs":3000000000})", "packs: 3000000000 is too large"},
        {R"({"lines":{"fruit":1}})", "lines: { stands where a list must"},
        {R"({"palletNumber":["x"]})", "palletNumber: [ stands where a text must"},
        {R"([])", "[ stands where an object must"},
        {R"({"picture":"!"})", "picture: \"!\" isn't Base64 text"},
        {R"({"signature":[[[1],[2,"x"]]]})", "signature[0][1][1]: \"x\" stands where a whole number must"},
        {R"({} {})", "something follows the JSON text"},
    };
    for (const auto &[text, fault] : rows)
        EXPECT_EQ(faultOf(text).toStdString(), fault) << text;
    for (const char *text : {"", " ", R"({"packs":1)", R"({"packs":1,})", R"({"packs" 1})", R"({"palletNumber":"x)",
             R"({"palletNumber":"\x"})", "{\"palletNumber\":\"\xff\"}", R"({"lines":[{"fruit":1})", "nothing"})
        EXPECT_FALSE(faultOf(text).isEmpty()) << text;
    EXPECT_THROW(readJson<Scan>(R"({"room":"1"})"), JsonException);
    EXPECT_THROW(readJson<Scan>(R"({"locationDateTime":null})"), JsonException);
    EXPECT_EQ(readJson<Scan>(R"({"room":"1","locationDateTime":"2024-02-07T00:00:00"})").room, u"1");
}

TEST(Json, TakesValuesThatCanOnlyMeanOneThing)
{
    const auto pallet = readJson<Pallet>(
        R"({"palletNumber":12.50,"packs":"7","tag":1.2e1,"held":1,"temperature":"-1.5","weight":"2.50","unknown":[{}],)"
        R"("picture":"","grade":1.0})");
    EXPECT_EQ(pallet.PalletNumber, u"12.50");
    EXPECT_EQ(pallet.packs, 7);
    EXPECT_EQ(pallet.tag, 12);
    EXPECT_TRUE(pallet.held);
    EXPECT_EQ(pallet.temperature, -1.5);
    EXPECT_EQ(pallet.weight.toString(), u"2.50");
    EXPECT_EQ(pallet.grade, Grade::First);
}

TEST(Json, ReadsBareValuesAndLists)
{
    EXPECT_EQ(readJson<QString>(R"( "to\u006ben" )"), u"token");
    EXPECT_EQ(readJson<int>("42"), 42);
    EXPECT_EQ(readJson<int>("\"42\"\n"), 42);
    EXPECT_EQ(readJson<bool>("true"), true);
    EXPECT_EQ(readJson<Decimal>("-1.50").toString(), u"-1.50");
    EXPECT_TRUE(readJson<QString>("null").isNull());
    EXPECT_FALSE(readJson<std::optional<Pallet>>("null"));
    EXPECT_THROW(readJson<int>("null"), JsonException);
    EXPECT_THROW(readJson<int>("42 43"), JsonException);
    EXPECT_EQ(readJson<QList<Pack>>(R"([{"fruit":3}])")[0].fruit, 3);
    EXPECT_EQ(readJson<QStringList>("\xEF\xBB\xBF[\"a\",null]"), (QStringList{"a", QString()}));
    EXPECT_EQ(writeJson(readJson<TextPairs>(R"({"b":"2","a":null})")), R"({"b":"2","a":null})");
    EXPECT_EQ(writeJson(QString("x")), "\"x\"");
}

TEST(Json, ReadsAnUntypedValueAgain)
{
    const auto asText = readJson<Pallet>(R"({"data":"[{\"number\":\"1\"}]"})").data;
    const auto asTree = readJson<Pallet>(R"({"data":[{"number":"1"}]})").data;
    EXPECT_EQ(asText.as<QList<Pack>>()[0].number, u"1");
    EXPECT_EQ(asText.as<QList<Pack>>(), asTree.as<QList<Pack>>());
    EXPECT_EQ(JsonValue::of(Pack()).as<Pack>(), Pack());
}

TEST(Json, NamesMayKeepTheirCapitalsOrBeReadInAnyCase)
{
    EXPECT_EQ(writeJson(StoredUser{.UserName = "Ana"}), R"({"UserName":"Ana"})");
    EXPECT_EQ(readJson<StoredUser>(R"({"USERNAME":"Ana"})").UserName, u"Ana");
    EXPECT_EQ(readJson<StoredUser>(R"({"UserName":"Ana","username":"Bo"})").UserName, u"Bo");
}

TEST(Json, ReadsLargeListsRowByRow)
{
    QStringList numbers;
    QString hash;
    const QByteArray text = R"({"other":[1],"packs":[{"number":"1","fruit":5},{"number":"2"}],"none":null,"hash":"h"})";
    readJsonMembers(text,
        {JsonMember::each<Pack>(
             "packs", [&](const Pack &pack) { numbers << pack.number + QString::number(pack.fruit); }),
            JsonMember::each<Pack>("none", [](const Pack &) { GTEST_FAIL(); }), JsonMember::value("hash", hash)});
    EXPECT_EQ(numbers, (QStringList{"15", "220"}));
    EXPECT_EQ(hash, u"h");

    int rows = 0;
    EXPECT_THROW(readJsonRows<Pack>("[{},{},{\"fruit\":null}]", [&](const Pack &) { ++rows; }), JsonException);
    EXPECT_EQ(rows, 2);
}
}

#include "JsonTest.moc"
