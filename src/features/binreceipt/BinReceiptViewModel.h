#pragma once

#include "features/binreceipt/BinReceiptWork.h"

/// Bin receipt on a handheld, and off site: a docket is made in three steps, and then waits on a tab of its own.
/// What a scan means depends on the step.
class BinReceiptViewModel : public BinReceiptWork
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum MainTab { ReceiptTab, DocketsTab };
    Q_ENUM(MainTab)
    /// At the gate the bins are scanned and then listed; those of a central docket are listed and ticked off first.
    enum NavPage { HeaderPage, ScanningPage, LastPage };
    Q_ENUM(NavPage)

private:
    PROPERTY(int, MainTabCurrentPage, Scope::Page, ReceiptTab)
    PROPERTY(int, CurrentNavPage, m_work, HeaderPage)

public:
    BinReceiptViewModel();

    void Start() override;
    bool HandleScan(const QString &text) override;

    /// Off site a finished docket must be sent before the next one begins, which the operator is told.
    Q_INVOKABLE bool CanOpenTab(int tab);
    Q_INVOKABLE void Next();
    Q_INVOKABLE void Prev();
    Q_INVOKABLE void OnGateSwitchChanged(bool isCentral);
    Q_INVOKABLE void OnDocketCompleted(const QString &docketNumber);
    Q_INVOKABLE void OnProcessBin(const QString &text);
    Q_INVOKABLE void OnToBeProcessedBin(const QString &text);
    Q_INVOKABLE void OnDocketEdit();
    Q_INVOKABLE void OnDocketDelete();
    Q_INVOKABLE void OnSendDockets();
    Q_INVOKABLE void ShowReport();

private:
    /// Off site a docket must be sent before the next one comes.
    bool getBinReceiptTabEnabled() const;
    QCoro::Task<> Setup();
    void chooseStickyBinType();
    bool takes(const QString &text) const;
    QCoro::Task<> OnProcessScan(QString text);
    QCoro::Task<> BinReceipt_OnScan(QString text);
    QCoro::Task<> BinReceiptToBeProcessed_OnScan(QString number);
    QCoro::Task<> NavigateOn();
    QCoro::Task<> edit(int receiptId) override;
};
