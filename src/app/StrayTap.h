#pragma once

#include <QObject>

/// Beside a thumb that rests on the page, Qt 6.4 gives the page about every other tap on the on-screen keyboard, which
/// is a window of its own. From here on that gets them, as clicks of a mouse.
class StrayTap : public QObject
{
public:
    StrayTap();

protected:
    bool eventFilter(QObject *object, QEvent *event) override;
};
