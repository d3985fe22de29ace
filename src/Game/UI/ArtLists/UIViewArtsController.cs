using Orvane.Content;
using Orvane.Engine;

namespace Orvane.UI;

public interface ISpawnedArtTilesProvider
{
    /// <summary>In the order of the slots.</summary>
    List<UIArtTileManager> SpawnedArts { get; }
}

/// <summary>Puts arts into slots that another has made, and opens and closes them with their tab.</summary>
public class UIViewArtsController : IOpenable
{
    private IArtPreviewComponent artPreviewManager = null!;
    private ISpawnedArtTilesProvider _spawnedArtTilesProvider = null!;
    private bool isOpened;

    private List<UIArtTileManager> Slots => _spawnedArtTilesProvider.SpawnedArts;

    public void Initialize(IArtPreviewComponent artPreviewManager, ISpawnedArtTilesProvider spawnedArtTilesProvider) =>
        (this.artPreviewManager, _spawnedArtTilesProvider) = (artPreviewManager, spawnedArtTilesProvider);

    public virtual bool IsOpened() => isOpened;

    /// <summary>Nothing happens for an art that is not in the list.</summary>
    public virtual void OpenArt(IPlayableContentItem playableItemInfo, bool instant)
    {
        if (GetArtTile(playableItemInfo.Id)?.ArtTile is { } tile) artPreviewManager.Display(tile, playableItemInfo, playableItemInfo.Collection, instant);
    }

    public virtual void Display(List<IPlayableContentItem> arts, ArtViewType artViewType)
    {
        if (Slots.Count < arts.Count) OVL.Fatal($"Tiles count is less than arts to show count, {arts.Count - Slots.Count} arts skipped.");
        foreach (var (index, slot) in Slots.Index()) slot.Display(arts.ElementAtOrDefault(index), artViewType);
    }

    public UIArtTileManager? GetArtTile(string artID) => Slots.Find(slot => slot.ArtInfo?.Id == artID);

    public void BeforeOpened(TransitionReason reason) { }

    public void OnOpened(TransitionReason reason)
    {
        isOpened = true;
        foreach (var slot in Slots) slot.OnViewOpened();
    }

    public void BeforeClosed(TransitionReason reason) { }

    public void OnClosed(TransitionReason reason)
    {
        isOpened = false;
        foreach (var slot in Slots) slot.OnViewClosed();
        artPreviewManager.CloseInstant();
    }

    public void Reactivate(TransitionReason reason) => artPreviewManager.Close();
}

/// <summary>The hint that more pictures lie below. No list needs it: one is always cut by the screen's edge.</summary>
public sealed class UIMorePaintingsBelowIndicatorController : OrvaneSceneObject
{
    [Field] private Node holder = null!;

    public void OnOpened(List<UIArtTileManager> spawnedArts) => holder.SetActive(false);
}
