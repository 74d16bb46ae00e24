/*
 * Times requests from the client to a practice packhouse in the same process: 300 small ones, then
 * one with 100,000 packs. During the large one a timer measures how long the event loop is held up
 * at a stretch. The exit code is 0 when the three figures keep their limits and all packs have
 * arrived.
 */
#include "benchmarks/Measure.h"

#include "device/DataFolder.h"
#include "packhouse/Packhouse.h"
#include "server/clients/EnquiryClient.h"
#include "settings/Settings.h"
#include "tests/support/Finished.h"

#include <QGuiApplication>
#include <QTemporaryDir>

namespace
{
constexpr int packs = 100'000;

QByteArray largeAnswer()
{
    QByteArrayList rows;
    for (int i = 0; i < packs; ++i)
        rows << R"({"packNumber":"PK%","grower":"G%","maturityArea":"A1","qty":33,"fruitSize":"33","packId":%})";
    // 7919 shares no factor with 100,000, so each number below 100,000 comes once but out of
    // order: row 1 gets 7919, row 13 gets 2947. The three places in a row get the same number.
    for (int i = 0; i < packs; ++i)
        rows[i].replace('%', QByteArray::number(i * 7919 % packs));
    return R"({"packs":[)" + rows.join(',') + "]}";
}

QCoro::Task<wire::PalletPacks> ask()
{
    return EnquiryClient().GetPalletPacksAsync("1");
}
}

int main(int argc, char **argv)
{
    const QTemporaryDir folder;
    setDataFolder(folder.path());
    QGuiApplication application(argc, argv);
    Packhouse packhouse;
    Settings::setOnSiteAPIUrl(packhouse.url().toString());
    const QString path = "/api/v4/Enquiry/Packs/1";

    std::vector<double> small;
    for (int i = 0; i < 300; ++i) {
        packhouse.order(path, Fault::answer(200, R"({"packs":[]})"));
        small.push_back(measure([] { finished(ask()); }));
    }
    bool good = report("A request and its answer (95 of 100)", percentile(small, .95), "ms", 5);

    // How long the screen stands still meanwhile is what the longest turn of the event loop took.
    packhouse.order(path, Fault::answer(practice::Reply(200, largeAnswer(), "application/json")));
    double longestTurn = 0;
    auto turn = std::chrono::steady_clock::now();
    QTimer ticks;
    QObject::connect(&ticks, &QTimer::timeout, [&] {
        const auto now = std::chrono::steady_clock::now();
        longestTurn = std::max(longestTurn, std::chrono::duration<double, std::milli>(now - turn).count());
        turn = now;
    });
    // With an interval of 0 it fires once per turn of the event loop, so the gap between two ticks
    // is the length of a turn.
    ticks.start(0);
    qsizetype received = 0;
    const double whole = measure([&] { received = finished(ask()).Packs.size(); });
    good &= report("An answer with 100,000 packs", whole, "ms", 1000);
    good &= report("The longest that the screen stands still for it", longestTurn, "ms", 16);
    // The count matters too, as an incomplete answer could be fast.
    return good && received == packs ? 0 : 1;
}
