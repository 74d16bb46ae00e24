#pragma once

#include <QObject>
#include <QPointer>
#include <QString>
#include <QVariant>

#include <functional>

class QKeyEvent;
class QWindow;

/// Decides whose each line of keys is. What a scanner sends is a scan, wherever the cursor stands; so is what is typed
/// beside the entries. What fingers type into an entry is that entry's.
///
/// A scanner is known by its pace, and by letting go of each key at once. Its line is judged as a whole, so that single
/// keys may come late. What was typed before a scan stays in the entry, or is forgotten when there is none.
///
/// What comes up in the middle of a line doesn't cut it in two. A line is forgotten after a pause of two seconds, with
/// Escape, and when the operator turns to an entry or to another page.
class KeyboardWedge : public QObject
{
    Q_OBJECT

public:
    struct Surroundings {
        std::function<int()> scannerType;
        /// Takes a scan. One that was made into an entry has left it again, and goes back there as a whole line when
        /// this answers false.
        std::function<bool(const QString &scan, QObject *entry)> scanned;
        /// Whether the entry takes what a scanner sends as it takes any typed line.
        std::function<bool(QObject *entry, const QString &scan)> entryKeeps
            = [](QObject *, const QString &) { return true; };
        /// Whether a single key is a label when it comes like one. Any other counts as typed into the entry.
        std::function<bool(QObject *entry, const QString &key)> isLetterLabel
            = [](QObject *, const QString &) { return false; };
        /// Keeps the state of the entry, beside its text, and gives what restores it when the keys prove a scan.
        std::function<std::function<void()>(QObject *entry)> keepState = [](QObject *) { return [] {}; };
        std::function<bool()> isOnScreenKeyboardUp = isOnScreenKeyboardShown;
    };

    explicit KeyboardWedge(Surroundings surroundings);

    /// Listens to the keys of a window. A scan can't press its buttons, not even the one that Enter stands for.
    void watch(QWindow *window);
    /// Another page has come to the front.
    void pageChanged() { m_line.hasPageChanged = true; }

    /// Whether the key is used up, and must not reach what has the focus.
    bool keyPressed(const QKeyEvent &key, QObject *focusedEntry = nullptr);
    void keyReleased(const QKeyEvent &key);

    /// What has the focus, if it can be typed into.
    static QObject *focusedEntry(const QWindow *window);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    /// Keys without an operator's pause between them.
    struct Run {
        QString scan; ///< what the keys stand for
        QString text; ///< what they write
        bool isSoon = false; ///< after the last scan: nobody has reached for the trigger
        int keys = 0;
        int lateKeys = 0;
        int touchedKeys = 0; ///< let go at once

        /// So far: a single key says little.
        bool isOfScanner() const;
        bool isScan() const;
    };

    struct Line {
        bool isForEntry = false;
        QPointer<QObject> entry;
        QString textBefore; ///< in the entry, before the run
        bool wasSelected = false;
        std::function<void()> restoreState;
        QString scanBefore; ///< the run
        Run run;
        quint64 timeOfLastKey = 0;
        quint32 lastKey = 0;
        // Since the last key:
        bool wasLeft = false; ///< by a tap or with Tab
        bool hasPageChanged = false;

        QString scan() const { return scanBefore + run.scan; }
    };

    static bool isOnScreenKeyboardShown();
    bool goesOn(const QKeyEvent &key, const QObject *focusedEntry) const;
    bool isAfterPause(const QKeyEvent &key) const;
    void beginRun(const QKeyEvent &key);
    bool addToScan(const QKeyEvent &key);
    bool endScan();
    bool isScannedIntoEntry() const;
    bool takeScanFromEntry();
    bool noteScan(const QString &scan, const Run &run);
    bool typeIntoEntry(const QKeyEvent &key, const QObject *focusedEntry);

    Surroundings m_surroundings;
    Line m_line;
    quint64 m_endOfScan = 0; ///< when the last one's Return came
    QString m_lastScan;
};
