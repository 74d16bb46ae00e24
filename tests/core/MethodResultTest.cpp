#include "core/errors/MethodResult.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/BaseViewModel.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(MethodResult, OnlyFailuresThrowAndCarryTheResultAlong)
{
    const MethodResult fine(QList<ValidateModelResult>{});
    EXPECT_TRUE(fine.IsOk());
    EXPECT_NO_THROW(fine.ThrowIfNotOk());

    const auto field = [](const char *message) { return ValidateModelResult{"Key", QLatin1String(message)}; };
    const MethodResult refused(QList{field("A"), field("B"), field("A")});
    EXPECT_EQ(refused.ResultType, MethodResult::Validation);
    EXPECT_EQ(refused.ValidationMessage(), "A\r\nB");
    EXPECT_NO_THROW(refused.ThrowIfError());
    try {
        refused.ThrowIfNotOk();
        GTEST_FAIL();
    } catch (const MethodResultException &error) {
        EXPECT_EQ(error.Result.ValidationErrors.size(), 3);
    }
}

TEST(BaseViewModel, FilterComparesNumbersAndTextsAsAsked)
{
    BaseViewModel row;
    const auto passes = [&](const char *value, const char *filter, const char *condition) {
        row.setTitle(QLatin1String(value));
        BaseViewModel grid;
        grid.setFilterText(QLatin1String(filter));
        grid.SelectedColumn = "Title";
        grid.SelectedCondition = QLatin1String(condition);
        return grid.FilterRecords(QVariant::fromValue<QObject *>(&row));
    };
    EXPECT_TRUE(passes("112", "", "Equals"));
    EXPECT_TRUE(passes("112", "12", "Contains"));
    EXPECT_FALSE(passes("112", "12", "Equals"));
    EXPECT_TRUE(passes("112", "12", "NotEquals"));
    EXPECT_FALSE(passes("5.0", "5", "Equals"));
    EXPECT_FALSE(passes("5.0", "5", "NotEquals"));
    EXPECT_TRUE(passes("ABC", "abc", "Equals"));
    EXPECT_FALSE(passes("ABC", "abc", "NotEquals"));
    EXPECT_FALSE(BaseViewModel().FilterRecords({}));
}

TEST(BaseViewModel, StaysBusyUntilTheLastOperationEnds)
{
    BaseViewModel viewModel;
    int changes = 0;
    QObject::connect(&viewModel, &BaseViewModel::changedIsBusy, [&] { ++changes; });
    {
        const auto outer = viewModel.busy();
        viewModel.busy().end();
        EXPECT_TRUE(viewModel.getIsBusy());
    }
    EXPECT_FALSE(viewModel.getIsBusy());
    EXPECT_EQ(changes, 2);
}

TEST(BaseViewModel, TellsThePageWhatAJobThrowsAndOutlivesIt)
{
    struct Loading : BaseViewModel {
        using BaseViewModel::run;
    };
    auto viewModel = std::make_shared<Loading>();
    const std::weak_ptr<Loading> alive = viewModel;
    QString told;
    QObject::connect(
        viewModel.get(), &BaseViewModel::OnError, [&](const std::exception_ptr &error) { told = errorMessage(error); });
    Answer<bool> answer(false);
    auto giver = answer.giver();
    viewModel->run(
        [&]() -> QCoro::Task<> {
            co_await answer;
            throw Exception("No rooms");
        },
        {.onFailure = JobOptions::ErrorPage});
    viewModel.reset();
    EXPECT_FALSE(alive.expired());
    giver.give(true);
    EXPECT_TRUE(eventually([&] { return alive.expired(); }));
    EXPECT_EQ(told, "No rooms");
}
