#pragma once

#include "packhouse/Packhouse.h"

#include <QEventLoop>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include <gtest/gtest.h>

/// What Ben does meanwhile on a device of his own: this request, which the packhouse has to accept.
inline void onSecondDevice(Packhouse &packhouse, const QString &path, const QJsonObject &body)
{
    QNetworkAccessManager network;
    const auto post = [&](const QString &to, const QJsonObject &json, const QByteArray &authorization) {
        QUrl url = packhouse.url();
        url.setPath(to);
        QNetworkRequest request(url);
        request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
        request.setRawHeader("authorization", authorization);
        const std::unique_ptr<QNetworkReply> reply(network.post(request, QJsonDocument(json).toJson()));
        QEventLoop answered;
        QObject::connect(reply.get(), &QNetworkReply::finished, &answered, &QEventLoop::quit);
        answered.exec();
        return QJsonDocument::fromJson(reply->readAll()).object();
    };
    const QString password = packhouse.data()->user("ben")->password;
    const QJsonObject signIn = post("/api/v4/Login", {{"username", "ben"}, {"password", password}}, {});
    const QJsonObject answer = post(path, body, "bearer " + signIn["token"].toString().toLatin1());
    EXPECT_TRUE(answer.contains("errorMessage") && answer["errorMessage"].toString().isEmpty())
        << path.toStdString() << ": " << QJsonDocument(answer).toJson().toStdString();
}

/// Ben puts a pallet there, now.
inline void locateOnSecondDevice(Packhouse &packhouse, const QString &pallet, const practice::Place &place)
{
    const QString now = QDateTime::currentDateTime().toString(Qt::ISODateWithMs);
    const QJsonObject item{{"itemNumber", pallet}, {"room", place.room}, {"row", place.row}, {"column", place.column},
        {"height", place.level}, {"createdDate", now}, {"locationDateTime", now}};
    onSecondDevice(packhouse, "/api/v4/ItemLocation", {{"items", QJsonArray{item}}});
}
