#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/databasedata/DatabasedataEditViewModel.h"

/// One row of a table, to be changed field by field.
class DatabasedataEdit : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DatabasedataEditViewModel *viewModel READ viewModel CONSTANT)

public:
    DatabasedataEdit(const Table &table, const QVariant &row);
    DatabasedataEditViewModel *viewModel() const { return m_viewModel.get(); }

private:
    explicit DatabasedataEdit(std::shared_ptr<DatabasedataEditViewModel> viewModel);
    std::shared_ptr<DatabasedataEditViewModel> m_viewModel;
};
