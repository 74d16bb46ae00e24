#pragma once

// Precompiled once for all targets: reading these is half of what most files cost. Nothing of our own belongs here, or
// a change of it would compile everything again.

#include <QAbstractListModel>
#include <QColor>
#include <QCoreApplication>
#include <QCoro/QCoroTask>
#include <QDateTime>
#include <QDir>
#include <QFuture>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QLocale>
#include <QPointer>
#include <QPromise>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRegularExpression>
#include <QTimer>
#include <QtQml/qqml.h>
#include <QUrl>
#include <QUuid>
#include <QVariant>

#include <algorithm>
#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <random>
#include <source_location>
#include <stop_token>
#include <variant>
