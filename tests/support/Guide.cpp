#include "support/Guide.h"

#include <QFile>
#include <QRegularExpression>

namespace
{
const QString &guideText()
{
    static const QString text = [] {
        QFile file(DOCS_FOLDER "/trying-it.md");
        return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
    }();
    return text;
}

QStringList matches(const QRegularExpression &pattern, const QString &text)
{
    QStringList found;
    for (const QRegularExpressionMatch &match : pattern.globalMatch(text))
        found << match.captured(1);
    return found;
}

QStringList codesIn(const QString &text)
{
    static const QRegularExpression code("`([ -_a-~]+)`");
    return matches(code, text);
}

/// "Temperatures" is "temp", and so is "temperature".
QStringList stemsOf(const QString &text)
{
    static const QRegularExpression stem(R"(\b([a-z]{3,4}))");
    return matches(stem, text.toLower());
}
}

const QStringList &guide::codes()
{
    static const QStringList all = codesIn(guideText());
    return all;
}

QStringList guide::codesFor(const QString &title)
{
    const auto likeness = [&](const QString &section) {
        const QString heading = section.section('\n', 0, 0);
        const QStringList stems = stemsOf(heading);
        const auto shared = std::ranges::count_if(stemsOf(title), [&](const QString &s) { return stems.contains(s); });
        return std::tuple(!codesIn(section).isEmpty(), heading.contains(title, Qt::CaseInsensitive),
            section.contains("**" + title, Qt::CaseInsensitive), shared);
    };
    return codesIn(std::ranges::max(guideText().split("\n## ").mid(1), {}, likeness));
}
