using Orvane.Content;
using Orvane.Engine;
using Orvane.Library;

namespace Orvane.Desktop.Showcase;

/// <summary>Shows the first covers and pictures of the library, as they come from the server.</summary>
internal sealed class PreviewShelf : OrvaneSceneObject
{
    [Field] private Node covers = null!;
    [Field] private Node arts = null!;

    protected override void OnStart()
    {
        var collections = Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections.ToList();
        foreach (var (place, visuals) in covers.GetAllInChildren<CollectionPreviewAsyncTextureVisuals>().Index())
        {
            if (place >= collections.Count) continue;

            visuals.Initialize(receiver: null);
            visuals.Refresh(collections[place]);
        }

        var items = collections.Select(collection => collection.Items.First()).ToList();
        foreach (var (place, visuals) in arts.GetAllInChildren<ArtPreviewAsyncTextureVisuals>().Index())
        {
            if (place >= items.Count) continue;

            visuals.SetSize(TextureSize.Mini);
            visuals.Initialize(items[place], receiver: null, loaderFactory: null);
        }
    }
}
