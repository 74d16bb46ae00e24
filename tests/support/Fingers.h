#pragma once

#include <QPointingDevice>
#include <QQuickWindow>
#include <QTest>

#include <memory>

/// Real touches, for what a mouse can't do.
class Fingers
{
public:
    explicit Fingers(QQuickWindow *window)
        : m_window(window)
    {
    }

    /// Two fingers, each so far to the side of this point at first and at last.
    void pinch(QPoint middle, int from, int to)
    {
        const auto side = [&](int step) { return QPoint(from + (to - from) * step / steps, 0); };
        touch().press(0, middle - side(0)).press(1, middle + side(0));
        for (int step = 1; step <= steps; ++step)
            touch().move(0, middle - side(step)).move(1, middle + side(step));
        touch().release(0, middle - side(steps)).release(1, middle + side(steps));
    }
    void tap(QPoint point)
    {
        touch().press(0, point);
        QTest::mouseMove(m_window, point); // X11 takes the pointer along
        touch().release(0, point);
    }
    /// A thumb that stays there while the next taps come.
    void rest(QPoint thumb) { touch().press(1, thumb); }
    void tapBesideThumb(QPoint point)
    {
        touch().stationary(1).press(0, point);
        touch().stationary(1).release(0, point);
    }
    void drag(QPoint from, QPoint to)
    {
        touch().press(0, from);
        for (int step = 1; step <= steps; ++step)
            touch().move(0, from + (to - from) * step / steps);
        touch().release(0, to);
    }

private:
    static constexpr int steps = 8;
    static constexpr int screenMs = 5;

    /// The window gathers moves until its next frame, and takes those that come faster than from any screen for none.
    QTest::QTouchEventSequence touch()
    {
        m_window->grabWindow();
        QTest::qWait(screenMs);
        return QTest::touchEvent(m_window, m_screen.get());
    }

    QQuickWindow *m_window;
    const std::unique_ptr<QPointingDevice> m_screen{QTest::createTouchDevice()};
};
