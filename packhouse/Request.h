#pragma once

#include <QByteArray>
#include <QJsonValue>
#include <QMap>
#include <QString>

namespace practice
{
struct User;

/// One request as it arrived.
struct Request {
    QByteArray method;
    QString path;
    QByteArray query; ///< as sent, still escaped
    QMap<QByteArray, QByteArray> headers; ///< by their names in lower case
    QByteArray body;
    QMap<QString, QString> parameters; ///< query values and the path's {placeholders}, unescaped
    User *user = nullptr; ///< whose token came with it

    /// The value of a query key or {placeholder}; absent when it didn't come.
    QString operator[](const char *name) const { return parameters.value(QString::fromLatin1(name)); }

    /// The body, also when it is a bare text or number.
    QJsonValue json() const;
};
}
