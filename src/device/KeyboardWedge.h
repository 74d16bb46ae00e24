#pragma once

#include <QObject>
#include <QString>

#include <functional>

class QKeyEvent;

/// Turns the keys that a scanner types into the window into scans. An entry that has the focus gets the keys as well.
class KeyboardWedge : public QObject
{
    Q_OBJECT

public:
    struct Surroundings {
        std::function<int()> scannerType;
        /// Whether a page wants the next scan to begin anew. Asking answers it.
        std::function<bool()> takeNewStart;
        std::function<void(const QString &)> scanned;
        std::function<bool()> isOnScreenKeyboardUp = isOnScreenKeyboardShown;
    };

    explicit KeyboardWedge(Surroundings surroundings);

    /// Listens to the keys of a window. A scan can't press its buttons, not even the one that Enter stands for.
    void watch(QObject *window);

    /// Whether the key went into a scan that had begun before.
    bool keyPressed(const QKeyEvent &key);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    static bool isOnScreenKeyboardShown();

    Surroundings m_surroundings;
    QString m_scan;
    bool m_typedIntoEntry = false;
};
