#pragma once

#include "core/errors/MethodResult.h"

#include <QCoroTask>

/// Documents that the client makes, in its data folder or where the operator wants them.
struct FileSystemService {
    /// Keeps a document and opens it in the program that the device has for it. On a desktop the operator chooses the
    /// place, and cancelling is no failure; elsewhere it goes to the data folder, and HTML isn't opened.
    /// Throws when it can't be written, or no program takes it.
    static QCoro::Task<MethodResult> SaveAndView(
        QString fileName, QString contentType, QByteArray document, bool simulateTablet = false);

    /// Opens a file in the program that the device has for it, and throws when there is none. Nothing happens when
    /// there is no such file.
    static void View(const QString &path);

    /// Hands a file, such as the database, over to the operator: they choose where a copy goes.
    static QCoro::Task<> DownloadFile(QString path, QString exportName = {});

    static QString getPath();
    static QString getDownloadPath() { return "Downloads"; }

    /// Never throws: the result tells.
    static MethodResult DeleteFile(const QString &fileName);

    /// Takes the place of the programs that documents open in; an empty one gives it back to them.
    static void setViewer(std::function<void(const QString &path)> viewer);
};
