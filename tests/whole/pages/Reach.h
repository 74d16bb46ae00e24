#pragma once

#include <QStringList>

class QQuickWindow;

/// What keeps an operator from reading and hitting all that stands in this window, a line for each: controls that lie
/// outside it, or outside what clips them, without a way to scroll there, and captions that break within a word.
QStringList obstaclesIn(QQuickWindow *window);

/// The entries whose cursor doesn't show above the on-screen keyboard while they have the focus.
QStringList typedUnseenIn(QQuickWindow *window);
