#pragma once

#include "core/errors/Exception.h"

/// A refusal in the operator's words, with the heading that its alert bears.
class CustomException : public Exception
{
public:
    explicit CustomException(QString message, QString title = {})
        : Exception(std::move(message))
        , m_title(std::move(title))
    {
    }
    const QString &title() const { return m_title; }

private:
    QString m_title;
};
