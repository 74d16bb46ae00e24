#include "server/Secrets.h"

#include <QRegularExpression>

/// JSON may escape any letter, and again where it quotes other JSON.
static QRegularExpression anySpellingOf(const QString &secret)
{
    QString pattern;
    for (const char32_t letter : secret.toUcs4()) {
        const QString typed = QString::fromUcs4(&letter, 1);
        QString escaped;
        for (const QChar unit : typed)
            escaped += QString(R"(\\{1,7}u(?i:%1))").arg(unit.unicode(), 4, 16, QChar('0'));
        pattern += QString(R"((?:\\{0,7}%1|%2))").arg(QRegularExpression::escape(typed), escaped);
    }
    return QRegularExpression(pattern);
}

QString withoutSecrets(QString text, const QStringList &secrets)
{
    for (const QString &secret : secrets)
        if (!secret.isEmpty())
            text.replace(anySpellingOf(secret), "…");
    return text;
}
