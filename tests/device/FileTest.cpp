#include "core/async/Async.h"
#include "core/dialogs/Dialogs.h"
#include "core/Services.h"
#include "device/AudioService.h"
#include "device/DataFolder.h"
#include "device/DeviceInfo.h"
#include "device/FileHelper.h"
#include "device/FilePicker.h"
#include "device/FileSystemService.h"
#include "device/MediaService.h"
#include "device/PasswordService.h"
#include "support/Eventually.h"
#include "support/Finished.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QBuffer>
#include <QFile>
#include <QFileInfo>
#include <QImage>
#include <QRegularExpression>
#include <QTemporaryDir>

#include <csignal>

#include <sys/resource.h>

namespace
{
struct Operator : FilePicker {
    QString answer;
    QStringList asked;
    QCoro::Task<QString> save(QString suggestedName, QString type, QString extension) override
    {
        asked = {suggestedName, type, extension};
        co_return QString(answer);
    }
    QCoro::Task<QStringList> openPictures(PictureRequest) override { co_return QStringList(answer); }
};

/// What the task gives, or the text of what it throws.
template <class T> std::pair<std::optional<T>, QString> resultOf(QCoro::Task<T> task)
{
    std::optional<T> value;
    std::exception_ptr error;
    auto run = [&]() -> QCoro::Task<> {
        try {
            value = co_await task;
        } catch (...) {
            error = std::current_exception();
        }
    };
    launch(nullptr, "test", run);
    EXPECT_TRUE(eventually([&] { return value || error; }));
    return {value, error ? errorMessage(error) : QString()};
}
}

class FileTest : public testing::Test
{
protected:
    FileTest()
    {
        setDataFolder(m_folder.path());
        Services::single<FilePicker>([this] { return m_operator; });
        FileSystemService::setViewer([this](const QString &path) { m_viewed << path; });
        use(DeviceInfo::Desktop);
    }
    ~FileTest() override { setDataFolder({}); }

    void use(DeviceInfo::Idiom idiom)
    {
        DeviceInfo device;
        device.idiom = idiom;
        DeviceInfo::setCurrent(device);
    }
    MethodResult::ResultTypeIndex save(const char *name, const char *type)
    {
        const auto [result, error] = resultOf(FileSystemService::SaveAndView(
            QLatin1StringView(name), QLatin1StringView(type), QByteArrayLiteral("content")));
        return result ? result->ResultType : MethodResult::Error;
    }
    QString inFolder(const char *name) const { return m_folder.filePath(QLatin1StringView(name)); }

    QTemporaryDir m_folder;
    std::shared_ptr<Operator> m_operator = std::make_shared<Operator>();
    QStringList m_viewed;
};

TEST_F(FileTest, ReportGoesWhereTheOperatorWantsIt)
{
    EXPECT_EQ(save("Pallets.pdf", "application/pdf"), MethodResult::Success);
    EXPECT_EQ(m_operator->asked.join(u'|'), "Pallets.pdf|Adobe PDF Document|pdf");
    EXPECT_TRUE(m_viewed.isEmpty()) << "cancelling writes nothing";

    m_operator->answer = inFolder("mine.pdf");
    EXPECT_EQ(save("Pallets.pdf", "application/pdf"), MethodResult::Success);
    EXPECT_EQ(m_viewed, QStringList(m_operator->answer));
    QFile file(m_operator->answer);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_EQ(file.readAll(), "content");

    m_operator->answer = inFolder("missing/mine.pdf");
    EXPECT_EQ(save("Pallets.pdf", "application/pdf"), MethodResult::Error) << "a report not written is no success";
}

TEST_F(FileTest, TabletKeepsReportsInTheDataFolderOnly)
{
    use(DeviceInfo::Tablet);
    EXPECT_EQ(save("a.html", "application/html"), MethodResult::Success);
    EXPECT_EQ(save("a.pdf", "application/pdf"), MethodResult::Success);
    EXPECT_TRUE(QFile::exists(inFolder("a.html")));
    EXPECT_EQ(m_viewed, QStringList(inFolder("a.pdf")));
    for (const char *outside : {"../a.pdf", "/tmp/a.pdf", "..", ""})
        EXPECT_EQ(save(outside, "application/pdf"), MethodResult::Error) << outside;

    EXPECT_EQ(FileSystemService::DeleteFile("a.pdf").Message, "File deleted successfully.");
    const MethodResult again = FileSystemService::DeleteFile("a.pdf");
    EXPECT_EQ(again.ResultType, MethodResult::Error);
    EXPECT_TRUE(again.Message.startsWith("Error deleting file: "));
}

TEST_F(FileTest, AReportThatNoProgramTakesIsNoSuccess)
{
    use(DeviceInfo::Tablet);
    FileSystemService::setViewer({});
    const QByteArray path = qgetenv("PATH");
    qputenv("PATH", "");
    EXPECT_EQ(save("a.pdf", "application/pdf"), MethodResult::Error);
    qputenv("PATH", path);
}

TEST_F(FileTest, NewFilesReplaceNoneThatSomebodyMayWant)
{
    const auto next = [&](const char *name) {
        const QString path = FileHelper::GetUniquePath(FileHelper::Photo, m_folder.path(), QLatin1StringView(name));
        EXPECT_TRUE(FileSystemHelper::ByteArrayToFile(QFileInfo(path).fileName(), "x"));
        return QFileInfo(path).fileName();
    };
    EXPECT_EQ(next("dock"), "dock.jpg");
    EXPECT_EQ(next("dock"), "dock_1.jpg");
    EXPECT_EQ(next("dock.jpg"), "dock_2.jpg");
    EXPECT_EQ(next("dock.png"), "dock.png");

    EXPECT_EQ(SQLiteDb::GetSourcePath(), inFolder("MySQLite.db3"));
    EXPECT_TRUE(QRegularExpression("^QuorvelDB_20\\d{6}_[0-2]\\d[0-5]\\d[0-5]\\d\\.db3$")
                    .match(SQLiteDb::GetDestinationFileName())
                    .hasMatch());
}

TEST_F(FileTest, WhatDoesNotFitOnTheDiskTakesNoFilesPlace)
{
    struct FullDisk {
        rlimit before{};
        FullDisk()
        {
            std::signal(SIGXFSZ, SIG_IGN);
            getrlimit(RLIMIT_FSIZE, &before);
            const rlimit full{10, before.rlim_max};
            setrlimit(RLIMIT_FSIZE, &full);
        }
        ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
    };
    const QString path = inFolder("report.txt");
    writeFile(path, "yesterday");
    writeFile(inFolder("long.db3"), QByteArray(100, 'x'));
    m_operator->answer = path;
    QStringList refusals;
    {
        const FullDisk disk;
        try {
            writeFile(path, QByteArray(100, 'x'));
        } catch (const Exception &refusal) {
            refusals << refusal.message();
        }
        refusals << failure(FileSystemService::DownloadFile("long.db3"));
    }
    EXPECT_EQ(refusals.size(), 2);
    EXPECT_FALSE(refusals.contains("")) << refusals.join('|').toStdString();
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_EQ(file.readAll(), "yesterday");
    EXPECT_EQ(QDir(m_folder.path()).entryList(QDir::Files), QStringList({"long.db3", "report.txt"}));
}

TEST_F(FileTest, PhotoGetsExactlyTheSizeAndKeepsItsFormat)
{
    QImage photo(300, 100, QImage::Format_RGB32);
    photo.fill(Qt::darkGreen);
    QByteArray data;
    QBuffer buffer(&data);
    ASSERT_TRUE(photo.save(&buffer, "JPG"));
    const QByteArray small = resultOf(MediaService::ResizeImage(data, 40, 50)).first.value_or("");
    EXPECT_EQ(QImage::fromData(small, "JPG").size(), QSize(40, 50));
    EXPECT_EQ(resultOf(MediaService::ResizeImage({}, 40, 50)).first, QByteArray());
    EXPECT_FALSE(resultOf(MediaService::ResizeImage("no picture", 40, 50)).second.isEmpty());
}

TEST_F(FileTest, CancelledPasswordPromptGivesNoPasswordNotAnEarlierOne)
{
    const auto answered = [](auto answer) {
        auto task = PasswordService::ShowPromptPassword();
        DialogRequest *request = Dialogs::instance().current();
        EXPECT_EQ(request->title, "Credential Expired: Please login again ");
        EXPECT_EQ(request->entry, DialogRequest::PasswordEntry);
        answer(request);
        return *resultOf(std::move(task)).first;
    };
    EXPECT_EQ(answered([](DialogRequest *request) { request->confirm("secret"); }), "secret");
    EXPECT_EQ(answered([](DialogRequest *request) { request->cancel(); }), std::nullopt);
}

TEST_F(FileTest, EverySoundIsOnBoardAndSilenceStopsNobody)
{
    for (const char *name :
        {"air horn.mp3", "error.mp3", "error_scan 1.wav", "error_scan.wav", "sad trombone.mp3", "wrong.mp3"}) {
        QUrl played;
        AudioService::setPlayer([&](const QUrl &sound) { played = sound; });
        AudioService::PlayAudioFile(QLatin1StringView(name));
        EXPECT_TRUE(QFile::exists(':' + played.path())) << name;
    }
}
