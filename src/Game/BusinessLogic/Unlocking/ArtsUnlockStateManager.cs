using Orvane.Content;

namespace Orvane.BusinessLogic;

/// <summary>The states of all arts that the library shows.</summary>
public class ArtsUnlockStateManager : OrvaneObject
{
    [Inject] private readonly IContentInfosProvider _contentInfos = null!;
    private Dictionary<string, ArtUnlockState> artUnlockStates = [];

    public ArtsUnlockStateManager() => Recalculate();

    /// <summary>With the id of the art.</summary>
    public OrvaneEventSource<string> OnUnlockStateChanged { get; set; } = new();

    public ArtUnlockState GetState(string artId) =>
        artUnlockStates.GetValueOrDefault(artId) ?? throw new KeyNotFoundException($"The library shows no art '{artId}'.");

    public void Recalculate()
    {
        var content = _contentInfos.GetFilteredContent();
        var states = new Dictionary<string, ArtUnlockState>(artUnlockStates.Count);
        using var calculator = CreateUseCase<ICalculateUnlockState>();
        foreach (var collection in content.NormalAndEventCollections.Concat(content.DailyCollections))
        foreach (var state in calculator.GetCollectionUnlockStates(collection))
            if (!states.TryAdd(state.ID, state)) OVL.Warning($"Art '{state.ID}' stands in the library again, in '{collection.Id}'; the first one counts.");

        artUnlockStates = states;
    }

    public void AnnounceAll()
    {
        // A copy, because a listener may enter an art.
        foreach (var id in artUnlockStates.Keys.ToArray()) OnUnlockStateChanged.Invoke(id);
    }

    public void RefreshArt(string artId)
    {
        var art = _contentInfos.GetEntireContent().GetArt(artId) ?? throw new KeyNotFoundException($"The library has no art '{artId}'.");
        using var calculator = CreateUseCase<ICalculateUnlockState>();
        artUnlockStates[artId] = calculator.GetArtUnlockState(art);
        OnUnlockStateChanged.Invoke(artId);
    }
}
