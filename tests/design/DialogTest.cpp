#include "core/pages/Navigator.h"
#include "design/dialogs/JexPopup.h"
#include "design/dialogs/JexPopupDialog.h"
#include "design/dialogs/YesNoDialog.h"
#include "support/Eventually.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

using Type = ControlType::JexDialogType;

namespace
{
/// Shows a popup and presses one of its buttons; what both said and what came back.
QString outcomeOf(const JexPopup &popup, Type type, bool confirms)
{
    std::optional<JexPopup::Action> action;
    launch(
        nullptr, "popup", [&]() -> QCoro::Task<> { action = co_await popup.ShowDialog(type, "Refresh Master Data"); });
    auto *dialog = qobject_cast<JexPopupDialog *>(Navigator::instance().current());
    if (!dialog)
        return "nothing shown";
    const QString texts = dialog->getPrimaryButtonText() + u'/' + dialog->getSecondaryButtonText();
    confirms ? dialog->HandlePrimaryButtonTapped() : dialog->HandleSecondaryButtonTapped();
    if (!eventually([&] { return action.has_value(); }))
        return "no answer";
    return texts + (*action == JexPopupDialogAction::Confirmed ? u'+' : u'-');
}
}

TEST(Dialog, PopupsSayWhatTheirButtonsDo)
{
    const JexPopup usual;
    EXPECT_EQ(outcomeOf(usual, Type::Confirm, true), "Save/Cancel+");
    EXPECT_EQ(outcomeOf(usual, Type::Delete, true), "Delete/Cancel+");
    EXPECT_TRUE(outcomeOf(usual, Type::Success, false).endsWith("/OK-"));
    const JexPopup own("No", "Yes");
    EXPECT_EQ(outcomeOf(own, Type::Confirm, false), "Yes/No-");
    EXPECT_EQ(outcomeOf(own, Type::Delete, true), "Delete/No+");
    EXPECT_EQ(outcomeOf(JexPopup(" "), Type::Confirm, true), "Save/Cancel+");
}

TEST(Dialog, OnlyOnePopupAsksAtATime)
{
    QList<JexPopup::Action> answers;
    const auto ask = [&] {
        launch(nullptr, "popup",
            [&]() -> QCoro::Task<> { answers << co_await JexPopup().ShowDialog(Type::Confirm, "?"); });
    };
    ask();
    ask();
    EXPECT_EQ(answers, QList{JexPopupDialogAction::Cancelled}) << "the second one answers at once";
    EXPECT_EQ(Navigator::instance().rowCount(), 1);
    qobject_cast<BaseDialog *>(Navigator::instance().current())->HandlePrimaryButtonTapped();
    EXPECT_TRUE(eventually([&] { return answers.size() == 2; }));
    EXPECT_EQ(answers.last(), JexPopupDialogAction::Confirmed);
}

TEST(Dialog, LongQuestionScrollsAndLeavesItsButtonsInSight)
{
    YesNoDialog dialog("Clear the batch?", QString("Every pallet in it. ").repeated(200), "Clear", "Keep",
        ControlType::JexButtonType::Delete, false);
    Stage stage("YesNoDialogLayout {}", {{"page", QVariant::fromValue(&dialog)}}, {320, 480});
    const QQuickItem *button = stage.find("btn_clear");
    ASSERT_TRUE(button);
    EXPECT_TRUE(QRectF(0, 0, 320, 480).contains(button->mapRectToScene(button->boundingRect())));
    EXPECT_GT(stage.find("dialog_body")->property("contentHeight").toReal(), 480);
    EXPECT_GT(stage.find("dialog_body")->height(), 200);
    stage.tap(stage.find("btn_clear"));
    EXPECT_EQ(dialog.getResponse(), DialogResponse::OK);
    EXPECT_EQ(stage.warnings(), QString());
}
