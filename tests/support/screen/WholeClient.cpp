#include "support/WholeClient.h"

#include "core/pages/Navigator.h"
#include "design/cards/NavCardModel.h"

#include <QMetaEnum>

WholeClient::WholeClient(const QString &userName)
    : ScreenFixture(userName)
{
    finished(Navigator::instance().openRoot("MainPageNavigator"));
    settle();
}

QList<PermissionTypeEnum::Value> WholeClient::tilesOf(const QString &userName)
{
    const QMetaEnum types = QMetaEnum::fromType<PermissionTypeEnum::Value>();
    QList<PermissionTypeEnum::Value> tiles;
    practice::SampleData data;
    for (const QString &permission : data.user(userName)->permissions)
        tiles << PermissionTypeEnum::Value(types.keyToValue(qPrintable(permission)));
    return tiles;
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
        throw StepFailed(QString("The home page has no tile for the permission %1").arg(tile).toStdString());
    tap(title);
}
