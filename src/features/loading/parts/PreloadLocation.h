#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "locations/LocationMoves.h"

/// Where the pallets that are preloaded next will stand: scanned as one label or part by part, or chosen in
/// ManualLocationPopup.
class PreloadLocation : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Each is its own name, "Room" and so on, while it isn't known.
    PROPERTY(QString, RoomText, "Room")
    PROPERTY(QString, RowText, "Row")
    PROPERTY(QString, LevelText, "Level")
    PROPERTY(QString, ColumnText, "Column")
    /// Pallets are recorded there.
    PROPERTY(bool, IsInForce, false)

    PROPERTY(bool, ShowManualLocationPopup, false)
    LIST(MasterdataLocationRoom, oRooms)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedORoom)
    LIST(MasterdataLocationRow, oRows)
    OPTIONAL_PROPERTY(MasterdataLocationRow, SelectedORow)
    PROPERTY(QStringList, oLevels)
    PROPERTY(QString, SelectedLevel, "")
    /// From 1, and inside the chosen row; 0 names none, as the label of a rack.
    PROPERTY(int, SelectedLocColumn, 0)

public:
    PreloadLocation();

    /// It begins with a location prefix that is set, and says more than that.
    static bool isLocationScan(const QString &text);
    /// Ends the place in force, and makes a new one once room and row are known. What is wrong is thrown as a
    /// CustomException.
    QCoro::Task<> ProcessLocation_OnScan(QString scan);
    /// None unless it is in force.
    std::optional<ItemPlace> place() const;
    /// As it stands on the page.
    QString inWords() const { return QStringList{m_RoomText, m_RowText, m_LevelText, m_ColumnText}.join('/'); }
    /// What was scanned or chosen last was refused, gave only a part of a place, or still stands in the popup.
    bool isInDoubt() const { return m_isInDoubt || m_ShowManualLocationPopup; }
    /// The operator goes on with what there is, for the pallets of this envelope.
    void accept(const QString &envelope = {})
    {
        setShowManualLocationPopup(false);
        m_isInDoubt = false;
        m_envelope = envelope;
    }
    /// Whose pallets it was accepted for; none when it is new.
    QString envelope() const { return m_envelope; }

    /// Reads the rooms that the popup offers.
    QCoro::Task<> InitManualLocation();
    /// Opens the popup at the present place.
    Q_INVOKABLE void SetManualLocation();
    Q_INVOKABLE void OnPopupLocationAcept();
    Q_INVOKABLE void OnPopupLocationDecline() { setShowManualLocationPopup(false); }

private:
    struct Codes {
        QString room{}, row{};
    };

    /// Takes level and column from a barcode, and gives what is to be looked up.
    Codes read(const QString &barcode);
    QCoro::Task<> lookUp(Codes codes);
    void checkLevel();
    void checkColumn();
    void show();

    void RoomChanged();
    void RowChanged();
    /// A row without levels takes any.
    bool canChoose(const QString &level) const;
    void keepColumnInRow();

    std::optional<MasterdataLocationRoom> m_room;
    std::optional<MasterdataLocationRow> m_row;
    QString m_level;
    QString m_column;
    bool m_isInDoubt = false;
    QString m_envelope;
};
