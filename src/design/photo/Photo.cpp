#include "design/photo/Photo.h"

#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "design/photo/PhotoCamera.h"

#include <QFile>
#include <QFileInfo>

namespace
{
Photo readPhoto(const QString &path, int readBefore = 0)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) {
        Photo::Unreadable error(file.errorString());
        error.readBefore = readBefore;
        throw error;
    }
    return {QFileInfo(path).fileName(), file.readAll()};
}
}

QCoro::Task<QList<Photo>> Photo::pick(PictureRequest request)
{
    const QStringList paths = co_await Services::get<FilePicker>()->openPictures(request);
    co_return co_await inBackground([paths = paths.mid(0, request.limit)] {
        QList<Photo> photos;
        for (const QString &path : paths)
            photos << readPhoto(path, int(photos.size()));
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

QList<MobileMediaFile> mediaFilesOf(const QList<Photo> &photos)
{
    QList<MobileMediaFile> files;
    for (const Photo &photo : photos)
        files.append({.ImageName = photo.name, .ImageBytes = photo.bytes, .Type = MobileMediaFile::Image});
    return files;
}
