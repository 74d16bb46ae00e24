#include "core/lists/DynamicCellDataModel.h"

DynamicCellDataModel::DynamicCellDataModel()
{
    using Card = DynamicCellDataModel;
    connect(this, &Card::changedShowPrimaryActionButton, this, &Card::changedShowActionButtons);
    connect(this, &Card::changedShowSecondaryActionButton, this, &Card::changedShowActionButtons);
    connect(&m_icons.getIcons(), &ObservableListModel::countChanged, this, &Card::changedShowIcons);
}

void DynamicCellDataModel::tapPrimaryActionButton()
{
    if (PrimaryActionButtonTapped)
        PrimaryActionButtonTapped();
}

void DynamicCellDataModel::tapSecondaryActionButton()
{
    if (SecondaryActionButtonTapped)
        SecondaryActionButtonTapped();
}
