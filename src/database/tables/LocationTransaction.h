#pragma once

#include "database/Table.h"
#include "settings/CurrentSystem.h"

/// Where an item was put, until the server has accepted it.
struct LocationTransaction {
    TABLE(LocationTransaction)
    UNSENT("SuccessfullyProcessed = 0")
    /// Sent along, so that the server's answers can be matched.
    AUTO_KEY(LocationTransactionId)
    FIELD(QString, ItemNumber)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(int, Column)
    FIELD(QString, Height)
    FIELD(int, AppUserID)
    FIELD(QString, AppUser)
    FIELD(int, LocationRoomID)
    FIELD(int, LocationRowID)
    FIELD(DateTime, LocationDateTime)
    FIELD(DateTime, CreatedDate)
    FIELD(QString, DeviceName)
    FIELD(int, MaterialGroupID)
    /// Why sending failed last.
    FIELD(QString, ProcessingError)
    /// How often sending failed.
    FIELD(int, RetryAttempts)
    /// The server has read it and said no.
    FIELD(bool, IsRefused)
    /// It needs no more sending: a later move of its item has gone out.
    FIELD(bool, SuccessfullyProcessed)
    /// "tarsel", "international", "brenmologistics" or "radidar".
    FIELD(QString, BackEnd)
    /// Where it was made: "Tarsel HARB".
    FIELD(QString, System)
    FIELD(QString, SiteCode)

    Q_PROPERTY(int LocColumn MEMBER Column)
    Q_PROPERTY(QString LocHeight MEMBER Height)
    Q_PROPERTY(QString LocImagePath READ LocImagePath)
    Q_PROPERTY(QString WaitsFor READ WaitsFor)

    /// An empty row, for the database to fill.
    LocationTransaction() = default;
    /// A move that the signed-in operator makes at the site in use.
    explicit LocationTransaction(const QString &backEnd) { Init(backEnd); }

    void Init(const QString &backEnd = "tarsel")
    {
        ItemNumber = Room = Row = Height = "";
        Column = 0;
        AppUser = Settings::CurrentUser().UserName;
        BackEnd = backEnd;
        System = Utils::currentSystem();
        SiteCode = Utils::ownSite();
    }

    /// The sign of a row that waits, or that failed.
    QString LocImagePath() const { return RetryAttempts == 0 ? "sync.png" : "errored.png"; }
    /// Another system than the one that the device works with now.
    QString WaitsFor() const { return System == Utils::currentSystem() ? QString() : System; }
};
