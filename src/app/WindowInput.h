#pragma once

#include "app/StoppingTap.h"
#include "app/StrayTap.h"
#include "device/KeyboardWedge.h"

#include <QQuickItem>

class Page;

/// Sees the keys and taps of its window before any page does. It makes scans of the scanner's keys, takes the focus
/// from an entry that is tapped beside or hidden, and holds Escape back under a busy message.
class WindowInput : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    /// Where the open list of a combo box lies: a tap on it is none beside the box.
    Q_PROPERTY(QQuickItem *overlay MEMBER m_overlay)
    /// A finger is down, or a button of the mouse.
    Q_PROPERTY(bool isPressed READ isPressed NOTIFY isPressedChanged)

public:
    explicit WindowInput(QQuickItem *parent = nullptr);

    bool isPressed() const { return m_isPressed; }

signals:
    void isPressedChanged();

protected:
    bool eventFilter(QObject *object, QEvent *event) override;

private:
    void notePageInFront();
    void followFingers(const QPointerEvent &event);
    void setIsPressed(bool isPressed);
    void pressed(QPointF place);
    QQuickItem *focusedEntry() const;

    KeyboardWedge m_wedge;
    QQuickItem *m_overlay = nullptr;
    bool m_isPressed = false;
    StoppingTap m_stoppingTap;
    StrayTap m_strayTap;
    QPointer<Page> m_pageInFront;
};
