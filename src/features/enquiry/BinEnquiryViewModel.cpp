#include "features/enquiry/BinEnquiryViewModel.h"

#include "core/Dialogs.h"
#include "device/Crashes.h"
#include "server/clients/EnquiryClient.h"

BinEnquiryViewModel::BinEnquiryViewModel()
{
    setTitle(QStringLiteral("Bin Enquiry"));
}

void BinEnquiryViewModel::BinNumber_CompletedCommand(const QString &binNumber)
{
    m_lookups.ask(shared_from_this(), "OnBinNumber_Completed",
        [this, binNumber](std::stop_token overtaken) { return OnBinNumber_Completed(binNumber, overtaken); });
}

QCoro::Task<> BinEnquiryViewModel::OnBinNumber_Completed(QString binNumber, std::stop_token overtaken)
{
    const auto busy = this->busy();
    if (binNumber.size() != BinNumberLength) {
        co_await Dialogs::instance().showMessage(QStringLiteral("Invalid Bin Number!"), getTitle());
        if (getBin().isValid())
            setBinNumber(getBin().value<wire::BinResultModel>().PalletNumber);
        co_return;
    }
    setBinNumber(binNumber);
    setBin({});

    BusyMessage message(QStringLiteral("Loading bin data, please wait..."));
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
