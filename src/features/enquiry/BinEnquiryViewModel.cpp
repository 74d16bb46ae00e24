#include "features/enquiry/BinEnquiryViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"

BinEnquiryViewModel::BinEnquiryViewModel()
{
    setTitle("Bin Enquiry");
}

bool BinEnquiryViewModel::HandleScan(const QString &text)
{
    if (ScannedCode(text).kind == ScannedCode::Bin)
        BinNumber_CompletedCommand(text);
    else
        enqueue([this] { return Dialogs::instance().showError("Scan is not a bin", getTitle()); });
    return true;
}

void BinEnquiryViewModel::BinNumber_CompletedCommand(const QString &binNumber)
{
    if (ScannedCode(binNumber).kind == ScannedCode::Bin)
        lookUp([this, binNumber](std::stop_token overtaken) { return GetBinData(binNumber, overtaken); });
    else // the bin before is still wanted
        enqueue([this] { return refuseBinNumber(); });
}

QCoro::Task<> BinEnquiryViewModel::refuseBinNumber()
{
    co_await Dialogs::instance().showError("Invalid Bin Number!", getTitle(), "Ok");
    if (getBin())
        setBinNumber(getBin()->PalletNumber);
}

QCoro::Task<> BinEnquiryViewModel::GetBinData(QString binNumber, std::stop_token overtaken)
{
    m_work.end();
    setBinNumber(binNumber);
    const auto bin = co_await ask(EnquiryClient(overtaken).EnquiryByBinNoAsync(binNumber),
        {.busy = "Loading bin data, please wait...", .title = getTitle(), .button = "Ok", .overtaken = overtaken});
    if (!bin.answer) // a refusal may say something about the bin too
        co_return;
    setBin(bin.answer);
    setBinNumber(bin->PalletNumber);
}
