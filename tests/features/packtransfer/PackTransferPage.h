#pragma once

#include "core/pages/Navigator.h"
#include "design/dialogs/YesNoDialog.h"
#include "features/packtransfer/PackTransferViewModel.h"
#include "settings/Settings.h"
#include "support/ErrorPages.h"
#include "support/ReworkScreen.h"

#include <QJsonArray>

inline const QString transferPath = "/api/v4/Rework/SavePackTransfer";
inline const QString palletisePath = "/api/v4/Rework/PalletisePacks";
inline const QString deletePath = "/api/v4/Rework/PackTransferDeletePacks";
inline const QString readPath = "/api/v4/Rework/GetReworkPalletData";
inline const QString packsPath = "/api/v4/Rework/GetPacksForPallet";
inline const Told saved{"Success", "Pack transfer successful."};

/// The samples' trays hold 33 fruit; their punnets hold 20, and eight fill a pallet.
struct UnopenedPackTransfer : ReworkScreen<PackTransferViewModel> {
    void openPage()
    {
        open(PermissionTypeEnum::PackTransfer);
        enter("txtReferenceNo", "4711");
    }

    QString addPallet(const QList<practice::Fill> &fills, const QString &material = "723001")
    {
        const auto data = books();
        return data->addPallet({.material = data->material(material)}, fills).number;
    }

    /// Up to a new destination of this material, whose number is the answer.
    QString begin(const QString &source, const QString &line, const QString &material = "723002")
    {
        scan(source);
        choose("gridSourceLines", line);
        choose("gridMaterials", material);
        tap("btnCreateNewPallet");
        return vm->getNewPalletNumber();
    }
    /// Prints so many labels, or all that fit, and gives their numbers.
    QStringList print(int labels = 0)
    {
        if (labels == 0)
            tap("btnAddAll");
        else
            enter("txtLabelQtyToPrint", QString::number(labels));
        tap("btnPrintLabels");
        EXPECT_EQ(alert().title, "Success");
        return lastLabels();
    }
    QStringList lastLabels() { return books()->prints.last().packs; }
    /// Gives the label of the one pack that is missing from a transfer of three.
    QString beginUpToLastPack()
    {
        Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
        scan("23000002");
        choose("cboPackStyle", "PN");
        choose("gridMaterials", "723002");
        scan("23000011");
        const QStringList labels = print(3);
        scanAll(labels.first(2));
        return labels.last();
    }
    void save(int loss = 0)
    {
        enter("txt_FruitLoss_FruitPieces", QString::number(loss));
        tap("btnSaveLosses");
    }
    static YesNoDialog *question() { return dynamic_cast<YesNoDialog *>(Navigator::instance().current()); }
    /// Reads the question that stands, and taps a button of it.
    Told answer(const QString &button)
    {
        waitUntil([] { return question() != nullptr; }, "a question");
        const Told asked{question()->getTitle(), question()->getText()};
        tap(button);
        return asked;
    }

    QStringList lines() { return rows("gridSourceLines"); }
    Told packStatus() { return {vm->packEntry()->getLastPackErrorTitle(), vm->packEntry()->getLastPackErrorMessage()}; }
    /// Each booked transfer as its lines: "packrun moved-lost".
    QStringList transfers()
    {
        QStringList texts;
        const auto data = books();
        for (const QJsonValue &body : data->booked(transferPath)) {
            QStringList parts;
            for (const QJsonValue each : body["sourcePalletLines"].toArray())
                for (practice::Pallet &pallet : data->pallets)
                    if (const practice::GrowerLine *line = pallet.line(each["palletLineId"].toInt()))
                        parts << QString("%1 %2-%3")
                                     .arg(line->packrun)
                                     .arg(each["fruitTransferQuantity"].toInt())
                                     .arg(each["fruitLossQuantity"].toInt());
            texts << parts.join(", ");
        }
        return texts;
    }
    QList<int> liveSequences(const QString &pallet)
    {
        QList<int> sequences;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (!pack.deleted)
                sequences << pack.sequence;
        return sequences;
    }
};

/// The page with a team and a reference.
struct PackTransfer : UnopenedPackTransfer {
    PackTransfer() { openPage(); }
};
