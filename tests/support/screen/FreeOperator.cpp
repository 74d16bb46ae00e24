#include "support/FreeOperator.h"

#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "design/pages/BaseContentPage.h"
#include "device/FilePicker.h"
#include "device/FileSystemService.h"
#include "support/Requests.h"
#include "support/screen/Sight.h"

#include <QJsonDocument>
#include <QRegularExpression>

namespace
{
struct CancelledPicker : FilePicker {
    QCoro::Task<QString> save(QString, QString, QString) override { co_return QString(); }
    QCoro::Task<QStringList> openPictures(PictureRequest) override { co_return QStringList(); }
};

bool isList(const QQuickItem *layer)
{
    return layer->inherits("QQuickPopupItem");
}

QString withoutTimes(QString text)
{
    static const QRegularExpression time("(\\d{4}-\\d\\d-\\d\\d)T[\\d:.]+(Z|[+-]\\d\\d:\\d\\d)?");
    return text.replace(time, "\\1");
}

QString textOf(const QJsonValue &body)
{
    return QString::fromUtf8(QJsonDocument(QJsonArray{body}).toJson(QJsonDocument::Compact));
}
}

FreeOperator::FreeOperator(const QString &userName)
    : WholeClient(userName)
    , m_userName(userName)
{
    Services::each<FilePicker>([] { return std::make_shared<CancelledPicker>(); });
    FileSystemService::setViewer([](const QString &) {});
}

/// A job of a page below may wait for what the operator does on this one.
bool FreeOperator::isSettled() const
{
    if (WholeClient::isSettled())
        return true;
    const Page *top = Navigator::instance().current();
    const auto *viewModel = top ? top->property("viewModel").value<BaseViewModel *>() : nullptr;
    const bool isAboveWork = Navigator::instance().rowCount() > 2;
    return isAboveWork && !(viewModel && viewModel->getIsBusy()) && Dialogs::instance().busyText().isEmpty()
        && waitingRequests().isEmpty();
}

void FreeOperator::signInAgain()
{
    const QString password = device.packhouse.data()->user(m_userName)->password;
    type("txtUsername", m_userName);
    enter("txtPassword", password);
    alerts();
}

QList<QQuickItem *> FreeOperator::withinReach(const std::function<bool(const QQuickItem *)> &is) const
{
    sight::arrange(shell.window());
    return sight::all(isListOpen() ? sight::layers(shell.window()).first(1) : sight::layers(shell.window()),
        [&](const QQuickItem *item) { return item->isEnabled() && !item->size().isEmpty() && is(item); });
}

bool FreeOperator::isListOpen() const
{
    const QList<QQuickItem *> layers = sight::layers(shell.window());
    return !layers.isEmpty() && isList(layers.first());
}

QStringList FreeOperator::booked(qsizetype since)
{
    QStringList entries;
    const auto data = device.packhouse.data();
    for (const practice::JournalEntry &entry : data->journal.mid(since)) {
        QString text = entry.path + ' ' + textOf(entry.body);
        for (const auto &[name, value] : entry.parameters.asKeyValueRange())
            text += ' ' + name + '=' + value;
        entries << withoutTimes(text);
    }
    return entries;
}

QString FreeOperator::nameOf(const QQuickItem *item)
{
    return item->objectName().isEmpty() && item->parentItem() ? nameOf(item->parentItem()) : item->objectName();
}

bool FreeOperator::isButton(const QQuickItem *item)
{
    return item->metaObject()->indexOfProperty("commandParameter") >= 0 && item->property("down").isValid();
}

bool FreeOperator::takesTaps(const QQuickItem *item)
{
    const auto isHandler = [](const QObject *child) { return child->inherits("QQuickTapHandler"); };
    return item->inherits("QQuickAbstractButton") || item->inherits("QQuickMouseArea")
        || item->inherits("QQuickComboBox") || std::ranges::any_of(item->children(), isHandler);
}

bool FreeOperator::takesText(const QQuickItem *item)
{
    return item && item->inputMethodQuery(Qt::ImEnabled).toBool();
}

bool FreeOperator::isEmptyChoice(const QQuickItem *item)
{
    return item->inherits("InputItem") && item->property("items").isValid() && item->property("isEmpty").toBool();
}
