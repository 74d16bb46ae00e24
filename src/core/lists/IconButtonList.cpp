#include "core/lists/IconButtonList.h"

IconButtonList::IconButtonList()
{
    connect(this, &IconButtonList::changedIconSize, this, &IconButtonList::changedIconButtonSize);
    connect(this, &IconButtonList::changedPadding, this, &IconButtonList::changedIconButtonSize);
}

void IconButtonList::AddIcon(const QString &iconSource)
{
    m_Icons.append(std::make_shared<IconButtonModel>(0, iconSource));
}

void IconButtonList::AddIconButton(int id, const QString &iconSource, IconButtonModel::Tapped tapped)
{
    m_Icons.append(std::make_shared<IconButtonModel>(id, iconSource, std::move(tapped)));
}

void IconButtonList::tap(int row, QObject *state)
{
    const std::shared_ptr<IconButtonModel> icon = m_Icons.at(row);
    if (icon->getIsTappable())
        launch(icon, [icon, state] { return icon->tapped()(icon.get(), state); });
}
