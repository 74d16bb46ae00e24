#pragma once

#include "core/lists/LookupModelBase.h"
#include "design/lists/HeldValue.h"
#include "design/lists/RowSource.h"

/// What a searchable flyout shows: the items, those that match what is typed, and which one is chosen. It lives as long
/// as the drop-down it belongs to, so the search and the marks stay from one opening to the next.
class SearchFlyoutModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    PROPERTY(QString, Title, "")
    /// "Variety" gives the title "Select variety" and the message "No varietys found".
    PROPERTY(QString, ItemName, "")
    PROPERTY(QString, SearchTerm, "")
    /// Rows show the code over the description, and the search covers both.
    PROPERTY(bool, ShowCodeAndDescription, false)
    PROPERTY(QString, EmptyListMessage, "No items found")
    PROPERTY(QString, EmptyListIcon, "icon_search_48px_colour")
    PROPERTY(bool, AllowSearch, true)
    /// The choice may be left empty: tapping the chosen row takes it back.
    PROPERTY(bool, IsOptional, false)
    /// Any list of LookupModelBase. Another list begins with an empty search.
    Q_PROPERTY(QVariant ItemsSource READ getItemsSource WRITE setItemsSource NOTIFY changedItemsSource)
    Q_PROPERTY(QVariantList MatchingItems READ getMatchingItems NOTIFY changedMatchingItems)
    Q_PROPERTY(bool ShowEmptyList READ getShowEmptyList NOTIFY changedMatchingItems)
    /// Only long lists are worth a search.
    Q_PROPERTY(bool ShowSearchBar READ getShowSearchBar NOTIFY changedMatchingItems)
    Q_PROPERTY(bool ShowClearButton READ getShowClearButton NOTIFY changedSelection)

public:
    explicit SearchFlyoutModel(QObject *parent = nullptr);

    QVariant getItemsSource() const { return m_items.source(); }
    void setItemsSource(const QVariant &items);
    QVariantList getMatchingItems() const { return m_matching.get().toList(); }
    bool getShowEmptyList() const { return getMatchingItems().isEmpty(); }
    bool getShowSearchBar() const { return getAllowSearch() && m_items.rows().size() >= 25; }
    bool getShowClearButton() const { return getIsOptional() && GetSelectedItem(); }

    /// The first item that is marked, or null.
    Q_INVOKABLE LookupModelBase *GetSelectedItem() const;
    /// Marks this item alone, or none.
    Q_INVOKABLE void SetSelectedItem(LookupModelBase *item);
    /// What a tap on this row chooses: the item, or null when it takes an optional choice back.
    Q_INVOKABLE LookupModelBase *ChoiceOf(LookupModelBase *item) const;

Q_SIGNALS:
    void changedItemsSource();
    void changedMatchingItems();
    void changedSelection();

private:
    void search();
    bool matches(const LookupModelBase &item, const QString &term) const;

    RowSource m_items;
    HeldValue m_matching;
};
