#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"

#include <QSet>

/// One row of an accordion menu. The owner leaves out rows that the operator may not use.
class AccordionMenuItem : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(int, Id)
    PROPERTY(int, ParentId)
    PROPERTY(QString, Label)
    PROPERTY(QString, Description)
    PROPERTY(QString, StatusText)
    PROPERTY(bool, IsEnabled, true)
    PROPERTY(bool, IsVisible, true)
    PROPERTY(bool, IsDefault)
    PROPERTY(bool, IsSelected)
    PROPERTY(bool, IsValidationIconVisible)
    PROPERTY(bool, CanShowValidationIcon, true)

public:
    static constexpr int NO_PARENT_MENU_ITEM_ID = -1;

    AccordionMenuItem(int id, QString label, int parentId = NO_PARENT_MENU_ITEM_ID)
        : m_Id(id)
        , m_ParentId(parentId)
        , m_Label(std::move(label))
    {
    }

    bool IsAdminOnly = false;
    /// "All", or the names of the back ends that offer it, with commas between them.
    QString Backend;
};

/// The rows of an accordion menu, each naming its parent, and which of them is selected or holds an error.
class AccordionDataSource : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<AccordionMenuItem>, MenuItems)
    PROPERTY(int, SelectedMenuItemId, -1)

public:
    /// Null when there is no such row.
    AccordionMenuItem *find(int id) const;
    /// The rows below this one, or those at the top for -1, in the order of the menu.
    Q_INVOKABLE QList<AccordionMenuItem *> children(int parentId) const;

    /// Whether the rows below this one show. A menu that is built anew stays as the operator left it.
    Q_INVOKABLE bool isExpanded(int id) const { return m_expanded.contains(id); }
    Q_INVOKABLE void toggle(int id)
    {
        if (!m_expanded.remove(id))
            m_expanded.insert(id);
    }

    void SetSelectedItem(int id);
    void ClearSelectedMenuItem() { SetSelectedItem(-1); }
    void SetError(int id, bool hasError);
    void ClearErrors();

Q_SIGNALS:
    /// The operator tapped a row.
    void tapped(int id);

private:
    QSet<int> m_expanded;
};
