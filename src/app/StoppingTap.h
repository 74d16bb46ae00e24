#pragma once

#include <QPointer>
#include <QQuickItem>

class QEventPoint;
class QPointerEvent;

/// The tap that stops a running list. Qt 6.4 also gives it to the row or the button that has come under the finger;
/// from here on it presses nothing on the list.
class StoppingTap
{
public:
    /// Each event of a finger or a mouse, before the window gets it.
    void follow(QPointerEvent &event, QQuickItem *scene);

private:
    void clickNothing(QPointerEvent &release, const QEventPoint &finger);

    QPointer<QQuickItem> m_list;
    quint64 m_time = 0; ///< when the finger came down
    bool m_isWheeled = false; ///< who turns the wheel of a mouse clicks while the list runs out
};
