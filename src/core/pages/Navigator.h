#pragma once

#include "core/pages/BaseDialog.h"
#include "core/pages/Page.h"

#include <QAbstractListModel>
#include <QList>

class QJSEngine;
class QQmlEngine;

/// The open pages, lowest first: the page stack, and above it the modal pages. The shell window draws this list.
class Navigator : public QAbstractListModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    enum Role {
        PageRole = Qt::UserRole,
        /// Nothing opaque lies above it.
        VisibleRole,
        /// It is the top one and takes the input.
        ActiveRole,
    };

    static Navigator &instance();
    static Navigator *create(QQmlEngine *, QJSEngine *);

    /// The page that the operator has before them, or null.
    Page *current() const { return m_entries.isEmpty() ? nullptr : m_entries.last().page.get(); }
    /// Newest last.
    QList<std::shared_ptr<Page>> pages() const { return stack(false); }
    QList<std::shared_ptr<Page>> modalPages() const { return stack(true); }
    Q_INVOKABLE bool isModal(const Page *page) const;
    /// Whether the operator sees it: it is open, and only dialogs lie above it.
    bool isShown(const Page *page) const;
    /// False for a page that is shown inside another one.
    Q_INVOKABLE bool holds(const Page *page) const;

    /// Opens a page, unless the newest one of its stack is of the same type and name: then false comes back.
    bool push(std::shared_ptr<Page> page);
    bool pushModal(std::shared_ptr<Page> page);
    /// Opens a modal page whatever lies below it, also another one of its type.
    void show(std::shared_ptr<Page> page) { insert(std::move(page), true); }
    /// Opens the page of this name once it has loaded; null when there is none, it stood there already, or the operator
    /// has gone back or signed out meanwhile.
    QCoro::Task<std::shared_ptr<Page>> open(QString name, QVariantMap arguments = {});
    /// Opens the page of this name, or goes back one page when it is on the stack already.
    QCoro::Task<std::shared_ptr<Page>> OpenPage(QString name, QVariantMap arguments = {});
    /// Whether the newest page of the stack has this name.
    bool isOpen(const QString &name) const;
    /// Whether the newest page of the stack is a `T`.
    template <class T> bool isOpen() const { return newestIs(T::staticMetaObject, false); }
    template <class T> bool isModalOpen() const { return newestIs(T::staticMetaObject, true); }

    /// Closes the newest page of the stack.
    void pop();
    void popModal();
    /// Closes this very page, wherever it lies.
    void close(Page *page);
    /// Makes this the only page: every other one closes, and each open dialog answers "closed".
    void setRoot(std::shared_ptr<Page> page);
    /// Makes the page of this name the only one, once it has loaded.
    QCoro::Task<> openRoot(QString name, QVariantMap arguments = {});
    void closeAll();
    /// Whether the operator lets all pages close: each asks about its unsaved work, the newest first.
    QCoro::Task<bool> mayCloseAll() const;

    /// Shows a dialog above everything and answers how it ended, after it has left the list. A dialog that is closed
    /// in any other way than by its own buttons answers "closed".
    QCoro::Task<DialogResponse::DialogActionResult> showDialog(std::shared_ptr<BaseDialog> dialog);

    /// The back key or icon: leaves a page that is being loaded. Else the top page may deal with it, or closes unless
    /// it is the last one.
    Q_INVOKABLE void back();
    /// Keeps the page until its view is destroyed: a binding may still read it while the view goes.
    Q_INVOKABLE void keep(QObject *view, Page *page);

    int rowCount(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role) const override;
    QHash<int, QByteArray> roleNames() const override;

private:
    struct Entry {
        std::shared_ptr<Page> page;
        bool modal;
    };

    Navigator() = default;
    QList<std::shared_ptr<Page>> stack(bool modal) const;
    bool newestIs(const QMetaObject &type, bool modal) const;
    bool newestIsLike(const Page &page, bool modal) const;
    bool add(std::shared_ptr<Page> page, bool modal);
    void insert(std::shared_ptr<Page> page, bool modal);
    void popFrom(bool modal);
    void announceTop();

    QList<Entry> m_entries;
    std::weak_ptr<Page> m_top;
};
