using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.UI;

/// <summary>The place of a collection's cover, which each game draws in its own way.</summary>
public sealed class CollectionCover : Component
{
    [Field] private Node plain = null!;
    [Field] private Node diamonds = null!;
    [Field] private Node stitches = null!;

    public CollectionPreviewAsyncTextureVisuals Spawn(IViewportVisibilityNotificationReceiver receiver)
    {
        var template = Configuration.Sku.RunningGame.Type switch
        {
            GameplayType.DiamondPainting => diamonds,
            GameplayType.CrossStitch => stitches,
            _ => plain,
        };
        var visuals = template.Copy(Node).Get<CollectionPreviewAsyncTextureVisuals>()!;
        visuals.Initialize(receiver);
        return visuals;
    }
}

public static class CollectionProgressText
{
    /// <summary>How many arts are finished, of how many.</summary>
    public static string GetProgressText(this IPlayableContentCollection collection) =>
        $"{collection.Items.ThatAreFinished().Count()}/{collection.Items.Count()}";
}
