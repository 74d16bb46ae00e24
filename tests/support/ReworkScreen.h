#pragma once

#include "support/ScreenTest.h"

/// The server's no, by whichever flag the operation is judged.
inline Fault refusal()
{
    return Fault::answer(200, R"({"errorMessage": "Not now", "result": false, "genericResult": false})");
}

/// The fixture for a screen that moves packs and fruit: a tablet whose operator has a team, and a look into the books.
template <class ViewModel> struct ReworkScreen : ScreenTest<ViewModel> {
    /// Of the samples that these screens share.
    static constexpr int FruitPerPack = 33;

    ReworkScreen()
    {
        this->shell.resize({1280, 800});
        Settings::setStickyReworkTeam("HARB1");
    }

    /// The number of the pack that a sample pallet began with at this place.
    static QString pack(const QString &pallet, int place)
    {
        return pallet + QString::number(place).rightJustified(6, '0');
    }
    void scanPacks(const QString &pallet, const QList<int> &places)
    {
        for (const int place : places)
            this->scan(pack(pallet, place));
    }

    auto books() { return this->device.packhouse.data(); }
    int fruitOn(const QString &pallet) { return books()->pallet(pallet)->fruit(); }
    /// These members of each accepted request, a text for each. Of a list the length counts.
    QStringList booked(const QString &path, const QStringList &members)
    {
        QStringList texts;
        for (const QJsonValue &body : books()->booked(path)) {
            QStringList values;
            for (const QString &member : members)
                values << (body[member].isArray() ? QString("[%1]").arg(body[member].toArray().size())
                                                  : body[member].toVariant().toString());
            texts << values.join(' ');
        }
        return texts;
    }
    /// "packrun | packs | loose fruit", as the grids have it.
    QStringList bookedLines(const QString &pallet)
    {
        QStringList lines;
        const auto data = books();
        for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
            lines << QString("%1 | %2 | %3")
                         .arg(line.packrun)
                         .arg(line.fruit / FruitPerPack)
                         .arg(line.fruit % FruitPerPack);
        return lines;
    }
    /// By their numbers; `livePacks` leaves out the deleted ones.
    QStringList bookedPacks(const QString &pallet) { return packsOn(pallet, true); }
    QStringList livePacks(const QString &pallet) { return packsOn(pallet, false); }

    /// Whose fruit it is no move changes.
    QMap<QString, int> fruitByPackrun(const QStringList &pallets)
    {
        QMap<QString, int> fruit;
        const auto data = books();
        for (const QString &pallet : pallets)
            for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
                fruit[line.packrun] += line.fruit;
        return fruit;
    }
    /// The live packs of packruns that have no fruit on this pallet: their labels can never be moved nor lost.
    QStringList packsWithoutFruit(const QString &pallet)
    {
        const QMap<QString, int> fruit = fruitByPackrun({pallet});
        QStringList numbers;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (!pack.deleted && fruit[pack.packrun] == 0)
                numbers << pack.number;
        return numbers;
    }
    /// A loss for which no pack was scanned has left a label too many.
    static void addLabel(practice::SampleData &data, practice::Pallet &pallet, const QString &packrun)
    {
        const int sequence = int(pallet.packs.size()) + 1;
        pallet.packs.append({data.newId(), pack(pallet.number, sequence), sequence, packrun});
    }

private:
    QStringList packsOn(const QString &pallet, bool withDeleted)
    {
        QStringList numbers;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (withDeleted || !pack.deleted)
                numbers << pack.number;
        numbers.sort();
        return numbers;
    }
};
