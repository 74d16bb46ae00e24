#include "server/Doubt.h"

#include <QRegularExpression>

QString doubtAbout(const QByteArray &method, const QString &path, const std::stop_token &cancellation)
{
    // Where the method doesn't tell, the names do.
    constexpr auto anyCase = QRegularExpression::CaseInsensitiveOption;
    static const QRegularExpression bookingGet("/(create|process)[^/]*$", anyCase),
        otherLookUp("/(get|is|validate|login|refresh|mission)[^/]*$", anyCase);
    const bool onlyAsks = method == "GET" ? !bookingGet.match(path).hasMatch() : otherLookUp.match(path).hasMatch();
    if (onlyAsks || cancellation.stop_possible()) // only a look-up can be overtaken
        return {};
    return " What was to be saved, sent or printed may have been done all the same.";
}
