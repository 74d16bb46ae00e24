#pragma once

#include <QString>

/// What the QR code on a bin card says about the whole load. Its texts are in capitals, as scans are; one that it lacks
/// is absent.
struct BinCardQRCode {
    QString site;
    QString bin_type;
    int row_count = 0;
    QString store_location_row;
    QString store_location_room;
    QString store_method;
    int bin_count = 0;
    QString trucking_docket;
    QString trucking_company;
    QString harvest_team;
    int receipt_date = 0; ///< yyyyMMdd
    int harvest_date = 0; ///< yyyyMMdd
    int yard_number = 0; ///< the lot of every bin
};

/// Throws when the text is no such code.
BinCardQRCode readBinCardQRCode(const QString &scanned);
