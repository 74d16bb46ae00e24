#pragma once

#include "features/binreceipt/BinReceiptWork.h"

/// Bin receipt on a tablet or desktop: header, bin details and bins stand side by side, and finished dockets wait in a
/// popup. What a scan means is told by its prefix, its length and its content.
class BinReceiptNewViewModel : public BinReceiptWork
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The header is saved, so bins may be scanned and the docket completed.
    Q_PROPERTY(bool IsSaveDocketEnabled READ CheckIfDocketSaved NOTIFY changedCurrentDocket)
    PROPERTY(bool, IsBatchedDocketsOpen, Scope::Page, false)

public:
    BinReceiptNewViewModel();

    void Start() override;
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void OnProcessEnvelope(const QString &docketNumber);
    Q_INVOKABLE void OnProcessSaveDocket();
    Q_INVOKABLE void OnProcessSaveDocketFinal();
    Q_INVOKABLE void OnProcessShowBatchedDockets();
    // These close the popup.
    Q_INVOKABLE void OnProcessEditDockets();
    Q_INVOKABLE void OnProcessDeleteDockets();
    Q_INVOKABLE void OnProcessSendDockets();

private:
    QCoro::Task<> Init();
    void chooseDefaults();
    /// For each docket, unless its card names another.
    void chooseDefaultRoom();
    void offerTruckCosOfProduce();
    QCoro::Task<> OnProcessScan(QString text);
    QCoro::Task<> takePickGang(QString lookup);
    /// False when the operator goes on with it.
    QCoro::Task<bool> finishDocket();
    QCoro::Task<> takeBin(QString number);
    QCoro::Task<> edit(int receiptId) override;
};
