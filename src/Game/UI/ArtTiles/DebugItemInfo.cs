using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>Shows developers the id of a collection, and copies it.</summary>
public sealed class DebugItemInfo : OrvaneSceneObject
{
    [Field] private string _displayTextFormat = "Collection ID: <b>{0}</b>";
    [Field] private Button _copyButton = null!;
    [Field] private Text _displayText = null!;

    private string _collectionIdToClipboard = "";

    private static bool IsWanted => new PrefsValue<bool>("ShowIdsOfAllItemsAndCollections", false).Value;

    public void ShowIfWanted(string artId)
    {
        Node.SetActive(IsWanted);
        if (Node.IsActiveSelf) SetCollectionId(artId);
    }

    public void ShowIfWanted(IPlayableContentCollection collection)
    {
        Node.SetActive(IsWanted);
        if (Node.IsActiveSelf) SetCollectionId(collection.Id, collection.IsDaily(), collection.IsForEvent(), collection.IsPremium());
    }

    public void SetCollectionId(string? id)
    {
        _collectionIdToClipboard = id ?? "";
        _copyButton.IsInteractable = !string.IsNullOrEmpty(id);
        _displayText.Content = string.Format(_displayTextFormat, id);
    }

    public void SetCollectionId(string? id, bool isDaily, bool isForEvent, bool isPremium = false)
    {
        SetCollectionId(id);
        _displayText.Content += $"\nType: <b>{(isDaily ? "Daily" : isForEvent ? "Event" : isPremium ? "Premium" : "Normal")}</b>";
    }

    protected override void OnWake()
    {
        base.OnWake();
        _copyButton.Clicked.AddListener(Copy);
    }

    private void Copy()
    {
        SystemActions.Clipboard = _collectionIdToClipboard;
        OVL.Info("Collection ID copied to clipboard: " + _collectionIdToClipboard);
    }
}
