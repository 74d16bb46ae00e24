#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/photo/Photo.h"
#include "design/photo/PhotoCamera.h"
#include "design/scanning/CameraBarcodeScanControl.h"
#include "design/scanning/ScanningService.h"
#include "device/ScanControl.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>

namespace
{
/// Listens for scans only while nothing covers it, as work pages do.
struct Below : Page {
    QStringList scans;
    QUrl layout() const override { return {}; }
    void appearing() override
    {
        ScanControl::instance().add(this, [this](const QString &text) {
            scans << text;
            return true;
        });
    }
    void disappearing() override { ScanControl::instance().remove(this); }
};

CameraBarcodeScanControl *openCamera()
{
    return qobject_cast<CameraBarcodeScanControl *>(Navigator::instance().current());
}
}

class ScanningTest : public testing::Test
{
protected:
    ScanningTest() { Navigator::instance().push(m_below); }
    ~ScanningTest() override { Navigator::instance().closeAll(); }
    std::shared_ptr<Below> m_below = std::make_shared<Below>();
};

TEST_F(ScanningTest, PageThatOpenedTheCameraHearsItsScanOnce)
{
    const std::shared_ptr<Page> camera = PageEntry::make("CameraBarcodeScanControl");
    Navigator::instance().pushModal(camera);
    openCamera()->Handle_OnScanResult("P1");
    static_cast<CameraBarcodeScanControl *>(camera.get())->Handle_OnScanResult("P2");
    EXPECT_EQ(Navigator::instance().current(), m_below.get());
    EXPECT_EQ(m_below->scans, QStringList("P1"));
}

TEST_F(ScanningTest, OneShotScanAnswersItsAskerOnly)
{
    const auto ask = [](auto answer) {
        std::optional<QString> text;
        launch(nullptr, "scan", [&]() -> QCoro::Task<> { text = co_await ScanningService::ScanAsync(); });
        answer(openCamera());
        EXPECT_TRUE(eventually([&] { return text.has_value(); }));
        return text.value_or("no answer");
    };
    EXPECT_EQ(ask([](auto *camera) { camera->Handle_OnScanResult("https://packhouse.example"); }),
        "https://packhouse.example");
    EXPECT_EQ(ask([](auto *camera) { camera->Cancel(); }), QString());
    EXPECT_TRUE(m_below->scans.isEmpty());
}

TEST_F(ScanningTest, PhotoComesBackWholeOrNotAtAll)
{
    const auto take = [](auto answer) {
        std::optional<QList<Photo>> photos;
        launch(nullptr, "photo", [&]() -> QCoro::Task<> { photos = co_await Photo::take(); });
        answer(qobject_cast<PhotoCamera *>(Navigator::instance().current()));
        EXPECT_TRUE(eventually([&] { return photos.has_value(); }));
        return photos.value_or(QList<Photo>());
    };
    const QList<Photo> photos = take([](PhotoCamera *camera) {
        QFile file(camera->target());
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("picture");
        file.close();
        camera->Taken(file.fileName());
    });
    ASSERT_EQ(photos.size(), 1);
    EXPECT_EQ(photos.first().bytes, "picture");
    EXPECT_TRUE(take([](PhotoCamera *camera) { camera->Cancel(); }).isEmpty());
}
