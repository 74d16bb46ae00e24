/*
 * Declares a sample row for table cards, whose members C++ sets directly and QML reads by name as
 * properties.
 */
#pragma once

#include "core/records/Record.h"

#include <QTime>

/// A record with a field of every kind that a table card can show.
struct DisplayCardDemoModel {
    Q_GADGET
    QML_ANONYMOUS
    Q_PROPERTY(int Id MEMBER Id)
    Q_PROPERTY(QString Name MEMBER Name)
    Q_PROPERTY(QString Attribute1 MEMBER Attribute1)
    Q_PROPERTY(QString Attribute2 MEMBER Attribute2)
    Q_PROPERTY(QString Attribute3 MEMBER Attribute3)
    Q_PROPERTY(QString Crop MEMBER Crop)
    Q_PROPERTY(QString Variety MEMBER Variety)
    Q_PROPERTY(Decimal Total MEMBER Total)
    Q_PROPERTY(int Quantity MEMBER Quantity)
    Q_PROPERTY(QString Day MEMBER Day)
    Q_PROPERTY(DateTime BirthDate MEMBER BirthDate)
    Q_PROPERTY(QTime CurrentTime MEMBER CurrentTime)
    Q_PROPERTY(bool Result MEMBER Result)
    Q_PROPERTY(QVariant Test MEMBER Test)

public:
    int Id = 0;
    // The order matters: the samples set the members by position, from Id to Test. A member put in
    // between would shift the values after it.
    QString Name, Crop, Variety, Attribute1, Attribute2, Attribute3;
    Decimal Total;
    int Quantity = 0;
    bool Result = false;
    /// An Indicator, or nothing.
    QVariant Test{};
    // This and the next two are worked out when the object is made and don't follow the clock;
    // "ddd" gives a short day name.
    QString Day = DateTime::now().toString("ddd");
    DateTime BirthDate = DateTime::today().addYears(-59);
    QTime CurrentTime = QTime::currentTime();
};
