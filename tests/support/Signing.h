#pragma once

#include "support/ScreenTest.h"

/// Taps this "Sign" button, draws one stroke on the pad that opens, and saves it, or ends otherwise.
inline void signWith(ScreenFixture &screen, const QString &button, const QString &end = "btn_save")
{
    screen.tap(button);
    QQuickWindow *window = screen.shell.window();
    const QPoint start = screen.item("ink")->mapToScene({40, 60}).toPoint();
    QTest::mousePress(window, Qt::LeftButton, {}, start, Shell::tapPauseMs);
    for (int step = 1; step <= 6; ++step)
        QTest::mouseMove(window, start + QPoint(30 * step, step % 2 * 70));
    QTest::mouseRelease(window, Qt::LeftButton, {}, start + QPoint(180, 0));
    screen.picture("Signing");
    screen.tap(end);
}
