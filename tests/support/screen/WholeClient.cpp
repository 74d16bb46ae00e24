#include "support/WholeClient.h"

#include "core/pages/Navigator.h"
#include "design/cards/NavCardModel.h"

WholeClient::WholeClient(const QString &userName)
    : ScreenFixture(userName)
{
    finished(Navigator::instance().openRoot("MainPageNavigator"));
    settle();
}

QString WholeClient::pageName()
{
    const Page *top = Navigator::instance().current();
    return top ? top->name() : QString();
}

QString WholeClient::titleOfTile(PermissionTypeEnum::Value tile) const
{
    const auto *home = shell.currentView()->property("vm").value<QObject *>();
    const auto *cards = home ? home->property("NavCards").value<QAbstractItemModel *>() : nullptr;
    for (int row = 0; cards && row < cards->rowCount(); ++row) {
        const auto *card = cards->index(row, 0).data(Qt::UserRole).value<NavCardModel *>();
        if (card->getCardId() == tile)
            return card->getTitle();
    }
    return {};
}

void WholeClient::tapTile(PermissionTypeEnum::Value tile)
{
    const QString title = titleOfTile(tile);
    if (title.isEmpty())
        throw StepFailed("The home page has no tile for the permission " + std::to_string(tile));
    tap(title);
}
