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
    LIST(MasterdataPackLabel, PackLabels, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackLabel, SelectedPackLabel, Scope::Page)
    LIST(MasterdataPackIndicator, PackIndicators, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPackIndicator, SelectedPackIndicator, Scope::Page)
    LIST(MasterdataCustomerLabel, CustomerLabels, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataCustomerLabel, SelectedCustomerLabel, Scope::Page)

public:
    using EachPropertyNamesItsScope = void;

    /// Each is absent where nothing is chosen.
    struct Codes {
        QString packLabel{};
        QString packIndicator{};
        QString customerLabel{};
        bool operator==(const Codes &) const = default;
    };

    explicit LabelChoices(const CoolstoreChoice &header);

    Codes codes() const;
    /// Such as those of the source pallet. What the lists lack is left open.
    void choose(const Codes &codes);

private:
    void follow(int groupId);
};
