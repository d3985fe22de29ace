/*
 * Opens popups from templates and remembers which are open. The SpawnPopup overloads all end in
 * SpawnPopupUsingObjectScope, which returns an open popup of that type or loads the template,
 * copies a holder, puts the popup into it and calls InitBase. _activePopups holds at most one
 * popup per type: it is entered once InitBase has succeeded and taken out by
 * OnPopupClosedForSystem, which the popup receives as a callback. Initialize should come before
 * the first spawn, since _fader is handed on as it is, even when null.
 */
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.Toolkit;

/// <summary>Makes popups from templates, each in a holder of its own; a later one lies above the earlier ones.</summary>
public sealed class PopupSpawner : OrvaneSceneObject, IPopupSpawner
{
    private const string RESOURCES_POPUPS_PATH = "Prefabs/Popups";

    [Field] private Rectangle waterfall = null!;
    [Field] private Node popupHolderSkeleton = null!;
    [Field] private PopupType debugPopupToForceShow;

    private readonly Dictionary<PopupType, UIPopup> _activePopups = [];
    private Fader? _fader;

    public void Initialize(Fader fader) => _fader = fader;

    public UIPopup? SpawnPopup(PopupType popupType, Action? onClosed) => SpawnPopup(popupType, null, onClosed);

    public UIPopup? SpawnPopup(PopupType popupType, Action<UIPopup>? onSpawned, Action? onClosed) =>
        UsingObjectScope(() => SpawnPopupUsingObjectScope(popupType, onSpawned, onClosed));

    /// <summary>
    /// The interface returns Component?, and a method returning UIPopup? cannot implement that in
    /// C#, hence this forwarding.
    /// </summary>
    Component? IPopupSpawner.SpawnPopup(PopupType popupType, Action? onClosed) => SpawnPopup(popupType, onClosed);

    public bool IsAnyPopupActive() => _activePopups.Count > 0;

    public List<PopupType> GetActivePopups() => [.. _activePopups.Keys];

    public void Debug_ForceShowPopup() => SpawnPopup(debugPopupToForceShow, null);

    protected override void OnDispose()
    {
        // Walks a copy, because a popup that closes may call OnPopupClosedForSystem, which removes
        // from the dictionary.
        foreach (var popup in _activePopups.Values.ToList()) popup.ForceClose();
        _activePopups.Clear();
        base.OnDispose();
    }

    private UIPopup? SpawnPopupUsingObjectScope(PopupType popupType, Action<UIPopup>? onSpawned, Action? onClosed)
    {
        // A second request for an open type shares the popup: its onClosed is added to those
        // already there, and its onSpawned runs at once.
        if (FindOpen(popupType) is { } open)
        {
            OVL.Warning($"{popupType} is open already.");
            open.AddClosedCallback(onClosed);
            onSpawned?.Invoke(open);
            return open;
        }

        // Looked for before there is a holder: its dimmed background would stay without a popup.
        if (LoadPrefabFromResources(popupType) is not { } template) return null;

        var holder = popupHolderSkeleton.Copy(waterfall.Node, $"{popupType}_SpawnedPrefabHolder");
        holder.SetActive(true);
        var skeleton = holder.Get<PopupSkeleton>()!;
        // Get cannot come back empty here, since LoadPrefabFromResources has refused templates
        // without a UIPopup at the root.
        var popup = template.Instantiate(skeleton.PopupWaterfall).Get<UIPopup>()!;
        skeleton.Initialize(popup);
        try
        {
            popup.InitBase(popupType, onClosed, OnPopupClosedForSystem, skeleton, _fader);
        }
        catch (Exception exception)
        {
            // Half a popup could neither be used nor closed.
            OVL.Error(exception);
            // The popup lies in the holder and goes with it. It was not entered in _activePopups
            // yet, so a later request starts afresh.
            DestroyNow(holder);
            return null;
        }

        // Entered before onSpawned runs, so a callback that asks for active popups, or for the
        // same type again, finds this one.
        _activePopups[popupType] = popup;
        onSpawned?.Invoke(popup);
        return popup;
    }

    private UIPopup? FindOpen(PopupType popupType)
    {
        if (!_activePopups.TryGetValue(popupType, out var open)) return null;
        if (open != null && !open.IsClosing) return open;

        // What is on its way out makes room for the new one.
        if (open != null) open.FinishClosing();
        // Comes after FinishClosing, so that a close reported through OnPopupClosedForSystem still
        // finds its entry. If that has removed it, this does nothing; otherwise it clears the
        // stale entry.
        _activePopups.Remove(popupType);
        return null;
    }

    private Template? LoadPrefabFromResources(PopupType popupType)
    {
        // The enum name is part of the path, so renaming a PopupType member means renaming its
        // template too.
        var path = $"{RESOURCES_POPUPS_PATH}/{popupType}";
        var template = Assets.Load<Template>(path);
        if (template is null) OVL.Error($"There is no popup template '{path}'.");
        else if (template.Get<UIPopup>() is null) OVL.Error($"Popup template '{path}' has no {nameof(UIPopup)} at its root.");
        else return template;

        return null;
    }

    private void OnPopupClosedForSystem(PopupType popupType)
    {
        if (!_activePopups.Remove(popupType)) OVL.Error($"Popup not found when closing: {popupType}");
    }
}
