using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Framework;
using Orvane.Social;
using Orvane.Engine;
using Orvane.Engine.Interface;

namespace Orvane.UI;

/// <summary>All collections of the library below each other with their pictures, without economy. It opens where the player was last.</summary>
public sealed class Shelf : UIMenuController
{
    // Packages come from the device or a near server most times: the wait is only shown when it is one.
    private const float UnnoticedWait = 0.3f;

    [Field] private ScrollView list = null!;
    [Field] private Node empty = null!;
    [Field] private ShelfPicturePool pictures = null!;
    [Field] private Template collectionOnPhone = null!;
    [Field] private Template collectionOnTablet = null!;
    [Inject] private readonly IUserState _userState = null!;
    [Inject] private readonly IPlayableItemOpen _playableItemOpen = null!;
    [Inject] private readonly DeviceTypeConfig _deviceTypeConfig;

    private readonly List<ShelfCollection> collections = [];

    public override void Initialize(
        IGameEventLauncherPopupUseCase? gameEventLauncherPopup, IForceUpdate? forceUpdate, IWhatIsNewInCouponsUseCase? whatIsNewInCoupons)
    {
        var library = _userState.PlayableContent.MainContent;
        library.OnChanged += CreateHandler(Fill);
        Fill();
        if (library.AllItems.Where(item => item.LastOpenTime > DateTime.MinValue).MaxBy(item => item.LastOpenTime) is { } last) ScrollTo(last);
    }

    public override void TryDisplayMainScenePopups() { }

    private void Fill()
    {
        foreach (var collection in collections) collection.Remove();
        collections.Clear();
        var template = _deviceTypeConfig.IsTablet ? collectionOnTablet : collectionOnPhone;
        foreach (var content in _userState.PlayableContent.MainContent.Collections.ThatAreReleased())
        {
            var collection = template.Instantiate<ShelfCollection>(list.Content!.Node);
            collection.Show(content, pictures, item => Async.Run(() => Open(item)));
            collections.Add(collection);
        }

        empty.SetActive(collections.Count == 0);
        // Until they have their places, all pictures seem to be on the screen, and would be loaded.
        Layouts.RebuildAll();
    }

    /// <summary>Brings the picture into the middle, unless it is seen from the top of the list.</summary>
    private void ScrollTo(IPlayableContentItem item)
    {
        if (collections.Select(collection => collection.FindPlace(item)).FirstOrDefault(place => place != null) is not { } place) return;

        var content = list.Content!;
        var bottom = content.Node.FromWorld(place.Node.ToWorld(new(place.Local.Min, 0))).Y;
        var view = list.Rectangle.Height;
        if (content.Local.YMax - bottom <= view) return;

        list.VerticalPosition = Math.Clamp((bottom + (place.Height - view) / 2 - content.Local.YMin) / (content.Height - view), 0, 1);
    }

    private async Task Open(IPlayableContentItem item)
    {
        using var downloader = UsingObjectScope(CreateUseCase<IPlayableContentGameplayFileDownloader>);
        using var waiting = UsingObjectScope(CreateComponent<IProcessingScreenComponent>);
        var download = downloader.DownloadFileIfNeeded(item, progress: null);
        await Async.WaitForAny(download, Async.Delay(UnnoticedWait));
        if (!download.IsCompleted)
        {
            waiting.Show(ProcessingScreenVariant.Throbber, allowClose: true);
            await Async.WaitForAny(download, Async.WaitFor(waiting.OnCloseByHand));
        }

        if (download.IsCompletedSuccessfully) _playableItemOpen.OpenPlayableItem(item);
    }
}
