#pragma once

#include "core/errors/Exception.h"
#include "core/records/Record.h"
#include "database/Rows.h"
#include "database/TableReplacement.h"
#include "device/Crashes.h"
#include "masterdata/BOMasterdataVersion.h"

/// One list of an answer and the table that it fills.
template <class Answer> using Filling = std::function<void(const Answer &, TableReplacement &)>;

/// What belongs to every area, whatever it consists of.
class AreaBase
{
public:
    /// What becomes of an answer that says why there is no data. It is recorded either way.
    enum Refusals { Thrown, Ignored };

    struct Rules {
        Masterdata::MasterdataType type;
        Refusals refusals = Thrown;
        /// Stands above the server's reason in what is thrown.
        QString heading = {};
        /// Without a hash the area is stored each time.
        bool hasHash = true;
        /// Where the device has no data, an answer without a hash brings none.
        bool isEmptyWithoutHash = false;
    };

protected:
    /// What the answers of all areas have in common.
    struct Data {
        QString refusal;
        QString hash;
        std::function<void(TableReplacement &)> fill;
    };
    using Request = std::function<QCoro::Task<Data>(QString hash, std::stop_token limit)>;

    explicit AreaBase(Rules rules)
        : m_rules(std::move(rules))
    {
    }

    QCoro::Task<> download(Request request) const;
    QCoro::Task<QString> exchange(Request request) const;

private:
    /// Whether the answer's data differ from those that the device has.
    bool isNews(const MasterdataVersion &stored, const QString &hash) const;

    const Rules m_rules;
};

/// A part of the masterdata that is downloaded as one: what the server answers, and which table each list fills.
///
///     using Answer = wire::MasterdataPalletInternalHoldsModel;
///     static const Area<Answer> holds(
///         {.type = Masterdata::PalletInternalHolds}, {into<MasterdataInternalHold>(&Answer::InternalHolds)});
///
///     co_await holds.download(&MasterdataClient::GetMasterdataPalletInternalHoldsModelAsync);
template <class Answer> class Area : AreaBase
{
public:
    Area(Rules rules, QList<Filling<Answer>> fillings)
        : AreaBase(std::move(rules))
        , m_fillings(std::move(fillings))
    {
    }

    /// Asks the server, an operation of a client or anything else that takes the hash of the data that the device has
    /// and the limit of a Refresh, and stores what is new. Throws what fails, and records it.
    template <class Ask> QCoro::Task<> download(Ask ask) const { return AreaBase::download(request(std::move(ask))); }

    /// `download` for callers that have their own way with failures: records only the server's refusal, and answers it.
    template <class Ask> QCoro::Task<QString> exchange(Ask ask) const
    {
        return AreaBase::exchange(request(std::move(ask)));
    }

private:
    template <class Client> Request request(QCoro::Task<Answer> (Client::*operation)(QString)) const
    {
        return [=, this](QString hash, std::stop_token limit) { return read((Client(limit).*operation)(hash)); };
    }
    template <class Ask> Request request(Ask ask) const
    {
        return [ask = std::move(ask), this](QString hash, std::stop_token limit) { return read(ask(hash, limit)); };
    }

    QCoro::Task<Data> read(QCoro::Task<Answer> asked) const
    {
        Answer answer = co_await asked;
        Data data{answer.ErrorMessage, answer.Hash, {}};
        data.fill = [this, answer = std::move(answer)](TableReplacement &replacement) {
            for (const Filling<Answer> &filling : m_fillings)
                filling(answer, replacement);
        };
        co_return data;
    }

    const QList<Filling<Answer>> m_fillings;
};

/// For areas that are always asked for whole: an operation of a client, called with an empty hash.
template <class Client, class Answer> auto wholeArea(QCoro::Task<Answer> (Client::*operation)(QString))
{
    return [operation](const QString &, std::stop_token limit) { return (Client(limit).*operation)(""); };
}

/// Empties these tables together. Areas share tables, so each one is downloaded whole again the next time.
QCoro::Task<> emptyMasterdata(QByteArrayList tables);

/// Ends well when the server or the network fails, for callers that go on with what the device has.
QCoro::Task<> onlyDatabaseFailures(QCoro::Task<> download);

/// A list that the answer must have, be it empty.
template <class Answer, class Item>
const OptionalList<Item> &present(const Answer &answer, OptionalList<Item> Answer::*list, QByteArrayView place)
{
    if ((answer.*list).isAbsent())
        throw Exception(QString("The server's answer has no list for %1.").arg(QLatin1StringView(place)));
    return answer.*list;
}

/// Every item of the list becomes a row of the table. The fields that they have in common are copied; `rest` does what
/// else there is to do.
template <class Row, class Answer, class Item>
Filling<Answer> into(
    OptionalList<Item> Answer::*list, std::type_identity_t<std::function<void(Row &, const Item &)>> rest = {})
{
    const QByteArray table = Row::staticMetaObject.className();
    return [=](const Answer &answer, TableReplacement &replacement) {
        replacement.clear<Row>();
        for (const Item &item : present(answer, list, table)) {
            Row row = copyRecord<Row>(item);
            if (rest)
                rest(row, item);
            replacement.add(row);
        }
    };
}

/// Every item of the list becomes a row of a table that another area fills, too. The `field` that only the other area
/// knows stays as the stored row with the same id has it.
template <class Row, class Answer, class Item, class Id, class Value>
Filling<Answer> into(OptionalList<Item> Answer::*list,
    std::type_identity_t<std::function<void(Row &, const Item &)>> rest, Id Row::*id, Value Row::*field)
{
    return [=](const Answer &answer, TableReplacement &replacement) {
        QHash<Id, Value> known;
        for (const Row &row : Rows<Row>().list())
            known.insert(row.*id, row.*field);
        const auto fill = into<Row>(list, [&](Row &row, const Item &item) {
            rest(row, item);
            row.*field = known.value(row.*id, row.*field);
        });
        fill(answer, replacement);
    };
}
