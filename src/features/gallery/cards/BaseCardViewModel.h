#pragma once

#include "design/cards/ListViewModel.h"

/// A list of cards of which none, one or several can be selected. While none can, each has a menu.
class BaseCardViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ListViewModel *Context READ getContext CONSTANT)

public:
    using Card = std::shared_ptr<DynamicCellDataModel>;

    /// What a refresh shows.
    QList<Card> Datasource;
    /// Neither a refresh nor another mode forgets these.
    Card SelectedCard;
    QList<Card> SelectedCards;

    ListViewModel *getContext() { return &m_context; }
    bool AllowSingleSelect() const { return m_mode == Single; }
    bool AllowMultiSelect() const { return m_mode == Multiple; }

    Q_INVOKABLE virtual void Refresh();
    /// Empties the list; Datasource keeps its cards.
    Q_INVOKABLE void Clear() { present({}); }
    Q_INVOKABLE void EnableSingleSelect() { setMode(Single); }
    Q_INVOKABLE void EnableMultiSelect() { setMode(Multiple); }
    Q_INVOKABLE void DisableSelect() { setMode(NoSelection); }

    // Whoever shows the list connects these to its Context.
    Q_INVOKABLE virtual void OnCardTapped(DynamicCellDataModel *tapped);
    Q_INVOKABLE void OnMenuIconClicked(int menuItem, DynamicCellDataModel *card);

private:
    enum Mode { NoSelection, Single, Multiple };

    void setMode(Mode mode);
    void present(const QList<Card> &cards);

    ListViewModel m_context;
    Mode m_mode = NoSelection;
};
