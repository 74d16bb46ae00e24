#pragma once

#include "core/errors/MethodResult.h"
#include "core/pages/BaseViewModel.h"

/// An e-mail as the operator writes it.
class EmailDetailModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, ToAddress, "")
    PROPERTY(QString, CCAddress, "")
    PROPERTY(QString, EmailSubject, "")
    PROPERTY(QString, EmailBody, "")

public:
    /// The record that it is about.
    int ReferenceId = 0;
};

class SendEmailViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(EmailDetailModel *EmailInfo READ getEmailInfo CONSTANT)
    PROPERTY(QString, DialogTitle, Scope::Page, "Send Email")
    PROPERTY(bool, IsFormValid, Scope::Page)

public:
    /// Writes into the given e-mail, or else into a new one.
    explicit SendEmailViewModel(std::shared_ptr<EmailDetailModel> emailInfo);

    const std::shared_ptr<EmailDetailModel> EmailInfo;

    /// Whether an address is one is for the mail server to say.
    MethodResult ValidateSelection();

private:
    EmailDetailModel *getEmailInfo() const { return EmailInfo.get(); }
};
