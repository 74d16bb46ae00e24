#pragma once

#include "core/Async.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

/// What the operator did with one file dialog.
class FileChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    Q_INVOKABLE void choose(const QUrl &file) { m_giver.give(file.toLocalFile()); }
    Q_INVOKABLE void cancel() { m_giver.give({}); }
    /// The path of the chosen file, or an empty text.
    Answer<QString> &answer() { return m_answer; }

private:
    Answer<QString> m_answer{{}};
    Answer<QString>::Giver m_giver = m_answer.giver();
};
