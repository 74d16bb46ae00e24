#pragma once

#include <QQuickItem>

/// Finds room for a notice.
class NoticePlace : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The `y` nearest to the usual one at which the notice hides none of the controls in `among`; where there is no
    /// such place, the one at which it hides least. A grid's rows don't count: they scroll, and taps pass a notice.
    Q_INVOKABLE qreal clearOfControls(QQuickItem *notice, QQuickItem *among, qreal usualY) const;
};
