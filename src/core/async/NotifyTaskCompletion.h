#pragma once

#include "core/async/Async.h"
#include "core/errors/Exception.h"

#include <QPointer>
#include <QtQml/qqmlregistration.h>
#include <QVariant>

/// Lets a layout follow a task that runs on its own: whether it has ended, how, and with what result.
class NotifyTaskCompletion : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(TaskStatus Status READ getStatus NOTIFY completed)
    Q_PROPERTY(bool IsCompleted READ getIsCompleted NOTIFY completed)
    Q_PROPERTY(bool IsNotCompleted READ getIsNotCompleted NOTIFY completed)
    Q_PROPERTY(bool IsSuccessfullyCompleted READ getIsSuccessfullyCompleted NOTIFY completed)
    Q_PROPERTY(bool IsFaulted READ getIsFaulted NOTIFY completed)
    Q_PROPERTY(QVariant Result READ getResult NOTIFY completed)
    Q_PROPERTY(QString ErrorMessage READ getErrorMessage NOTIFY completed)

public:
    enum TaskStatus { Running, RanToCompletion, Faulted };
    Q_ENUM(TaskStatus)

    template <class T> explicit NotifyTaskCompletion(QCoro::Task<T> task)
    {
        launch(nullptr, "task", [self = QPointer(this), task = std::make_shared<QCoro::Task<T>>(std::move(task))] {
            return watch(self, task);
        });
    }

    TaskStatus getStatus() const { return m_status; }
    bool getIsCompleted() const { return m_status != Running; }
    bool getIsNotCompleted() const { return m_status == Running; }
    bool getIsSuccessfullyCompleted() const { return m_status == RanToCompletion; }
    bool getIsFaulted() const { return m_status == Faulted; }
    /// Invalid unless the task has ended well.
    QVariant getResult() const { return m_result; }
    QString getErrorMessage() const { return m_exception ? errorMessage(m_exception) : QString(); }

Q_SIGNALS:
    void completed();

private:
    template <class T>
    static QCoro::Task<> watch(QPointer<NotifyTaskCompletion> self, std::shared_ptr<QCoro::Task<T>> task)
    {
        QVariant result;
        std::exception_ptr error;
        try {
            if constexpr (std::is_void_v<T>)
                co_await *task;
            else
                result = QVariant::fromValue(co_await *task);
        } catch (...) {
            error = std::current_exception();
        }
        if (!self)
            co_return;
        self->m_status = error ? Faulted : RanToCompletion;
        self->m_result = result;
        self->m_exception = error;
        Q_EMIT self->completed();
    }

    TaskStatus m_status = Running;
    QVariant m_result;
    std::exception_ptr m_exception;
};
