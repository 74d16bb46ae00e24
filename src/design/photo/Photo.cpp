#include "design/photo/Photo.h"

#include "core/async/Async.h"
#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "design/photo/PhotoCamera.h"
#include "device/FilePicker.h"

#include <QFile>
#include <QFileInfo>

namespace
{
Photo readPhoto(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw Exception(file.errorString());
    return {QFileInfo(path).fileName(), file.readAll()};
}
}

QCoro::Task<QList<Photo>> Photo::pick(bool severalAllowed)
{
    const QStringList paths = co_await Services::get<FilePicker>()->openPictures(severalAllowed);
    co_return co_await inBackground([paths] {
        QList<Photo> photos;
        for (const QString &path : paths)
            photos << readPhoto(path);
        return photos;
    });
}

QCoro::Task<QList<Photo>> Photo::take()
{
    const auto camera = std::make_shared<PhotoCamera>();
    Navigator::instance().pushModal(camera);
    const QString path = co_await camera->answer();
    if (path.isEmpty())
        co_return QList<Photo>();
    const Photo photo = readPhoto(path);
    co_return QList<Photo>{{{}, photo.bytes}};
}
