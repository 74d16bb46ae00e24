/*
 * Drives two pallet popups through their QML layouts with taps and key presses, then reads the
 * outcome from the C++ dialog behind them. The dialog reaches the layout as a raw pointer named
 * "page", so it is declared before the stage and outlives it. Both tests finish by expecting that
 * the layout gave no warnings.
 */
#include "pallets/popups/ShowCustomPalletCardFormatSelectPopUp.h"
#include "pallets/popups/ShowQuantityToReceiptPopup.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
QVariantMap of(Page &dialog)
{
    return {{"page", QVariant::fromValue(&dialog)}};
}
}

TEST(Dialogs, QuantityToReceiptIsSteppedAndTyped)
{
    ShowQuantityToReceiptPopup dialog("Quantity to receipt");
    Stage stage("import Quorvel.Pallets\nShowQuantityToReceiptPopupLayout {}", of(dialog));
    stage.tap(stage.find("btn_decrease"));
    EXPECT_EQ(dialog.getQuantity(), -1);
    stage.tap(stage.find("txtQuantity"));
    stage.press(Qt::Key_End);
    // The field holds "-1", so three presses empty it with one to spare.
    for (int i = 0; i < 3; ++i)
        stage.press(Qt::Key_Backspace);
    EXPECT_EQ(dialog.getQuantity(), -1) << "an emptied field keeps its last value";
    stage.type("12");
    EXPECT_EQ(dialog.getQuantity(), 12);
    QTest::keySequence(stage.window(), QKeySequence::SelectAll);
    stage.press(Qt::Key_Backspace);
    // The field is empty but the quantity is still 12, so one step up gives 13, not 1.
    stage.tap(stage.find("btn_increase"));
    EXPECT_EQ(dialog.getQuantity(), 13);
    stage.press(Qt::Key_End);
    // Had the shorter text been written back after the first press, the quantity would now be 1.
    stage.press(Qt::Key_Backspace);
    stage.press(Qt::Key_Backspace);
    EXPECT_EQ(dialog.getQuantity(), 13) << "and not its first digit";
    stage.tap(stage.find("chkUseQuantityForAllBins"));
    EXPECT_TRUE(dialog.getUseQuantityForAll());
    EXPECT_EQ(dialog.getResponse(), DialogResponse::Cancelled) << "nobody has answered yet";
    stage.tap(stage.find("btn_save"));
    EXPECT_EQ(dialog.getResponse(), DialogResponse::OK);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Dialogs, TheOnlyPrinterIsChosenAndTheFormatLeftOpen)
{
    const auto item = [](int key) { return std::make_shared<LookupModelBase>(key, QString::number(key)); };
    const ShowCustomPalletCardFormatSelectPopUp::Items printers{item(7)};
    ShowCustomPalletCardFormatSelectPopUp dialog("Print", printers, {item(1), item(2)});
    Stage stage("import Quorvel.Pallets\nShowCustomPalletCardFormatSelectPopUpLayout {}", of(dialog));
    // Compared by address: the dialog has to select the very object that was passed in, not an
    // equal copy.
    EXPECT_EQ(dialog.getSelectedPrinter(), printers.first().get());
    EXPECT_EQ(dialog.getSelectedPalletCardFormat(), nullptr);
    EXPECT_EQ(stage.warnings(), QString());
}
