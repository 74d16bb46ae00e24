#pragma once

#include "features/radidar/RadidarModels.h"
#include "server/Ask.h"

/// All that the radidar pages ask of the server. Each operation is an `ask`: it shows and tells what its Asking says,
/// and never throws. An ErrorMessage refuses unless it is blank; a list that the answer leaves out is empty.
class BORadIdar
{
    template <class T> using Result = QCoro::Task<Asked<T>>;
    using Outcome = QCoro::Task<Verdict>;

public:
    /// The source orchards, or the receiving ones; by code.
    static Result<QList<MasterdataKPIN>> GetKpinsAsync(bool sourceOnly, Asking asking);
    /// By description.
    static Result<QList<RadidarMaterial>> GetMaterialsAsync(Asking asking);
    static QList<RadidarDestination> GetRadidarDestinations()
    {
        return RadidarDestination::all(RadidarDestination::PfOnScanIn);
    }

    // An answer without the bin, or without the new bin's number, is a refusal.
    /// For a sleeve: its bin, listing that sleeve alone. The number of that bin is blank when the sleeve is in none.
    static Result<wire::RadidarBinModel> GetBinData(QString binOrSleeve, Asking asking);
    static Result<QString> CreateBin(Asking asking);
    static Result<wire::RadidarBinModel> AddSleveToBin(QString sleeveNumber, QString binNumber, Asking asking);
    static Result<wire::RadidarBinModel> RemoveSleveFromBin(QString sleeveNumber, QString binNumber, Asking asking);

    static Outcome MoveSleeve(QString sleeveNumber, QString binNumber, Asking asking);
    /// Answers the sleeves that were refused; all others are booked.
    static Result<QList<wire::SleevesInError>> SaveTransactionAsync(wire::SaveDispatchRequest request, Asking asking);

    static Outcome PrintSleeveLabels(wire::RadidarSleeveLabel label, Asking asking);
    static Outcome ReprintSleeves(QStringList sleeves, Asking asking);
    /// Its flag alone decides.
    static Outcome PrintBinCard(QString binNumber, Asking asking);
    /// One after the other, up to the first that isn't printed.
    static Outcome ReprintBins(QStringList bins, Asking asking);
};
