#pragma once

#include <QString>

#include <exception>

/// What every error of ours derives from: carries the text an operator or the crash log is shown.
class Exception : public std::exception
{
public:
    explicit Exception(QString message)
        : m_message(std::move(message))
        , m_what(m_message.toUtf8())
    {
    }
    const QString &message() const { return m_message; }
    const char *what() const noexcept override { return m_what.constData(); }

private:
    QString m_message;
    QByteArray m_what;
};

/// The text of an error, whatever its type.
QString errorMessage(const std::exception_ptr &error);
