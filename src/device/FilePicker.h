#pragma once

#include <QCoroTask>
#include <QString>

/// Lets the operator choose a file. `Services::get<FilePicker>()` gives the one of the client.
class FilePicker
{
public:
    virtual ~FilePicker() = default;
    /// Where to save; empty when the operator cancelled. `type` is what files of this extension are called.
    virtual QCoro::Task<QString> save(QString suggestedName, QString type, QString extension) = 0;
    /// A picture that there is; empty when the operator cancelled.
    virtual QCoro::Task<QString> openPicture() = 0;
};
