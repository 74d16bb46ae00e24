#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "database/tables/BinReceipt_Bin.h"
#include "database/tables/BinReceipt_BinLotSmy.h"
#include "database/tables/LocationTransaction.h"
#include "database/tables/PalletTemp_AirTemp.h"
#include "database/tables/PalletTemp_Pallets.h"
#include "database/tables/QMSampleItemTransaction.h"
#include "design/pages/WorkPage.h"
#include "features/databasedata/DatabasedataEditViewModel.h"
#include "features/databasedata/DatabaseDataViewModel.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

namespace
{
class DatabaseData : public testing::Test
{
protected:
    void SetUp() override
    {
        MasterdataVersion version;
        for (const char *type : {"Locations", "Rework"}) {
            version.Type = QString::fromLatin1(type);
            version.Hash = "abc";
            Database::insert(version);
        }
        LocationTransaction move;
        move.ItemNumber = "P1";
        Database::insert(move);
        launch(nullptr, "open", [this]() -> QCoro::Task<> {
            co_await page->load();
            Navigator::instance().push(page);
        });
        ASSERT_TRUE(shell.waitForPage()) << shell.warnings().toStdString();
    }
    void TearDown() override
    {
        Navigator::instance().closeAll();
        EXPECT_EQ(shell.warnings(), QString());
    }

    DatabaseDataViewModel &vm() { return dynamic_cast<DatabaseDataViewModel &>(*page->viewModel()); }
    void choose(const char *table, int rows)
    {
        for (const TableName &name : vm().getDatabaseTables())
            if (name.name == QLatin1StringView(table))
                vm().ChooseTable(QVariant::fromValue(name));
        ASSERT_TRUE(eventually([&] { return vm().getRows().size() == rows; }));
    }
    /// Chooses an option and answers the message that follows; returns its text.
    QString doAndAnswer(DatabaseDataViewModel::Option option, bool yes = true)
    {
        bool isDone = false;
        launch(nullptr, "option", [&, option]() -> QCoro::Task<> {
            co_await vm().Do(option);
            isDone = true;
        });
        QString text;
        while (eventually([&] { return isDone || Dialogs::instance().current(); }) && !isDone) {
            text += Dialogs::instance().current()->message;
            yes ? Dialogs::instance().current()->confirm() : Dialogs::instance().current()->cancel();
        }
        return text;
    }

    FreshDatabase database;
    Shell shell;
    std::shared_ptr<WorkPage> page = std::static_pointer_cast<WorkPage>(PageEntry::make("Databasedata"));
};
}

TEST_F(DatabaseData, ARowIsChangedFieldByFieldAndStaysSelected)
{
    choose("MasterdataVersion", 2);
    EXPECT_EQ(doAndAnswer(DatabaseDataViewModel::Edit), "Please select a row to edit");
    vm().setSelectedRow(vm().getRows()[1]);
    shell.picture("Databasedata");
    doAndAnswer(DatabaseDataViewModel::Edit);
    shell.picture("DatabasedataEdit");
    const auto editPage = std::static_pointer_cast<WorkPage>(Navigator::instance().pages().last());
    auto *edit = qobject_cast<DatabasedataEditViewModel *>(editPage->viewModel());
    ASSERT_TRUE(edit);
    const auto field = [&](const char *name) {
        return *std::ranges::find_if(
            edit->getFields(), [&](const auto &field) { return field->getName() == QLatin1StringView(name); });
    };
    field("MasterdataVersionID")->setValue("77");
    field("LastImported")->setValue("yesterday");
    edit->Save();
    ASSERT_TRUE(eventually([&] { return Dialogs::instance().current(); }));
    EXPECT_EQ(Dialogs::instance().current()->message, "LastImported can't be \"yesterday\".");
    Dialogs::instance().current()->confirm();

    field("LastImported")->setValue("2024-05-06 07:08:09");
    field("RowVersionNumeric")->setValue("12");
    ASSERT_TRUE(eventually([&] { return edit->getIsNotBusy(); }));
    edit->Save();
    ASSERT_TRUE(eventually([&] { return Navigator::instance().current() == page.get(); }));
    const auto stored = Rows<MasterdataVersion>().list().last();
    EXPECT_EQ(stored.MasterdataVersionID, 2);
    EXPECT_EQ(stored.LastImported, DateTime(2024, 5, 6, 7, 8, 9));
    EXPECT_EQ(stored.RowVersionNumeric, qint64(12));
    EXPECT_EQ(stored.Hash, "abc");
    EXPECT_TRUE(eventually([&] { return vm().getSelectedRow() == QVariant::fromValue(stored); }));

    doAndAnswer(DatabaseDataViewModel::Delete);
    EXPECT_EQ(Rows<MasterdataVersion>().count(), 1);
    EXPECT_EQ(doAndAnswer(DatabaseDataViewModel::Delete), "Please select a row to delete");

    vm().ChooseTable(QVariant::fromValue(TableName())); // as the picker's cross does
    EXPECT_EQ(doAndAnswer(DatabaseDataViewModel::ResetSelectedTable), "Please select the table to delete!");
}

TEST_F(DatabaseData, UnsentWorkIsNeverDeletedUnasked)
{
    Settings::setOnSiteAPIUrl("http://packhouse");
    Settings::setScannerType(6);
    choose("LocationTransaction", 1);
    EXPECT_TRUE(doAndAnswer(DatabaseDataViewModel::ResetSelectedTable, false).contains("LocationTransaction: 1"));
    EXPECT_TRUE(doAndAnswer(DatabaseDataViewModel::ResetAll, false).contains("LocationTransaction: 1"));
    EXPECT_EQ(Rows<LocationTransaction>().count(), 1);
    EXPECT_EQ(Settings::OnSiteAPIUrl(), "http://packhouse");

    EXPECT_TRUE(doAndAnswer(DatabaseDataViewModel::ResetSelectedTable).endsWith("Records have been deleted"));
    EXPECT_EQ(Rows<LocationTransaction>().count(), 0);
    EXPECT_EQ(Rows<MasterdataVersion>().where(&MasterdataVersion::Hash, "").count(), 2)
        << "the next downloads bring everything again";
    EXPECT_EQ(doAndAnswer(DatabaseDataViewModel::ResetAll), "Records have been deleted");
    EXPECT_EQ(Rows<MasterdataVersion>().count(), 0);
    EXPECT_EQ(Settings::OnSiteAPIUrl(), "");
    EXPECT_EQ(Settings::ScannerType(), 6) << "or the device would take no scan";
}

TEST_F(DatabaseData, WhatUnsentWorkConsistsOfIsUnsentToo)
{
    const auto store = [](auto... rows) { (Database::insert(rows), ...); };
    store(BinReceipt_Bin(), BinReceipt_BinLotSmy(), PalletTemp_Pallets(), PalletTemp_AirTemp(),
        QMSampleItemTransaction());
    const QString question = doAndAnswer(DatabaseDataViewModel::ResetAll, false);
    for (const char *table : {"BinReceipt_Bin", "BinReceipt_BinLotSmy", "PalletTemp_Pallets", "PalletTemp_AirTemp",
             "QMSampleItemTransaction"})
        EXPECT_TRUE(question.contains(QLatin1StringView(table) + QString(": 1"))) << table;
}

TEST(DatabaseDataDownload, MasterdataIsLoadedWhileAMessageSaysSo)
{
    PracticeDevice device;
    device.signIn("anna");
    const auto viewModel = std::make_shared<DatabaseDataViewModel>();
    finished(viewModel->Do(DatabaseDataViewModel::LoadMasterData));
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_EQ(Dialogs::instance().busyText(), "");
    EXPECT_GT(Rows<MasterdataVersion>().where(&MasterdataVersion::Type, "MaterialGroup").count(), 0);
}
