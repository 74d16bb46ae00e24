#include "device/ApplicationLife.h"

#include <QGuiApplication>

#include <utility>

ApplicationLife::ApplicationLife()
{
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &ApplicationLife::follow);
}

void ApplicationLife::follow(Qt::ApplicationState state)
{
    const bool isAsleep = state == Qt::ApplicationSuspended;
    if (std::exchange(m_isAsleep, isAsleep) == isAsleep)
        return;
    if (isAsleep)
        Q_EMIT sleeping();
    else
        Q_EMIT resumed();
}
