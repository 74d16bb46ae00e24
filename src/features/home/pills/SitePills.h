#pragma once

#include "core/lists/LookupModelBase.h"

#include <QCoroTask>

/// The site and the printer group that an operator works with, as the pills of the home page show them. A choice is
/// stored at once.
class SitePills : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<LookupModelBase>, SiteCollection)
    PROPERTY(LookupModelBase *, SelectedSite, nullptr)
    LIST(std::shared_ptr<LookupModelBase>, PrinterGroupCollection)
    Q_PROPERTY(LookupModelBase *SelectedPrinterGroup READ getSelectedPrinterGroup WRITE setSelectedPrinterGroup NOTIFY
            changedSelectedPrinterGroup)

public:
    LookupModelBase *getSelectedPrinterGroup() const { return m_selectedPrinterGroup; }
    void setSelectedPrinterGroup(LookupModelBase *group);

    /// The sites of the coolstore integration, and the printer groups of the one that was chosen last.
    QCoro::Task<> BindSite();
    /// Stores the chosen site, fetches what belongs to it, and lists its printer groups.
    QCoro::Task<> OnSiteSelectionChange();

Q_SIGNALS:
    void changedSelectedPrinterGroup();

private:
    static QCoro::Task<> download(QString siteCode);
    static QCoro::Task<> DownloadLocation(QString siteCode);
    QCoro::Task<> BindPrinterGroup();

    LookupModelBase *m_selectedPrinterGroup = nullptr;
};
