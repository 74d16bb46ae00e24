#include "packhouse/areas/loading/Loads.h"

#include "packhouse/Refusal.h"

#include <QJsonDocument>

namespace practice
{
Pallet &putOnLoad(SampleData &data, Load &load, const QString &palletNumber, const QString &site)
{
    Pallet &pallet = need(data.pallet(palletNumber), "Pallet " + palletNumber + " does not exist");
    if (pallet.loading == Pallet::Gone)
        refuse("Pallet " + palletNumber + " has left on a truck");
    if (pallet.site != site)
        refuse("Pallet " + palletNumber + " is at " + pallet.site);
    const Load *present = data.loadOf(palletNumber);
    if (present && present != &load)
        refuse("Pallet " + palletNumber + " is on load " + present->number);
    if (!present)
        load.pallets << palletNumber;
    return pallet;
}

Pallet &takeOffLoad(SampleData &data, Load &load, const QString &palletNumber)
{
    if (!load.pallets.removeOne(palletNumber))
        refuse("Pallet " + palletNumber + " is not on load " + load.number);
    return *data.pallet(palletNumber);
}

void Checklist::save(const QJsonValue &body)
{
    static const QString ending = "Field";
    answers = {};
    for (const QString &key : body.toObject().keys())
        if (key.endsWith(ending))
            answers[key.chopped(ending.size())] = body[key];
}

Json Checklist::answer() const
{
    if (!isSaved())
        refuse("No checklist has been saved");
    return Json::object({{"result", true}, {"errorMessage", ""},
        {"data", Json::raw(QJsonDocument(answers).toJson(QJsonDocument::Compact))}});
}
}
