#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "features/roommap/data/CSRoom.h"
#include "locations/LocationMoves.h"

/// The pallets of one location: all that is known of the chosen one, and the way to the rooms for lost and damaged
/// pallets.
class PalletInfoPopupViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope m_selected{m_work};

    PROPERTY(bool, IsOpen, Scope::Page)
    PROPERTY(QString, LocationTitle, m_work)
    LIST(CSItem, Pallets, m_work)
    OPTIONAL_PROPERTY(CSItem, SelectedPallet, m_work)
    /// Of the selected pallet, or empty.
    PROPERTY(CSItem, PalletInfo, m_selected)
    LIST(CSItemGrowerInfo, GrowerInfo, m_selected)

public:
    PalletInfoPopupViewModel();

    /// The code alone: the setting may hold "code - description".
    static QString lostPalletRoom();

    void open(const CSLocation &location, const QString &site);
    void Leave() override;

    Q_INVOKABLE void OnSetLostPallet();
    Q_INVOKABLE void OnSetDamagedPallet();

Q_SIGNALS:
    /// The move is on disk.
    void palletMoved(const LocationTransaction &move, const CSItem &pallet);
    /// The map may no longer be as the server has it.
    void roomChanged();

private:
    struct SpecialRoom;

    void UpdatePallet();
    QCoro::Task<> SetPalletDataAsync(QString pallet, std::stop_token overtaken);
    void moveSelectedTo(const SpecialRoom &room);
    QCoro::Task<> requireWhereDrawn(CSItem pallet);
    void takeOffList(const CSItem &pallet);
    QCoro::Task<> SavePalletLocationAsync(std::optional<CSItem> pallet, LocationTransaction move);
    QCoro::Task<> send(QString pallet);

    QString m_site; ///< on the map, which may be another than the operator's
    std::stop_source m_load;
};
