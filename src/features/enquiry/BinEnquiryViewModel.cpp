#include "features/enquiry/BinEnquiryViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/Crashes.h"
#include "server/clients/EnquiryClient.h"

BinEnquiryViewModel::BinEnquiryViewModel()
{
    setTitle("Bin Enquiry");
}

void BinEnquiryViewModel::BinNumber_CompletedCommand(const QString &binNumber)
{
    if (binNumber.size() == BinNumberLength)
        m_lookups.ask(shared_from_this(), "GetBinData",
            [this, binNumber](std::stop_token overtaken) { return GetBinData(binNumber, overtaken); });
    else // the bin before is still wanted
        m_lookups.add(shared_from_this(), "refuseBinNumber", [this] { return refuseBinNumber(); });
}

QCoro::Task<> BinEnquiryViewModel::refuseBinNumber()
{
    co_await Dialogs::instance().showMessage("Invalid Bin Number!", getTitle());
    if (getBin().isValid())
        setBinNumber(getBin().value<wire::BinResultModel>().PalletNumber);
}

QCoro::Task<> BinEnquiryViewModel::GetBinData(QString binNumber, std::stop_token overtaken)
{
    const auto busy = this->busy();
    setBinNumber(binNumber);
    setBin({});

    BusyMessage message("Loading bin data, please wait...");
    EnquiryClient client;
    client.Cancellation = overtaken;
    wire::BinResultModel bin;
    std::exception_ptr error;
    try {
        bin = co_await client.EnquiryByBinNoAsync(binNumber);
    } catch (...) {
        error = std::current_exception();
    }
    message.close();
    if (overtaken.stop_requested())
        co_return;
    if (error) {
        Crashes::TrackError(error);
        co_await Dialogs::instance().showError(error, getTitle());
        co_return;
    }
    if (!bin.ErrorMessage.isEmpty())
        co_await Dialogs::instance().showMessage(bin.ErrorMessage, getTitle());
    setBin(QVariant::fromValue(bin));
    setBinNumber(bin.PalletNumber);
}
