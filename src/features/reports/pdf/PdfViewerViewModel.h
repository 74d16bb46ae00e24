#pragma once

#include "core/pages/BaseViewModel.h"

#include <QImage>
#include <QPdfDocument>
#include <QTemporaryFile>

/// The page PdfWebViewPage. Its argument "viewerUrl" is the address or the path of a document; one on a server is
/// fetched without the operator's tokens, and kept only while the page lives.
class PdfViewerViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The height of each page by its width; none until the document is there.
    PROPERTY(QList<qreal>, PageShapes, Scope::Page)
    /// Why it isn't.
    PROPERTY(QString, Failure, Scope::Page)

public:
    explicit PdfViewerViewModel(const QVariantMap &arguments);
    void Start() override;

    /// The picture of a page, transparent where nothing is printed. The view model must live until it is there.
    QCoro::Task<QImage> render(int pageIndex, QSize size);

private:
    QCoro::Task<> open();
    QCoro::Task<QString> fetched(QUrl address);
    void load(const QString &path);

    const QString m_viewerUrl;
    QTemporaryFile m_copy;
    QPdfDocument m_document;
};
