using Orvane.Framework.Configuration.UseCases;
using Orvane.Pelmora.Framework.ApplicationInfoProvider.Config;

namespace Orvane.Pelmora.BusinessLogic.ConfigurationDefinition;

public static class GameplaySkuTypeTranslator
{
    public static GameplaySkuType GetSkuType(GameplayType gameplayType) =>
        Enum.IsDefined(gameplayType)
            ? (GameplaySkuType)gameplayType
            : throw new ArgumentException($"Unsupported gameplay type: {(int)gameplayType}");
}
