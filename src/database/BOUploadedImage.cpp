/*
 * Stores, finds and removes the photos of assessments. The small query functions at the top hold
 * the conditions, and reading, counting and deleting build on them, so that they agree on which
 * photos are meant. A photo may be stored before its assessment has an id: it then waits with an
 * assessment id of 0 or less, until UpdateAssessmentId assigns it or
 * DeleteUnassignedUploadedImages drops it. An image id of 0 marks a photo that isn't in the table
 * yet.
 */
#include "database/BOUploadedImage.h"

#include "database/DatabaseAsync.h"

BOUploadedImage::Query BOUploadedImage::withId(int id)
{
    return all().where(&UploadedImage::UploadedImageId, id);
}

BOUploadedImage::Query BOUploadedImage::unassigned()
{
    // Negative ids count as unassigned too, not just 0.
    return all().where(&UploadedImage::AssessmentId, Query::Is::AtMost, 0);
}

BOUploadedImage::Query BOUploadedImage::of(int assessmentId)
{
    return all().where(&UploadedImage::AssessmentId, assessmentId);
}

BOUploadedImage::Query BOUploadedImage::of(int assessmentId, int attributeTypeId, int attributeType)
{
    return of(assessmentId)
        .where(&UploadedImage::AttributeTypeId, attributeTypeId)
        .where(&UploadedImage::AttributeType, attributeType);
}

BOUploadedImage::Query BOUploadedImage::ofFindings(int assessmentId, const QList<int> &findingTypeIds)
{
    // The attribute type is part of the condition because the ids of findings may also occur as
    // ids of another kind of attribute.
    return of(assessmentId)
        .whereIn(&UploadedImage::AttributeTypeId, findingTypeIds)
        .where(&UploadedImage::AttributeType, Finding);
}

BOUploadedImage::Images BOUploadedImage::GetUploadedImages(int assessmentId, int attributeTypeId, int attributeType)
{
    return of(assessmentId, attributeTypeId, attributeType).list();
}

QCoro::Task<BOUploadedImage::Images> BOUploadedImage::GetUploadedImagesAsync(
    int assessmentId, int attributeTypeId, int attributeType)
{
    return of(assessmentId, attributeTypeId, attributeType).listAsync();
}

int BOUploadedImage::GetUploadedImagesCount(int assessmentId, int attributeTypeId, int attributeType)
{
    return of(assessmentId, attributeTypeId, attributeType).count();
}

QCoro::Task<int> BOUploadedImage::GetUploadedImagesCountAsync(int assessmentId, int attributeTypeId, int attributeType)
{
    return of(assessmentId, attributeTypeId, attributeType).countAsync();
}

QCoro::Task<int> BOUploadedImage::FindingImageCount(int assessmentId, const QList<int> &findingTypeIds)
{
    return ofFindings(assessmentId, findingTypeIds).countAsync();
}

// Finds a photo by its exact bytes, for callers that have no id. If the same picture was stored
// twice, one of the two comes back.
std::optional<UploadedImage> BOUploadedImage::GetUploadedImage(const QByteArray &data)
{
    return all().where(&UploadedImage::UploadedImageData, data).first();
}

QCoro::Task<int> BOUploadedImage::MaxId()
{
    // MAX over an empty table is NULL, which IFNULL turns into 0.
    return inBackground(
        [] { return Database::count("SELECT IFNULL(MAX(UploadedImageId), 0) FROM UploadedImage", {}); });
}

void BOUploadedImage::UploadImages(
    const QList<MobileMediaFile> &mediaFiles, int assessmentId, int attributeTypeId, int attributeType)
{
    for (const MobileMediaFile &file : mediaFiles) {
        // Other media are passed over without an error, so fewer rows than files may be stored.
        if (file.Type != MobileMediaFile::Image)
            continue;
        UploadedImage image;
        image.UploadedImageData = file.ImageBytes;
        image.UploadedImageCaption = file.ImageName;
        image.UploadedImageNotes = "";
        image.AssessmentId = assessmentId;
        image.AttributeTypeId = attributeTypeId;
        image.AttributeType = attributeType;
        // No transaction is opened here: if an insert throws, the photos before it stay stored,
        // unless the caller has a transaction open.
        Database::insert(image);
    }
}

// The files come by value, because the coroutine still walks the list after it was suspended and
// the caller's own may be gone.
QCoro::Task<> BOUploadedImage::UploadImagesAsync(
    QList<MobileMediaFile> mediaFiles, int assessmentId, int attributeTypeId, int attributeType)
{
    // One at a time: a write that has to be repeated mustn't store the photos before it again.
    for (const MobileMediaFile &file : mediaFiles)
        co_await DatabaseAsync::write([=] { UploadImages({file}, assessmentId, attributeTypeId, attributeType); });
}

void BOUploadedImage::SaveUploadedImages(const Images &images)
{
    for (UploadedImage image : images) {
        // Id and mark together give four cases: a stored photo is removed if marked and updated if
        // not; a new one is inserted, or, if marked, skipped, since there is nothing to remove.
        const bool isStored = image.UploadedImageId != 0;
        if (isStored && image.DeleteRequired)
            Database::remove(image);
        else if (isStored)
            Database::update(image);
        else if (!image.DeleteRequired)
            Database::insert(image);
    }
}

QCoro::Task<> BOUploadedImage::SaveGalleryAsync(Images images)
{
    return DatabaseAsync::write([images] {
        // The gallery is saved as a whole or not at all, so a write that has to be repeated
        // doesn't insert its new photos twice.
        Transaction transaction;
        for (const UploadedImage &image : images) {
            // For a photo that is stored and stays, only the notes are written: its picture,
            // caption and assignment keep what the table has, whatever this copy holds. New and
            // marked photos take the full way through SaveUploadedImages.
            if (image.UploadedImageId != 0 && !image.DeleteRequired)
                UpdateNotes(image.UploadedImageId, image.UploadedImageNotes);
            else
                SaveUploadedImages({image});
        }
        transaction.commit();
    });
}

void BOUploadedImage::UpdateCaptionImage(const Images &images)
{
    // Writes the whole record, not just the caption, so the images passed in must be complete and
    // current.
    for (const UploadedImage &image : images)
        Database::update(image);
}

void BOUploadedImage::UpdateNotes(int id, const QString &notes)
{
    // Sets a single column, so the notes can change without the picture being loaded or written
    // again.
    withId(id).set(&UploadedImage::UploadedImageNotes, notes);
}

QCoro::Task<> BOUploadedImage::UpdateNotesAsync(int id, QString notes)
{
    return DatabaseAsync::write([=] { UpdateNotes(id, notes); });
}

QCoro::Task<> BOUploadedImage::UpdateAssessmentId(int assessmentId)
{
    // Takes every unassigned photo, whatever attribute it belongs to. Leftovers of an abandoned
    // assessment would come along, so they have to be deleted before new photos are taken.
    co_await unassigned().setAsync(&UploadedImage::AssessmentId, assessmentId);
}

void BOUploadedImage::DeleteUploadedImage(int assessmentId, int attributeTypeId, int attributeType, int id)
{
    // The id alone would find the photo; the other conditions make sure that nothing is deleted
    // when it belongs to another assessment or attribute.
    of(assessmentId, attributeTypeId, attributeType).where(&UploadedImage::UploadedImageId, id).remove();
}

QCoro::Task<> BOUploadedImage::DeleteUploadedImageAsync(
    int assessmentId, int attributeTypeId, int attributeType, int id)
{
    // The numbers are captured by value, because the write may run after this function has
    // returned.
    return DatabaseAsync::write([=] { DeleteUploadedImage(assessmentId, attributeTypeId, attributeType, id); });
}

QCoro::Task<> BOUploadedImage::DeleteFindingImages(int assessmentId, QList<int> findingTypeIds)
{
    // Uses the same selection as FindingImageCount, which can therefore tell beforehand how many
    // photos will go.
    co_await ofFindings(assessmentId, findingTypeIds).removeAsync();
}

QCoro::Task<> BOUploadedImage::DeleteUnassignedUploadedImages()
{
    co_await unassigned().removeAsync();
}

QCoro::Task<> BOUploadedImage::DeleteAllUploadedImages()
{
    // Unassigned photos go as well, as there is no condition.
    co_await all().removeAsync();
}
