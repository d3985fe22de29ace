/*
 * Opens popups that are interface documents, from templates under their own path. SpawnPopup first
 * settles what _activePopups holds for the type, then InstantiatePopup builds a holder with the
 * popup in it and enters it once InitBase has succeeded. When the popup closes,
 * OnPopupClosedForSystem takes it out again. PopupSpawnerFactory asks CanHandleType before sending
 * a type here; SpawnPopup itself does not look at the list.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Makes the popups that are interface documents.</summary>
public sealed class UiDocumentPopupSpawner : OrvaneSceneObject, IPopupSpawner
{
    private const string ResourcesPopupsPath = "Prefabs/DocumentPopups";

    [Field] private Rectangle _waterfall = null!;
    [Field] private Node _popupHolderSkeleton = null!;
    [Field] private PopupType debugPopupToForceShow;
    [Field] private List<PopupType> uiDocumentPopupTypes = [];

    private readonly Dictionary<PopupType, GenericUiDocumentPopup> _activePopups = [];
    private Fader? _fader;

    public void Initialize(Fader fader) => _fader = fader;

    public bool CanHandleType(PopupType popupType) => uiDocumentPopupTypes.Contains(popupType);

    public void SpawnPopup(PopupType popupType, Action<GenericUiDocumentPopup>? onSpawned, Action? onClosed)
    {
        // Runs onSpawned also for a popup that was open already, and leaves it out when none could
        // be made.
        if (SpawnPopup(popupType, onClosed) is { } popup) onSpawned?.Invoke(popup);
    }

    public GenericUiDocumentPopup? SpawnPopup(PopupType popupType, Action? onClosed)
    {
        if (!_activePopups.TryGetValue(popupType, out var open)) return UsingObjectScope(() => InstantiatePopup(popupType, onClosed));

        if (open != null && !open.IsClosing)
        {
            OVL.Warning($"{popupType} is open already.");
            // The popup is shared, so both the first caller and this one hear of its close.
            open.AddClosedCallback(onClosed);
            return open;
        }

        // The old popup finishes while its entry is still there, so OnPopupClosedForSystem can
        // find it. The Remove below then only matters if an entry is left, such as one whose popup
        // is null.
        if (open != null) open.FinishClosing();
        _activePopups.Remove(popupType);
        return UsingObjectScope(() => InstantiatePopup(popupType, onClosed));
    }

    Component? IPopupSpawner.SpawnPopup(PopupType popupType, Action? onClosed) => SpawnPopup(popupType, onClosed);

    public bool IsAnyPopupActive() => _activePopups.Count > 0;

    public List<PopupType> GetActivePopups() => [.. _activePopups.Keys];

    public void Debug_ForceShowPopup() => SpawnPopup(debugPopupToForceShow, null);

    protected override void OnDispose()
    {
        _activePopups.Clear();
        base.OnDispose();
    }

    private GenericUiDocumentPopup? InstantiatePopup(PopupType popupType, Action? onClosed)
    {
        var path = $"{ResourcesPopupsPath}/{popupType}";
        if (Assets.Load<Template>(path) is not { } template)
        {
            OVL.Error($"{nameof(UiDocumentPopupSpawner)}: there is no popup template '{path}'.");
            return null;
        }

        // Both template checks come before the holder is copied, so a missing or unfit template
        // leaves nothing on the screen. They also make sure that the popup fetched from the new
        // node exists.
        if (template.Get<GenericUiDocumentPopup>() is null)
        {
            OVL.Error($"{nameof(UiDocumentPopupSpawner)}: template '{path}' has no {nameof(GenericUiDocumentPopup)}.");
            return null;
        }

        var holder = _popupHolderSkeleton.Copy(_waterfall.Node, $"{popupType}_SpawnedPrefabHolder");
        holder.SetActive(true);
        var skeleton = holder.Get<UiDocumentPopupSkeleton>()!;
        var node = template.Instantiate(holder, $"{popupType}_UiDocument");
        node.SetActive(true);
        var popup = node.Get<GenericUiDocumentPopup>()!;
        skeleton.Initialize(popup);
        try
        {
            popup.InitBase(popupType, onClosed, OnPopupClosedForSystem, _fader);
        }
        catch (Exception exception)
        {
            OVL.Error(exception);
            // The popup's node was made inside the holder, so this removes both. Nothing was
            // entered in _activePopups, and the next request for the type can try again.
            DestroyNow(holder);
            return null;
        }

        // Left until InitBase has succeeded, so no animation is set up for a holder that is about
        // to be destroyed.
        skeleton.InitAnimation(popup);
        // From here on the type counts as active, and a further request gets this popup instead of
        // a new one.
        _activePopups[popupType] = popup;
        return popup;
    }

    private void OnPopupClosedForSystem(PopupType popupType)
    {
        if (!_activePopups.Remove(popupType)) OVL.Error($"{nameof(UiDocumentPopupSpawner)}: {popupType} closed, but was not open.");
    }
}
