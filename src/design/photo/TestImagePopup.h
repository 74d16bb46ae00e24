#pragma once

#include "core/pages/BaseDialog.h"

#include <QSizeF>
#include <QUrl>

/// A picture over the page, to zoom into and push about, until the operator closes it.
class TestImagePopup : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QUrl, Source)
    /// Of the whole popup, as far as the window has room for it.
    PROPERTY(QSizeF, Size)

public:
    TestImagePopup(const QUrl &source, const QSizeF &size, const QString &title = {});

    /// Nobody waits for it.
    static void Show(const QUrl &source, const QSizeF &size, const QString &title = {});
};
