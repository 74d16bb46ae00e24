#include "device/FileDialogPicker.h"

#include "core/errors/Exception.h"
#include "core/Services.h"
#include "device/FileChoice.h"

#include <QDir>
#include <QFileInfo>
#include <QGuiApplication>
#include <QPointer>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QStandardPaths>
#include <QWindow>

namespace
{
const Services::Entry filePicker = Services::single<FilePicker>(
    []() -> std::shared_ptr<FilePicker> { return std::make_shared<FileDialogPicker>(); });

enum FileMode { OpenFile, OpenFiles, SaveFile }; // as FileDialog has them

/// The dialog must not depend on a page's engine: reports are saved when their page may be gone.
QQmlEngine &pickerEngine()
{
    static QPointer<QQmlEngine> engine;
    if (!engine) {
        engine = new QQmlEngine(qApp);
        engine->addImportPath("qrc:/qt/qml");
    }
    return *engine;
}

/// Not the one that has the focus: that may be the window of the last dialog, in which no other one shows.
QWindow *clientWindow()
{
    const QWindowList windows = QGuiApplication::topLevelWindows();
    const auto shown = std::ranges::find_if(windows, &QWindow::isVisible);
    return shown == windows.end() ? nullptr : *shown;
}

QUrl standardFolder(QStandardPaths::StandardLocation location)
{
    const QString folder = QStandardPaths::writableLocation(location);
    return QUrl::fromLocalFile(QFileInfo::exists(folder) ? folder : QDir::homePath());
}
}

QCoro::Task<QString> FileDialogPicker::save(QString suggestedName, QString type, QString extension)
{
    const QUrl folder = standardFolder(QStandardPaths::DesktopLocation);
    QUrl file = folder;
    file.setPath(folder.path() + '/' + suggestedName);
    const QStringList paths = co_await ask({{"fileMode", SaveFile}, {"currentFolder", folder}, {"selectedFile", file},
        {"defaultSuffix", extension}, {"nameFilters", QStringList(QString("%1 (*.%2)").arg(type, extension))}});
    co_return paths.value(0);
}

QCoro::Task<QStringList> FileDialogPicker::openPictures(PictureRequest request)
{
    return ask({{"fileMode", request.limit > 1 ? OpenFiles : OpenFile}, {"title", request.title},
        {"currentFolder", standardFolder(QStandardPaths::PicturesLocation)},
        {"nameFilters", QStringList("Pictures (*.jpg *.jpeg *.png *.gif *.bmp)")}});
}

QCoro::Task<QStringList> FileDialogPicker::ask(QVariantMap properties)
{
    FileChoice choice;
    properties["choice"] = QVariant::fromValue(&choice);
    properties["parentWindow"] = QVariant::fromValue(clientWindow());
    QQmlComponent component(&pickerEngine(), QUrl("qrc:/qt/qml/Quorvel/Device/FileChoiceDialog.qml"));
    if (!component.isReady())
        throw Exception(component.errorString());
    const std::unique_ptr<QObject> dialog(component.createWithInitialProperties(properties));
    co_return co_await choice.answer();
}
