#pragma once

#include "design/cards/NavCardModel.h"

#include <QList>

#include <memory>

using NavCard = std::shared_ptr<NavCardModel>;
