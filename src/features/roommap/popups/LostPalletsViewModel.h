#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/roommap/data/RoomMapHelper.h"

/// A lost pallet, or one place where it has been.
struct LostPallet {
    RECORD(LostPallet)
    FIELD(QString, PalletNumber)
    FIELD(QString, MaterialDescription)
    FIELD(QString, LocationRoomCode)
    FIELD(QString, LocationRowCode)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, LocationTime)
    FIELD(QString, UserName)
};

/// The pallets that are booked to the room for lost ones, and the trail of the chosen one.
class LostPalletsViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, IsOpen)
    PROPERTY(QString, LostPalletsTitle)
    LIST(LostPallet, LostPallets)
    OPTIONAL_PROPERTY(LostPallet, SelectedLostPallet)
    /// What the enquiry says of the selected pallet, once it has answered.
    OPTIONAL_PROPERTY(CSItem, SelectedDetails)
    /// The newest first.
    LIST(LostPallet, SelectedLostPalletLocationHistory)

public:
    LostPalletsViewModel();

    /// Opens when the server has told what the room holds; else the operator is told why not.
    QCoro::Task<> open(RoomMapScope scope, QString lostPalletRoom, QString busyText);
    void Leave() override;

private:
    void showSelected();
    QCoro::Task<> UpdateLostPalletExtraDataAsync(QString number, std::stop_token overtaken);

    QList<LostPallet> LostPalletLocationHistory;
    QHash<QString, CSItem> m_details;
    std::stop_source m_load;
};
