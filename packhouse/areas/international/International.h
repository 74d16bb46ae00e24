#pragma once

#include "packhouse/areas/rework/Ledger.h"

// What the operations of the packhouse abroad have in common. An article is a material.
namespace practice
{
/// Which of the orders are whose, by their numbers.
struct OrdersAbroad {
    QStringList ofKestrova, toLoad;
    /// They take any article.
    QStringList miscellaneous;
    QStringList withoutTotal;
};

inline Json acceptedWith(const Json &data)
{
    return accepted() + Json::object({{"data", data}});
}

inline Order &needOpenOrder(SampleData &data, int id)
{
    Order &order = need(findIn(data.orders, &Order::id, id), "Order does not exist");
    if (!order.isOpen)
        refuse("Order " + order.number + " is complete");
    return order;
}

inline void refuseIfGone(const Pallet &pallet)
{
    if (pallet.loading == Pallet::Gone)
        refuse("Pallet " + pallet.number + " has been despatched");
}

/// Takes a pallet that is free, or on this order already.
inline void allocate(Pallet &pallet, const Order &order)
{
    refuseIfGone(pallet);
    if (!pallet.order.isEmpty() && pallet.order != order.number)
        refuse("Pallet " + pallet.number + " is on order " + pallet.order);
    pallet.order = order.number;
}

inline void sendAway(Pallet &pallet)
{
    pallet.loading = Pallet::Gone;
    pallet.place = {};
}
}
