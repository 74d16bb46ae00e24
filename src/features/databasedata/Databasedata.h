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
    /// Opened on its own, with a bar and a way back.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changedIsOpen)

public:
    explicit Databasedata(std::shared_ptr<DatabaseDataViewModel> viewModel = std::make_shared<DatabaseDataViewModel>());
    QUrl layout() const override;
    QCoro::Task<> load() override { return m_viewModel->load(); }
    void appearing() override;

    DatabaseDataViewModel *viewModel() const { return m_viewModel.get(); }
    bool isOpen() const { return m_isOpen; }

Q_SIGNALS:
    void changedIsOpen();

private:
    std::shared_ptr<DatabaseDataViewModel> m_viewModel;
    bool m_isOpen = false;
};
