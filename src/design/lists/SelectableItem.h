#pragma once

#include "design/lists/Option.h"
#include "design/lists/Selection.h"

#include <QJSValue>
#include <QQuickItem>

/// Lets a property that holds a function tell whether it became another one.
inline bool operator==(const QJSValue &a, const QJSValue &b)
{
    return a.strictlyEquals(b);
}

/// Calls a script's function; what it throws is reported as a warning and gives nothing.
QVariant callScript(const QObject *owner, const QJSValue &function, const QVariantList &arguments);

/// A list of which an operator chooses rows. A layout binds the selection and stores what the operator makes of it:
///
///     selectedItem: root.vm.SelectedLine
///     onSelected: root.vm.SelectedLine = selectedItem
///
/// `selected` comes first, `selectionChanged` after it. When the view model keeps its old row, so does the list.
class SelectableItem : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// None, Single or Multiple, each written with the list's own type: DataGrid.Single.
    OPTION(int, selectionMode, 0)
    Q_PROPERTY(QVariant selectedItem READ selectedItem WRITE setSelectedItem NOTIFY selectionChanged)
    Q_PROPERTY(QVariantList selectedItems READ selectedItems WRITE setSelectedItems RESET clearSelection NOTIFY
            selectionChanged)
    /// A function row => bool that may refuse a selection before it happens.
    OPTION(QJSValue, canSelect)

public:
    explicit SelectableItem(QQuickItem *parent = nullptr);

    QVariant selectedItem() const { return m_selection.rows().value(0); }
    void setSelectedItem(const QVariant &row);
    QVariantList selectedItems() const { return m_selection.rows(); }
    void setSelectedItems(const QVariantList &rows);
    void clearSelection() { setSelectedItems({}); }

    Q_INVOKABLE bool isSelected(const QVariant &row) const;
    /// What a tap on this row does: selects it; in a multiple selection, a selected one is let go.
    Q_INVOKABLE void choose(const QVariant &row);

Q_SIGNALS:
    /// The operator chose this row (in a multiple selection: chose it or let it go).
    void selected(const QVariant &row);
    void selectionChanged();

protected:
    enum Mode { None, Single, Multiple };

private:
    Selection m_selection;
    bool m_isChoosing = false;
};
