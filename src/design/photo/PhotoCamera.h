#pragma once

#include "core/async/Async.h"
#include "core/pages/Page.h"

#include <QTemporaryDir>

/// Shows what the camera sees until the operator takes a photo or goes back.
class PhotoCamera : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Where the camera is to put the photo. It is gone with the page.
    Q_PROPERTY(QString Target READ target CONSTANT)

public:
    QString target() const { return m_folder.filePath("photo.jpg"); }
    Q_INVOKABLE void Taken(const QString &path);
    Q_INVOKABLE void Cancel();
    void closed() override { m_giver = {}; }

    /// The path of the photo, or an empty text.
    Answer<QString> &answer() { return m_answer; }

private:
    QTemporaryDir m_folder;
    Answer<QString> m_answer{{}};
    Answer<QString>::Giver m_giver = m_answer.giver();
};
