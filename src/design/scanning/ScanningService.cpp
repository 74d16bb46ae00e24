#include "design/scanning/ScanningService.h"

#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "design/scanning/CameraBarcodeScanControl.h"

QCoro::Task<QString> ScanningService::ScanAsync()
{
    Answer<QString> answer("");
    Navigator::instance().pushModal(std::make_shared<CameraBarcodeScanControl>(
        "Scan the QR Code", "Please Wait", [giver = answer.giver()](const QString &text) { giver.give(text); }));
    co_return co_await answer;
}
