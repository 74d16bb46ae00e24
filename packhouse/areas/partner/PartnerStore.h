#pragma once

#include "packhouse/SampleData.h"

namespace practice
{
/// The books of the logistics partner: `data.own<PartnerStore>()`. Whatever has no id is numbered by its place in its
/// list, from 1.
struct PartnerStore {
    struct Row {
        QString room, code;
        int positions = 12;
    };
    struct Item {
        enum State { Transferred, InStore, Returned, NeverReceived };

        State state = NeverReceived;
        Place place{};
        QString docket{}, facility{};
        QDate received{};
        QString transfer{};
    };
    struct Return {
        int produceId = 0;
        QString coolstore, truck, date;
        /// With the time at which each was scanned.
        QList<std::pair<QString, QString>> pallets;
    };
    static constexpr int FirstReturn = 32001;

    QList<Coded> produces{{"N/A", "Not applicable"}, {"KIWI", "Kiwifruit"}};
    QList<Coded> facilities{{"BF1", "Partner's dock"}, {"BF2", "Partner's buffer"}};
    QList<Coded> rooms{{"BR1", "Partner's room 1"}, {"BR2", "Partner's room 2"}};
    QList<Row> rows{{"BR1", "1"}, {"BR1", "2"}, {"BR2", "1"}, {"BR2", "3", 6}};

    QMap<QString, Item> items;
    QMap<int, Return> returns;
};
}
