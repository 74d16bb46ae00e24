#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "features/reports/pivot/PivotReportViewModel.h"
#include "features/reports/ReportPages.h"
#include "packhouse/areas/BinReceipt.h"
#include "support/EachFault.h"
#include "support/screen/Sight.h"
#include "support/Stage.h"

#include <QJsonObject>

namespace
{
using practice::TruckDocket;
const QString summaryPath = "/api/v4/BinReceipt/GetBinReceiptSummary";

struct Pick {
    QString block, gang;
    int weight;
};

/// The heaviest: totals that were added up from their parts would be wrong.
int heaviest(const QList<Pick> &picks)
{
    return picks.isEmpty() ? 0 : std::ranges::max(picks, {}, &Pick::weight).weight;
}

template <class Groups> std::string described(const Groups &groups)
{
    std::string text;
    for (const auto &group : groups) {
        text += (text.empty() ? "" : " ") + group.Value.text().toStdString() + '=' + std::to_string(group.Aggregates);
        if constexpr (requires { group.SubColumns; })
            if (!group.SubColumns.empty())
                text += '(' + described(group.SubColumns) + ')';
    }
    return text;
}

const QList<Pick> picks{{"x", "G2", 1}, {"y", "G1", 2}, {"x", "G1", 3}, {"y", "G2", 4}, {"X", "G1", 5}, {"x", "G2", 6}};

/// The lines of a PivotGridView that are drawn, from the top: "a|b|c".
QStringList linesIn(QQuickItem *grid)
{
    std::map<qreal, QString> lines;
    const std::function<void(QQuickItem *, QStringList &)> read = [&](QQuickItem *item, QStringList &texts) {
        if (item->inherits("QQuickText"))
            texts << item->property("text").toString();
        const bool isLine = QStringList{"pivot_header", "pivot_line", "pivot_totals"}.contains(item->objectName());
        QStringList own;
        for (QQuickItem *child : item->childItems())
            if (child->isVisible())
                read(child, isLine ? own : texts);
        const qreal y = item->mapToScene({}).y();
        if (item->objectName() == "pivot_line") {
            const QQuickItem *view = item->parentItem()->parentItem();
            if (!view->contains(view->mapFromItem(item, {view->property("contentX").toReal() + 1, item->height() / 2})))
                return;
        }
        if (isLine)
            lines[y] = own.join('|');
    };
    sight::arrange(grid->window());
    QStringList outside;
    read(grid, outside);
    QStringList texts;
    for (const auto &[y, text] : lines)
        texts << text;
    return texts;
}

struct BinReport : ScreenTest<PivotReportViewModel> {
    QStringList table() { return linesIn(shell.find("DataGrid")); }
    void setBooks(const QList<TruckDocket> &dockets)
    {
        device.packhouse.data()->own<practice::BinReceipts>().central = dockets;
    }
    void expectOnlyTitles()
    {
        EXPECT_TRUE(shows("Bin ReceiptSummary by Picking Gang"));
        EXPECT_TRUE(shows("Details collected for " + DateTime::now().format("D")));
        EXPECT_EQ(table(), QStringList());
    }
};

struct FaultyBinReport : BinReport {
    void job() { open(PermissionTypeEnum::BinReceiptSummaryReport); }
    void check(const Mishap &)
    {
        ASSERT_EQ(told.size(), 1);
        EXPECT_EQ(told.first().title, "Error");
        expectOnlyTitles();
    }
};

struct FailingReport : PivotReportEngineBase {
    std::exception_ptr error;
    QStringList GetPivotRowFields() const override { return {}; }
    QCoro::Task<std::optional<PivotTable<int>>> GetPivotDataAsync() override
    {
        std::rethrow_exception(error);
        co_return std::nullopt;
    }
};
}

TEST(Pivot, GroupsStandInTheOrderOfTheirFirstRecordsAndHaveTotalsOfTheirOwn)
{
    const auto table = GetPivotTableBuilder(picks, heaviest)
                           .SetRow(&Pick::block)
                           .SetRow(&Pick::gang)
                           .SetColumn(&Pick::gang)
                           .SetColumn(&Pick::block)
                           .Build();
    EXPECT_EQ(table.Aggregates, 6);
    EXPECT_EQ(described(table.ColumnAggregates), "G2=6(x=6 y=4) G1=5(y=2 x=3 X=5)");
    ASSERT_EQ(described(table.Rows), "x=6 y=4 X=5");
    EXPECT_EQ(described(table.Rows[1].ColumnAggregates), "G1=2(y=2) G2=4(y=4)");
    ASSERT_EQ(described(table.Rows[0].SubRows), "G2=6 G1=3");
    EXPECT_EQ(described(table.Rows[0].SubRows[1].ColumnAggregates), "G1=3(x=3)");
}

TEST(Pivot, KeysThatReadAlikeButAreOfDifferentKindsStayApart)
{
    const QList<PivotKey> keys{1, QString("1"), {}, QString(""), {}, 1};
    const auto table = GetPivotTableBuilder(picks, heaviest)
                           .SetColumn([&](const Pick &pick) { return keys[pick.weight - 1]; })
                           .Build();
    EXPECT_EQ(described(table.ColumnAggregates), "1=6 1=2 =5 =4");
    EXPECT_TRUE(table.Rows.empty());
}

TEST(Pivot, TheGridCentresUsesItsTemplateAndStartsAfresh)
{
    const auto by = [](QString Pick::*row, QString Pick::*column) {
        return QVariant::fromValue(GetPivotTableBuilder(picks, heaviest).SetRow(row).SetColumn(column).Build());
    };
    Stage stage("import Quorvel.Features.Reports\nPivotGridView {\n"
                "horizontalContentAlignment: PivotGridView.Center; verticalContentAlignment: PivotGridView.Center\n"
                "itemTemplate: Text { property var row; text: `<${row}>`; textFormat: Text.PlainText } }",
        {{"itemsSource", by(&Pick::block, &Pick::gang)}});
    EXPECT_EQ(linesIn(stage.root()),
        (QStringList{
            "Value|G2|G1|Total", "<x>|<6>|<3>|<6>", "<y>|<4>|<2>|<4>", "<X>|<>|<5>|<5>", "Total|<6>|<5>|<6>"}));
    const QQuickItem *table = stage.find("pivot_table");
    EXPECT_LT((table->mapToScene(table->boundingRect().center()) - QPointF(240, 400)).manhattanLength(), 2);

    stage.root()->setProperty("itemsSource", by(&Pick::gang, &Pick::block));
    stage.settle();
    EXPECT_EQ(linesIn(stage.root()),
        (QStringList{"Value|x|y|X|Total", "<G2>|<6>|<4>|<>|<6>", "<G1>|<3>|<2>|<5>|<5>", "Total|<6>|<4>|<5>|<6>"}));
    stage.root()->setProperty("itemsSource", QVariant());
    stage.settle();
    EXPECT_EQ(linesIn(stage.root()), QStringList());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST_F(BinReport, TheTileShowsTodaysBinsAsTheBooksHaveThem)
{
    device.packhouse.data()->own<practice::BinReceipts>().central.removeIf(
        [](const TruckDocket &docket) { return !docket.number.startsWith("36"); });
    open(PermissionTypeEnum::BinReceiptSummaryReport);
    EXPECT_EQ(table(),
        (QStringList{"DocketNo|TruckCo|BinLot|G1|G2|G3||Total", "360001|VALE|3600|12|8|||20", "360002|VALE|3600|||4||4",
            "360002|VALE|3601|||15||15", "360003|KIRK|3602|6|||3|9", "Total|18|8|19|3|48"}));
    picture("BinReport");

    const QJsonValue period = device.packhouse.requests(summaryPath).first().json();
    const auto moment = [&](const char *name) { return QDateTime::fromString(period[name].toString(), Qt::ISODate); };
    EXPECT_EQ(moment("startDate"), QDate::currentDate().startOfDay());
    EXPECT_EQ(moment("endDate"), QDate::currentDate().addDays(1).startOfDay());
}

TEST_F(BinReport, AGangNamedTotalIsAColumnAndAnotherTruckAnotherRow)
{
    setBooks({{.number = "1", .bins = {{.number = "3600000001", .gang = "Total"}, {"3600000002"}}},
        {.number = "1", .bins = {{"3600000003"}}, .truckingCompany = "KIRK"}});
    open(PermissionTypeEnum::BinReceiptSummaryReport);
    EXPECT_EQ(table(),
        (QStringList{
            "DocketNo|TruckCo|BinLot|G1|Total|Total", "1|VALE|3600|1|1|2", "1|KIRK|3600|1||1", "Total|2|1|3"}));
}

TEST_F(BinReport, ALargeTableScrollsToItsLastTotal)
{
    QList<TruckDocket> dockets;
    for (int i = 0; i < 200; ++i)
        dockets << TruckDocket{
            QString::number(1000 + i), {{.number = "3600000001", .gang = QString("Gang %1").arg(i % 30)}}};
    setBooks(dockets);
    open(PermissionTypeEnum::BinReceiptSummaryReport);
    picture("BinReportLarge");
    for (const QSize size : {QSize(480, 800), QSize(1280, 800)}) {
        shell.resize(size);
        QQuickItem *view = item("pivot_lines");
        view->forceActiveFocus();
        for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Right})
            for (int presses = 0; presses < 25; ++presses)
                QTest::keyClick(shell.window(), key);
        settle();
        const QStringList lines = table();
        EXPECT_TRUE(lines.first().startsWith("DocketNo"));
        EXPECT_EQ(lines[lines.size() - 2], "1199|VALE|3600" + QString(20, '|') + '1' + QString(11, '|') + '1');
        const QQuickItem *totals = shell.find("pivot_totals");
        EXPECT_TRUE(lines.last().endsWith("|6|200"));
        EXPECT_NEAR(totals->mapToItem(view, {totals->width(), 0}).x(), view->width(), 1);
    }
}

TEST_F(BinReport, ARefusalIsToldOnceAndRecordedAndADayWithoutBinsIsNone)
{
    const std::pair<const char *, QList<Told>> answers[]{{R"({"result":true})", {}},
        {R"({"result":false,"errorMessage":"Season closed"})", {{"Error", "Season closed"}}},
        {R"({"result":true,"data":[{"binQty":2000000000},{"binQty":2000000000}]})",
            {{"Error", "The server reports more bins than can be counted."}}}};
    open("BinReceiptView");
    for (const auto &[answer, expected] : answers) {
        device.packhouse.order(summaryPath, Fault::answer(200, answer));
        tapTwice("btnReport");
        EXPECT_EQ(alerts(), expected);
        expectOnlyTitles();
        EXPECT_EQ(recorded().size(), told.size());
        tap("btnBack");
        EXPECT_TRUE(shows("btnReport"));
    }
}

TEST_F(BinReport, WhatAnEngineThrowsEndsInOneAlert)
{
    const auto failing = [](auto error) {
        const auto report = std::make_shared<FailingReport>();
        report->error = std::make_exception_ptr(error);
        return report;
    };
    const std::pair<std::shared_ptr<PivotReportEngineBase>, Told> reports[]{
        {nullptr, {"Report error", "Report engine not defined"}},
        {failing(CustomException("No season", "Seasons")), {"Seasons", "No season"}},
        {failing(Exception("No dates")), {"Invalid selection", "No dates"}}};
    for (const auto &[report, expected] : reports) {
        Navigator::instance().setRoot(ReportViewerView(report));
        settle();
        EXPECT_EQ(alerts(), QList<Told>{expected});
    }
    EXPECT_EQ(recorded(), QStringList());
}

TEST(BinReportFaults, AFailureIsToldOnceOverAnEmptyTable)
{
    withEachFault<FaultyBinReport>();
}

TEST(ReportDestination, ItTellsEachChoiceAndStaysUntilOk)
{
    Stage stage(
        "import Quorvel.Features.Reports\nItem { id: root; property var told: []\n"
        "ReportDestinationPopup { id: popup; open: true; vm: ({ ShowPalletLinesInfoTitle: 'Bins', IsBusy: true })\n"
        "onChosen: destination => root.told.push(destination) } }");
    stage.picture("ReportDestination");
    for (const char *button : {"btn_print", "btn_savetofile", "btn_saveandemail"})
        stage.tap(stage.find(button));
    stage.tap(stage.root(), {5, 5});
    EXPECT_EQ(stage.ask("told.join() + popup.open"), "2,0,1true");
    stage.tap(stage.find("cmdCancel"));
    EXPECT_EQ(stage.ask("popup.open"), false);
    EXPECT_EQ(stage.warnings(), QString());
}
