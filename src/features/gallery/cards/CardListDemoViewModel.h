#pragma once

#include "core/records/Record.h"
#include "features/gallery/cards/BaseCardViewModel.h"

namespace demo
{
struct PackrunModel {
    RECORD(PackrunModel)
    enum Index { Open, Packing, Closed };

    FIELD(QString, Reference)
    FIELD(DateTime, PackDate)
    FIELD(int, BinsTipped)
    FIELD(int, PacksPacked)
    FIELD(int, Status) ///< an Index
    FIELD(QString, Comment)
};

/// A hundred, made up anew with every call.
QList<PackrunModel> GetPackruns();
}

/// Cards of made-up packruns: new ones with every refresh and every change of mode.
class CardListDemoViewModel : public BaseCardViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    CardListDemoViewModel();

    void Refresh() override;
    /// A card that can't be selected answers with a dialog.
    void OnCardTapped(DynamicCellDataModel *tapped) override;
};
