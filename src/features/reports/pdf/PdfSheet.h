#pragma once

#include "design/lists/Option.h"
#include "features/reports/pdf/PdfViewerViewModel.h"

#include <QQuickItem>

/// One page of a document. While it changes its size, the picture that it has is stretched until a sharp one is there.
class PdfSheet : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    OPTION(PdfViewerViewModel *, document, nullptr)
    OPTION(int, pageIndex, 0)
    /// Only a page that is in sight, or soon may be, holds a picture.
    OPTION(bool, isNear, false)

public:
    explicit PdfSheet(QQuickItem *parent = nullptr);

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    void updatePolish() override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QSize wantedSize() const;
    void show(const QImage &picture);

    QImage m_picture;
    QSize m_askedSize;
    bool m_isRendering = false;
    bool m_isPictureNew = false;
};
