#pragma once

#include "core/pages/Page.h"

#include <exception>

/// Shows what went wrong on the page below, in the server's own words where it sent any.
class ErrorPage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString Text READ text CONSTANT)
    Q_PROPERTY(QString Detail READ detail CONSTANT)
    Q_PROPERTY(QString AboutScan MEMBER m_aboutScan CONSTANT)

public:
    explicit ErrorPage(const std::exception_ptr &error);
    QString text() const { return "Error"; }
    QString detail() const { return m_detail; }
    Q_INVOKABLE void CloseCommand();

    /// The first message of the server's answer that an error text quotes; the whole text when it quotes none.
    static QString serverMessage(const QString &errorText);

private:
    QString m_detail;
    QString m_aboutScan;
};
