#include "support/Stage.h"
#include "support/Shell.h"

#include "support/ItemNamed.h"

#include <gtest/gtest.h>

#include <QEventLoop>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlExpression>
#include <QStyleHints>
#include <QTest>
#include <QTimer>

namespace
{
QPoint inWindow(QQuickItem *item, QPointF at)
{
    if (!item) {
        ADD_FAILURE() << "there is no such item";
        return {-1, -1};
    }
    return item->mapToScene(at.x() < 0 ? QPointF(item->width() / 2, item->height() / 2) : at).toPoint();
}
}

Stage::Stage(const QByteArray &layout, const QVariantMap &properties, QSize size)
{
    QObject::connect(m_view.engine(), &QQmlEngine::warnings, [this](const QList<QQmlError> &warnings) {
        for (const QQmlError &warning : warnings)
            m_warnings << warning.toString();
    });
    m_view.engine()->addImportPath("qrc:/qt/qml");
    m_view.setResizeMode(QQuickView::SizeRootObjectToView);
    m_view.resize(size);
    auto *component = new QQmlComponent(m_view.engine(), &m_view);
    component->setData(
        "import QtQuick\nimport QtQuick.Controls.Basic\nimport Quorvel.Design\n" + layout, QUrl("stage.qml"));
    QObject *root = component->createWithInitialProperties(properties);
    if (!root)
        m_warnings << component->errorString();
    m_view.setContent(component->url(), component, root);
    m_view.show();
    (void)QTest::qWaitForWindowExposed(&m_view);
    settle();
}

QQuickItem *Stage::find(const QString &name) const
{
    return itemNamed(m_view.contentItem(), name);
}

QVariant Stage::ask(const QString &expression) const
{
    QQmlExpression question(qmlContext(root()), root(), expression);
    const QVariant answer = question.evaluate();
    if (question.hasError())
        qWarning("%s", qPrintable(question.error().toString()));
    return answer;
}

void Stage::settle()
{
    m_view.grabWindow();
}

void Stage::tap(QQuickItem *item, QPointF at)
{
    QTest::mouseClick(&m_view, Qt::LeftButton, {}, inWindow(item, at), Shell::tapPauseMs);
    settle();
}

void Stage::hold(QQuickItem *item, QPointF at)
{
    const QPoint point = inWindow(item, at);
    QTest::mousePress(&m_view, Qt::LeftButton, {}, point);
    // A timer that is due later than the control's own also fires after it, however busy the machine is.
    QEventLoop held;
    QTimer::singleShot(QGuiApplication::styleHints()->mousePressAndHoldInterval() * 5 / 4, &held, &QEventLoop::quit);
    held.exec();
    QTest::mouseRelease(&m_view, Qt::LeftButton, {}, point);
    settle();
}

void Stage::drag(QQuickItem *item, QPointF from, QPointF to)
{
    constexpr int steps = 10;
    QTest::mousePress(&m_view, Qt::LeftButton, {}, inWindow(item, from));
    for (int step = 1; step <= steps; ++step)
        QTest::mouseMove(&m_view, inWindow(item, from + (to - from) * step / steps), 5);
    QTest::mouseRelease(&m_view, Qt::LeftButton, {}, inWindow(item, to));
    settle();
}

void Stage::picture(const QString &name)
{
    const QString folder = qEnvironmentVariable("QUORVEL_PICTURES");
    if (!folder.isEmpty())
        m_view.grabWindow().save(QString("%1/%2-%3.png").arg(folder, name).arg(m_view.width()));
}

void Stage::press(Qt::Key key)
{
    QTest::keyClick(&m_view, key);
    settle();
}

void Stage::type(const QString &text)
{
    for (const QChar letter : text)
        QTest::keyClick(&m_view, letter.toLatin1());
    settle();
}
