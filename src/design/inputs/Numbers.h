#pragma once

#include "core/records/Decimal.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// Numbers as operators read and type them, in the language of the device.
class Numbers : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The number in a value from the view model, whatever its type.
    static std::optional<Decimal> number(const QVariant &value);

    /// Every digit the value has, thousands not set apart; empty for what is no number.
    Q_INVOKABLE static QString show(const QVariant &value);
    /// Exactly so many decimals, thousands set apart.
    Q_INVOKABLE static QString showGrouped(const QVariant &value, int decimals = 0);

    /// A typed text as it leaves the device: a number has a point there, whatever the language. Any other text stays.
    static QString toWire(const QString &typed);
    /// The way back, to be shown and typed on.
    static QString fromWire(const QString &text);

    /// A half-typed number without the separators between thousands; undefined for what can't become a number with at
    /// most so many decimals, or a whole one of 32 bits.
    Q_INVOKABLE static QVariant plain(const QString &text, int decimals = 0);
    /// The number that was typed: whole without decimals, undefined when the text is none or has more decimals.
    Q_INVOKABLE static QVariant read(const QString &text, int decimals = 0);
};
