#include "core/pages/Navigator.h"

#include "core/dialogs/Waits.h"
#include "core/errors/Exception.h"
#include "core/lists/ObservableList.h"
#include "core/pages/PageEntry.h"

#include <QJSEngine>

#include <algorithm>

Navigator &Navigator::instance()
{
    static Navigator navigator;
    return navigator;
}

Navigator *Navigator::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

QList<std::shared_ptr<Page>> Navigator::stack(bool modal) const
{
    QList<std::shared_ptr<Page>> pages;
    for (const Entry &entry : m_entries)
        if (entry.modal == modal)
            pages << entry.page;
    return pages;
}

bool Navigator::isModal(const Page *page) const
{
    return std::any_of(m_entries.begin(), m_entries.end(),
        [page](const Entry &entry) { return entry.modal && entry.page.get() == page; });
}

bool Navigator::isShown(const Page *page) const
{
    for (auto entry = m_entries.crbegin(); entry != m_entries.crend(); ++entry) {
        if (entry->page.get() == page)
            return true;
        if (!entry->page->isTranslucent())
            return false;
    }
    return false;
}

bool Navigator::holds(const Page *page) const
{
    return std::any_of(
        m_entries.begin(), m_entries.end(), [page](const Entry &entry) { return entry.page.get() == page; });
}

bool Navigator::newestIs(const QMetaObject &type, bool modal) const
{
    const QList<std::shared_ptr<Page>> pages = stack(modal);
    return !pages.isEmpty() && pages.last()->metaObject() == &type;
}

bool Navigator::newestIsLike(const Page &page, bool modal) const
{
    return newestIs(*page.metaObject(), modal) && stack(modal).last()->name() == page.name();
}

bool Navigator::isOpen(const QString &name) const
{
    return !pages().isEmpty() && pages().last()->name() == name;
}

bool Navigator::push(std::shared_ptr<Page> page)
{
    return add(std::move(page), false);
}

bool Navigator::pushModal(std::shared_ptr<Page> page)
{
    return add(std::move(page), true);
}

QCoro::Task<std::shared_ptr<Page>> Navigator::open(QString name, QVariantMap arguments)
{
    const std::shared_ptr<Page> page = PageEntry::make(name, arguments);
    if (!page || newestIsLike(*page, false))
        co_return std::shared_ptr<Page>();
    const auto root = [this] { return m_entries.isEmpty() ? nullptr : m_entries.first().page; };
    const std::shared_ptr<Page> before = root();
    const Waits::Loading loading;
    const Thrown error = co_await errorOf(page->load());
    const bool isWanted = root() == before && !loading.wasLeft(); // or the operator has signed out meanwhile
    if (error && !loading.wasLeft())
        std::rethrow_exception(error);
    co_return isWanted &&push(page) ? page : std::shared_ptr<Page>();
}

QCoro::Task<std::shared_ptr<Page>> Navigator::OpenPage(QString name, QVariantMap arguments)
{
    if (std::ranges::none_of(pages(), [&](const auto &page) { return page->name() == name; }))
        co_return co_await open(name, arguments);
    back();
    co_return std::shared_ptr<Page>();
}

bool Navigator::add(std::shared_ptr<Page> page, bool modal)
{
    if (newestIsLike(*page, modal))
        return false;
    insert(std::move(page), modal);
    return true;
}

void Navigator::insert(std::shared_ptr<Page> page, bool modal)
{
    QJSEngine::setObjectOwnership(page.get(), QJSEngine::CppOwnership);
    const int row = modal ? m_entries.size() : stack(false).size();
    beginInsertRows({}, row, row);
    m_entries.insert(row, {std::move(page), modal});
    endInsertRows();
    announceTop();
}

void Navigator::pop()
{
    popFrom(false);
}

void Navigator::popModal()
{
    popFrom(true);
}

void Navigator::popFrom(bool modal)
{
    if (const QList<std::shared_ptr<Page>> pages = stack(modal); !pages.isEmpty())
        close(pages.last().get());
}

void Navigator::close(Page *page)
{
    const auto found = std::find_if(
        m_entries.begin(), m_entries.end(), [page](const Entry &entry) { return entry.page.get() == page; });
    if (found == m_entries.end())
        return;
    const int row = int(found - m_entries.begin());
    const std::shared_ptr<Page> closing = found->page;
    beginRemoveRows({}, row, row);
    m_entries.removeAt(row);
    endRemoveRows();
    announceTop();
    closing->closed();
}

void Navigator::setRoot(std::shared_ptr<Page> page)
{
    closeAll();
    insert(std::move(page), false);
}

QCoro::Task<> Navigator::openRoot(QString name, QVariantMap arguments)
{
    const std::shared_ptr<Page> page = PageEntry::make(name, arguments);
    if (!page)
        throw Exception(QString("There is no page %1").arg(name));
    co_await page->load();
    setRoot(page);
}

void Navigator::closeAll()
{
    Dialogs::instance().closeAll();
    while (!m_entries.isEmpty())
        close(m_entries.last().page.get());
}

QCoro::Task<bool> Navigator::mayCloseAll() const
{
    const QList<Entry> open = m_entries;
    for (auto entry = open.crbegin(); entry != open.crend(); ++entry)
        if (!co_await entry->page->mayClose())
            co_return false;
    co_return true;
}

QCoro::Task<DialogResponse::DialogActionResult> Navigator::showDialog(std::shared_ptr<BaseDialog> dialog)
{
    Answer<DialogResponse::DialogActionResult> answer(DialogResponse::Closed);
    // The connection holds the giver: it goes with the first of answer, closing from elsewhere and destruction.
    auto giver = std::make_shared<Answer<DialogResponse::DialogActionResult>::Giver>(answer.giver());
    connect(dialog.get(), &BaseDialog::OnDialogClosed, this, [this, dialog = dialog.get(), giver] {
        giver->give(dialog->getResponse());
        close(dialog);
    });
    connect(this, &Navigator::rowsRemoved, dialog.get(), [this, dialog = dialog.get(), giver] {
        if (!isModal(dialog))
            *giver = {};
    });
    insert(dialog, true);
    giver.reset();
    co_return co_await answer;
}

void Navigator::back()
{
    if (Waits::instance().leaveLoading())
        return;
    if (current() && !current()->backPressed() && m_entries.size() > 1)
        close(current());
}

void Navigator::keep(QObject *view, Page *page)
{
    // The view's own parts go only after it has told of its end.
    connect(view, &QObject::destroyed, this, [page = page->shared_from_this()] { deleteAfterViews(page); });
}

void Navigator::announceTop()
{
    const std::shared_ptr<Page> before = m_top.lock();
    const std::shared_ptr<Page> now = m_entries.isEmpty() ? nullptr : m_entries.last().page;
    Waits::instance().setTopPage(now.get(), isModal(now.get()));
    if (!m_entries.isEmpty())
        Q_EMIT dataChanged(index(0), index(int(m_entries.size()) - 1), {VisibleRole, ActiveRole});
    if (before == now)
        return;
    m_top = now;
    if (before)
        before->disappearing();
    if (now)
        now->appearing();
}

int Navigator::rowCount(const QModelIndex &parent) const
{
    return parent.isValid() ? 0 : int(m_entries.size());
}

QVariant Navigator::data(const QModelIndex &index, int role) const
{
    if (!checkIndex(index, CheckIndexOption::IndexIsValid))
        return {};
    switch (role) {
    case PageRole:
        return QVariant::fromValue(m_entries[index.row()].page.get());
    case VisibleRole:
        return isShown(m_entries[index.row()].page.get());
    case ActiveRole:
        return index.row() == m_entries.size() - 1;
    default:
        return {};
    }
}

QHash<int, QByteArray> Navigator::roleNames() const
{
    return {{PageRole, "page"}, {VisibleRole, "shown"}, {ActiveRole, "active"}};
}
