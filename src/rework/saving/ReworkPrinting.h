#pragma once

#include <QCoroTask>
#include <QString>

/// The documents of a pallet that rework has made. Neither function throws: the printing tells how it went.
namespace ReworkPrinting
{
/// Each has its own settings for what is printed, and for whether the operator is asked first.
enum Work { Repack, HiDeCube, Consolidation, ChangePackType, PackTransfer };

/// The screen says when: for a full pallet, or after every save. Printer group 0 is the one of the home page.
QCoro::Task<> PrintPalletLabelsWhenFull(Work work, QString palletNumber, int printerGroupId = 0);

/// Two base labels in a repack and one in a pack transfer, where their setting asks for them.
QCoro::Task<> PrintPalletBaseLabelsWhenNew(Work work, QString palletNumber);
}
