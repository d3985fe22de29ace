using Orvane.Configuration;
using Orvane.Engine.Json;

namespace Orvane.ArtScene;

/// <summary>The switches of the board gameplays, each a JSON node.</summary>
public sealed class JigsawBehaviours : IBehavioursProvider
{
    private JsonObject _behaviours = [];

    public JigsawBehaviours() => InitializeBehaviours();

    public void InitializeBehaviours()
    {
        _behaviours = new JsonObject { ["premium_shape_animation"] = new JsonObject { ["is_enabled"] = true } };
        JigsawBehavioursSetupLoggedInfo.Instance!.BehavioursSetupWasLoggedInThisAppRun = true;
    }

    public bool TryGet<T>(string key, out T? result)
    {
        var isKnown = _behaviours.Has(key);
        result = isKnown ? (T)(object)_behaviours[key] : default;
        return isKnown;
    }
}

public sealed class JigsawBehavioursSetupLoggedInfo : SingletonInOrl<JigsawBehavioursSetupLoggedInfo>
{
    public bool BehavioursSetupWasLoggedInThisAppRun { get; set; }
}

public static class BehavioursFactory
{
    public static IBehavioursProvider? Create(GameplayType gameplayType) =>
        gameplayType is GameplayType.Jigsaw or GameplayType.BlockJigsaw or GameplayType.DiamondPainting or GameplayType.CrossStitch
            ? new JigsawBehaviours()
            : null;
}
