#include "app/SharedLayouts.h"

#include "core/pages/Layouts.h"
#include "device/MediaBackend.h"

#include <QQmlComponent>
#include <QQmlEngine>

static void loadInTurn(QQmlEngine *engine, QList<QUrl> layouts)
{
    while (!layouts.isEmpty()) {
        // The engine forgets what no component holds.
        auto *component = new QQmlComponent(engine, layouts.takeFirst(), QQmlComponent::Asynchronous, engine);
        if (component->isLoading()) {
            QObject::connect(
                component, &QQmlComponent::statusChanged, engine, [=] { loadInTurn(engine, layouts); },
                Qt::SingleShotConnection);
            return;
        }
    }
    loadMediaBackend();
}

void loadSharedLayouts(QQmlEngine *engine)
{
    loadInTurn(engine, Layouts::shared());
}
