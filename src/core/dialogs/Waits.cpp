#include "core/dialogs/Waits.h"

#include <QJSEngine>

Wait::Wait(std::function<void()> stop)
    : m_stop(std::move(stop))
{
    m_age.start();
    Waits::instance().m_waits << this;
    Waits::instance().update();
    if (Waits::instance().isLeaving())
        this->stop();
}

void Wait::end()
{
    if (!Waits::instance().m_waits.removeOne(this))
        return;
    Waits::instance().m_isSilent = m_wasStopped;
    Waits::instance().update();
}

void Wait::stop()
{
    m_wasStopped = true;
    m_stop();
}

Waits &Waits::instance()
{
    static Waits waits;
    return waits;
}

Waits *Waits::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

Waits::Waits()
{
    m_clock.setSingleShot(true);
    m_clock.callOnTimeout(this, &Waits::update);
    connect(&Dialogs::instance(), &Dialogs::busyTextChanged, this, &Waits::update);
    connect(&Dialogs::instance(), &Dialogs::currentChanged, this, &Waits::update);
}

void Waits::holdUp(int steps)
{
    m_heldUp += steps;
    update();
}

void Waits::update()
{
    const std::chrono::milliseconds age(m_waits.isEmpty() ? 0 : m_waits.first()->m_age.elapsed());
    const std::chrono::milliseconds untold = Patience / 10;
    if (!m_waits.isEmpty() && age < patience())
        m_clock.start((age < untold ? untold : patience()) - age);
    else
        m_clock.stop();

    // A step that waits for the operator's answer is held up by nobody else.
    const bool isAsked = Dialogs::instance().current() || m_isTopModal;
    if (m_heldUp == 0 || m_waits.isEmpty() || isAsked)
        m_message.reset();
    else if (age >= untold && Dialogs::instance().busyText().isEmpty())
        m_message.emplace("Waiting for the server, please wait...");

    const bool canStop = !m_waits.isEmpty() && age >= patience() && !Dialogs::instance().busyText().isEmpty();
    if (std::exchange(m_canStop, canStop) != canStop)
        Q_EMIT changedCanStop();
}

void Waits::setTopPage(const Page *page, bool isModal)
{
    m_topPage = page;
    m_isTopModal = isModal;
}

void Waits::stop()
{
    if (!leaveLoading())
        stopWaits([atLeast = patience().count()](const QElapsedTimer &begin) { return begin.elapsed() >= atLeast; });
}

template <class Condition> void Waits::stopWaits(Condition concerns)
{
    ++m_stops;
    for (Wait *wait : QList(m_waits)) // which may end others
        if (m_waits.contains(wait) && concerns(wait->m_age))
            wait->stop();
}

Waits::Loading::Loading()
{
    if (instance().m_loading++ > 0)
        return;
    instance().m_loadingFrom = instance().m_topPage;
    instance().m_loadingSince.start();
}

Waits::Loading::~Loading()
{
    if (--instance().m_loading == 0)
        instance().m_isLeaving = false;
}

bool Waits::leaveLoading()
{
    if (m_loading == 0 || m_loadingFrom != m_topPage)
        return false;
    m_isLeaving = true;
    // Not what the client sends meanwhile of its own accord.
    stopWaits([this](const QElapsedTimer &begin) { return !(begin < m_loadingSince); });
    return true;
}
