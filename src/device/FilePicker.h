#pragma once

#include <QCoroTask>
#include <QStringList>

struct PictureRequest {
    /// How many the operator may choose. Not every file dialog can hold them to that.
    int limit = 1;
    /// Empty for the dialog's own.
    QString title{};
};

/// Lets the operator choose a file. `Services::get<FilePicker>()` gives the one of the client.
class FilePicker
{
public:
    virtual ~FilePicker() = default;
    /// Where to save; empty when the operator cancelled. `type` is what files of this extension are called.
    virtual QCoro::Task<QString> save(QString suggestedName, QString type, QString extension) = 0;
    /// Pictures that there are; none when the operator cancelled.
    virtual QCoro::Task<QStringList> openPictures(PictureRequest request) = 0;
};
