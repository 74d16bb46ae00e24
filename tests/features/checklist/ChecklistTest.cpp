#include "core/pages/Navigator.h"
#include "features/checklist/IndustryPIPSChecklistViewModel.h"
#include "packhouse/areas/loading/Envelopes.h"
#include "pallets/loads/PipsChecklistValidator.h"
#include "support/EachFault.h"

namespace
{

struct Checklist : ScreenTest<IndustryPIPSChecklistViewModel> {
    Checklist()
    {
        details.EntityId = envelope().id;
        details.CoolstoreIntegrationId = 1;
        details.Supplier = "HFS";
        details.CoolstoreCode = "HARB";
        details.DateAndTime = DateTime(2026, 5, 4, 14, 30);
        details.LoadoutNoteNumber = "150003";
        details.ShipmentType = "Container";
        details.Shipment = "Southern Star";
        details.Destination = "Rotterdam";
        details.OrderNumber = "150101";
        details.TempSealNumber = "Z123456";
        details.Temperature = "4.5";
        details.PestProofing = true;
    }

    practice::Envelope envelope() { return *device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150003"); }
    void openChecklist()
    {
        const PipsChecklist checklist{details, [this] { ++saves; }, [this](const QString &name) { approved << name; }};
        open("IndustryPIPSChecklist", {{"checklist", QVariant::fromValue(checklist)}});
    }
    bool isTicked(const QString &box) { return item(box)->property("isOn").toBool(); }
    bool isComplete()
    {
        return QCoro::waitFor(PipsChecklistValidator::IsEnvelopeChecklistCompleteAsync(1, details.EntityId));
    }

    ChecklistDetails details;
    int saves = 0;
    QStringList approved;
};
}

TEST_F(Checklist, QuestionsStayUnderTheFingerWhenTheOnScreenKeyboardCloses)
{
    openChecklist();
    shell.raiseKeyboard(150);
    tap("txtTruckContainerComments");
    const auto middleOf = [this](const QString &box) { return item(box)->mapToScene({20, 20}).toPoint(); };
    const QPoint first = middleOf("chkContainerLockedNo"), next = middleOf("chkPointCheckCompletedNo");
    shell.tapAt(first);
    shell.raiseKeyboard(0);
    settle();
    shell.tapAt(next);
    settle();
    EXPECT_TRUE(isTicked("chkContainerLockedNo"));
    EXPECT_TRUE(isTicked("chkPointCheckCompletedNo"));
}

TEST_F(Checklist, AnswersAreSavedAndShownAgain)
{
    openChecklist();
    tap("chkCoveredNo");
    tap("chkCoveredYes");
    EXPECT_FALSE(isTicked("chkCoveredNo"));
    tap("chkAreasCleanYes");
    tap("chkAreasCleanYes");
    tap("chkContainerLockedNo");
    type("txtTruckContainerComments", "door bent");
    picture("ChecklistEnd");
    enter("txtZOVEVAApprovedPerson", "Mira Holt");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: what you changed on the checklist.");
    EXPECT_FALSE(isComplete());
    enter("txtName", "Anna");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"PIPS Checklist", "Saved PIPS Checklist Successfully."}));
    EXPECT_EQ(Navigator::instance().current()->name(), "Home");
    EXPECT_EQ(saves, 1);
    EXPECT_EQ(approved, QStringList{"Mira Holt"});
    EXPECT_TRUE(isComplete());

    const QJsonObject answers = envelope().checklist.answers;
    EXPECT_EQ(answers["userName"], "anna");
    EXPECT_EQ(answers["securityMaintained"], true);
    EXPECT_EQ(answers["containerLockedSealed"], false);
    EXPECT_EQ(answers["transportationClean"], false) << "untouched";
    for (const char *unanswered : {"areasClean", "palletListsAttached", "palletsNotDamaged"})
        EXPECT_FALSE(answers.contains(unanswered)) << unanswered;

    Settings::setLoadout_UseChecklistZovevaApprovedPersonOnLoadoutNote(false);
    details.HasChecklist = true;
    openChecklist();
    picture("Checklist");
    EXPECT_EQ(approved.size(), 1);
    EXPECT_TRUE(isTicked("chkCoveredYes") && isTicked("chkTransportationCleanNo") && isTicked("chkPestProofingYes"));
    EXPECT_TRUE(shows("4.5 °C"));

    tap("btnClear");
    EXPECT_FALSE(isTicked("chkCoveredYes") || isTicked("chkPestProofingYes") || shows("Z123456"));
    tap("btnSave");
    alert();
    EXPECT_FALSE(envelope().checklist.answers.contains("transportationClean"));
    EXPECT_EQ(envelope().checklist.answers["productTruckContainerComments"], "door bent");
}

TEST_F(Checklist, OfACommittedCharterIsReadAsTheServerWroteIt)
{
    device.packhouse.data()->own<practice::EnvelopeBook>().envelope("150003")->checklist.answers
        = {{"pipsMaintainedBy", "  "}, {"areasClean", " TRUE"}, {"palletsNotDamaged", "yes"},
            {"securityMaintained", " Null "}};
    details.HasChecklist = true;
    details.IsNotReadOnly = false;
    details.ShipmentType = "CHARTER";
    openChecklist();
    EXPECT_TRUE(isTicked("chkAreasCleanYes") && isTicked("chkPalletsNotDamagedNo"));
    EXPECT_FALSE(isTicked("chkCoveredYes") || isTicked("chkCoveredNo"));
    EXPECT_FALSE(item("chkCoveredYes")->isEnabled() || item("btnSave")->isEnabled());
    EXPECT_FALSE(shows("chkPointCheckCompletedYes"));
    EXPECT_FALSE(isComplete());
}

TEST_F(Checklist, OneThatCannotBeFetchedIsNotShownAsBlank)
{
    details.HasChecklist = true;
    for (const auto &[fault, words] : QList<std::pair<Fault, QString>>{{Fault::answer(500), "500"},
             {Fault::answer(200, R"({"errorMessage": "It is locked by ben"})"), "It is locked by ben"},
             {Fault::answer(200, R"({"errorMessage": "", "data": "soon"})"), "can't be read"}}) {
        device.packhouse.order("/api/v4/LoadPreload/getEnvelopeChecklist", fault);
        openChecklist();
        const QString message = alert().message;
        EXPECT_TRUE(message.contains(words)) << message.toStdString();
        EXPECT_EQ(Navigator::instance().current()->name(), "Home");
    }
}

TEST_F(Checklist, OfATransferGoesToTheTransfers)
{
    const QString path = "/api/v4/PalletTransfer/saveTransferChecklist";
    device.packhouse.order(path, Fault::answer(200, R"({"errorMessage": "It has left"})"));
    details = ChecklistDetails::ofTransfer(2, 77);
    openChecklist();
    EXPECT_TRUE(shows("Destination Coolstore"));
    EXPECT_FALSE(shows("Vessel Name") || shows("chkContainerLockedYes"));
    tap("chkMarshalledPalletsYes");
    enter("txtName", "Ben");
    tap("btnSave");
    EXPECT_TRUE(shows("It has left"));
    EXPECT_EQ(saves, 0);

    const practice::Request sent = device.packhouse.requests(path).value(0);
    EXPECT_EQ(sent.query, "errorMessage=&coolstoreIntegrationId=2");
    EXPECT_EQ(sent.json()["transferIdField"], 77);
    EXPECT_EQ(sent.json()["userNameField"], "Ben");
    EXPECT_EQ(sent.json()["marketDestinationField"], true);
}

TEST_F(Checklist, AnAnswerThatIsCorrectedAfterASaveWithoutAnAnswerIsBooked)
{
    openChecklist();
    enter("txtName", "Anna");
    tap("chkCoveredYes");
    device.packhouse.order("/api/v4/LoadPreload/saveEnvelopeChecklist", Fault::storedThenHangUp());
    tap("btnSave");
    EXPECT_TRUE(alert().message.contains("may have been done"));
    tap("chkCoveredNo");
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"PIPS Checklist", "Saved PIPS Checklist Successfully."}));
    EXPECT_EQ(envelope().checklist.answers["securityMaintained"], false);
}

TEST(ChecklistFaults, ASaveThatFailsIsToldAndKeepsTheAnswers)
{
    struct Faulty : Checklist {
        Faulty() { openChecklist(); }
        void job()
        {
            tap("chkCoveredYes");
            tap("btnSave");
            alert();
        }
        void check(const Mishap &mishap)
        {
            ASSERT_EQ(told.size(), 1);
            if (mishap.path.endsWith("getEnvelopeChecklist")) { // which only looks for changes
                EXPECT_EQ(saves, 1);
                return;
            }
            EXPECT_FALSE(told[0].message.contains("Successfully"));
            EXPECT_EQ(saves, 0);
            EXPECT_TRUE(isTicked("chkCoveredYes"));
        }
    };
    withEachFault<Faulty>();
}
