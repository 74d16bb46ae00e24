#pragma once

#include "core/pages/BaseViewModel.h"
#include "core/records/Decimal.h"

/// For a dialog that asks for the weight of a bin.
class BinWeightDialogViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(int, DecimalPlaceValue, Scope::Page)
    PROPERTY(Decimal, EnteredWeight, Scope::Page)

public:
    /// The weight begins as 0, or as 0.000 where it may have decimals.
    explicit BinWeightDialogViewModel(int decimalPlaces)
        : m_DecimalPlaceValue(decimalPlaces)
        , m_EnteredWeight(decimalPlaces == 0 ? Decimal() : *Decimal::fromString(std::string_view("0.000")))
    {
    }
};
