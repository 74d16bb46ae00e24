#pragma once

#include "device/FilePicker.h"

#include <QVariantMap>

/// Chooses files in the file dialog of the operating system, or in one of ours where it has none.
class FileDialogPicker : public FilePicker
{
public:
    QCoro::Task<QString> save(QString suggestedName, QString type, QString extension) override;
    QCoro::Task<QStringList> openPictures(PictureRequest request) override;

private:
    static QCoro::Task<QStringList> ask(QVariantMap properties);
};
