#include "core/async/Async.h"
#include "device/FileDialogPicker.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFileInfo>
#include <QGuiApplication>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

namespace
{
QQuickItem *buttonBelow(QQuickItem *item, const QString &text)
{
    if (item->isVisible() && item->inherits("QQuickAbstractButton") && item->property("text") == text)
        return item;
    for (QQuickItem *child : item->childItems())
        if (QQuickItem *button = buttonBelow(child, text))
            return button;
    return nullptr;
}

/// The dialog opens in the client's window, or in one of its own.
QQuickItem *buttonOfAnyWindow(const QString &text)
{
    for (QWindow *window : QGuiApplication::topLevelWindows())
        if (auto *shown = qobject_cast<QQuickWindow *>(window); shown && shown->isVisible())
            if (QQuickItem *button = buttonBelow(shown->contentItem(), text))
                return button;
    return nullptr;
}
}

TEST(FilePicker, DialogAnswersWithTheChosenPathOrNone)
{
    QQuickWindow window;
    window.resize(1000, 700);
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));

    const auto answerAfter = [&](const char *press) {
        std::optional<QString> path;
        launch(nullptr, "save", [&]() -> QCoro::Task<> {
            path = co_await FileDialogPicker().save("Pallets.pdf", "Adobe PDF Document", "pdf");
        });
        QQuickItem *button = nullptr;
        EXPECT_TRUE(eventually([&] {
            button = buttonOfAnyWindow(QLatin1StringView(press));
            return button && button->isEnabled() && button->width() > 0;
        })) << press;
        if (button)
            QTest::mouseClick(button->window(), Qt::LeftButton, {},
                button->mapToScene({button->width() / 2, button->height() / 2}).toPoint());
        EXPECT_TRUE(eventually([&] { return path.has_value(); })) << press;
        return path.value_or("no answer");
    };
    EXPECT_EQ(QFileInfo(answerAfter("Save")).fileName(), "Pallets.pdf");
    EXPECT_EQ(answerAfter("Cancel"), QString());
}
