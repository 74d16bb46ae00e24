#pragma once

#include <QElapsedTimer>
#include <QQuickItem>

#include <optional>

class QPointerEvent;

/// A glove often taps twice within 400 ms, and its second tap was meant for what stood there before: once `shows` has
/// changed, the guard's parent takes no such tap on the spot of the last one. Taps anywhere else, keys, and taps after
/// a key or a scan act at once.
///
///     SecondTapGuard { shows: root.vm.IsSideView }
class SecondTapGuard : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariant shows READ shows WRITE setShows NOTIFY showsChanged)
    /// In milliseconds from tap to tap. Those that are both meant lie further apart.
    Q_PROPERTY(int within MEMBER m_within)
    /// How far from the last tap. Usually a fingertip.
    Q_PROPERTY(qreal reach MEMBER m_reach)

public:
    static constexpr int usualMs = 400;

    explicit SecondTapGuard(QQuickItem *parent = nullptr);

    QVariant shows() const { return m_shows; }
    void setShows(const QVariant &shows);

signals:
    void showsChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData &data) override;
    bool eventFilter(QObject *object, QEvent *event) override;

private:
    struct Tap {
        const QObject *window = nullptr; ///< the on-screen keyboard has one of its own
        QPointF place;
        quint64 time = 0; ///< as events bear it, in milliseconds
        QElapsedTimer age;
        /// Set once something else has come to stand there.
        std::optional<quint64> guardedUntil;
    };

    bool covers(QPointF place) const;
    bool isSecondTap(const QPointerEvent &press) const;
    void pressed(const QPointerEvent &press, const QObject *window);
    void released(QPointerEvent &release);

    QVariant m_shows;
    int m_within = usualMs;
    qreal m_reach = 40;
    std::optional<Tap> m_lastTap;
    bool m_isDropping = false;
    /// What the press itself changes is meant, such as the list that it closes beside it.
    bool m_isPressing = false;
};
