#pragma once

#include <QObject>
#include <QPointer>
#include <QString>

#include <functional>

class QKeyEvent;
class QWindow;

/// Decides whose each line of keys is. A line that begins in an entry is that entry's alone; any other is a scan.
///
/// What comes up in the middle of a line doesn't cut it in two. A line is forgotten after a pause of two seconds, with
/// Escape, and when the operator turns to an entry or to another page.
///
/// An operator who has typed a text may leave it there and go on scanning. A line that follows typed keys in their entry
/// faster than anybody types is a scan, and the entry has its text back.
class KeyboardWedge : public QObject
{
    Q_OBJECT

public:
    struct Surroundings {
        std::function<int()> scannerType;
        std::function<void(const QString &)> scanned;
        /// Whether the scans of its page would go into this entry.
        std::function<bool(QObject *)> isInTheWay = [](QObject *) { return false; };
        std::function<void(QObject *)> leave = [](QObject *) {};
        std::function<bool()> isOnScreenKeyboardUp = isOnScreenKeyboardShown;
    };

    explicit KeyboardWedge(Surroundings surroundings);

    /// Listens to the keys of a window. A scan can't press its buttons, not even the one that Enter stands for.
    void watch(QWindow *window);
    /// Another page has come to the front.
    void pageChanged() { m_line.hasPageChanged = true; }

    /// Whether the key is used up, and must not reach what has the focus.
    bool keyPressed(const QKeyEvent &key, QObject *focusedEntry = nullptr);

    /// What has the focus, if it can be typed into.
    static QObject *focusedEntry(const QWindow *window);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    struct Line {
        bool isForEntry = false;
        QPointer<QObject> entry;
        QString scan;
        quint64 timeOfLastKey = 0;
        // Since the last key:
        bool wasLeft = false; ///< by a tap or with Tab
        bool hasPageChanged = false;
    };

    /// What a scanner may have added to a typed text.
    struct Tail {
        QPointer<QObject> entry;
        QString textBefore;
        QString scan;
        quint64 timeOfLastKey = 0;
        bool followsTyping = false;
    };

    static bool isOnScreenKeyboardShown();
    bool endsLateScan(const QKeyEvent &key, QObject *entry);
    bool goesOn(const QKeyEvent &key, const QObject *focusedEntry) const;
    bool addToScan(const QKeyEvent &key);
    bool typeIntoEntry(const QKeyEvent &key, const QObject *focusedEntry);

    Surroundings m_surroundings;
    Line m_line;
    Tail m_tail;
};
