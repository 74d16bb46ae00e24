#include "design/scanning/ScanningService.h"

#include "core/Async.h"
#include "core/Navigator.h"
#include "design/scanning/CameraBarcodeScanControl.h"

QCoro::Task<QString> ScanningService::ScanAsync()
{
    Answer<QString> answer(QLatin1String(""));
    Navigator::instance().pushModal(std::make_shared<CameraBarcodeScanControl>(QStringLiteral("Scan the QR Code"),
        QStringLiteral("Please Wait"), [giver = answer.giver()](const QString &text) { giver.give(text); }));
    co_return co_await answer;
}
