#pragma once

#include "core/async/Async.h"

#include <QObject>
#include <QStringList>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

/// What the operator did with one file dialog.
class FileChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    Q_INVOKABLE void choose(const QList<QUrl> &files)
    {
        QStringList paths;
        for (const QUrl &file : files)
            paths << file.toLocalFile();
        m_giver.give(paths);
    }
    Q_INVOKABLE void cancel() { m_giver.give({}); }
    /// The paths of the chosen files.
    Answer<QStringList> &answer() { return m_answer; }

private:
    Answer<QStringList> m_answer{{}};
    Answer<QStringList>::Giver m_giver = m_answer.giver();
};
