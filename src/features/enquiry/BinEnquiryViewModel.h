#pragma once

#include "core/pages/BaseViewModel.h"
#include "server/records/EnquiryRecords.h"

/// Looks up one field bin by its number. The bin that was asked for last is the one that is shown.
class BinEnquiryViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, BinNumber, m_work)
    OPTIONAL_PROPERTY(wire::BinResultModel, Bin, m_work)

public:
    BinEnquiryViewModel();
    bool HandleScan(const QString &text) override;
    Q_INVOKABLE void BinNumber_CompletedCommand(const QString &binNumber);

private:
    QCoro::Task<> refuseBinNumber();
    QCoro::Task<> GetBinData(QString binNumber, std::stop_token overtaken);
};
