#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/enquiry/BinEnquiryViewModel.h"

/// The bin enquiry: scan a field bin and see where it is and where its fruit comes from.
class BinEnquiryDetails : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(BinEnquiryViewModel *viewModel READ viewModel CONSTANT)

public:
    BinEnquiryDetails();
    QUrl layout() const override;
    void appearing() override;
    void closed() override;
    BinEnquiryViewModel *viewModel() const { return m_viewModel.get(); }

protected:
    void OnScan(const QString &text) override;

private:
    explicit BinEnquiryDetails(std::shared_ptr<BinEnquiryViewModel> viewModel);

    const std::shared_ptr<BinEnquiryViewModel> m_viewModel;
};
