#pragma once

#include "packhouse/Packhouse.h"
#include "packhouse/Token.h"

#include <QEventLoop>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QNetworkAccessManager>
#include <QNetworkReply>

#include <gtest/gtest.h>

/// Ben, who works at the same packhouse with another device: plain requests, whatever the client here does meanwhile.
class SecondDevice
{
public:
    explicit SecondDevice(const Packhouse &packhouse)
        : m_url(packhouse.url())
    {
    }

    QJsonObject get(const QString &path) { return answerTo("GET", path, {}); }
    QJsonObject post(const QString &path, const QJsonObject &body)
    {
        return answerTo("POST", path, QJsonDocument(body));
    }
    QJsonObject post(const QString &path, const QJsonArray &body)
    {
        return answerTo("POST", path, QJsonDocument(body));
    }

    /// Puts a pallet there. The packhouse tells the time in whole seconds.
    void locate(
        const QString &pallet, const practice::Place &place, const QDateTime &when = QDateTime::currentDateTime())
    {
        const QString time = when.toString(Qt::ISODateWithMs);
        const QJsonObject item{{"itemNumber", pallet}, {"room", place.room}, {"row", place.row},
            {"column", place.column}, {"height", place.level}, {"createdDate", time}, {"locationDateTime", time}};
        post("/api/v4/ItemLocation", QJsonObject{{"items", QJsonArray{item}}});
    }

private:
    QJsonObject answerTo(const QByteArray &verb, const QString &path, const QJsonDocument &body)
    {
        QNetworkRequest request(m_url.resolved(QUrl(path)));
        const QDateTime soon = QDateTime::currentDateTime().addSecs(60);
        request.setRawHeader("Authorization", "bearer " + practice::token::issue("ben", soon));
        request.setHeader(QNetworkRequest::ContentTypeHeader, "application/json");
        const std::unique_ptr<QNetworkReply> reply(m_network.sendCustomRequest(request, verb, body.toJson()));
        QEventLoop loop;
        QObject::connect(reply.get(), &QNetworkReply::finished, &loop, &QEventLoop::quit);
        loop.exec();
        const QJsonObject answer = QJsonDocument::fromJson(reply->readAll()).object();
        EXPECT_EQ(reply->error(), QNetworkReply::NoError) << path.toStdString();
        EXPECT_EQ(answer["errorMessage"].toString(), "") << path.toStdString();
        return answer;
    }

    const QUrl m_url;
    QNetworkAccessManager m_network;
};
