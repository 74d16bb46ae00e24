#include "core/records/EnumNames.h"
#include "core/Constants.h"
#include "core/pages/PlatformModule.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

using namespace Qt::StringLiterals;
using namespace Constants;

TEST(EnumNames, LeadFromMembersToTextsAndBack)
{
    EXPECT_EQ(GetEnumDisplay(eSaveMethod::None), u"None"_s);
    EXPECT_EQ(GetEnumDisplay(SitePrefix::None), u" "_s);
    EXPECT_TRUE(GetEnumDisplay(TruckingCompanyRole::Bins).isNull());
    EXPECT_TRUE(GetEnumDisplay(eSaveMethod::Value(9)).isNull());
    EXPECT_EQ(Utils::ConvertEnumToString(eSampleTypeIndex::PostPacking), u"Post Packing"_s);

    EXPECT_EQ(GetEnumValues<PalletFullness::Value>(),
        (QList{PalletFullness::None, PalletFullness::Part, PalletFullness::Full}));

    EXPECT_EQ(GetEnumValue<SitePrefix::Value>(u"cs"_s), SitePrefix::CS);
    EXPECT_THROW(GetEnumValue<LanguageEnum::Value>(u"한국어"_s), Exception);
    EXPECT_EQ(GetEnumValueByDesciption<LanguageEnum::Value>(u"한국어"_s), LanguageEnum::ko);
    EXPECT_THROW(GetEnumValueByDesciption<eSaveMethod::Value>(u"item scanned"_s), Exception);
    EXPECT_THROW(GetEnumValueByDesciption<TruckingCompanyRole::Value>(QString()), Exception);
}

TEST(Constants, TwoDatesStandForNone)
{
    EXPECT_EQ(EmptyDateValue, DateTime(2099, 12, 31));
    EXPECT_TRUE(IsEmpty(DateTime(2099, 12, 31, 0, 0, 0, 0, DateTime::Utc)));
    EXPECT_TRUE(IsEmpty(DateTime()));
    EXPECT_FALSE(IsEmpty(DateTime(2099, 12, 31, 0, 0, 1)));
}

TEST(PlatformModule, IsFoundByItsName)
{
    EXPECT_EQ(PlatformModule::Parse(u" GROW "_s), PlatformModule::Grow);
    EXPECT_EQ(PlatformModule::Parse(u"crm"_s), PlatformModule::Crm);
    EXPECT_EQ(PlatformModule::Parse(u"growing"_s), PlatformModule::None);
    EXPECT_EQ(PlatformModule::Parse(QString()), PlatformModule::None);
}
