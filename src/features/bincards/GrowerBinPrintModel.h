#pragma once

#include "core/properties/Property.h"
#include "core/records/DateTime.h"

#include <QtQml/qqmlregistration.h>

#include <memory>

/// A bin lot in the list of growers, or one production area of a lot in the list of what can be printed.
class GrowerBinPrintModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    PROPERTY(QString, GrowerCode)
    PROPERTY(QString, MaturityAreaCode)
    PROPERTY(QString, BinLotCode)
    /// Of a whole lot all of them, with commas between.
    PROPERTY(QString, ProductionArea)
    PROPERTY(QString, VarietyCode)
    PROPERTY(QString, GrowingMethodCode)

    // The lot's range, which its production areas share
    PROPERTY(DateTime, DateRequested)
    PROPERTY(int, CardsRequested, 0)
    /// The next card to print.
    PROPERTY(int, CardsStartRange, 0)
    PROPERTY(int, CardsPrintedByBinlot, 0)
    Q_PROPERTY(int CardsToGo READ getCardsToGo NOTIFY changedCardsToGo)
    Q_PROPERTY(int LastCardPrinted READ getLastCardPrinted NOTIFY changedCardsStartRange)

    /// For this production area.
    PROPERTY(int, CardsPrinted, 0)
    /// How many cards the operator is about to ask for.
    PROPERTY(int, NewRequest, 0)

public:
    GrowerBinPrintModel()
    {
        connect(this, &GrowerBinPrintModel::changedCardsRequested, this, &GrowerBinPrintModel::changedCardsToGo);
        connect(this, &GrowerBinPrintModel::changedCardsPrintedByBinlot, this, &GrowerBinPrintModel::changedCardsToGo);
    }

    int getCardsToGo() const { return m_CardsRequested - m_CardsPrintedByBinlot; }
    int getLastCardPrinted() const { return m_CardsStartRange - 1; }

Q_SIGNALS:
    void changedCardsToGo();
};

using BinCardRow = std::shared_ptr<GrowerBinPrintModel>;
