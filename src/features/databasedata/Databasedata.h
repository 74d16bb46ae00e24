#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/databasedata/DatabaseDataViewModel.h"

/// The tables of the local database. Stands beside the settings menu or, where the display is too narrow, alone.
class Databasedata : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DatabaseDataViewModel *viewModel READ viewModel CONSTANT)

public:
    explicit Databasedata(std::shared_ptr<DatabaseDataViewModel> viewModel = std::make_shared<DatabaseDataViewModel>());
    QCoro::Task<> load() override { return m_viewModel->load(); }

    DatabaseDataViewModel *viewModel() const { return m_viewModel.get(); }

private:
    std::shared_ptr<DatabaseDataViewModel> m_viewModel;
};
