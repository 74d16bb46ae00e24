#include "core/text/AppResources.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QFontMetrics>
#include <QGuiApplication>
#include <QJsonDocument>
#include <QMetaProperty>

using namespace Qt::StringLiterals;

TEST(AppResources, FollowTheChosenLanguage)
{
    struct Case {
        const char *language;
        QString save;
    };
    for (const Case &c : {Case{"en", u"Save"_s}, Case{"fr", u"Enregistrer"_s}, Case{"fr-CA", u"Enregistrer"_s},
             Case{"ko_KR", u"저장"_s}, Case{"kok", u"Save"_s}, Case{"de", u"Save"_s}}) {
        AppResources::setCulture(QString::fromLatin1(c.language));
        EXPECT_EQ(AppResources::LSave(), c.save) << c.language;
        EXPECT_EQ(AppResources::instance().property("LSave"), c.save) << c.language;
    }
}

TEST(AppResources, EveryTranslationCanBeRead)
{
    const QFontMetrics font{QGuiApplication::font()};
    for (const char *language : {"fr", "it", "ja", "ko"}) {
        QFile file(u":/qt/qml/Quorvel/Core/languages/%1.json"_s.arg(QLatin1StringView(language)));
        ASSERT_TRUE(file.open(QIODevice::ReadOnly)) << language;
        QString missing;
        for (const QChar letter : QString::fromUtf8(file.readAll()))
            if (letter.isPrint() && !font.inFont(letter) && !missing.contains(letter))
                missing += letter;
        EXPECT_EQ(missing, QString()) << language << ": a font of packages.txt isn't installed; ./prepare does it";
    }
}

TEST(AppResources, TranslationsNameExistingTextsAndKeepTheirMarkers)
{
    AppResources::setCulture(u"en"_s);
    for (const char *language : {"fr", "it", "ja", "ko"}) {
        QFile file(u":/qt/qml/Quorvel/Core/languages/%1.json"_s.arg(QLatin1StringView(language)));
        ASSERT_TRUE(file.open(QIODevice::ReadOnly)) << language;
        const QJsonObject texts = QJsonDocument::fromJson(file.readAll()).object();
        EXPECT_GT(texts.size(), 200) << language;
        for (auto text = texts.begin(); text != texts.end(); ++text) {
            const QVariant english = AppResources::instance().property(text.key().toUtf8().constData());
            ASSERT_TRUE(english.isValid()) << language << ' ' << text.key().toStdString();
            for (const QChar marker : {u'*', u'%'})
                EXPECT_EQ(text->toString().count(marker), english.toString().count(marker))
                    << language << ' ' << text.key().toStdString();
        }
    }
}
