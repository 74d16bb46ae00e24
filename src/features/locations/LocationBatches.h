#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/locations/LocationBatchesViewModel.h"

/// "Location Batches": what the device has still to send. The argument "mode" is "All", or "Error" for what failed.
class LocationBatches : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(LocationBatchesViewModel *viewModel READ viewModel CONSTANT)

public:
    explicit LocationBatches(const QString &mode = {});
    QUrl layout() const override;
    void appearing() override;

    LocationBatchesViewModel *viewModel() const { return m_viewModel.get(); }

private:
    explicit LocationBatches(std::shared_ptr<LocationBatchesViewModel> viewModel);
    void refresh() const;

    const std::shared_ptr<LocationBatchesViewModel> m_viewModel;
};
