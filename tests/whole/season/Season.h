#pragma once

#include "support/WholeClient.h"

/// What the pallet enquiry says of a pallet.
struct Standing {
    QString owner{};
    QStringList lines{}; ///< "20 packs of 29111 from G101"
    QString location{};
    QString condition{}; ///< "P" passed, "F" failed
    QString repack{};
    QString envelope{};
    QString loading{};

    bool operator==(const Standing &) const = default;
    friend void PrintTo(const Standing &standing, std::ostream *out);
};

/// Anna with a tablet on the home page, and what she does between any two jobs of a season.
class SeasonFixture : public WholeClient
{
public:
    SeasonFixture();

protected:
    /// Of a season that has failed, says where it ended and takes a picture there.
    void TearDown() override;

    /// Back to the home page and from there to this tile's.
    void goTo(PermissionTypeEnum::Value tile);
    /// Holds a finger on a place of the room map's side view, such as "A/6/M", until its pallets are listed.
    void holdPlace(const QString &place);
    /// Saves the next picture of the season: season-01-…, season-02-…
    void takePicture(const QString &name);

    /// Goes to the pallet enquiry and scans the pallet there.
    Standing enquire(const QString &pallet);
    /// Goes to the bin enquiry and scans the bin there: "docket 170100, lot 2911, at YARD-2".
    QString enquireBin(const QString &bin);

    /// The packhouse waits as long as this lives: never take a step in the same statement.
    auto books() { return device.packhouse.data(); }
    template <class ViewModel> ViewModel &viewModel() const
    {
        auto *found = qobject_cast<ViewModel *>(shell.currentView()->property("vm").value<QObject *>());
        if (!found)
            throw StepFailed("Another page than the expected one is open: " + pageName().toStdString());
        return *found;
    }

private:
    int m_pictures = 0;
};
