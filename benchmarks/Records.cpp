/*
 * Compares the generic JSON reader of the records with a hand-written simdjson loop on the same
 * text. The text is built once from 200,000 rows; then both readers take turns for ten rounds, and
 * the shortest time of each counts. The exit code is 1 when the ratio of the two exceeds 1.5.
 */
#include "benchmarks/Measure.h"
#include "core/records/Record.h"

#include <simdjson.h>

namespace
{
constexpr int rowCount = 200'000;

struct Row {
    RECORD(Row)
    FIELD(int, id)
    FIELD(QString, code)
    FIELD(QString, description)
    FIELD(int, coolstoreId)
    FIELD(bool, isActive)
    FIELD(DateTime, changed)
    FIELD(double, weight)
    FIELD(QString, siteCode)
};

QByteArray sampleText()
{
    QList<Row> rows;
    rows.reserve(rowCount);
    for (int i = 0; i < rowCount; ++i)
        rows.append({i, QString("R%1").arg(i), QString("Row %1 of the coolstore \u00e9").arg(i), i % 40, i % 3 == 0,
            DateTime(2024, 2, 7) + std::chrono::seconds(i), i / 8.0, QString("S%1").arg(i % 12)});
    return writeJson(rows);
}

/// What an engineer in a hurry would write for this one record.
void readByHand(QByteArray text, QList<Row> &rows)
{
    using namespace simdjson;
    // simdjson may read up to SIMDJSON_PADDING bytes beyond the text, so the buffer must be that
    // much larger than its content. Reserving also detaches this copy from the caller's bytes, and
    // that copying counts in the measured time.
    text.reserve(text.size() + SIMDJSON_PADDING);
    ondemand::parser parser;
    auto document = parser.iterate(text.constData(), size_t(text.size()), size_t(text.capacity()));
    const auto toText = [](std::string_view text) { return QString::fromUtf8(text.data(), qsizetype(text.size())); };
    for (ondemand::object object : document.get_array()) {
        Row &row = rows.emplaceBack();
        row.id = int(int64_t(object["id"]));
        row.code = toText(object["code"]);
        row.description = toText(object["description"]);
        row.coolstoreId = int(int64_t(object["coolstoreId"]));
        row.isActive = object["isActive"];
        row.changed = DateTime::fromWire(object["changed"]).value();
        row.weight = object["weight"];
        row.siteCode = toText(object["siteCode"]);
    }
}
}

int main()
{
    const QByteArray text = sampleText();
    double ours = 1e9;
    double byHand = 1e9;
    for (int run = 0; run < 10; ++run) {
        ours = std::min(ours, measure([&] { readJson<QList<Row>>(text); }));
        byHand = std::min(byHand, measure([&] {
            // Declared inside, so that freeing the rows is timed here as it is for the discarded
            // result of readJson.
            QList<Row> rows;
            readByHand(text, rows);
        }));
    }
    std::printf("%.1f MB: records %.0f ms, by hand %.0f ms\n", double(text.size()) / 1e6, ours, byHand);
    return report("JSON text to 200,000 records, times a hand-written loop", ours / byHand, "", 1.5) ? 0 : 1;
}

#include "Records.moc"
