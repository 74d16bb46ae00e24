#pragma once

#include "core/errors/MethodResult.h"
#include "core/lists/LookupModelBase.h"
#include "database/Rows.h"

/// One record of a table at a time: opened, checked and saved, with every outcome as a MethodResult. For pages and view
/// models: what writes, and what may read many rows, is awaited.
template <LookupRow TModel> class BaseBusinessObject
{
public:
    virtual ~BaseBusinessObject() = default;

    /// The current record. It has key 0 until it is stored.
    TModel Model;

    /// What messages call such a record.
    virtual QString ClassNameToText() const = 0;
    virtual QList<ValidateModelResult> ValidateRecord() const { return {}; }

    bool IsNew() const { return key() == 0; }
    void AddNew() { Model = TModel(); }
    QString UniqueDescription() const { return Model.AsReadableCaption(); }
    static FilterArguments CreateFilterArguments() { return FilterArguments(table().name()); }

    /// What can't be opened leaves a new record.
    MethodResult OpenRecord(int id)
    {
        AddNew();
        if (id == 0)
            return {MethodResult::Error, ClassNameToText() + " record does not exist."};
        FilterArguments byKey = CreateFilterArguments();
        byKey.Add(table().key()->name, id);
        try {
            return OpenRecordByFilterArguments(byKey);
        } catch (const DatabaseException &) {
            return MethodResult(std::current_exception());
        }
    }
    /// Opens the first match. Throws when the database can't be read.
    MethodResult OpenRecordByFilterArguments(const FilterArguments &fargs)
    {
        Model = Rows<TModel>(fargs).first().value_or(TModel());
        return IsNew() ? MethodResult(MethodResult::Error, QLatin1StringView(table().name()) + " record not found")
                       : MethodResult();
    }

    /// Adds a new record, which gets its key, or updates the stored one. The business object must live until then.
    QCoro::Task<MethodResult> SaveChanges()
    {
        if (const auto errors = ValidateRecord(); !errors.isEmpty())
            co_return MethodResult(errors);
        try {
            if (IsNew())
                Model = co_await DatabaseAsync::insert(Model);
            else
                co_await DatabaseAsync::update(Model);
            co_return {};
        } catch (const DatabaseException &) {
            co_return MethodResult("Error saving " + ClassNameToText(), std::current_exception());
        }
    }

    /// All or none.
    static QCoro::Task<MethodResult> BulkInsert(QList<TModel> models)
    {
        return reported([models]() mutable { Database::insertAll(models); });
    }
    /// The stored rows with these keys go only when the new ones are in.
    static QCoro::Task<MethodResult> BulkReplace(QList<TModel> models)
    {
        return reported([models]() mutable {
            QList<int> ids;
            for (const TModel &model : models)
                ids.append(keyOf(model));
            Transaction transaction;
            removeByIds(ids);
            Database::insertAll(models);
            transaction.commit();
        });
    }
    static QCoro::Task<MethodResult> DeleteRecordsByIds(QList<int> ids)
    {
        return reported([ids] { removeByIds(ids); });
    }
    /// Without conditions the table is emptied.
    static QCoro::Task<MethodResult> DeleteRecordsByFilterArguments(FilterArguments fargs)
    {
        try {
            co_await Rows<TModel>(fargs).removeAsync();
            co_return {};
        } catch (const DatabaseException &error) {
            co_return MethodResult(
                QString("Error deleting record in %1: %2").arg(QLatin1StringView(table().name()), error.message()),
                std::current_exception());
        }
    }

    static QCoro::Task<QList<TModel>> DoFetchList(FilterArguments fargs = CreateFilterArguments())
    {
        return Rows<TModel>(fargs).listAsync();
    }
    static QCoro::Task<QList<std::shared_ptr<LookupModelBase>>> DoFetchListForComboControl(
        FilterArguments fargs = CreateFilterArguments())
    {
        QList<std::shared_ptr<LookupModelBase>> items;
        for (const TModel &row : co_await DoFetchList(fargs))
            items.append(std::make_shared<LookupModelBase>(row));
        co_return items;
    }
    static QCoro::Task<int> RecordCount(FilterArguments fargs) { return Rows<TModel>(fargs).countAsync(); }

protected:
    static const Table &table() { return Table::of<TModel>(); }

private:
    static int keyOf(const TModel &model) { return *static_cast<const int *>(table().key()->value(&model)); }
    int key() const { return keyOf(Model); }

    /// SQLite takes only so many placeholders.
    static void removeByIds(const QList<int> &ids)
    {
        Transaction transaction;
        for (int i = 0; i < ids.size(); i += 500) {
            FilterArguments batch = CreateFilterArguments();
            batch.Add(table().key()->name, ids.mid(i, 500));
            Rows<TModel>(batch).remove();
        }
        transaction.commit();
    }

    template <class Work> static QCoro::Task<MethodResult> reported(Work work)
    {
        try {
            co_await DatabaseAsync::write(std::move(work));
            co_return {};
        } catch (const DatabaseException &) {
            co_return MethodResult(std::current_exception());
        }
    }
};
