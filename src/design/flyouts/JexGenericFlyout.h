#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseDialog.h"

/// A few things to choose from, under a title. Show it with Navigator::showDialog and then read `SelectedItem`: its
/// response says nothing.
class JexGenericFlyout : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, DataSource)
    /// A white card in both themes, unless it follows them.
    PROPERTY(bool, FollowsTheme, false)

public:
    using Item = std::shared_ptr<LookupModelBase>;

    explicit JexGenericFlyout(const QString &title = "More Options", const QList<Item> &items = {});

    /// What was tapped, or nothing.
    Item getSelectedItem() const { return m_selectedItem; }
    Q_INVOKABLE void Choose(LookupModelBase *item);

Q_SIGNALS:
    /// For those who don't wait for it.
    void OnFlayoutItemSelected(LookupModelBase *item);

private:
    Item m_selectedItem;
};
