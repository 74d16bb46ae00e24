/*
 * Times reads and writes of the client's settings and turns the results into an exit code: 0 when
 * every report returns true, otherwise 1. The data folder is pointed at a temporary one before the
 * first setting is touched. Reading is measured before writing.
 */
#include "benchmarks/Measure.h"

#include "device/DataFolder.h"
#include "settings/Settings.h"

#include <QGuiApplication>
#include <QMetaProperty>
#include <QTemporaryDir>

namespace
{
constexpr int reads = 100'000;
constexpr int focusChanges = 1000;

bool measureReading()
{
    int scanning = 0;
    const double flag = best(5, [&] {
        for (int i = 0; i < reads; ++i)
            scanning += Settings::IsScanningOn();
    });
    qsizetype length = 0;
    const double text = best(5, [&] {
        for (int i = 0; i < reads; ++i)
            length += Settings::SiteCode().size();
    });
    // The times are scaled by 1e6 / 100'000 to nanoseconds for one read: 2 ms for the loop are 20
    // ns. Using both sums here gives the reads a visible result.
    return report("Reading a flag", flag * 1e6 / reads, "ns", 500)
        && report("Reading a text", text * 1e6 / reads, "ns", 500) && scanning + length >= 0;
}

bool measureWriting()
{
    std::vector<double> focus;
    // i % 2 alternates between 0 and 1, so that each call changes the value the last one left.
    for (int i = 0; i < focusChanges; ++i)
        focus.push_back(measure([i] { Settings::setIsScanningOn(i % 2); }));
    std::vector<double> choice;
    for (int i = 0; i < 100; ++i)
        choice.push_back(measure([i] { Settings::setStickySite(QString::number(i)); }));
    const double download = measure([] {
        // Lives to the end of the lambda, so the time of its destructor is measured too.
        const Settings::Together together;
        const QMetaObject &all = Settings::staticMetaObject;
        // Starting at propertyOffset leaves out the properties inherited from base classes.
        for (int i = all.propertyOffset(); i < all.propertyCount(); ++i)
            if (all.property(i).metaType() == QMetaType::fromType<int>())
                all.property(i).write(&Settings::instance(), 7);
    });
    bool good = report("A focus change that switches scanning (95 of 100)", percentile(focus, .95) * 1000, "us", 100);
    good &= report("Keeping an operator's choice on disk (95 of 100)", percentile(choice, .95), "ms", 50);
    return report("Keeping all numbers of a masterdata download", download, "ms", 100) && good;
}
}

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QTemporaryDir folder;
    setDataFolder(folder.path());
    QGuiApplication application(argc, argv);
    Settings::setSiteCode("NTH");
    const bool reading = measureReading();
    return measureWriting() && reading ? 0 : 1;
}
