/*
 * Opens a PDF document from a path or address and renders its pages. Start runs open, which has
 * fetched provide a local file, if need be by download into m_copy, and load read it and publish
 * the shapes of its pages. Exceptions from these steps end in open as a message for the user.
 * Rendering works on the loaded document in the background.
 */
#include "features/reports/pdf/PdfViewerViewModel.h"

#include "core/errors/Exception.h"
#include "device/DataFolder.h"
#include "device/Download.h"
#include "settings/Settings.h"

#include <QDir>
#include <QFileInfo>

/// Nobody mends the faults of the library that reads documents, so it is given none from strangers.
static void requireOwn(const QUrl &address)
{
    const QString path = address.toLocalFile();
    // A local path must be spelled exactly as pathInDataFolder makes it from the bare file name.
    // Of other addresses, scheme, host and port must match those of the server; the same host on
    // another port is refused.
    const bool isOwn = address.isLocalFile()
        ? path == pathInDataFolder(QFileInfo(path).fileName())
        : address.matches(Settings::OnSiteAPIUrl(),
            QUrl::RemoveUserInfo | QUrl::RemovePath | QUrl::RemoveQuery | QUrl::RemoveFragment);
    if (!isOwn)
        throw Exception("It is neither from this device nor from its server.");
}

PdfViewerViewModel::PdfViewerViewModel(const QVariantMap &arguments)
    : m_viewerUrl(arguments["viewerUrl"].toString())
{
    setTitle("PDF Viewer");
}

void PdfViewerViewModel::Start()
{
    run([this] { return open(); });
}

QCoro::Task<> PdfViewerViewModel::open()
{
    try {
        if (m_viewerUrl.isEmpty())
            throw Exception("It has no address.");
        // A plain path has no scheme, so QUrl wouldn't take it for a local file.
        const bool isPath = QDir::isAbsolutePath(m_viewerUrl);
        load(co_await fetched(isPath ? QUrl::fromLocalFile(m_viewerUrl) : QUrl(m_viewerUrl)));
    } catch (const Exception &error) {
        setFailure("The document can't be shown.\n" + error.message());
    }
}

QCoro::Task<QString> PdfViewerViewModel::fetched(QUrl address)
{
    requireOwn(address);
    if (address.isLocalFile())
        co_return address.toLocalFile();
    const Download download = co_await Download::from(address);
    // The download may come from another address than the one asked for, so its source is checked
    // too, before the bytes are stored or parsed.
    requireOwn(download.source);
    if (download.status >= 300)
        throw Exception(QString("The server answered with status %1.").arg(download.status));
    if (!download.error.isEmpty())
        throw Exception(download.error);
    // Flushed because the library opens the file by its name and would miss what is still
    // buffered. A partial write counts as a failure.
    if (!m_copy.open() || m_copy.write(download.bytes) != download.bytes.size() || !m_copy.flush())
        throw Exception(m_copy.errorString());
    co_return m_copy.fileName();
}

void PdfViewerViewModel::load(const QString &path)
{
    const QPdfDocument::Error error = m_document.load(path);
    if (error == QPdfDocument::Error::FileNotFound)
        throw Exception("There is no such file.");
    if (error == QPdfDocument::Error::IncorrectPassword)
        throw Exception("It is protected by a password.");
    if (error != QPdfDocument::Error::None || m_document.pageCount() == 0)
        throw Exception("It is damaged, or no PDF document.");
    QList<qreal> shapes;
    for (int page = 0; page < m_document.pageCount(); ++page) {
        const QSizeF size = m_document.pagePointSize(page);
        // Height by width, about 1.415 for A4. A page without a size counts as square, which
        // avoids a division by zero.
        shapes << (size.isEmpty() ? 1 : size.height() / size.width());
    }
    setPageShapes(shapes);
}

QCoro::Task<QImage> PdfViewerViewModel::render(int pageIndex, QSize size)
{
    // The task copies the page index and size but only points to the document, so this object must
    // outlive it.
    return inBackground([document = &m_document, pageIndex, size] { return document->render(pageIndex, size); });
}
