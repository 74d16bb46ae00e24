#pragma once

#include "core/pages/BaseViewModel.h"

/// Which part of a list page is shown: the list with its button for a new record, or the invitation to create the
/// first.
class JexListViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Records, objects or maps.
    ANNOUNCED_PROPERTY(QVariant, TableCards, Scope::Page)
    ANNOUNCED_PROPERTY(bool, ShowListDisplay, Scope::Page)
    ANNOUNCED_PROPERTY(bool, ShowEmptyListDisplay, Scope::Page)
    ANNOUNCED_PROPERTY(bool, AllowAddNew, Scope::Page)
    Q_PROPERTY(bool ActionButtonActive READ getActionButtonActive NOTIFY changedActionButtonActive)

public:
    JexListViewModel()
    {
        for (const auto changed : {&JexListViewModel::changedShowListDisplay,
                 &JexListViewModel::changedShowEmptyListDisplay, &JexListViewModel::changedAllowAddNew})
            connect(this, changed, this, &JexListViewModel::changedActionButtonActive);
    }
    bool getActionButtonActive() const { return m_AllowAddNew && m_ShowListDisplay && !m_ShowEmptyListDisplay; }

Q_SIGNALS:
    void changedActionButtonActive();
    /// The operator wants a new record.
    void addNew();
    /// The operator tapped the card with this key.
    void editItem(const QString &key);
};
