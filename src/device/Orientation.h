#pragma once

#include <QList>
#include <QObject>

#include <memory>

/// Which way up the display may be. It is one for the whole device, so a page holds a lock while it shows; the newest
/// lock that lives counts, and none means any way.
class Orientation : public QObject
{
    Q_OBJECT

public:
    enum Way { Any, Landscape, LandscapeFlipped, Portrait, PortraitFlipped };
    Q_ENUM(Way)
    /// Ends with its last holder, however the page goes.
    using Lock = std::shared_ptr<const Way>;

    static Orientation &instance();

    [[nodiscard]] Lock lock(Way way);
    Way current() const;

    // One lock for everyone who doesn't hold one.
    void ForceLandscape() { m_forced = lock(Landscape); }
    void ForcePortrait() { m_forced = lock(Portrait); }
    void ResetOrientation() { m_forced.reset(); }

Q_SIGNALS:
    void changed(Orientation::Way way);

private:
    Orientation() = default;
    void apply();

    QList<std::weak_ptr<const Way>> m_locks;
    Lock m_forced;
    Way m_applied = Any;
};
