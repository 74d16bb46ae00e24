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
    // For the page's next one, which follows at once. It needn't be kept while the server is quick.
    const std::chrono::milliseconds moment = Limit / 20;
    if (m_limit && (limit().stop_requested() || m_age.hasExpired(moment.count())))
        QTimer::singleShot(moment, qApp, [limit = m_limit] {});
}

void Refresh::tellThatDataMayBeOld()
{
    Dialogs::instance().showSnackbar("The server is slow to answer. The lists are as this device last had them.");
}
