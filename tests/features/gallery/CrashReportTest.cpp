#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "device/Crashes.h"
#include "device/DataFolder.h"
#include "features/gallery/CrashesReportPage.h"
#include "support/Messages.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QClipboard>
#include <QFile>
#include <QGuiApplication>
#include <QTemporaryDir>

TEST(CrashReport, ShowsTheNewestErrorOfEarlierRuns)
{
    const QTemporaryDir folder;
    setDataFolder(folder.path());
    EXPECT_FALSE(CrashReport::newestBefore(DateTime::max()));
    CrashesReportPage(std::nullopt).CopyToClipboard();
    EXPECT_EQ(QGuiApplication::clipboard()->text(), "null");

    const auto entry = [](const char *time, const char *context, const char *error) {
        return CrashLog::BuildEntry(QDateTime::fromString(QString::fromLatin1(time), Qt::ISODate),
            QString::fromLatin1(context), QString::fromLatin1(error));
    };
    QFile log(CrashLog::FilePath());
    ASSERT_TRUE(log.open(QIODevice::WriteOnly));
    log.write((entry("2026-03-04T05:06:07", "v1.2 | RD52", "Exception: old\r\n")
        + entry(
            "2026-03-05T17:06:07", "v1.2 | RD52 | Pallet=42", "Exception: not saved\r\n-- inner: Exception: disk\r\n")
        + entry("2026-03-06T05:06:07", "", "Exception: of this run\r\n"))
                  .toUtf8());
    log.close();

    const std::optional<CrashReport> report = CrashReport::newestBefore(DateTime(2026, 3, 6));
    ASSERT_TRUE(report);
    EXPECT_EQ(*report,
        (CrashReport{DateTime(2026, 3, 5, 17, 6, 7), "v1.2 | RD52 | Pallet=42", "Exception: not saved",
            "-- inner: Exception: disk"}));
    Shell shell;
    const auto page = std::make_shared<CrashesReportPage>(report);
    Navigator::instance().push(page);
    shell.picture("CrashReport");
    shell.tap("btn_copytoclipboard");
    Navigator::instance().closeAll();
    EXPECT_TRUE(QGuiApplication::clipboard()->text().contains("\"Exception: not saved\""));
    setDataFolder({});
}
