using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content.Format;
using Orvane.Services;
using Orvane.Toolkit;

namespace Orvane.Content;

public interface IContent
{
    IContentInfo Entire { get; }
    IContentInfo Visible { get; }
}

/// <inheritdoc cref="IContent"/>
public class Content(IContentInfosProvider provider) : IContent
{
    public IContentInfo Entire => provider.GetEntireContent();
    public IContentInfo Visible => provider.GetFilteredContent();
}

/// <summary>Leaves out what this build does not offer.</summary>
public class ContentPremiumFilter(bool isPremiumContentAvailable)
{
    public void Filter(ContentModel model)
    {
        if (!isPremiumContentAvailable) model.categories.RemoveAll(category => category.isPremiumOnly);
    }
}

public interface IContentInfosProvider
{
    IContentInfo GetEntireContent();

    /// <summary>What the library shows.</summary>
    IContentInfo GetFilteredContent();
}

public interface IContentDBController
{
    IContent Content { get; }
}

/// <summary>
/// The catalogue, read once at the start. Only a device that has never had one begins with an empty catalogue, which
/// fills when the first download succeeds.
/// </summary>
public class ContentDBController : OrvaneObject, IContentInfosProvider, IContentDBController
{
    private const float SecondsAfterReload = 1;

    [Inject] private readonly IValidDateTimeProvider _validDateTimeProvider = null!;
    [Inject] private readonly ICoreUpdateSuppressor _coreUpdateSuppressor = null!;
    [Inject] private readonly IContentConfigProvider _contentConfigProvider = null!;
    private readonly ContentPremiumFilter premiumFilter;
    private readonly ContentDB contentDB = new();
    private readonly ContentInfo entire = new();
    private readonly ContentInfo visible = new();

    public ContentDBController(ContentPremiumFilter premiumFilter)
    {
        this.premiumFilter = premiumFilter;
        Content = new Content(this);
        if (_contentConfigProvider.HasContentConfig) Import(_contentConfigProvider.GetContentConfig());
        else _contentConfigProvider.OnFirstContentConfig += CreateHandler(OnFirstContentConfig);
        // In a window that stays open for weeks, the months run out that were announced at the start.
        _validDateTimeProvider.OnRefreshed += CreateHandler(() => Async.Run(FetchComingMonths));
    }

    public IContent Content { get; }

    public IContentInfo GetEntireContent() => entire;

    public IContentInfo GetFilteredContent() => visible;

    private async Task FetchComingMonths()
    {
        var next = _validDateTimeProvider.LastValidLocalDateTime.AddMonths(1);
        if (visible.DailyCollections.Count == 0 || IsKnown(next)) return;

        await Async.WaitFor(_contentConfigProvider.DownloadAgain());
        Import(_contentConfigProvider.GetContentConfig());
        if (!IsKnown(next)) return;

        // The menu of a new day may be in the making without them, and a reload that is asked for meanwhile is forgotten.
        var loadingScreen = GetDependency<ILoadingScreenManager>();
        if (loadingScreen.IsActive)
        {
            await Async.WaitUntil(() => !loadingScreen.IsActive);
            await Async.Delay(SecondsAfterReload);
        }

        GetDependency<IMainSceneReloader>().ReloadOnceInList();
    }

    private bool IsKnown(DateTime month) => visible.DailyCollections.Any(known => DateTimeMethods.IsMonthEqual(known.ReleaseDate, month));

    private void OnFirstContentConfig()
    {
        Import(_contentConfigProvider.GetContentConfig());
        GetDependency<IMainSceneReloader>().RequestReload(allowReloadEvenIfPopupOpened: true);
    }

    private void Import(string text)
    {
        contentDB.Initialize(ContentImporter.Import(text));
        premiumFilter.Filter(contentDB.content);
        _coreUpdateSuppressor.Suppress();
        UsingObjectScope(() =>
        {
            entire.Refresh(ContentReader.Read(contentDB.content));
            var latestFirst = ContentReader.Read(contentDB.content);
            ReverseDailyContent(latestFirst);
            var shown = SelectVisible();
            visible.Refresh(latestFirst);
            visible.Refresh(shown);
        });
        _coreUpdateSuppressor.Resume();
    }

    private static void ReverseDailyContent(IContentInfo content)
    {
        content.DailyCollections.Reverse();
        foreach (var collection in content.DailyCollections) collection.Arts.Reverse();
    }

    /// <summary>Of the coming collections only those of the next release day, of the dailies none beyond the next month.</summary>
    private ContentInfo SelectVisible()
    {
        var nextRelease = entire.Collections.Where(collection => collection.IsComingSoon())
            .Select(collection => collection.ReleaseDate).Append(DateTimeMethods.DateYear2100).Min();
        var lastMonth = _validDateTimeProvider.LastValidLocalDateTime.AddMonths(1);

        var shown = new ContentInfo();
        shown.Collections.AddRange(entire.Collections.Where(collection => !collection.IsComingSoon() || collection.ReleaseDate == nextRelease));
        shown.NormalAndEventCollections.AddRange(shown.Collections.Where(collection => !collection.IsDaily()));
        shown.DailyCollections.AddRange(entire.DailyCollections.AsEnumerable().Reverse().Where(collection => DateTimeMethods.IsMonthOlderOrEqual(collection.ReleaseDate, lastMonth)));
        return shown;
    }
}

[AutoRegister]
public class ContentDBControllerService : OrvaneService<ContentDBController>
{
    public override Type[] Interfaces { get; } = [typeof(IContentInfosProvider), typeof(IContentDBController)];

    protected override void OnStart() =>
        Service = new ContentDBController(new ContentPremiumFilter(GetConfig<ContentAPIConfig>().IsPremiumContentAvailable));
}
