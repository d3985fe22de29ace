using Orvane.ArtScene;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Toolkit;

namespace Orvane.Tools;

/// <summary>Opens the arts of some collections one after the other, does a little work in each, and goes back to the menu.</summary>
public abstract class ArtsCrawlerBase : OrvaneSceneObject
{
    [Field] private string[] categoriesToCrawl = [];

    /// <summary>The very first art is opened even if it stands here.</summary>
    [Field] private string[] exceptArts = [];

    private List<string> _artsToCrawl = [];
    private int _currentArtIndex;
    private bool _initialized;
    private bool _artDownloadResult;

    public bool HasCrawledAll => _initialized && _currentArtIndex >= _artsToCrawl.Count;

    protected string CurrentArt => _artsToCrawl[_currentArtIndex];

    private IPlayableContent Content => GetDependency<IUserState>().PlayableContent;

    public void OnArtSceneLoaded()
    {
        // The arts that are opened after the last are the player's own.
        if (HasCrawledAll) return;

        OVL.Debug("ArtsCrawler. Loaded art");
        Async.Run(ColorArtAndBackToMainMenu);
    }

    /// <summary>To the first art, or to the next; for when the menu is there.</summary>
    protected void GoOn()
    {
        if (_initialized)
        {
            do _currentArtIndex++;
            while (!HasCrawledAll && exceptArts.Contains(CurrentArt));
        }
        else
        {
            _initialized = true;
            FillArtsToCrawlList();
            Scenes.Keep(Node);
        }

        if (HasCrawledAll) OVL.Debug("ArtsCrawler. Crawled all arts.");
        else Async.Run(OpenNextArt);
    }

    protected abstract void OpenArt(IPlayableContentItem art);

    protected abstract Task OnArtSceneLoadedAction();

    private void FillArtsToCrawlList()
    {
        _artsToCrawl = [.. categoriesToCrawl.SelectMany(id => Content.MainContent.Collections.Find(id)?.Items.Select(art => art.Id) ?? [])];
        OVL.Debug($"ArtsCrawler. Found {_artsToCrawl.Count} arts to crawl.");
    }

    private async Task OpenNextArt()
    {
        await Async.Delay(1);
        await ClearExistingPopups();
        OVL.Debug("ArtsCrawler. Trying open art: " + CurrentArt);
        var package = GetDependency<IRemoteDataAccess>().GetArtRemoteData(CurrentArt).ZipFile;
        if (!package.IsReady())
        {
            OVL.Debug("ArtsCrawler. Art zipfile is not downloaded, trying to download it");
            if (package.GetRequestInfo() is null)
            {
                _artDownloadResult = false;
                package.DownloadRemoteData(new SafeCallback<Action<bool>>(OnDownloadEnded), retryWhenFailed: true, solidTimeout: false);
                await WaitForCurrentArtDownload();
            }
        }

        OVL.Debug("ArtsCrawler. Opening art: " + CurrentArt);
        if (Content.AllItems.Find(CurrentArt) is { } art) OpenArt(art);
    }

    private async Task ClearExistingPopups()
    {
        foreach (var popup in Node.FindComponents<UIPopup>().ToList().Where(popup => popup != null))
        {
            OVL.Debug("ArtsCrawler. Removed popup: " + popup.Node.Name);
            popup.OnBackButtonClicked();
            await Async.Delay(0.5f);
        }
    }

    private Task WaitForCurrentArtDownload() => Async.WaitUntil(() => _artDownloadResult);

    private void OnDownloadEnded(bool successed)
    {
        OVL.Debug("ArtsCrawler. ArtDownloading result: " + successed);
        _artDownloadResult = successed;
    }

    private async Task ColorArtAndBackToMainMenu()
    {
        await OnArtSceneLoadedAction();
        OVL.Debug($"ArtsCrawler. Crawled art {_currentArtIndex + 1}/{_artsToCrawl.Count}");
        var back = Node.FindComponents<StackedBackButton>()[0];
        for (var press = 0; press < 3; press++) back.OnButton();
        OVL.Debug("ArtsCrawler. Returning to MainMenu");
    }
}

/// <summary>A crawler that is told how to open an art.</summary>
public abstract class JigsawArtsCrawler : ArtsCrawlerBase
{
    private Action<string> _openArtSceneAction = null!;

    /// <summary>For each time that the menu is there.</summary>
    public void Initialize(Action<string> openArtSceneAction)
    {
        _openArtSceneAction = openArtSceneAction;
        GoOn();
    }

    protected override void OpenArt(IPlayableContentItem art) => _openArtSceneAction(art.Id);
}
