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
    Scope m_selected{m_work};

    PROPERTY(bool, IsOpen, Scope::Page)
    PROPERTY(QString, LostPalletsTitle, m_work)
    LIST(LostPallet, LostPallets, m_work)
    OPTIONAL_PROPERTY(LostPallet, SelectedLostPallet, m_work)
    /// What the enquiry says of the selected pallet, once it has answered.
    OPTIONAL_PROPERTY(CSItem, SelectedDetails, m_selected)
    /// The newest first.
    LIST(LostPallet, SelectedLostPalletLocationHistory, m_selected)

public:
    LostPalletsViewModel();

    /// Opens when the server has told what the room holds; else the operator is told why not.
    QCoro::Task<> open(RoomMapScope scope, QString lostPalletRoom, QString busyText);
    void Leave() override;

private:
    void showSelected();
    QCoro::Task<> UpdateLostPalletExtraDataAsync(QString number, std::stop_token overtaken);

    Scoped<QList<LostPallet>> LostPalletLocationHistory{m_work};
    Scoped<QHash<QString, CSItem>> m_details{m_work};
    std::stop_source m_load;
};
