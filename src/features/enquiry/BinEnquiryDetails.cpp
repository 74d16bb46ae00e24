#include "features/enquiry/BinEnquiryDetails.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/PageEntry.h"
#include "core/pages/TileEntry.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static const PageEntry binEnquiryEntry(
    "BinEnquiryDetails", [](const QVariantMap &) { return std::make_shared<BinEnquiryDetails>(); });
static const TileEntry binEnquiryTile(PermissionTypeEnum::BinEnquiry, {.page = "BinEnquiryDetails"});

BinEnquiryDetails::BinEnquiryDetails()
    : BinEnquiryDetails(std::make_shared<BinEnquiryViewModel>())
{
}

BinEnquiryDetails::BinEnquiryDetails(std::shared_ptr<BinEnquiryViewModel> viewModel)
    : BaseContentPage(viewModel)
    , m_viewModel(std::move(viewModel))
{
}

QUrl BinEnquiryDetails::layout() const
{
    return QUrl("qrc:/qt/qml/Quorvel/Features/Enquiry/BinEnquiryDetailsLayout.qml");
}

void BinEnquiryDetails::appearing()
{
    BaseContentPage::appearing();
    Settings::setIsScanningOn(true);
    Settings::setIsNeededScanning(true);
}

void BinEnquiryDetails::closed()
{
    BaseContentPage::closed();
    m_viewModel->Leave();
}

void BinEnquiryDetails::OnScan(const QString &text)
{
    if (!Settings::IsScanningOn())
        return;
    if (text.size() == BinEnquiryViewModel::BinNumberLength)
        m_viewModel->BinNumber_CompletedCommand(text);
    else
        Dialogs::instance().showError("Scan is not a bin", m_viewModel->getTitle());
}
