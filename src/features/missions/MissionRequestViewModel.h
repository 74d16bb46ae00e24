#pragma once

#include "core/Constants.h"
#include "core/pages/BaseViewModel.h"
#include "features/missions/MissionRows.h"
#include "locations/LocationMoves.h"
#include "locations/PlaceLabel.h"
#include "locations/PlaceScopes.h"
#include "locations/SavingLabel.h"
#include "pallets/header/CoolstoreChoice.h"
#include "server/Ask.h"

/// A driver picks one of the site's missions and brings its pallets into their room, one by one.
///
/// Scans, entries and saves are handled in turn. A move goes through the queue of moves, so the work goes on without a
/// network; with one, both lists are read again after each move.
class MissionRequestViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PlaceScopes m_place;

    Q_PROPERTY(CoolstoreChoice *Header READ header CONSTANT)
    LIST(MissionRequestClientModel, MissionCollection, Scope::Page)
    OPTIONAL_PROPERTY(MissionRequestClientModel, SelectedMission, Scope::Page)
    /// Those pallets of the mission that the status filter lets through.
    LIST(MissionPalletClientModel, MissionPalletCollection, m_work)
    /// The one of them that PalletNumber names.
    OPTIONAL_PROPERTY(MissionPalletClientModel, SelectedPallet, m_work)
    Q_PROPERTY(QStringList PalletStatusCollection READ palletStatuses CONSTANT)
    PROPERTY(QString, SelectedPalletStatus, m_work, "All")

    /// Scanned, tapped or still being typed. The place below it is this pallet's alone.
    PROPERTY(QString, PalletNumber, m_work, "")
    PROPERTY(QString, Room, Scope::Page, "")
    PROPERTY(QString, Row, m_place.row, "")
    PROPERTY(QString, Position, m_place.position, "")
    PROPERTY(QString, Height, m_place.position, "")

public:
    MissionRequestViewModel();

    CoolstoreChoice *header() { return &m_header; }
    static QStringList palletStatuses() { return {"All", "Remaining", "Completed"}; }

    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void Mission_RefreshedCommand();
    /// Chooses the mission, and fetches its pallets.
    Q_INVOKABLE void MissionPallet_RefreshedCommand(const MissionRequestClientModel &mission);
    Q_INVOKABLE void PalletStatus_SelectionChangedCommand(const QString &status);
    Q_INVOKABLE void OnPallet_Selected(const MissionPalletClientModel &pallet) { takePallet(pallet.PalletNumber); }
    Q_INVOKABLE void MissionPallet_ClearCommand() { takePallet(""); }

    /// The first key of another number ends the work on the pallet before: a place that stands typed for it counts.
    Q_INVOKABLE void PalletNumber_EditedCommand(const QString &text);
    Q_INVOKABLE void PalletNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void Row_CompletedCommand(const QString &text) { typed(PlaceLabel::Row, text, m_Row); }
    Q_INVOKABLE void Position_CompletedCommand(const QString &text) { typed(PlaceLabel::Column, text, m_Position); }
    Q_INVOKABLE void Height_CompletedCommand(const QString &text) { typed(PlaceLabel::Level, text, m_Height); }
    /// A second tap does nothing, unless a scan came in between: then it is meant for that.
    Q_INVOKABLE void Location_SaveCommand();

Q_SIGNALS:
    /// Those of the mission that was chosen have come.
    void palletsShown();
    /// The number that was typed is one of the list: its row comes next.
    void typedPalletFound();

private:
    using eSaveOnType = Constants::eSaveOnType;
    /// Whether a place that isn't whole yet is worth an alert.
    enum Gaps { TellGaps, WaitForTheRest };

    QCoro::Task<> GetMasterData();
    /// An integration and one of its sites, as the server takes them.
    using Coolstore = std::pair<int, QString>;
    QCoro::Task<std::optional<QList<MissionRequestClientModel>>> GetMissionRequestList(
        Coolstore coolstore, Asking asking);
    QCoro::Task<> OnMission_Refreshed(std::stop_token overtaken);
    QCoro::Task<> OnMissionDetail_Refreshed(MissionRequestClientModel mission, Asking asking);
    QCoro::Task<> refreshAfterMove();
    void takeQuantities(const MissionRequestClientModel &fresh);
    void showPallets();
    void forgetPallets();
    bool isChosen(const MissionRequestClientModel &mission) const;

    QCoro::Task<> routeScan(QString text, bool isAgain);
    void selectPallet();
    void takePallet(const QString &number);
    void OnPalletNumber_Completed(const QString &number);
    void requirePallet() const;
    /// The pallet of PalletNumber.
    QString whyNotListed() const;
    /// The pallets of this mission. The device knows only the rooms of the site that the home page shows.
    QString whyNotMoved() const;
    void typed(PlaceLabel::Part part, const QString &code, const QString &standing);
    QCoro::Task<> SetRackingData(QString barcode);
    QCoro::Task<> takePart(PlaceLabel::Part part, QString code);
    std::optional<MasterdataLocationRoom> missionsRoom() const;
    std::optional<MasterdataLocationRoom> roomNamed(const QString &code) const;
    std::optional<MasterdataLocationRow> rowNamed(const QString &code, const MasterdataLocationRoom &room) const;
    eSaveOnType::Value saveOnOf(const MasterdataLocationRoom &room) const;
    std::optional<ItemPlace> ValidateLocation(Gaps gaps) const;
    std::optional<ItemPlace> placeLeftTyped() const;
    QCoro::Task<> OnLocation_SaveClicked(Gaps gaps);
    QCoro::Task<> storeMove(QString pallet, ItemPlace place);
    void tellOfBegunPlace() const;
    void ResetLocation();
    void enterRoom(const QString &code);

    CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::AlwaysDefaultGroup}};
    QList<MasterdataLocationRoom> m_rooms;
    QList<MasterdataLocationRow> m_rows;
    /// Whose missions are listed. What is asked or booked for one of them names these, whatever is chosen since.
    Coolstore m_listedFor;
    /// The mission whose pallets are at hand, and all of them.
    struct Worked {
        std::optional<MissionRequestClientModel> mission;
        QList<MissionPalletClientModel> pallets;
    };
    Scoped<Worked> m_worked{m_work};
    /// The pallet that was scanned, tapped or typed with Return. Another number in its entry is still being typed.
    QString m_takenPallet;
    SavingLabel m_savingLabel;
    bool m_isRackingBarcode = false;
    int m_scans = 0; ///< Save counts once after each
};
