#include "core/async/Async.h"
#include "core/errors/Exception.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>

namespace
{
class FailingViewModel : public QObject
{
    Q_OBJECT
    Q_PROPERTY(int Packs READ getPacks WRITE setPacks)

public:
    int getPacks() const { return 7; }
    void setPacks(int) { throw Exception("no number"); }
    Q_INVOKABLE int Save() { throw Exception("disk full"); }
};
}

TEST(Layout, GoesOnWhenAMethodOrPropertyThrows)
{
    QStringList reported;
    setErrorSink([&](const char *, const std::exception_ptr &error) { reported << errorMessage(error); });
    FailingViewModel viewModel;
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(
        import QtQml
        QtObject {
            required property QtObject vm
            property int packs
            Component.onCompleted: { vm.Save(); vm.Packs = 5; packs = vm.Packs }
        })",
        {});
    const std::unique_ptr<QObject> layout(
        component.createWithInitialProperties({{"vm", QVariant::fromValue(&viewModel)}}));
    setErrorSink({});
    ASSERT_TRUE(layout) << component.errorString().toStdString();
    EXPECT_EQ(reported, QStringList({"disk full", "no number"}));
    EXPECT_EQ(layout->property("packs"), 7);
}

#include "LayoutErrorTest.moc"
