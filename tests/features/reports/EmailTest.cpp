#include "database/BOEmailBacklog.h"
#include "design/email/BaseEmailService.h"
#include "support/ScreenTest.h"

namespace
{
/// Sends into a list. The subject says what becomes of an e-mail, and the reference 13 is no longer valid.
struct Outbox : BaseEmailService {
    int referenceId = 5;
    QStringList sent;

    QCoro::Task<MethodResult> HandleSendEmailAsync(Details email) override
    {
        const QString subject = email->getEmailSubject();
        co_await inBackground([] {});
        if (subject == "throws")
            throw Exception("No mail server");
        if (subject == "fails" || subject == "warns")
            co_return MethodResult(subject == "fails" ? MethodResult::Error : MethodResult::Warning, subject);
        sent << QStringList{QString::number(email->ReferenceId), email->getToAddress(), email->getCCAddress(), subject,
            email->getEmailBody()}
                    .join('|');
        co_return {};
    }
    EmailBacklog CreateEmailBacklogItem() override { return {EmailBacklog::Assessments, referenceId}; }
    QCoro::Task<bool> ValidateQueuedItem(int id) override { co_return id != 13; }
};

struct Email : ScreenFixture {
    Outbox outbox;
    std::optional<MethodResult> result;

    Email() { open("PdfWebViewPage"); }

    void prompt()
    {
        result.reset();
        launch(nullptr, [this]() -> QCoro::Task<> { result = co_await outbox.ShowEmailPrompt(); });
        settle();
    }
    MethodResult::ResultTypeIndex write(const QString &subject)
    {
        prompt();
        type("txtTo", "ben@example.org");
        type("txtSubject", subject);
        tapTwice("Send");
        return result.value().ResultType;
    }
    QString errorUnder(const QString &entry)
    {
        return item(entry)->property("showError").toBool() ? item(entry)->property("helperText").toString() : "";
    }
    static QStringList waiting()
    {
        QStringList subjects;
        for (const EmailBacklog &row : Rows<EmailBacklog>().list())
            subjects << row.EmailSubject;
        return subjects;
    }
};
}

TEST_F(Email, WhatIsMissingOrTooLongIsMarkedUntilTheNextSend)
{
    prompt();
    tapTwice("Send");
    EXPECT_EQ(alerts(), (QList<Told>{{"Validation Error", "To must be specified.\r\nSubject must be specified."}}));
    EXPECT_EQ(errorUnder("txtSubject"), "Subject must be specified.");
    picture("SendEmail");
    enter("txtTo", " ");
    EXPECT_EQ(errorUnder("txtTo"), "To must be specified.");

    const auto fill = [&](int subject, int body) {
        type("txtSubject", QString(subject, 's'));
        QMetaObject::invokeMethod(item("txtBody"), "enter", Q_ARG(QVariant, QString(body, 'b'))); // as if pasted
        tap("Send");
    };
    fill(128, 1024);
    EXPECT_EQ(alert().message, "Subject must be less than 128 characters\r\nBody must be less than 1024 characters");
    EXPECT_EQ(errorUnder("txtTo"), "");
    EXPECT_EQ(errorUnder("txtBody"), "Body must be less than 1024 characters");
    fill(127, 1023);
    EXPECT_EQ(outbox.sent.size(), 1);
    EXPECT_EQ(notice(), "Email triggered successfully.");
}

TEST_F(Email, OnlyWhatWasSentOrKeptIsAnnounced)
{
    for (const char *wayOut : {"Cancel", "dialog_close"}) {
        prompt();
        tap(wayOut);
        EXPECT_TRUE(result.value().IsOk());
    }
    EXPECT_EQ(write("warns"), MethodResult::Warning);
    EXPECT_EQ(write("throws"), MethodResult::Error);
    EXPECT_EQ(result->Message, "No mail server");

    DeviceState::instance().setReported(DeviceState::None);
    outbox.referenceId = 0;
    EXPECT_EQ(write("about nothing"), MethodResult::Validation);
    EXPECT_EQ(result->ValidationMessage(), "Reference Id must be specified");
    EXPECT_EQ(waiting(), QStringList());
    outbox.referenceId = 5;
    Database::DropTable<EmailBacklog>();
    EXPECT_EQ(write("nowhere to keep"), MethodResult::Error);
    EXPECT_EQ(notice(), QString());
    EXPECT_EQ(outbox.sent, QStringList());
}

TEST_F(Email, OneWrittenOfflineSurvivesARestartAndIsSentOnce)
{
    DeviceState::instance().setReported(DeviceState::None);
    prompt();
    enter("txtTo", "ben@example.org");
    scan("dora@example.org"); // Return leads to the next entry
    scan("Rot in block 4");
    shell.keys("See the photos");
    tapTwice("Send");
    EXPECT_EQ(notice(), "Email will be triggered when you're back online.");
    EXPECT_EQ(outbox.sent, QStringList());

    Database::open(device.database.path);
    Outbox restarted;
    auto first = restarted.ProcessEmailBacklog(EmailBacklog::Assessments);
    finished(restarted.ProcessEmailBacklog(EmailBacklog::Assessments));
    finished(std::move(first));
    EXPECT_EQ(restarted.sent, QStringList{"5|ben@example.org|dora@example.org|Rot in block 4|See the photos"});
    EXPECT_EQ(waiting(), QStringList());
    EXPECT_EQ(notice(), "Email triggered successfully");
}

TEST_F(Email, ABacklogRunEndsAtTheFirstErrorAndLeavesWhatIsNotItsOwn)
{
    const struct {
        QStringList subjects, left;
        QString notice{};
        int recorded = 0;
    } runs[]{
        {{"good", "fails", "late"}, {"fails", "late"}},
        {{"invalid", "foreign", "warns"}, {"invalid", "foreign"}},
        {{"good", "throws", "late"}, {"throws", "late"}, {}, 1},
        {{"good", "warns", "good"}, {}, "Multiple emails triggered successfully", 1},
    };
    for (const auto &run : runs) {
        SCOPED_TRACE(run.subjects.join(' ').toStdString());
        Rows<EmailBacklog>().remove();
        for (const QString &subject : run.subjects) {
            EmailBacklog row(subject == "foreign" ? EmailBacklog::ReferenceTypeIndex() : EmailBacklog::Assessments,
                subject == "invalid" ? 13 : 5);
            row.EmailSubject = subject;
            Database::insert(row);
        }
        finished(outbox.ProcessEmailBacklog(EmailBacklog::Assessments));
        settle();
        EXPECT_EQ(waiting(), run.left);
        EXPECT_EQ(notice(), run.notice);
        EXPECT_EQ(recorded().size(), run.recorded);
    }
}
