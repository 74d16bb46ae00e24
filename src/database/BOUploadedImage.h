#pragma once

#include "database/MobileMediaFile.h"
#include "database/Rows.h"
#include "database/tables/UploadedImage.h"

#include <QCoroTask>
#include <QList>

/// The photos of assessments that this device keeps. Pages await; what answers at once is for workers. Rows come in the
/// order in which they were stored, and whatever fails throws.
class BOUploadedImage
{
public:
    using Images = QList<UploadedImage>;
    /// The AttributeType of the photos of findings.
    static constexpr int Finding = 20;

    static Images GetAllUploadedImages() { return all().list(); }
    static QCoro::Task<Images> GetAllUploadedImagesAsync() { return all().listAsync(); }

    static Images GetUploadedImages(int assessmentId) { return of(assessmentId).list(); }
    static QCoro::Task<Images> GetUploadedImagesAsync(int assessmentId) { return of(assessmentId).listAsync(); }
    static QCoro::Task<Images> GetUploadedImagesByAssessmentIdAsync(int assessmentId)
    {
        return GetUploadedImagesAsync(assessmentId);
    }

    static Images GetUploadedImages(int assessmentId, int attributeTypeId, int attributeType);
    static QCoro::Task<Images> GetUploadedImagesAsync(int assessmentId, int attributeTypeId, int attributeType);
    static int GetUploadedImagesCount(int assessmentId, int attributeTypeId, int attributeType);
    static QCoro::Task<int> GetUploadedImagesCountAsync(int assessmentId, int attributeTypeId, int attributeType);
    static QCoro::Task<int> FindingImageCount(int assessmentId, const QList<int> &findingTypeIds);

    static std::optional<UploadedImage> GetUploadedImageById(int id) { return withId(id).first(); }
    /// The first one with these very bytes.
    static std::optional<UploadedImage> GetUploadedImage(const QByteArray &data);
    /// 0 without any photo.
    static QCoro::Task<int> MaxId();

    /// Stores the photos in their order; videos are left out. When one can't be stored, those before it stay.
    static void UploadImages(
        const QList<MobileMediaFile> &mediaFiles, int assessmentId, int attributeTypeId, int attributeType);
    static QCoro::Task<> UploadImagesAsync(
        QList<MobileMediaFile> mediaFiles, int assessmentId, int attributeTypeId, int attributeType);

    /// Adds those without a key, deletes those that are marked for it, and writes every column of the others.
    static void SaveUploadedImages(const Images &images);
    /// Stores a gallery's photos, all or none. Of one that was stored before only the notes are written: a gallery
    /// knows nothing of assessments.
    static QCoro::Task<> SaveGalleryAsync(Images images);
    /// Writes every column.
    static void UpdateCaptionImage(const Images &images);
    static void UpdateNotes(int id, const QString &notes);
    static QCoro::Task<> UpdateNotesAsync(int id, QString notes);
    /// Gives the photos that belong to no assessment to this one.
    static QCoro::Task<> UpdateAssessmentId(int assessmentId);

    static void DeleteUploadedImage(int assessmentId, int attributeTypeId, int attributeType, int id);
    static QCoro::Task<> DeleteUploadedImageAsync(int assessmentId, int attributeTypeId, int attributeType, int id);
    static QCoro::Task<> DeleteFindingImages(int assessmentId, QList<int> findingTypeIds);
    static QCoro::Task<> DeleteUnassignedUploadedImages();
    static QCoro::Task<> DeleteAllUploadedImages();

private:
    using Query = Rows<UploadedImage>;

    static Query all() { return {}; }
    static Query withId(int id);
    static Query unassigned();
    static Query of(int assessmentId);
    static Query of(int assessmentId, int attributeTypeId, int attributeType);
    static Query ofFindings(int assessmentId, const QList<int> &findingTypeIds);
};
