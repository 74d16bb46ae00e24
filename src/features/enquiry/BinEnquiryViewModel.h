#pragma once

#include "core/async/LookupQueue.h"
#include "core/pages/BaseViewModel.h"

/// Looks up one field bin by its number. The bin that was asked for last is the one that is shown.
class BinEnquiryViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, BinNumber)
    /// The server's record of the bin, undefined while there is none.
    PROPERTY(QVariant, Bin)

public:
    static constexpr int BinNumberLength = 10;

    BinEnquiryViewModel();
    Q_INVOKABLE void BinNumber_CompletedCommand(const QString &binNumber);
    /// Nobody looks at the page any more: an answer that is still to come is dropped.
    void Leave() { m_lookups.stop(); }

private:
    QCoro::Task<> refuseBinNumber();
    QCoro::Task<> GetBinData(QString binNumber, std::stop_token overtaken);

    LookupQueue m_lookups;
};
