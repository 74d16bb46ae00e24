#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/containers/ContainerPlace.h"
#include "pallets/header/CoolstoreChoice.h"
#include "server/Ask.h"
#include "server/records/EnquiryRecords.h"
#include "server/records/LoadPreloadRecords.h"

#include <QTimer>

/// A pallet that is allocated to an order is preloaded onto one of the order's containers, and then its place is
/// recorded. Scans and saves go one after the other.
class AssignPalletsToContainerViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// It is kept for further pallets of its order.
    Scope m_container{m_work};
    Scope m_pallet{m_work};
    Scope m_place{m_pallet};

    Q_PROPERTY(CoolstoreChoice *Header READ header CONSTANT)
    /// The pallet is preloaded, and its location is asked for.
    PROPERTY(bool, IsEnabledSecondPanel, m_pallet, false)
    Q_PROPERTY(bool IsEnabledFirstPanel READ getIsEnabledFirstPanel NOTIFY changedIsEnabledSecondPanel)

    // The pallet
    /// What stands in the entry. The pallet that was accepted is `SelectedPallet`.
    PROPERTY(QString, PalletNumber, m_pallet, "")
    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedPallet, m_pallet)
    Q_PROPERTY(QString OKUntilDate READ getOKUntilDate NOTIFY changedSelectedPallet)
    Q_PROPERTY(QString OrderLoadEndDate READ getOrderLoadEndDate NOTIFY changedSelectedPallet)

    // The containers that may take it, once for each line that still needs its material
    LIST(wire::ValidContainerEnvelope, EnvelopeCollection, Scope::Page)
    OPTIONAL_PROPERTY(wire::ValidContainerEnvelope, SelectedValidContainerEnvelope, m_container)
    PROPERTY(bool, CanShowValidContainerPopup, m_pallet, false)

    // The container that Save puts it on
    PROPERTY(QString, EnvelopeNumber, m_container, "")
    PROPERTY(QString, ContainerID, m_container, "")
    LIST(wire::EnvelopePallet, EnvelopePallets, m_container)
    LIST(wire::OrderLineData, OrderlineCollection, m_container)
    Q_PROPERTY(bool ShowStillToLoad MEMBER m_showStillToLoad CONSTANT)

    // Its place
    PROPERTY(QString, Room, m_place, "")
    PROPERTY(QString, Row, m_place, "")
    PROPERTY(QString, Position, m_place, "")
    PROPERTY(QString, Height, m_place, "")

public:
    AssignPalletsToContainerViewModel();

    CoolstoreChoice *header() { return &m_header; }
    bool getIsEnabledFirstPanel() const { return !m_IsEnabledSecondPanel; }
    /// Without its year.
    QString getOKUntilDate() const { return m_SelectedPallet ? m_SelectedPallet->OkUntilDate.mid(4) : ""; }
    /// Without its time.
    QString getOrderLoadEndDate() const { return m_SelectedPallet ? m_SelectedPallet->OrderLoadEndDate.left(10) : ""; }
    /// `undefined` when a quantity is no number.
    Q_INVOKABLE static QVariant StillToLoad(const wire::OrderLineData &line);

    QCoro::Task<> Load() override;
    void Start() override;
    /// A location that waits to be saved is saved.
    void Leave() override;
    /// A scan goes to every entry that it fits.
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void OnPalletNumber_Completed(const QString &palletNumber);
    Q_INVOKABLE void OnValidContainer_BrowsedCommand();
    Q_INVOKABLE void OnValidContainer_CloseClicked();
    Q_INVOKABLE void Pallet_PreloadedCommand();

    // Two seconds after the last of these the location is saved, if it is complete.
    Q_INVOKABLE void OnRoom_Completed(const QString &text);
    Q_INVOKABLE void OnRow_Completed(const QString &text);
    Q_INVOKABLE void OnPosition_Completed(const QString &text);
    Q_INVOKABLE void OnHeight_Completed(const QString &text);
    Q_INVOKABLE void Location_SaveCommand();

private:
    using Self = AssignPalletsToContainerViewModel;
    static constexpr char ValidationFailed[] = "Validation Failed";

    // AssignPalletsToContainerViewModel.cpp
    QCoro::Task<> DownloadReworkMasterData();
    QCoro::Task<> takePallet(QString number);
    void ValidatePalletScan(const wire::PalletdataHeader &pallet) const;
    QCoro::Task<> offerRemoval(wire::PalletdataHeader pallet);
    /// It is in its container, or was scanned to come off it and is put away as it is.
    bool awaitsPlace() const
    {
        return m_SelectedPallet && (m_IsEnabledSecondPanel || m_SelectedPallet->PreloadStatus == "P");
    }
    QCoro::Task<> finishPallet();
    void accept(const wire::PalletdataHeader &pallet);

    // ContainerChoice.cpp
    QCoro::Task<> BindValidContainer();
    /// False when the server can't tell all of it: then the operator knows, and the screen is as it was.
    QCoro::Task<bool> showEnvelope(QString number, QString containerId);
    QCoro::Task<> OnPallet_Preloaded(bool remove, QString envelopeNumber);
    QCoro::Task<> tell(Verdict verdict) const;

    // ContainerLocation.cpp
    void followLocationEntries();
    /// Whether it is a part of a place.
    bool routeLocationScan(const QString &scan);
    /// Without a pallet it is nobody's place. The operator is told.
    QCoro::Task<bool> takesPlace(QString scan);
    QCoro::Task<> takeRackingLabel(QString scan);
    void takeEntry(bool (Self::*set)(const QString &), const QString &text);
    void saveSoon();
    QCoro::Task<> OnLocation_SaveClicked(bool showMessages);
    QCoro::Task<ContainerPlace> enteredPlace() const;

    CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::DefaultGroup}};
    bool m_showStillToLoad;
    /// The orders that the listed containers and the chosen one belong to.
    QString m_listedOrder;
    Scoped<QString> m_chosenOrder{m_container};
    /// Of a label, or typed with Return: `Room` follows each key.
    Scoped<QString> m_enteredRoom{m_place};
    /// The room wasn't part of a racking label, and so decides how much of the place is needed.
    Scoped<bool> m_isRoomEnteredAlone{m_place};
    /// Stays set from an entry until its save has had its turn, which may be after the timer.
    Scoped<bool> m_isSaveWaiting{m_place};
    QTimer m_saveTimer;
    DateTime m_placed; ///< when the last part of the place was given
};
