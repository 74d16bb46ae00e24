#pragma once

/// Some pages can't work on a device that wasn't told what it is used for. Each throws a CustomException titled
/// "Invalid Settings".
namespace DefaultSettings
{
void requireProduce();
void requireProduceAndMaterialGroup();
}
