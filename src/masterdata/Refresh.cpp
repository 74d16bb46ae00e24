#include "masterdata/Refresh.h"

#include "core/dialogs/Dialogs.h"

static std::weak_ptr<TimeLimit> sharedLimit;

Refresh::Refresh(bool hasData)
{
    if (!hasData)
        return;
    m_limit = sharedLimit.lock();
    if (!m_limit)
        sharedLimit = m_limit = std::make_shared<TimeLimit>(Limit);
    m_age.start();
}

Refresh::~Refresh()
{
    // The page's next one follows at once and shares the time that is left. Until then nobody owns the limit, so a
    // timer that does nothing else keeps it alive. While the server is quick, the next one may as well have a new
    // limit.
    const std::chrono::milliseconds moment = Limit / 20;
    if (m_limit && (limit().stop_requested() || m_age.hasExpired(moment.count())))
        QTimer::singleShot(moment, qApp, [keptAlive = m_limit] {});
}

void Refresh::tellThatDataMayBeOld()
{
    Dialogs::instance().showSnackbar("The server is slow to answer. The lists are as this device last had them.");
}
