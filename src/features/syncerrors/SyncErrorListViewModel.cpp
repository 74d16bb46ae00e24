#include "features/syncerrors/SyncErrorListViewModel.h"

#include "core/pages/Navigator.h"
#include "core/records/EnumNames.h"
#include "design/dialogs/YesNoDialog.h"
#include "design/pages/WorkPage.h"

static const PageEntry syncErrorList = workPage<SyncErrorListViewModel>("SyncErrorListView");

SyncErrorListViewModel::SyncErrorListViewModel()
{
    setTitle("Sync errors");
    m_context.setShowAddButton(false);
    m_context.setDefaultEmptyListImageSource("icon_check_circle");
    m_context.setDefaultEmptyListMessage("There are no sync errors.");
    m_context.UseDefaultColumnCount();
}

void SyncErrorListViewModel::Refresh()
{
    run([this] { return RefreshList(); });
}

QCoro::Task<> SyncErrorListViewModel::RefreshList()
{
    QList<std::shared_ptr<DynamicCellDataModel>> cards;
    for (const SyncError &error : co_await BOSyncError::FetchListByCurrentBackend())
        cards.append(cardOf(error));
    m_context.getDataSource().replaceRange(cards);
    m_context.setShowEmptyList(cards.isEmpty());
}

std::shared_ptr<DynamicCellDataModel> SyncErrorListViewModel::cardOf(const SyncError &error)
{
    const auto card = std::make_shared<DynamicCellDataModel>();
    card->CellKey = error.SyncErrorId;
    card->CellDataObject = QVariant::fromValue(error);
    card->setIsShowMenuIcon(false);
    card->setShowPrimaryActionButton(true);
    card->setPrimaryActionButtonText("Resolve");
    card->PrimaryActionButtonTapped = [this, error] { run([this, error] { return ResolveError(error); }); };
    card->getCellTitle()->setCellHeader("Type");
    card->getCellTitle()->setCellValue(GetEnumDisplay(error.SyncErrorType));
    const auto moment = std::make_shared<DynamicCellElementModel>(
        "Date / Time", QLocale().toString(error.ErrorDateTime.toQDateTime(), QLocale::ShortFormat));
    moment->setColumnSpan(2);
    card->getCellContent().append(moment);
    card->getCellFooter()->setCellHeader("Message");
    card->getCellFooter()->setCellValue(error.Message);
    return card;
}

QCoro::Task<> SyncErrorListViewModel::ResolveError(SyncError error)
{
    if (error.IsConflict)
        co_return;
    if (error.SyncErrorType == SyncErrorTypeEnum::GrowIndividualTimesheet) {
        const auto question = std::make_shared<YesNoDialog>("Resolve sync error",
            "Are you sure you want to resolve this sync error? "
            "We will try to sync this timesheet again.",
            "Resolve", "Cancel", ControlType::JexButtonType::Primary, true);
        if (co_await Navigator::instance().showDialog(question) == DialogResponse::OK)
            co_await BOSyncError::RemoveSyncErrorsByKey(error.SyncErrorType, error.KeyText);
    } else if (error.SyncErrorType == SyncErrorTypeEnum::GrowDiaryEvents) {
        co_await BOSyncError::RemoveSyncErrorsByKey(error.SyncErrorType, error.KeyText);
    }
    co_await RefreshList();
}

QCoro::Task<bool> SyncErrorListViewModel::BeforeNavigateBackAsync(std::shared_ptr<Page> page)
{
    if (SyncErrorListClosed)
        SyncErrorListClosed();
    return BaseViewModel::BeforeNavigateBackAsync(page);
}
