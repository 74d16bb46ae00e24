#pragma once

#include "server/records/EnquiryRecords.h"

#include <QCoroTask>

class BaseViewModel;

/// A pallet's enquiry record. Covers the page while it waits, and throws when the server knows no such pallet.
QCoro::Task<wire::EnquiryModel> enquirePallet(QString number);

/// The record of a pallet that was scanned on this page: nothing when it can't be read, and the error page says why.
QCoro::Task<std::optional<wire::EnquiryModel>> enquireScannedPallet(BaseViewModel *page, QString number);
