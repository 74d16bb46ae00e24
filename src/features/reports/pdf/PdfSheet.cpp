/*
 * Shows a page as a texture, made from a picture that is rendered in the background. Changes
 * request a polish, in which updatePolish compares the size wanted with the one last asked for and
 * starts a rendering if they differ. The finished picture goes through show to updatePaintNode,
 * and another polish catches up with what changed meanwhile.
 */
#include "features/reports/pdf/PdfSheet.h"

#include <QQuickWindow>
#include <QSGImageNode>

PdfSheet::PdfSheet(QQuickItem *parent)
    : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &PdfSheet::isNearChanged, this, &QQuickItem::polish);
}

void PdfSheet::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    polish();
    update();
}

QSize PdfSheet::wantedSize() const
{
    constexpr QSize largest(3000, 3000);
    if (!m_isNear || !m_document)
        return {};
    const QSize sharp = (size() * window()->effectiveDevicePixelRatio()).toSize();
    // Limits the size but keeps its shape: 4000 by 6000 becomes 2000 by 3000, while 600 by 800
    // stays.
    return sharp.boundedTo(sharp.scaled(largest, Qt::KeepAspectRatio));
}

void PdfSheet::updatePolish()
{
    // One rendering at a time, so a quick series of size changes doesn't queue up pictures that
    // are outdated when they come.
    if (m_isRendering || wantedSize() == m_askedSize)
        return;
    m_askedSize = wantedSize();
    if (m_askedSize.isEmpty())
        return show({});
    m_isRendering = true;
    launch(m_document->shared_from_this(), [sheet = QPointer(this)]() -> QCoro::Task<> {
        const QImage picture = co_await sheet->m_document->render(sheet->m_pageIndex, sheet->m_askedSize);
        // The item may have been destroyed during the wait.
        if (!sheet)
            co_return;
        sheet->m_isRendering = false;
        sheet->show(picture);
        sheet->polish();
    });
}

void PdfSheet::show(const QImage &picture)
{
    m_picture = picture;
    m_isPictureNew = true;
    update();
}

QSGNode *PdfSheet::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    auto *node = static_cast<QSGImageNode *>(old);
    // A node keeps the texture it was made with, so a new picture needs a new node. Deleting the
    // old one frees its texture too.
    if (std::exchange(m_isPictureNew, false))
        delete std::exchange(node, nullptr);
    if (m_picture.isNull())
        return nullptr;
    if (!node) {
        node = window()->createImageNode();
        node->setTexture(window()->createTextureFromImage(m_picture));
        node->setOwnsTexture(true);
        node->setFiltering(QSGTexture::Linear);
    }
    node->setSourceRect(m_picture.rect());
    node->setRect(boundingRect());
    return node;
}
