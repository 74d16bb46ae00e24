#include "support/Gallery.h"

#include <QDir>
#include <QGuiApplication>
#include <QPalette>
#include <QQmlEngine>
#include <QQuickView>
#include <QTest>

QString openGallery(const QString &folder)
{
    QStringList complaints;
    const QPalette light = QGuiApplication::palette();
    const QString pictures = qEnvironmentVariable("QUORVEL_PICTURES");
    for (const QFileInfo &layout : QDir(folder).entryInfoList({"*.qml"}, QDir::Files, QDir::Name)) {
        for (const QSize size : {QSize(480, 800), QSize(800, 480), QSize(1280, 800)}) {
            QQuickView view;
            QObject::connect(view.engine(), &QQmlEngine::warnings, [&](const QList<QQmlError> &warnings) {
                for (const QQmlError &warning : warnings)
                    complaints << warning.toString();
            });
            view.engine()->addImportPath("qrc:/qt/qml");
            view.setResizeMode(QQuickView::SizeRootObjectToView);
            view.resize(size);
            view.setSource(QUrl::fromLocalFile(layout.filePath()));
            view.show();
            if (!QTest::qWaitForWindowExposed(&view) || view.status() != QQuickView::Ready)
                complaints << layout.fileName() + " did not open";
            for (const bool isDark : {false, true}) {
                QGuiApplication::setPalette(isDark ? QPalette(QColor(0x34, 0x34, 0x34)) : light);
                QCoreApplication::processEvents();
                const QImage picture = view.grabWindow();
                const QString name
                    = QString("%1-%2%3").arg(layout.baseName()).arg(size.width()).arg(isDark ? "-dark" : "");
                if (!pictures.isEmpty())
                    picture.save(QString("%1/%2.png").arg(pictures, name));
            }
            QGuiApplication::setPalette(light);
        }
    }
    return complaints.join('\n');
}
