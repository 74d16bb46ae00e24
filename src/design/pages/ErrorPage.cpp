#include "design/pages/ErrorPage.h"

#include "core/async/AboutScan.h"
#include "core/async/Async.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/text/Beginning.h"

#include <QJsonDocument>
#include <QJsonObject>

ErrorPage::ErrorPage(const std::exception_ptr &error)
    : m_detail(beginningOf(serverMessage(errorMessage(error))))
    , m_aboutScan(AboutScan::lineFor(m_detail))
{
}

void ErrorPage::CloseCommand()
{
    Navigator::instance().close(this);
}

QString ErrorPage::serverMessage(const QString &errorText)
{
    const QString marker = "Response: \n";
    const qsizetype start = errorText.indexOf(marker);
    if (start < 0)
        return errorText;
    const QString answer = errorText.mid(start + marker.size()).trimmed();
    // Several messages come as one object a line.
    for (const QString &text : {answer, answer.section(u'\n', 0, 0)}) {
        const QJsonObject object = QJsonDocument::fromJson(text.toUtf8()).object();
        for (auto member = object.begin(); member != object.end(); ++member)
            if (member.key().compare(u"message", Qt::CaseInsensitive) == 0 && member->isString())
                return member->toString();
    }
    return errorText;
}
