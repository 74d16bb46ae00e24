#pragma once

#include "database/Table.h"

/// A truck's load of field bins: worked on until it is finalized, then it waits to be sent.
struct BinReceipt_Docket {
    TABLE(BinReceipt_Docket)
    UNSENT()
    AUTO_KEY(ReceiptId)
    FIELD(QString, DocketNumber)
    /// MasterdataProductionFacility::Code.
    FIELD(QString, ReceivingSite)
    /// MasterdataTruckCompanies::Code.
    FIELD(QString, TruckingCompany)
    FIELD(DateTime, ReceivedDate)
    FIELD(int, ExpectedQty)
    FIELD(QString, TempMin)
    FIELD(QString, TempMax)
    FIELD(QString, TempAvg)
    FIELD(QString, Comments, "")
    FIELD(QString, ProblemLoadNote, "")
    FIELD(bool, ProblemLoad)
    FIELD(bool, LastLoad)
    FIELD(bool, isFinalized)
    FIELD(bool, isError)
    /// MasterdataProduce::ProduceCode.
    FIELD(QString, ProduceCode)
    /// Where it was received: "Tarsel HARB".
    FIELD(QString, System)
    /// It was sent ahead, with what an orchard has chosen for its bins.
    FIELD(bool, IsFromOrchard)

    /// That its bin card demands of every bin.
    FIELD(QString, BinLot)
    // What that names for each bin.
    FIELD(QString, BinType)
    FIELD(QString, PickGang)
    // What the next bin takes, as it was when the header was saved or the last one was ticked off.
    FIELD(DateTime, PickDate)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(QString, StorageMethod)
};
