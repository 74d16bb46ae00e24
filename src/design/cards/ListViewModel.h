#pragma once

#include "core/lists/DynamicCellDataModel.h"
#include "core/lists/GridLayoutEnum.h"
#include "core/pages/BaseViewModel.h"

/// What a JexCardListView shows: cards side by side, the same as a table, or that there is nothing. The device
/// remembers under `ControlUniqueIdentifier` which of the two the operator chose. Fill DataSource, then set
/// ShowEmptyList.
class ListViewModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<DynamicCellDataModel>, DataSource)
    PROPERTY(int, MaximumColumns, 2)
    /// Above 0 the number of columns follows the width.
    PROPERTY(int, MaximumCardWidth, 0)
    PROPERTY(bool, ShowAddButton)
    Q_PROPERTY(bool ShowFloatingAddButton READ getShowFloatingAddButton WRITE setShowFloatingAddButton NOTIFY
            changedShowFloatingAddButton)
    PROPERTY(QString, AddButtonText, "Create")
    PROPERTY(QString, DefaultEmptyListMessage, "No results found")
    PROPERTY(QString, DefaultEmptyListImageSource, "search_colour_fixed_size.png")
    Q_PROPERTY(int GridLayout READ getGridLayout WRITE setGridLayout NOTIFY changedGridLayout)
    Q_PROPERTY(bool ShowEmptyList READ getShowEmptyList WRITE setShowEmptyList NOTIFY changedShowEmptyList)
    /// False until it has been said whether there is anything to show.
    Q_PROPERTY(bool IsPresented READ getIsPresented NOTIFY changedIsPresented)

public:
    ListViewModel();

    /// Blank: the choice isn't kept.
    QString ControlUniqueIdentifier;

    /// One column on phones, else two.
    void UseDefaultColumnCount();
    /// Fits the columns to this width, at most three.
    Q_INVOKABLE void fitColumns(double width);

    bool getShowFloatingAddButton() const { return m_ShowAddButton && m_showFloatingAddButton; }
    void setShowFloatingAddButton(bool show);
    int getGridLayout() const { return m_gridLayout; }
    void setGridLayout(int layout);
    bool getShowEmptyList() const { return m_showEmptyList; }
    void setShowEmptyList(bool show);
    bool getIsPresented() const { return m_isPresented; }

Q_SIGNALS:
    void changedShowFloatingAddButton();
    void changedGridLayout();
    void changedShowEmptyList();
    void changedIsPresented();
    void cardTapped(DynamicCellDataModel *card);
    /// `item` is one of DynamicCellDataModel::MenuItemIndex.
    void menuIconTapped(int item, DynamicCellDataModel *card);
    void addButtonTapped();

private:
    void present();
    bool isKept() const { return !ControlUniqueIdentifier.trimmed().isEmpty(); }

    bool m_showFloatingAddButton = true;
    int m_gridLayout = GridLayoutEnum::CardLayout;
    bool m_showEmptyList = true;
    bool m_isPresented = false;
};
