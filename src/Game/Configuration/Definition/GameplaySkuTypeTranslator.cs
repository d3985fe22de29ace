/*
 * Casts a gameplay type to the SKU type of the same number, so both enums must keep their numbers
 * in step; an undefined number throws.
 */
using Orvane.Services;

namespace Orvane.Configuration;

public static class GameplaySkuTypeTranslator
{
    public static GameplaySkuType GetSkuType(GameplayType gameplayType) =>
        Enum.IsDefined(gameplayType)
            ? (GameplaySkuType)gameplayType
            : throw new ArgumentException($"Unsupported gameplay type: {(int)gameplayType}");
}
