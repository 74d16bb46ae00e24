#include "rework/materials/PackTypeCode.h"

#include "core/errors/CustomException.h"

const PackTypeCode &PackTypeCode::requireWhole() const
{
    if (!isWhole())
        throw CustomException("The pallet's Pack Type \"" + m_code + "\" is incomplete.", "Validation Failed");
    return *this;
}
