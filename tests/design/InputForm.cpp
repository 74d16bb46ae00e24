#include "InputForm.h"

#include "core/dialogs/Dialogs.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQmlExpression>
#include <QTest>

InputForm::InputForm(const QByteArray &content)
{
    QObject::connect(m_view.engine(), &QQmlEngine::warnings, [this](const QList<QQmlError> &warnings) {
        for (const QQmlError &warning : warnings)
            m_warnings << warning.toString();
    });
    m_view.engine()->addImportPath("qrc:/qt/qml");
    m_view.setResizeMode(QQuickView::SizeRootObjectToView);
    m_view.resize(480, 800);
    auto *component = new QQmlComponent(m_view.engine(), &m_view);
    component->setData("import QtQuick\nimport QtQuick.Controls.Basic\nimport Quorvel.Design\n"
                       "Column { spacing: 10; property var log: []\n"
            + content + "\n}",
        QUrl("qrc:/Form.qml"));
    QObject *root = component->create();
    if (!root)
        qFatal("%s", qPrintable(component->errorString()));
    m_view.setContent(component->url(), component, root);
    m_view.show();
    (void)QTest::qWaitForWindowExposed(&m_view);
}

QVariant InputForm::get(const QString &expression) const
{
    QObject *root = m_view.rootObject();
    QQmlExpression read(qmlContext(root), root, expression);
    const QVariant value = read.evaluate();
    if (read.hasError())
        qWarning("%s", qPrintable(read.error().toString()));
    return value;
}

QString InputForm::takeAlert() const
{
    DialogRequest *alert = Dialogs::instance().current();
    const QString message = alert ? alert->message : QString();
    if (alert)
        alert->cancel();
    return message;
}

QString InputForm::takeLog() const
{
    return text("log.splice(0).join(' ')");
}

void InputForm::type(const QString &text)
{
    for (const QChar letter : text)
        QTest::keyClick(&m_view, letter.toLatin1());
}

void InputForm::press(Qt::Key key)
{
    QTest::keyClick(&m_view, key);
}

void InputForm::tap(const QString &id)
{
    settle();
    auto *item = get(id).value<QQuickItem *>();
    click(item, item->boundingRect().center());
}

void InputForm::tap(const QString &id, QPointF where)
{
    settle();
    click(get(id).value<QQuickItem *>(), where);
}

void InputForm::click(QQuickItem *item, QPointF where)
{
    QTest::lastMouseTimestamp += Shell::tapPauseMs;
    QTest::mouseClick(&m_view, Qt::LeftButton, {}, item->mapToScene(where).toPoint());
}

namespace
{
QQuickItem *findText(QQuickItem *item, const QString &text)
{
    if (!item->isVisible())
        return nullptr;
    if (item->property("text").toString() == text)
        return item;
    const QList<QQuickItem *> children = item->childItems();
    for (auto child = children.crbegin(); child != children.crend(); ++child)
        if (QQuickItem *found = findText(*child, text))
            return found;
    return nullptr;
}
}

QQuickItem *InputForm::find(const QString &text) const
{
    return findText(m_view.contentItem(), text);
}

void InputForm::tapText(const QString &text)
{
    QQuickItem *item = nullptr;
    if (!eventually([&] { return (item = find(text)) != nullptr; }))
        qFatal("Nothing shows %s", qPrintable(text));
    settle();
    click(item, item->boundingRect().center());
}
