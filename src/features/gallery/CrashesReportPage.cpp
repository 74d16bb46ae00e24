/*
 * Registers a page that is built from the newest logged crash and can copy that crash to the
 * clipboard as JSON.
 */
#include "features/gallery/CrashesReportPage.h"

#include "core/pages/PageEntry.h"
#include "core/records/Json.h"

#include <QClipboard>
#include <QGuiApplication>

// Taken during static initialisation, so errors logged later in this run are too new for
// newestBefore.
static const DateTime programStart = DateTime::now();

static const PageEntry crashesReportEntry("CrashesReportPage",
    [](const QVariantMap &) { return std::make_shared<CrashesReportPage>(CrashReport::newestBefore(programStart)); });

CrashesReportPage::CrashesReportPage(std::optional<CrashReport> report)
    : m_report(std::move(report))
{
}

void CrashesReportPage::CopyToClipboard() const
{
    const QByteArray text = m_report ? writeJson(*m_report) : QByteArrayLiteral("null");
    QGuiApplication::clipboard()->setText(QString::fromUtf8(text));
}
