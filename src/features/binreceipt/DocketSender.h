#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/binreceipt/BinReceiptRules.h"
#include "features/binreceipt/BOBinReceipt.h"

/// A row of the error popup: a docket that was refused, or with Title2 and Message2 a receipt to check.
struct Errors {
    RECORD(Errors)
    FIELD(QString, Title)
    FIELD(QString, Title2)
    FIELD(QString, Header)
    FIELD(QString, Message)
    FIELD(QString, Message2)
};

/// Sends finished dockets one after the other, to the site's system or off site to the central one. Only what the
/// server says it has taken leaves the device, and nothing is sent again unless the operator says so.
class DocketSender : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// Of the last send.
    LIST(Errors, ErrorCollection, Scope::Page)
    PROPERTY(bool, CanShowErrorPopup, Scope::Page, false)
    /// A receipt to check has opened it, while the send went on.
    PROPERTY(bool, IsErrorPopupSmall, Scope::Page, false)

public:
    using EachPropertyNamesItsScope = void;

    explicit DocketSender(const BinReceiptRules &rules);

    /// On site a failure ends only its own docket; off site the others wait, too. The produce is that of
    /// dockets which name none.
    QCoro::Task<> send(QList<int> receiptIds, QString produceCode);

Q_SIGNALS:
    /// For the error page; the crash log has it already.
    void failed(const std::exception_ptr &error);

private:
    QCoro::Task<> SendToLocalAPI(WholeDocket whole);
    /// False when it failed.
    QCoro::Task<bool> SendToCentralAPI(WholeDocket whole);
    QCoro::Task<> sendBundle(WholeDocket whole);
    QCoro::Task<> takeOff(BinReceipt_Docket docket, QStringList takenBins, QString report);
    void showFailure(const QString &title, const QString &message);
    void BindErrorMessage(const QString &message, const QString &title);
    void AddAlreadyReceiptedErrors(const QString &message);

    const BinReceiptRules::Sending &m_rules;
};
