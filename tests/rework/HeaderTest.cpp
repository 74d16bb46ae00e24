#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "HarbourDevice.h"
#include "pallets/header/FirstWith.h"
#include "rework/header/LabelChoices.h"
#include "rework/header/LossChoices.h"
#include "rework/header/ReworkHeader.h"
#include "rework/header/ReworkReference.h"

namespace
{
struct Header : testing::Test {
    HarbourDevice device;

    static void goTo(ReworkHeader &header, const QString &site)
    {
        header.setSelectedSite(firstWith(header.getSites(), &MasterdataSite::Code, site));
    }
    static void takeApples(ReworkHeader &header) { header.setSelectedMaterialGroup(header.getMaterialGroups().last()); }
};

QString refusalOf(const std::function<void()> &check)
{
    try {
        check();
        return {};
    } catch (const CustomException &refusal) {
        return refusal.title() + ": " + refusal.message().trimmed();
    }
}
}

TEST_F(Header, TheTeamThatAPageOpensWith)
{
    struct Case {
        ReworkHeader::FirstTeam rule;
        const char *remembered, *chosen;
    };
    for (const Case &each :
        {Case{ReworkHeader::RememberedTeam, "HARB2", "HARB2"}, {ReworkHeader::RememberedTeam, "", ""},
            {ReworkHeader::RememberedOrFirstTeam, "", "HARB1"}, {ReworkHeader::RememberedOrFirstTeam, "HILL1", ""},
            {ReworkHeader::RememberedElseFirstTeam, "HILL1", "HARB1"}}) {
        Settings::setStickyReworkTeam(each.remembered);
        ReworkHeader header({}, {.firstTeam = each.rule});
        header.fill();
        EXPECT_EQ(header.teamCode(), QString(each.chosen)) << each.rule << ' ' << each.remembered;
    }
}

TEST_F(Header, ATeamOfAnotherSiteOrGroupIsDroppedAndForgottenWhereThePageSaysSo)
{
    for (const bool forgets : {false, true}) {
        Settings::setStickyCoolstoreIntegrationId(1);
        Settings::setStickyReworkTeam("HARB2");
        ReworkHeader header({}, {.forgetsTeam = forgets, .noTeams = ReworkHeader::Toast});
        header.fill();

        goTo(header, "RIVR");
        EXPECT_FALSE(header.hasTeam());
        ASSERT_TRUE(Dialogs::instance().notice());
        EXPECT_EQ(Dialogs::instance().notice()->message, QString("No Activity Teams defined at Coolstore RIVR."));
        Dialogs::instance().notice()->dismiss();
        goTo(header, "HARB");
        EXPECT_EQ(header.teamCode(), QString(forgets ? "" : "HARB2"));

        takeApples(header);
        EXPECT_EQ(header.getReworkTeams().first().Code, QString("HARB3"));
        EXPECT_FALSE(header.hasTeam());
    }
}

TEST_F(Header, ChecksNameTheFirstChoiceThatIsMissing)
{
    ReworkHeader header({}, {});
    EXPECT_EQ(refusalOf([&] { header.CheckIfValidHeaderData("Please specifiy"); }),
        QString("Invalid Material Group.: Please specifiy a Material Group in the screen's header section before "
                "continue."));
    header.fill();
    EXPECT_EQ(refusalOf([&] { header.CheckForValidHeader(); }),
        QString("Invalid header data: Please select a valid Activity Team."));
    EXPECT_EQ(refusalOf([&] { header.CheckForValidHeader(false); }), QString());
    goTo(header, "nowhere");
    EXPECT_EQ(refusalOf([&] { header.ValidateHeader(); }), QString("Validation Failed: Site is required."));
}

TEST_F(Header, LossesAndLabelsFollowTheGroup)
{
    Settings::setRepack_DefaultFruitLossCode("Z,ROT, SOFT");
    QList<MasterdataFruitLossCode> codes{{9, "HAIL", "", "1"}};
    QList<MasterdataPackLabel> packLabels{{"GOLD", "", "1"}};
    Database::insertAll(codes);
    Database::insertAll(packLabels);
    ReworkHeader header({}, {});
    LossChoices renewed(header), kept(header, LossChoices::KeepChoices);
    LabelChoices labels(header);
    header.fill();
    EXPECT_EQ(renewed.codes(), (QStringList{"ROT", "Z"}));
    EXPECT_EQ(renewed.reason(), QString("06"));

    for (LossChoices *losses : {&renewed, &kept}) {
        losses->chooseCodes({"HAIL", "SKIN"});
        losses->setSelectedFruitLossReason(losses->getFruitLossReasons().last());
    }
    labels.choose({"GOLD", "M", "unknown"});
    takeApples(header);

    EXPECT_EQ(renewed.codes() << renewed.reason(), (QStringList{"ROT", "Z", "06"}));
    EXPECT_EQ(kept.codes() << kept.reason(), (QStringList{"SKIN", "07"}));
    EXPECT_EQ(kept.getSelectedFruitLossReason()->MaterialGroupId, QString("2"));
    EXPECT_EQ(labels.codes().packIndicator, QString("M"));
    EXPECT_FALSE(labels.getSelectedPackLabel() || labels.getSelectedCustomerLabel());
}

TEST(References, EachRuleHasItsOwnLimit)
{
    using namespace ReworkReference;
    const auto passes = [](const QString &reference) {
        QString passed;
        for (const std::function<void()> &rule :
            QList<std::function<void()>>{[&] { requireDigits(reference); }, [&] { requireSixDigitsAtMost(reference); },
                [&] { validate(reference, {Number}); }, [&] { validate(reference, {Digits}); }})
            passed += refusalOf(rule).isEmpty() ? 'y' : '-';
        return passed.toStdString();
    };
    EXPECT_EQ(passes("012345"), "yyyy");
    EXPECT_EQ(passes("2026521"), "y-yy");
    EXPECT_EQ(passes(" +12"), "--y-");
    EXPECT_EQ(passes("2147483648"), "---y");
    EXPECT_EQ(passes("12a"), "----");
    EXPECT_EQ(passes(""), "-y--");
}
