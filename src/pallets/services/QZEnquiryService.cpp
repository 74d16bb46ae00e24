/*
 * Implements the pallet lookup by asking the server, shows the operator any error message in the
 * answer, and returns that answer either way.
 */
#include "core/dialogs/Dialogs.h"
#include "pallets/services/IQZEnquriyService.h"
#include "server/clients/EnquiryClient.h"

namespace
{
struct QZEnquiryService : IQZEnquriyService {
    QCoro::Task<wire::PalletDataResponse> EnquiryByPallet(QString palletNo, int coolstoreIntegrationId) override
    {
        // Lives until the coroutine ends, so it is still there while the error is shown.
        const BusyMessage busy("Retrieving pallet data, please wait...");
        const auto answer = co_await EnquiryClient().PalletdataFromCoolstoreAsync(palletNo, coolstoreIntegrationId);
        if (!answer.ErrorMessage.isEmpty())
            co_await Dialogs::instance().showError(answer.ErrorMessage, "EnquiryByPallet Error");
        co_return answer;
    }
};
}

std::shared_ptr<IQZEnquriyService> IQZEnquriyService::make()
{
    return std::make_shared<QZEnquiryService>();
}
