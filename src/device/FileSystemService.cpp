#include "device/FileSystemService.h"

#include "core/async/Async.h"
#include "core/Services.h"
#include "device/DataFolder.h"
#include "device/DeviceInfo.h"
#include "device/FilePicker.h"

#include <QDesktopServices>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QScopeGuard>
#include <QUrl>

#include <array>
#include <filesystem>

namespace
{
struct DocumentType {
    const char *contentType;
    const char *name;
    const char *extension;
};

constexpr std::array documentTypes{
    DocumentType{
        "application/vnd.openxmlformats-officedocument.presentationml.presentation", "PowerPoint Presentation", "pptx"},
    DocumentType{"application/msexcel", "Excel Files", "xlsx"},
    DocumentType{"application/msword", "Word Document", "docx"},
    DocumentType{"application/pdf", "Adobe PDF Document", "pdf"},
    DocumentType{"application/html", "HTML Files", "html"},
};

std::function<void(const QString &)> documentViewer;

void openDocument(const QString &path)
{
    if (documentViewer)
        documentViewer(path);
    else if (!QDesktopServices::openUrl(QUrl::fromLocalFile(path)))
        throw Exception("This device has no program that opens " + QFileInfo(path).fileName() + '.');
}

QCoro::Task<QString> placeByOperator(QString fileName, QString contentType)
{
    const auto type = std::find_if(documentTypes.begin(), documentTypes.end(),
        [&](const DocumentType &known) { return contentType == QLatin1StringView(known.contentType); });
    if (type == documentTypes.end())
        throw Exception(QString("Documents of type \"%1\" can't be saved.").arg(contentType));
    return Services::get<FilePicker>()->save(
        std::move(fileName), QString::fromLatin1(type->name), QString::fromLatin1(type->extension));
}
}

QCoro::Task<MethodResult> FileSystemService::SaveAndView(
    QString fileName, QString contentType, QByteArray document, bool simulateTablet)
{
    if (simulateTablet || DeviceInfo::current().idiom != DeviceInfo::Desktop) {
        const QString path = pathInDataFolder(fileName);
        writeFile(path, document);
        if (contentType != "application/html")
            openDocument(path);
        co_return MethodResult();
    }
    const QString path = co_await placeByOperator(fileName, contentType);
    if (path.isEmpty())
        co_return MethodResult();
    writeFile(path, document);
    openDocument(path);
    co_return MethodResult();
}

void FileSystemService::View(const QString &path)
{
    if (QFileInfo(path).isFile())
        openDocument(path);
}

QCoro::Task<> FileSystemService::DownloadFile(QString path, QString exportName)
{
    const QString source = QDir(dataFolder()).filePath(path);
    const QString target = co_await Services::get<FilePicker>()->save(
        exportName.isEmpty() ? QFileInfo(path).fileName() : exportName, "database", QFileInfo(path).suffix());
    if (target.isEmpty())
        co_return;
    co_await inBackground([source, target] {
        // An older copy of that name goes only once the new one is whole.
        const QString unfinished = target + ".part";
        const auto tidyUp = qScopeGuard([&] { QFile::remove(unfinished); });
        QFile file(source);
        if (!file.copy(unfinished))
            throw Exception(file.errorString());
        std::filesystem::rename(unfinished.toStdU16String(), target.toStdU16String());
    });
}

QString FileSystemService::getPath()
{
    return dataFolder();
}

MethodResult FileSystemService::DeleteFile(const QString &fileName)
{
    try {
        QFile file(pathInDataFolder(fileName));
        if (!file.remove())
            throw Exception(file.errorString());
        return {MethodResult::Success, "File deleted successfully."};
    } catch (const Exception &error) {
        return {MethodResult::Error, "Error deleting file: " + error.message()};
    }
}

void FileSystemService::setViewer(std::function<void(const QString &path)> viewer)
{
    documentViewer = std::move(viewer);
}
