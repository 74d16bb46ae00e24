#pragma once

#include "core/async/Async.h"
#include "core/errors/Exception.h"

#include <QEventLoop>
#include <QTimer>

#include <stdexcept>

/// Lets the client run until the task has ended, and gives its result or throws its error.
template <class T> T finished(QCoro::Task<T> task)
{
    struct Run {
        QCoro::Task<T> task;
        std::optional<std::conditional_t<std::is_void_v<T>, std::monostate, T>> value;
        std::exception_ptr error;
        QEventLoop loop;
    };
    const auto run = std::make_shared<Run>(std::move(task));
    launch(run, "test", [run = run.get()]() -> QCoro::Task<> {
        try {
            if constexpr (std::is_void_v<T>) {
                co_await run->task;
                run->value.emplace();
            } else {
                run->value.emplace(co_await run->task);
            }
        } catch (...) {
            run->error = std::current_exception();
        }
        run->loop.quit();
    });
    QTimer::singleShot(std::chrono::seconds(30), &run->loop, &QEventLoop::quit);
    if (!run->value && !run->error)
        run->loop.exec();
    if (run->error)
        std::rethrow_exception(run->error);
    if (!run->value)
        throw std::runtime_error("The task has not ended after half a minute");
    if constexpr (!std::is_void_v<T>)
        return std::move(*run->value);
}

/// The message with which a task fails; absent when it doesn't.
template <class T> QString failure(QCoro::Task<T> task)
{
    try {
        finished(std::move(task));
    } catch (...) {
        return errorMessage(std::current_exception());
    }
    return {};
}
