#pragma once

#include <QString>

/// The heading of most refusals.
inline constexpr char ValidationError[] = "Validation Error";
inline constexpr char NoProduceSelected[] = "Default produce is not selected!";

/// Where the handheld's page and the tablet's do the same work in other words, or by another rule.
struct BinReceiptRules {
    /// What the check of the header says.
    struct Header {
        QString title;
        QString noNumber, longNumber, noSite, noTruckingCompany, earlyDate, lateDate, noQuantity;
        /// The label of another docket begins that unasked.
        bool isBegunByLabel = false;
    } header;

    struct Bins {
        /// Of kiwifruit that was picked after it came, or too long before.
        QString pickDateTitle{};
        QString pickedAfterReceipt;
        /// A room needs a row, and its only row is chosen with it.
        bool needsRow = false;
        /// Else a new lot stands last.
        bool sortsLots = false;
    } bins;

    struct Download {
        QString refusalTitle;
        QString mismatchTitle{};
        /// "{docket}" stands for its number.
        QString question;
        bool checksHeader = false;
        /// Else they are those of the answer that claims the docket.
        bool takesLotsFromDetails = false;
    } download;

    /// To the site's own system.
    struct Sending {
        bool skipsEmptyDockets = false;
        bool pausesTaskTimer = false;
        /// Adds an error row when bins were left out or had been received before.
        bool asksToCheckReceipt = false;
        /// Else a request that fails opens the error page.
        bool alertsFailures = false;
    } sending;
};
