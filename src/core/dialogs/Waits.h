#pragma once

#include "core/dialogs/Dialogs.h"

#include <QElapsedTimer>
#include <QTimer>

class Page;

/// Something that comes from outside, such as the server's answer, is awaited as long as this lives.
class Wait
{
public:
    /// `stop` makes the waiter go on without it.
    explicit Wait(std::function<void()> stop);
    ~Wait() { end(); }
    Wait(const Wait &) = delete;
    Wait &operator=(const Wait &) = delete;
    /// It has come.
    void end();
    bool wasStopped() const { return m_wasStopped; }

private:
    friend class Waits;
    void stop();

    const std::function<void()> m_stop;
    QElapsedTimer m_age;
    bool m_wasStopped = false;
};

/// The operator's way out when the client waits too long: the window offers it with the busy text.
class Waits : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool canStop READ canStop NOTIFY changedCanStop)

public:
    /// How long nobody is offered an end: a quarter of it when the last wait had to be ended. A step that is held up
    /// says so after a tenth.
    static inline std::chrono::milliseconds Patience = std::chrono::seconds(20);

    static Waits &instance();
    static Waits *create(QQmlEngine *, QJSEngine *);

    /// Whether the operator can do nothing but wait, and has done so for long enough.
    bool canStop() const { return m_canStop; }
    /// Ends what has not come for so long, and the loading of a page.
    Q_INVOKABLE void stop();
    /// How often the operator has done so.
    int stops() const { return m_stops; }

    /// A step of the operator's that can't begin yet. When that is because of a wait, the window says so.
    class HeldUp
    {
    public:
        HeldUp() { instance().holdUp(1); }
        ~HeldUp() { instance().holdUp(-1); }
        HeldUp(const HeldUp &) = delete;
        HeldUp &operator=(const HeldUp &) = delete;
    };

    /// A page that isn't there yet. The operator may leave it at any time: then nothing more is asked or told for it.
    class Loading : HeldUp
    {
    public:
        Loading();
        ~Loading();
        bool wasLeft() const { return instance().m_isLeaving; }
    };
    /// Leaves the page that is being loaded, if there is one and nothing has come up for it.
    bool leaveLoading();
    bool isLeaving() const { return m_isLeaving; }
    bool isLoading() const { return m_loading > 0; }

    /// The page that the operator has before them now. The Navigator tells it.
    void setTopPage(const Page *page, bool isModal);

Q_SIGNALS:
    void changedCanStop();

private:
    friend class Wait;
    Waits();
    void holdUp(int steps);
    void update();
    std::chrono::milliseconds patience() const { return m_isSilent ? Patience / 4 : Patience; }
    template <class Condition> void stopWaits(Condition concerns);

    QList<Wait *> m_waits; ///< the oldest first
    QTimer m_clock;
    std::optional<BusyMessage> m_message;
    int m_heldUp = 0;
    int m_loading = 0;
    const Page *m_topPage = nullptr;
    bool m_isTopModal = false;
    const Page *m_loadingFrom = nullptr;
    QElapsedTimer m_loadingSince;
    int m_stops = 0;
    bool m_isSilent = false;
    bool m_canStop = false;
    bool m_isLeaving = false;
};
