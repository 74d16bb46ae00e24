#include "rework/pallet/EnquirePallet.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/pages/BaseViewModel.h"
#include "server/clients/EnquiryClient.h"

QCoro::Task<wire::EnquiryModel> enquirePallet(QString number)
{
    const BusyMessage busy("Retrieving pallet data, please wait...");
    const wire::EnquiryModel record = co_await EnquiryClient().EnquiryAsync(number);
    if (!record.ErrorMessage.isEmpty())
        throw Exception(record.ErrorMessage);
    if (record.PalletNumber.isEmpty())
        throw Exception(QString("Nothing was found for %1.").arg(number));
    co_return record;
}

QCoro::Task<std::optional<wire::EnquiryModel>> enquireScannedPallet(BaseViewModel *page, QString number)
{
    try {
        co_return co_await enquirePallet(number);
    } catch (...) {
        page->RaiseOnError(std::current_exception());
    }
    co_return std::nullopt;
}
