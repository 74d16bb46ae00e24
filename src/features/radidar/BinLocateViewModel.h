#pragma once

#include "features/radidar/RadidarViewModel.h"
#include "locations/BegunPlace.h"
#include "locations/PlaceScopes.h"
#include "locations/SavingLabel.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"

/// Notes where a radidar bin stands: bin, room, row, column, and the level, which saves. The place stays for the next
/// bin. It works without a network; the move waits in the queue of all moves.
class BinLocateViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PlaceScopes m_place;

    PROPERTY(QString, ItemScanned, m_work)
    PROPERTY(QString, LocationRoom, Scope::Page)
    PROPERTY(QString, LocationRow, m_place.row)
    PROPERTY(QString, LocationColumn, m_place.position)
    PROPERTY(QString, LocationLevel, m_place.position)
    PROPERTY(QString, MaterialDescription, m_work)
    /// The orchards of which the bin has sleeves in store.
    PROPERTY(QString, KPINs, m_work)

public:
    BinLocateViewModel();
    QCoro::Task<> Load() override { return readRooms(); }
    void Start() override { CommandInitilizeScreen(); }
    void Resume() override { CommandInitilizeScreen(); }
    bool HandleScan(const QString &text) override;

    QString unsavedWork() const override;

    Q_INVOKABLE void OnItemTyped(const QString &text);
    Q_INVOKABLE void OnPlaceTyped() { m_begun.enterPart(); }
    Q_INVOKABLE bool isPlaceOfItemBefore() const { return m_begun.isOfItemBefore(); }
    Q_INVOKABLE void CommandItemEnter(const QString &text);
    Q_INVOKABLE void CommandRoomEnter(const QString &text) { partTyped(&BinLocateViewModel::OnRoomEnterAsync, text); }
    Q_INVOKABLE void CommandRowEnter(const QString &text) { partTyped(&BinLocateViewModel::OnRowEnterAsync, text); }
    Q_INVOKABLE void CommandColumnEnter(const QString &text)
    {
        partTyped(&BinLocateViewModel::OnColumnEnterAsync, text);
    }
    Q_INVOKABLE void CommandLevelEnter(const QString &text) { partTyped(&BinLocateViewModel::OnLevelEnterAsync, text); }

private:
    using Step = QCoro::Task<> (BinLocateViewModel::*)(QString);
    void partTyped(Step step, const QString &text);

    void CommandInitilizeScreen();
    QCoro::Task<> OnInitilizeScreenAsync();
    QCoro::Task<> readRooms();

    QCoro::Task<> OnScanAsync(QString scan, bool isAgain);
    QCoro::Task<> OnItemEnterAsync(QString number, bool isPlaceOfOther);
    QCoro::Task<bool> GetBin(QString number);
    QCoro::Task<> OnRoomEnterAsync(QString text);
    QCoro::Task<> OnRowEnterAsync(QString text);
    QCoro::Task<> OnColumnEnterAsync(QString text);
    QCoro::Task<> OnLevelEnterAsync(QString text);
    QCoro::Task<> OnSaveLocationAsync(int column);

    // These refuse with a CustomException.
    void needRoomAndRow() const;
    void ValidateRoom(const QString &code);
    void ValidateRow(const QString &code);
    int ValidateColumn(const QString &column) const;
    void ValidateLevel(const QString &level) const;

    bool m_isInitialized = false;
    QList<MasterdataLocationRoom> m_rooms;
    QList<MasterdataLocationRow> m_rows;
    Optional<MasterdataLocationRoom> m_selectedRoom;
    Optional<MasterdataLocationRow> m_selectedRow;
    /// The number that has passed the bin entry. No other is saved.
    Scoped<QString> m_acceptedBin{m_work};
    Scoped<bool> m_isPutAway{m_work};
    BegunPlace m_begun;
    SavingLabel m_savingLabel;
};
