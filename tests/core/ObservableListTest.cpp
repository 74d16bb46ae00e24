#include "core/lists/ObservableList.h"
#include "core/lists/OrderBySequence.h"
#include "core/properties/Property.h"
#include "core/records/Record.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QAbstractItemModelTester>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QSignalSpy>

using namespace Qt::StringLiterals;

struct ListedPack {
    RECORD(ListedPack)
    FIELD(QString, Code)
    FIELD(int, Packs)
};

class ListedPallet : public QObject
{
    Q_OBJECT
    PROPERTY(QString, Number)
    PROPERTY(int, Packs)
};

/// Knows a list by its announcements alone, as a view does.
struct Follower {
    explicit Follower(const ObservableList<int> &list)
        : list(list)
    {
        using Model = QAbstractItemModel;
        QObject::connect(&list, &Model::rowsInserted, &list, [this](const QModelIndex &, int first, int last) {
            ++announcements;
            for (int i = first; i <= last; ++i)
                seen.insert(i, this->list[i]);
        });
        QObject::connect(&list, &Model::rowsRemoved, &list, [this](const QModelIndex &, int first, int last) {
            ++announcements;
            seen.remove(first, last - first + 1);
        });
        QObject::connect(
            &list, &Model::rowsMoved, &list, [this](const QModelIndex &, int from, int, const QModelIndex &, int to) {
                ++announcements;
                seen.move(from, to > from ? to - 1 : to);
            });
        QObject::connect(&list, &Model::dataChanged, &list, [this](const QModelIndex &at) {
            ++announcements;
            seen[at.row()] = this->list[at.row()];
        });
        QObject::connect(&list, &Model::modelReset, &list, [this] {
            ++announcements;
            seen = this->list.rows();
        });
    }
    const ObservableList<int> &list;
    QList<int> seen;
    int announcements = 0;
};

TEST(ObservableList, TellsItsViewsPreciselyWhatChanged)
{
    ObservableList<int> list;
    const QAbstractItemModelTester tester(&list, QAbstractItemModelTester::FailureReportingMode::Fatal);
    Follower view(list);
    const auto step = [&](const char *what, QList<int> rows, int announcements, auto change) {
        view.announcements = 0;
        change();
        EXPECT_EQ(list.rows(), rows) << what;
        EXPECT_EQ(view.seen, rows) << what;
        EXPECT_EQ(view.announcements, announcements) << what;
    };
    step("nothing replaced by nothing", {}, 0, [&] { list.replaceRange({}); });
    step("nothing added", {}, 0, [&] { list.addRange({}); });
    step("add", {1, 2, 3, 4}, 1, [&] { list.addRange({1, 2, 3, 4}); });
    step("insert", {1, 7, 8, 2, 3, 4}, 1, [&] { list.insertRange(1, {7, 8}); });
    step("add itself", {1, 7, 8, 2, 3, 4, 1, 7, 8, 2, 3, 4}, 1, [&] { list.addRange(list.rows()); });
    step("remove odd", {8, 2, 4, 8, 2, 4}, 4, [&] { list.removeIf([](int row) { return row % 2; }); });
    step("remove some", {4, 8, 2, 4}, 2, [&] { list.removeRange({8, 5, 2}); });
    step("move down", {8, 2, 4, 4}, 1, [&] { list.move(0, 2); });
    step("move up", {4, 8, 2, 4}, 1, [&] { list.move(3, 0); });
    step("replace one", {4, 8, 9, 4}, 1, [&] { list.replace(2, 9); });
    step("replace by itself", {4, 8, 9, 4}, 1, [&] { list.replaceRange(list.rows()); });
    step("clear", {}, 1, [&] { list.clear(); });
}

TEST(OrderBySequence, KeepsOnlyWhatTheKeysName)
{
    const QList<ListedPack> packs{{u"C"_s, 3}, {u"A1"_s, 1}, {u"B"_s, 2}, {u"A2"_s, 1}};
    const auto number = [](const ListedPack &pack) { return pack.Packs; };
    EXPECT_EQ(OrderBySequence(packs, QList{1, 2, 9}, number), (QList{packs[1], packs[3], packs[2]}));
    EXPECT_EQ(OrderBySequence(packs, QList<int>(), number), packs);
}

class ListInLayout : public testing::Test
{
protected:
    /// Shows a list with a text per row, as the delegate's expression gives it.
    void show(ObservableListModel &list, const QByteArray &expression)
    {
        m_component.setData("import QtQuick\n"
                            "Item {\n"
                            "    id: root\n"
                            "    required property var list\n"
                            "    readonly property string text: {\n"
                            "        let all = [];\n"
                            "        for (let i = 0; i < repeater.count; ++i)\n"
                            "            all.push(repeater.itemAt(i).text);\n"
                            "        return all.join();\n"
                            "    }\n"
                            "    Repeater {\n"
                            "        id: repeater\n"
                            "        model: root.list\n"
                            "        Item {\n"
                            "            required property var model\n"
                            "            required property var modelData\n"
                            "            readonly property string text: "
                + expression
                + "\n"
                  "        }\n"
                  "    }\n"
                  "}\n",
            {});
        m_view.reset(m_component.createWithInitialProperties({{u"list"_s, QVariant::fromValue(&list)}}));
        ASSERT_TRUE(m_view) << m_component.errorString().toStdString();
    }
    QString text() const { return m_view->property("text").toString(); }

    QQmlEngine m_engine;
    QQmlComponent m_component{&m_engine};
    std::unique_ptr<QObject> m_view;
};

TEST_F(ListInLayout, ReadsAndWritesRecords)
{
    ObservableList<ListedPack> list;
    list.addRange({{u"A"_s, 1}, {u"B"_s, 2}});
    const QList<ListedPack> before = list.rows();
    show(list, "model.Code + modelData.Packs");
    EXPECT_EQ(text(), u"A1,B2"_s);
    list.change(1, [](ListedPack &pack) { pack.Packs = 5; });
    EXPECT_EQ(text(), u"A1,B5"_s);
    EXPECT_TRUE(list.setData(list.index(0), 7, list.role(u"Packs"_s)));
    EXPECT_EQ(text(), u"A7,B5"_s);
    EXPECT_EQ(before[0].Packs, 1) << "a copy of the rows is nobody's to change";
    EXPECT_EQ(list.find(list.get(1)), 1);
    EXPECT_EQ(list.find(QVariant::fromValue(ListedPack{u"B"_s, 2})), -1);
}

TEST_F(ListInLayout, FollowsObjectsUntilTheyLeave)
{
    ObservableList<std::shared_ptr<ListedPallet>> list;
    const auto pallet = std::make_shared<ListedPallet>();
    pallet->setNumber(u"P1"_s);
    list.addRange({pallet, pallet, std::make_shared<ListedPallet>()});
    show(list, "modelData.Number + model.Packs");
    QSignalSpy changed(&list, &QAbstractItemModel::dataChanged);
    pallet->setPacks(98);
    EXPECT_EQ(text(), u"P198,P198,0"_s);
    EXPECT_EQ(changed.count(), 2);
    EXPECT_EQ(changed[1][2].value<QList<int>>(), QList{list.role(u"Packs"_s)});

    list.removeAt(0);
    pallet->setPacks(97);
    EXPECT_EQ(changed.count(), 3);
    list.remove(pallet);
    pallet->setPacks(96);
    EXPECT_EQ(changed.count(), 3);
    EXPECT_EQ(list.get(5), QVariant());
}

TEST_F(ListInLayout, RowOutlivesTheItemsThatShowIt)
{
    ObservableList<std::shared_ptr<ListedPallet>> list;
    const std::weak_ptr<ListedPallet> pallet = [&] {
        list.append(std::make_shared<ListedPallet>());
        return list.first();
    }();
    show(list, "modelData.Number");
    list.clear();
    EXPECT_FALSE(pallet.expired());
    EXPECT_TRUE(eventually([&] { return pallet.expired(); }));
}

#include "ObservableListTest.moc"
