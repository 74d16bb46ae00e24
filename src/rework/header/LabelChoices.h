#pragma once

#include "masterdata/tables/MasterdataCustomerLabel.h"
#include "masterdata/tables/MasterdataPackIndicator.h"
#include "masterdata/tables/MasterdataPackLabel.h"
#include "pallets/header/CoolstoreChoice.h"

/// The labels and the pack indicator of a new pallet, of those that the chosen material group has. A choice that
/// another group lacks is dropped.
class LabelChoices : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataPackLabel, PackLabels)
    OPTIONAL_PROPERTY(MasterdataPackLabel, SelectedPackLabel)
    LIST(MasterdataPackIndicator, PackIndicators)
    OPTIONAL_PROPERTY(MasterdataPackIndicator, SelectedPackIndicator)
    LIST(MasterdataCustomerLabel, CustomerLabels)
    OPTIONAL_PROPERTY(MasterdataCustomerLabel, SelectedCustomerLabel)

public:
    /// Each is absent where nothing is chosen.
    struct Codes {
        QString packLabel{};
        QString packIndicator{};
        QString customerLabel{};
    };

    explicit LabelChoices(const CoolstoreChoice &header);

    Codes codes() const;
    /// Such as those of the source pallet. What the lists lack is left open.
    void choose(const Codes &codes);

private:
    void follow(int groupId);
};
