#include "core/pages/Navigator.h"
#include "design/lists/GridBase.h"
#include "features/packtype/ChangePackTypeViewModel.h"
#include "support/EachFault.h"
#include "support/SecondDevice.h"
#include "support/Seed.h"
#include "support/TakeBack.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace std::chrono_literals;

namespace
{
constexpr char palletPath[] = "/api/v4/Enquiry/PalletData";
constexpr char candidatesPath[] = "/api/v4/Rework/PopulateRollingRepalMaterial";
constexpr char savePath[] = "/api/v4/Rework/SetPalletAttributes";

Told invalid(const QString &message)
{
    return {"Validation Failed", message};
}

Told changedTo(const QString &material)
{
    return {"Change Material", "Pallet material successfully changed to " + material + '.'};
}

Fault answering(const QJsonObject &body)
{
    return Fault::answer(200, QJsonDocument(body).toJson());
}

/// 25000001, with these members in place of its own.
Fault palletWith(const QJsonObject &members)
{
    QJsonObject header{{"palletNumber", "25000001"}, {"siteCode", "HARB"}, {"materialGroupCode", "zoveva"},
        {"palletStatus", "INSTORE"}, {"isClearedAndNotAwaitingNIRClearance", true}, {"material", "725001"},
        {"packType", "ENTRCA1"}, {"brand", "Z"}, {"labellingIndicator", "CON"}};
    for (const QString &name : members.keys())
        header[name] = members[name];
    return answering({{"palletData", QJsonObject{{"palletHeader", QJsonArray{header}}}}});
}

struct PackTypeDevice : ScreenTest<ChangePackTypeViewModel> {
    PackTypeDevice()
    {
        shell.resize({1280, 800});
        Settings::setChangePackTypeAutoPrintOnFullDestinationCornerBoard(true);
        Settings::setChangePackTypeSelectivePrintOnFullDestination(false);
    }
};

struct ChangePackType : PackTypeDevice {
    ChangePackType()
    {
        open(PermissionTypeEnum::ChangePackType);
        enter("txtReference", "4711");
    }

    auto books() { return device.packhouse.data(); }
    QString tile(const QString &name) { return item("tile" + name)->property("value").toString(); }
    QString shownPallet() { return item("txtPallet")->property("typed").toString(); }
    QString offered()
    {
        QStringList materials;
        for (const QString &row : rows("gridPackTypes"))
            materials << row.section(" | ", 0, 0);
        return materials.join(' ');
    }
    bool hasChosenRow() { return qobject_cast<GridBase *>(item("gridPackTypes"))->selectedItem().isValid(); }
    QString plant()
    {
        return vm->choices()->Plant->code().value_or("none") + (item("cmbRUZPlant")->isEnabled() ? "" : ", fixed");
    }
};
}

TEST_F(ChangePackType, APalletGetsItsNewMaterialAndAttributes)
{
    Settings::setChangePackTypeSelectivePrintOnFullDestination(true);
    picture("ChangePackTypeEmpty");
    enter("txtPallet", "2500000"); // a digit short: the next line replaces it
    scan("00942123456725000001");
    EXPECT_EQ(shownPallet(), "25000001");
    EXPECT_EQ(offered(), "725002 725003");
    EXPECT_FALSE(hasChosenRow());
    choose("gridPackTypes", "725002");
    choose("cmbPackLabel", "Export label");
    choose("cmbRUZPlant", "Main plant");
    picture("ChangePackType");

    tapTwice("btnSave");
    scan("25000002"); // waits for the save
    tap("Print");
    EXPECT_EQ(alert(), changedTo("725002"));
    EXPECT_EQ(alert().title, "Printing");
    EXPECT_EQ(shownPallet() + ' ' + tile("MaterialTo"), "25000002 725012");

    const QList<QJsonValue> sent = books()->booked(savePath);
    ASSERT_EQ(sent.size(), 1);
    EXPECT_EQ(sent[0].toObject(),
        (QJsonObject{{"coolstoreIntegrationId", 1}, {"appUserName", "anna"}, {"siteCode", "HARB"},
            {"referenceField", "4711"}, {"reworkTeam", "HARB1"}, {"palletNumber", "25000001"},
            {"materialNumber", "725002"}, {"packType", "E1TRCA1"}, {"plant", "1000"}, {"customerLabel", "PLAIN"},
            {"packLabel", "EXP"}, {"subBrand", "KIDS"}, {"conditioningIndicator", "U"}, {"labellingIndicator", "CON"},
            {"packIndicator", "P"}, {"temperatureIndicator", "0"}, {"trialPackagingIndicator", "T1"},
            {"pcReference", "4711"}, {"pcNote", ""}, {"pcNote2", ""}}));
    const practice::Pallet changed = *books()->pallet("25000001");
    EXPECT_EQ(changed.fruit(), 16 * 33);
    EXPECT_EQ(changed.packs.size(), 16);
    EXPECT_EQ(books()->prints.value(0).subject, "25000001");

    choose("btnMenu", "Pallet Enquiry");
    scan("25000001");
    const QObject *enquiry = Navigator::instance().current()->property("viewModel").value<QObject *>();
    EXPECT_EQ(Field("Material").read(enquiry->property("Pallet")).toString().left(6), "725002");
    choose("btnMenu", "Change Pack Type");
    scan("25000001");
    EXPECT_EQ(tile("MaterialFrom") + ' ' + tile("PackCount"), "725002 16");
    EXPECT_EQ(vm->choices()->PackLabel->code(), "EXP");
}

TEST_F(ChangePackType, WhatAnotherDeviceHasChangedMeanwhileIsNotTakenBack)
{
    scan("25000001");
    choose("cmbPackLabel", "Export label");
    SecondDevice(device.packhouse)
        .post(savePath,
            QJsonObject{{"palletNumber", "25000001"}, {"siteCode", "HARB"}, {"materialNumber", "725002"},
                {"packType", "E1TRCA1"}, {"customerLabel", "SHOP"}});
    tap("btnSave");
    EXPECT_EQ(alert(),
        (Told{"Material change error",
            "Pallet 25000001 was changed meanwhile:\nMaterial: 725002\nPack Type: E1TRCA1\nCustomer Label: SHOP\n\n"
            "Please check what is chosen, and try again."}));
    EXPECT_EQ(vm->choices()->CustomerLabel->code(), "SHOP") << "as it is by now";
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Please choose again what you want to change."));
    choose("cmbPackLabel", "Export label");
    device.packhouse.order(palletPath, Fault::answer(500)); // a look without an answer stops nothing
    tap("btnSave");
    EXPECT_EQ(alert(), changedTo("725002"));
    const practice::Pallet changed = *books()->pallet("25000001");
    EXPECT_EQ(changed.material.number + ' ' + changed.customerLabel + ' ' + changed.packLabel, "725002 SHOP EXP");
}

TEST_F(ChangePackType, APalletThatWasPreloadedMeanwhileKeepsItsMaterial)
{
    scan("25000001");
    choose("gridPackTypes", "725002");
    [data = books()] { data->pallet("25000001")->loading = practice::Pallet::Preloaded; }();
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Pallet is preloaded or loaded out."));
    EXPECT_EQ(books()->pallet("25000001")->material.number, "725001");
}

TEST_F(ChangePackType, ALookThroughTheLabelIndicatorsRelabelsNothingUnasked)
{
    scan("25000001");
    choose("gridPackTypes", "725002");
    choose("cmbLabelIndicator", "Organic");
    EXPECT_EQ(offered() + ' ' + tile("MaterialTo"), "725008 725001");
    tap("btnSave");
    EXPECT_EQ(alert("No"),
        (Told{"Change Pallet Material",
            "The label indicator of pallet 25000001 will change from CON to ORG, which labels its fruit anew.\n\nDo "
            "you "
            "want to change it?"}));
    tap("btnSave");
    leaveQuestion();
    EXPECT_TRUE(device.packhouse.requests(savePath).isEmpty());

    choose("gridPackTypes", "725008");
    tap("btnSave");
    EXPECT_EQ(alert(), changedTo("725008"));
    scan("25000002");
    choose("cmbLabelIndicator", "Organic");
    tap("btnSave");
    alert("Yes");
    EXPECT_EQ(alert(), changedTo("725012"));
    for (const QJsonValue &sent : books()->booked(savePath))
        EXPECT_EQ(sent["labellingIndicator"], "ORG");
}

TEST_F(ChangePackType, WhatWasChosenForAPalletIsNotLostToTheNextOneUnasked)
{
    const auto isKept = [this] {
        scan("25000002");
        const bool isAsked = alert("No").message
            == "Not saved: the changes to pallet 25000001.\n\nGo on with pallet 25000002 without saving?";
        return isAsked && shownPallet() == "25000001";
    };
    scan("25000001");
    choose("gridPackTypes", "725002");
    EXPECT_TRUE(isKept());
    EXPECT_EQ(tile("MaterialTo"), "725002");
    tap("btnResetFilters");
    choose("cmbPackLabel", "Export label");
    EXPECT_TRUE(isKept());
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the changes to pallet 25000001.");
    tap("btnCancel");
    scan("25000002");
    EXPECT_EQ(shownPallet(), "25000002");
}

TEST_F(ChangePackType, EachFilterNarrowsTheListAndAResetBringsItBack)
{
    scan("25000001");
    const std::tuple<const char *, const char *, QString> filters[] = {
        {"cmbBrand", "Value", "725004"},
        {"cmbPalletBase", "Coles", "725005"},
        {"cmbPackManufacturer", "Fibre Packaging", "725006"},
        {"cmbPackDesc", "B", "725007"},
        {"cmbLabelIndicator", "Organic", "725008"},
        {"cmbPackStyle", "BX", "725009"},
        {"cmbPackGraphic", "2", "725010"},
    };
    for (const auto &[box, value, material] : filters) {
        choose(box, value);
        ASSERT_EQ(offered(), material);
        choose("gridPackTypes", material);
        tap("btnResetFilters");
        EXPECT_EQ(offered() + ", " + tile("MaterialTo"), "725002 725003, 725001") << box;
    }
}

TEST_F(ChangePackType, ThePlantFollowsTheBrand)
{
    scan("25000002");
    EXPECT_EQ(offered() + ", " + plant(), "725011, 1000, fixed");
    choose("cmbBrand", "Value");
    EXPECT_EQ(plant(), "1100");
    tap("btnResetFilters");
    EXPECT_EQ(plant(), "1000, fixed");

    scan("25000001");
    EXPECT_EQ(plant(), "1100");
    choose("cmbRUZPlant", "Main plant");
    tap("btnResetFilters"); // which changes no filter
    EXPECT_EQ(plant(), "1000");
    choose("cmbPalletBase", "Coles");
    EXPECT_EQ(plant(), "1100");
}

TEST_F(ChangePackType, ALookThroughTheBrandsMovesNoPalletToAnotherPlant)
{
    scan("25000001");
    choose("cmbPackLabel", "Export label");
    vm->choices()->BrandFilter->select("K");
    vm->Material_ApplyCommand();
    EXPECT_EQ(plant(), "1000, fixed");
    tap("btnSave");
    alerts();
    EXPECT_EQ(device.packhouse.data()->booked(savePath).value(0)["plant"], "1100");
}

TEST_F(ChangePackType, AMaterialThatWouldOverfillIsRefused)
{
    // 725003 holds 396 fruit
    const struct {
        int maximum, fruit;
        bool isRefused;
    } pallets[] = {{660, 397, true}, {660, 396, false}, {396, 500, false}};
    for (const auto &pallet : pallets) {
        device.packhouse.order(
            palletPath, palletWith({{"maxFruitPerPallet", pallet.maximum}, {"quantityFruitOnPallet", pallet.fruit}}));
        scan("25000001");
        EXPECT_EQ(vm->getFilteredMaterialCollection().last().IsTooSmall, pallet.fruit > 396);
        choose("gridPackTypes", "725002");
        for (int taps = 0; taps < 2; ++taps) {
            choose("gridPackTypes", "725003");
            if (pallet.isRefused)
                EXPECT_EQ(alert(),
                    (Told{"Change Material Error",
                        "Pallet cannot be changed to Material 725003 as it would overfill the pallet."}));
            EXPECT_EQ(tile("MaterialTo"), pallet.isRefused ? "725001" : "725003");
            EXPECT_EQ(hasChosenRow(), !pallet.isRefused);
        }
        tap("btnCancel");
    }
}

TEST_F(ChangePackType, EveryRefusalHasItsOwnWordsAndLeavesThePage)
{
    const std::pair<const char *, const char *> references[]
        = {{"", "Reference is required."}, {"12a", "Reference must be numeric."}, {"+12", "Reference is not Digit."}};
    for (const auto &[reference, words] : references) {
        enter("txtReference", reference);
        scan("25000001");
        EXPECT_EQ(alert(), invalid(words));
    }
    enter("txtReference", "007");
    scan("25000001");
    choose("gridPackTypes", "725002");

    const std::pair<const char *, const char *> pallets[] = {
        {"14000011", "Pallet is owned by Tarsel."},
        {"14000012", "Pallet, likely NIR, has a grower line awaiting clearance."},
        {"14000013", "Pallet is preloaded or loaded out."},
        {"14000014", "Pallet is not instore - You cannot perform this function with this pallet"},
        {"14000015", "Pallet has a Coolstore of HILL which does not match the selected Coolstore HARB."},
        {"14000016", "Pallet has a Material Group of ORCHARD which does not match the selected Material Group ZOVEVA."},
    };
    for (const auto &[pallet, words] : pallets) {
        scan(pallet);
        EXPECT_EQ(alert(), invalid(words));
    }
    scan("99999999");
    EXPECT_TRUE(shows("Pallet does not exist"));
    back();
    device.packhouse.order(palletPath, answering({}));
    scan("25000002");
    EXPECT_EQ(alert(), (Told{"Change Pack Type", "Nothing was found for 25000002."}));
    EXPECT_EQ(shownPallet() + ' ' + tile("MaterialTo"), "25000001 725002");

    choose("cboSite", "Riverside Coolstore"); // which has no teams
    scan("25000002");
    EXPECT_EQ(alert(), invalid("Rework Team is required."));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Change Pallet Material", "Activity Team is required."}));
}

TEST_F(ChangePackType, APalletIsTakenUnderTheErrorPageAndSavedOnlyForItsOwnGroup)
{
    scan("25000001");
    scan("99999999");
    scan("25000002");
    tap("OK");
    EXPECT_EQ(shownPallet(), "25000002");

    choose("cboMaterialGroup", "ORCHARD - HARB");
    choose("cboReworkTeam", "Harbour apple team");
    tap("btnSave");
    EXPECT_EQ(alert(),
        invalid("Pallet has a Material Group of ZOVEVA which does not match the selected Material Group ORCHARD."));
    EXPECT_TRUE(books()->booked(savePath).isEmpty());
}

TEST_F(ChangePackType, ShortCodesAndDatesShowAsNothing)
{
    device.packhouse.order(
        palletPath, palletWith({{"packType", "E"}, {"okUntilDate", "20270"}, {"packDate", "2026481x"}}));
    device.packhouse.order(
        candidatesPath, answering({{"materialData", QJsonArray{QJsonObject{{"material", "1"}, {"packType", "EN"}}}}}));
    scan("25000001");
    tap("btnResetFilters");
    EXPECT_EQ(tile("OkUntilISO") + '|' + tile("PackISO") + '|' + offered(), "|481|");
}

TEST_F(ChangePackType, CandidatesComeFromTwoAnswersOfWhichOnlyTheFirstRefuses)
{
    const QJsonObject twice{{"material", "725002"}, {"packType", "E1TRCA1"}, {"brand", "Z"}, {"palletBase", "E"},
        {"packManufacturer", "C"}, {"labellingIndicator", "CON"}, {"packGraphic", "1"}, {"packStyle", "TR"},
        {"packDescription", "A"}};
    const std::pair<QJsonObject, const char *> secondAnswers[] = {
        {{{"errorMessage", "Not read"}, {"materialData", QJsonArray{twice}}}, "725002 725003 725002"},
        {{}, "725002 725003"},
    };
    for (const auto &[answer, materials] : secondAnswers) {
        device.packhouse.order(candidatesPath, {});
        device.packhouse.order(candidatesPath, answering(answer));
        scan("25000001");
        EXPECT_EQ(offered(), materials);
    }

    choose("gridPackTypes", "725002");
    scan("25000005");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"Change Pack Type", "There are no materials of EL"}));
    EXPECT_EQ(shownPallet() + ' ' + tile("MaterialTo") + offered(), "25000005 725099");
    EXPECT_TRUE(vm->choices()->PackStyleFilter->getOptions().isEmpty());
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Material is required."));
}

TEST_F(ChangePackType, ASaveNamesWhatIsMissingAndARefusedOneKeepsThePage)
{
    scan("25000003");
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Material is required."));

    scan("25000004");
    picture("ChangePackTypeHolds");
    EXPECT_TRUE(shows("250001") && shows("CLAIM"));
    const std::tuple<QString, const char *, const char *> missing[] = {
        {"Sub Brand", "cmbSubBrand", "Gift pack"},
        {"Condition Indicator", "cmbConditionIndicator", "Conditioned"},
        {"Trial Pack Indicator", "cmbTrialPackIndicator", "Liner trial"},
        {"Temperature Indicator", "cmbTemperatureIndicator", "Stored at 2 degrees"},
    };
    for (const auto &[caption, box, value] : missing) {
        tap("btnSave");
        EXPECT_EQ(alert(), (Told{"Change Pallet Material", caption + " is required."}));
        choose(box, value);
    }
    takeBack(*this, "cmbSubBrand");
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Change Pallet Material", "Sub Brand is required."}));
    choose("cmbSubBrand", "Gift pack");
    EXPECT_TRUE(device.packhouse.requests(savePath).isEmpty());

    device.packhouse.order(savePath, answering({{"errorMessage", "Not now"}, {"genericResult", true}}));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Material change error", "Not now"}));
    EXPECT_TRUE(books()->prints.isEmpty());
    device.packhouse.order(savePath, answering({{"errorMessage", "   "}}));
    tap("btnSave");
    EXPECT_EQ(alerts().last(), changedTo("725001"));
    EXPECT_EQ(device.packhouse.requests(savePath).last().json()["subBrand"], "GIFT");
    EXPECT_EQ(shownPallet() + tile("MaterialFrom") + tile("MaterialTo") + tile("PackCount") + offered(), "0");
    EXPECT_FALSE(item("btnSave")->isEnabled());
}

TEST_F(ChangePackType, TwoQuickScansNeverMix)
{
    for (const char *slowPath : {palletPath, candidatesPath}) {
        const qsizetype before = device.packhouse.requests(slowPath).size();
        device.packhouse.order(slowPath, Fault::slow(50ms));
        hurry([&] {
            scan("25000001");
            waitUntil([&] { return device.packhouse.requests(slowPath).size() > before; });
            scan("25000002");
        });
        settle();
        EXPECT_EQ(shownPallet() + ' ' + tile("MaterialFrom") + ' ' + offered() + ' ' + plant(),
            "25000002 725012 725011 1000, fixed");
        tap("btnCancel");
        enter("txtPallet", ""); // the second time, the scans go through the entry
    }
}

TEST_F(ChangePackType, AnotherGroupBringsItsListsAndKeepsThePallet)
{
    scan("25000002");
    choose("cboMaterialGroup", "ORCHARD - HARB");
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 2);
    EXPECT_EQ(shownPallet() + ' ' + offered(), "25000002 725001 725002 725003"); // of the first brand
    EXPECT_EQ(vm->choices()->SubBrand->code(), "KIDS");
}

TEST_F(ChangePackType, AHandheldNamesThePalletOnEveryPanel)
{
    shell.resize({480, 800});
    enter("txtPallet", "25000001");
    scan("25000002");
    choose("gridPackTypes", "725011");
    choose("segPanels", "Attributes");
    EXPECT_TRUE(shows("25000002"));
    picture("ChangePackTypeSave");
    tap("btnSave");
    EXPECT_EQ(alert(), changedTo("725011"));
    EXPECT_EQ(shownPallet(), "");
}

TEST_F(PackTypeDevice, ACoolstoreIsAskedForBeforeItsTeam)
{
    Settings::setStickyInternalSite("NORTH"); // which the group has no coolstore for
    open(PermissionTypeEnum::ChangePackType);
    enter("txtReference", "4711");
    scan("25000001");
    EXPECT_EQ(alert(), invalid("Please select Site"));
    choose("cboSite", "Harbour Coolstore");
    scan("25000001");
    EXPECT_EQ(vm->getSelectedPallet()->PalletNumber, "25000001");
}

TEST_F(PackTypeDevice, WithoutItsDefaultsThePageOpensAndTakesNothing)
{
    Settings::setDefaultMaterialGroupCode("");
    open(PermissionTypeEnum::ChangePackType);
    EXPECT_EQ(alert(), (Told{"Error Init", "Please set default Material Group in the Application Settings."}));
    EXPECT_EQ(recorded().size(), 1);
    EXPECT_FALSE(item("txtReference")->isEnabled() || item("txtPallet")->isEnabled());
    scan("25000001");
    EXPECT_EQ(alert(), invalid("Material Group is required."));
}

namespace
{
struct FaultyChange : ChangePackType {
    FaultyChange() { scan("25000002"); }
    void job()
    {
        scan("25000001");
        choose("gridPackTypes", "725002");
        tap("btnSave");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_EQ(books()->pallet("25000002")->material.number, "725012");
        if (mishap.path == palletPath && told == QList{changedTo("725002")})
            return; // the look before the change: without an answer it stops nothing
        if (mishap.path == savePath) {
            EXPECT_EQ(told.size(), 1);
            EXPECT_EQ(shownPallet() + ' ' + tile("MaterialTo"), "25000001 725002");
            EXPECT_TRUE(books()->prints.isEmpty());
        } else if (mishap.path == palletPath || mishap.path == candidatesPath) {
            EXPECT_EQ(told.size(), 1);
            scan("25000001");
            choose("gridPackTypes", "725002");
        }
        if (vm->getSelectedPallet())
            tap("btnSave");
        alerts();
        EXPECT_EQ(told.count(changedTo("725002")), 1);
        EXPECT_EQ(books()->pallet("25000001")->material.number, "725002");
    }
};

struct RandomChanges : ChangePackType {
    template <class T> T oneOf(const QList<T> &items) { return items[random.bounded(int(items.size()))]; }

    void save()
    {
        const QString shown = shownPallet() + ' ' + tile("MaterialTo");
        const qsizetype before = device.packhouse.requests(savePath).size();
        tap("btnSave");
        for (const practice::Request &request : device.packhouse.requests(savePath).mid(before)) {
            const QJsonValue body = request.json();
            EXPECT_EQ(body["palletNumber"].toString() + ' ' + body["materialNumber"].toString(), shown);
            EXPECT_TRUE(chosen.isEmpty() ? body["materialNumber"] == own : body["materialNumber"] == chosen);
            ++saves;
        }
    }

    void step()
    {
        const int what = vm->getSelectedPallet() ? random.bounded(12) : 0;
        if (what < 2) {
            const QString number = oneOf<QString>({"25000001", "25000001", "25000002", "25000003", "25000005"});
            const bool isAsked = !vm->unsavedWork().isEmpty();
            const bool goesOn = !isAsked || random.bounded(2) == 0;
            scan(number);
            if (isAsked)
                alert(goesOn ? "Yes" : "No");
            if (goesOn) {
                own = books()->pallet(number)->material.number;
                chosen.clear();
            }
        } else if (what < 4) {
            const auto [box, value] = oneOf<std::pair<QString, QString>>({{"cmbBrand", "Value"},
                {"cmbBrand", "Premium"}, {"cmbPalletBase", "Coles"}, {"cmbPalletBase", "Euro P10"}});
            choose(box, value);
            if (!offered().split(' ').contains(chosen))
                chosen.clear();
        } else if (what < 8 && !offered().isEmpty()) {
            chosen = oneOf(offered().split(' '));
            choose("gridPackTypes", chosen);
            if (chosen == "725003")
                chosen.clear();
        } else if (what == 8) {
            tap(oneOf<QString>({"btnResetFilters", "btnCancel"}));
            chosen.clear();
        } else {
            save();
        }
        alerts();
    }

    QRandomGenerator random{printedSeed()};
    /// What the operator means: the material of the pallet that was scanned last, and the row that they chose for it.
    QString own, chosen;
    int saves = 0;
};
}

TEST(ChangePackTypeFaults, AFailureIsToldOnceAndKeepsThePage)
{
    withEachFault<FaultyChange>();
}

TEST(ChangePackTypeFaults, ASaveSendsWhatThePageShowsOrNothing)
{
    const int saves = isThorough() ? 8 : 4;
    for (int round = 0; round < (isThorough() ? 20 : 1); ++round) {
        RoundOf<RandomChanges> work;
        for (int steps = 0; steps < 300 && work.saves < saves; ++steps)
            work.step();
        EXPECT_EQ(work.saves, saves);
    }
}
