#include "core/Navigator.h"
#include "design/dialogs/JexPopup.h"
#include "design/dialogs/JexPopupDialog.h"
#include "design/dialogs/YesNoDialog.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTest>

using Type = ControlType::JexDialogType;

namespace
{
/// Shows a popup and presses one of its buttons; what both said and what came back.
QString outcomeOf(const JexPopup &popup, Type type, bool confirms)
{
    std::optional<JexPopup::Action> action;
    launch(nullptr, "popup",
        [&]() -> QCoro::Task<> { action = co_await popup.ShowDialog(type, QStringLiteral("Refresh Master Data")); });
    auto *dialog = qobject_cast<JexPopupDialog *>(Navigator::instance().current());
    if (!dialog)
        return QStringLiteral("nothing shown");
    const QString texts = dialog->getPrimaryButtonText() + u'/' + dialog->getSecondaryButtonText();
    confirms ? dialog->HandlePrimaryButtonTapped() : dialog->HandleSecondaryButtonTapped();
    if (!QTest::qWaitFor([&] { return action.has_value(); }))
        return QStringLiteral("no answer");
    return texts + (*action == JexPopupDialogAction::Confirmed ? u'+' : u'-');
}
}

TEST(Dialog, PopupsSayWhatTheirButtonsDo)
{
    const JexPopup usual;
    EXPECT_EQ(outcomeOf(usual, Type::Confirm, true), QStringLiteral("Save/Cancel+"));
    EXPECT_EQ(outcomeOf(usual, Type::Delete, true), QStringLiteral("Delete/Cancel+"));
    EXPECT_TRUE(outcomeOf(usual, Type::Success, false).endsWith(QStringLiteral("/OK-")));
    const JexPopup own(QStringLiteral("No"), QStringLiteral("Yes"));
    EXPECT_EQ(outcomeOf(own, Type::Confirm, false), QStringLiteral("Yes/No-"));
    EXPECT_EQ(outcomeOf(own, Type::Delete, true), QStringLiteral("Delete/No+"));
    EXPECT_EQ(outcomeOf(JexPopup(QStringLiteral(" ")), Type::Confirm, true), QStringLiteral("Save/Cancel+"));
}

TEST(Dialog, OnlyOnePopupAsksAtATime)
{
    QList<JexPopup::Action> answers;
    const auto ask = [&] {
        launch(nullptr, "popup",
            [&]() -> QCoro::Task<> { answers << co_await JexPopup().ShowDialog(Type::Confirm, QStringLiteral("?")); });
    };
    ask();
    ask();
    EXPECT_EQ(answers, QList{JexPopupDialogAction::Cancelled}) << "the second one answers at once";
    EXPECT_EQ(Navigator::instance().rowCount(), 1);
    qobject_cast<BaseDialog *>(Navigator::instance().current())->HandlePrimaryButtonTapped();
    EXPECT_TRUE(QTest::qWaitFor([&] { return answers.size() == 2; }));
    EXPECT_EQ(answers.last(), JexPopupDialogAction::Confirmed);
}

TEST(Dialog, LongQuestionScrollsAndLeavesItsButtonsInSight)
{
    YesNoDialog dialog(QStringLiteral("Clear the batch?"), QStringLiteral("Every pallet in it. ").repeated(200),
        QStringLiteral("Clear"), QStringLiteral("Keep"), ControlType::JexButtonType::Delete, false);
    Stage stage("YesNoDialogLayout {}", {{QStringLiteral("page"), QVariant::fromValue(&dialog)}}, {320, 480});
    const QQuickItem *button = stage.find(QStringLiteral("btn_clear"));
    ASSERT_TRUE(button);
    EXPECT_TRUE(QRectF(0, 0, 320, 480).contains(button->mapRectToScene(button->boundingRect())));
    EXPECT_GT(stage.find(QStringLiteral("dialog_body"))->property("contentHeight").toReal(), 480);
    EXPECT_GT(stage.find(QStringLiteral("dialog_body"))->height(), 200);
    stage.tap(stage.find(QStringLiteral("btn_clear")));
    EXPECT_EQ(dialog.getResponse(), DialogResponse::OK);
    EXPECT_EQ(stage.warnings(), QString());
}
