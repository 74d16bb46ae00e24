#pragma once

#include <QCoroTask>
#include <QStringList>

/// Lets the operator choose a file. `Services::get<FilePicker>()` gives the one of the client.
class FilePicker
{
public:
    virtual ~FilePicker() = default;
    /// Where to save; empty when the operator cancelled. `type` is what files of this extension are called.
    virtual QCoro::Task<QString> save(QString suggestedName, QString type, QString extension) = 0;
    /// Pictures that there are, one or as many as they like; none when the operator cancelled.
    virtual QCoro::Task<QStringList> openPictures(bool severalAllowed) = 0;
};
