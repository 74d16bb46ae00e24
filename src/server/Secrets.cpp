#include "server/Secrets.h"

#include <QHash>
#include <QRegularExpression>

namespace
{
/// JSON, HTML and URLs escape letters that mean something there, and again where one quotes another.
QString anySpellingOf(char32_t letter)
{
    static const QHash<char32_t, QString> htmlNames{
        {'"', "quot"}, {'&', "amp"}, {'\'', "apos"}, {'<', "lt"}, {'>', "gt"}};
    const QString typed = QString::fromUcs4(&letter, 1);
    if (letter < 128 && typed.front().isLetterOrNumber())
        return typed;
    QString inJson, inUrl;
    for (const QChar unit : typed)
        inJson += QString(R"(\\{1,7}u%1)").arg(unit.unicode(), 4, 16, QChar('0'));
    for (const char byte : typed.toUtf8())
        inUrl += QString("%(?:25)*%1").arg(uchar(byte), 2, 16, QChar('0'));
    const QString inHtml = QString(R"((?:&|\\{1,7}u0026)(?:amp;)*(?:%1|#0*%2|#x0*%3);)")
                               .arg(htmlNames.value(letter))
                               .arg(letter)
                               .arg(letter, 0, 16);
    return QString(R"((?:\\{0,7}%1|(?i:%2|%3|%4)))").arg(QRegularExpression::escape(typed), inJson, inUrl, inHtml);
}

/// Its letters differ with what stands before it, and those at both ends are shared with that.
QStringList inBase64(const QString &secret)
{
    constexpr qsizetype tellingLength = 4;
    QStringList forms;
    for (int before = 0; before < 3; ++before) {
        const QByteArray bytes = QByteArray(before, ' ') + secret.toUtf8();
        const qsizetype begin = (before * 8 + 5) / 6;
        const qsizetype length = bytes.size() * 8 / 6 - begin;
        if (length >= tellingLength)
            forms << QString::fromLatin1(bytes.toBase64().sliced(begin, length));
    }
    return forms;
}
}

QString withoutSecrets(QString text, const QStringList &secrets)
{
    for (const QString &secret : secrets)
        for (const QString &form : QStringList(secret) + inBase64(secret)) {
            if (form.isEmpty() || form.size() > text.size()) // most refusals are shorter than a token
                continue;
            QString pattern;
            for (const char32_t letter : form.toUcs4())
                pattern += anySpellingOf(letter);
            text.replace(QRegularExpression(pattern), "…");
        }
    return text;
}
