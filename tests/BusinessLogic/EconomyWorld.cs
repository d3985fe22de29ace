using Orvane.ArtScene;
using Orvane.Bootstrap;
using Orvane.Configuration;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Platform.Plugins;
using Orvane.Services;

namespace Orvane.BusinessLogic.Tests;

/// <summary>The services and popups of the game around a library that the test writes. It is the 2nd of March 2026.</summary>
public sealed class EconomyWorld : IDisposable
{
    public const string Doubling = """
        "country": "FR", "FinishedArtDoublingExperience": [{ "name": "doubling", "weight": 100, "coinsRewardValue": { "min": 7, "max": 7 } }]
        """;

    private readonly LibraryWorld world;

    /// <param name="remoteValues">The members of their object.</param>
    /// <param name="preferences">A file for preferences that outlive the world.</param>
    /// <param name="gameplay">Whose prices and ladder count.</param>
    /// <param name="economy">Whose levels count.</param>
    public EconomyWorld(
        string remoteValues = "", string? preferences = null,
        GameplayType gameplay = GameplayType.Coloring, EconomyExperimentVariantType economy = EconomyExperimentVariantType.Old)
    {
        world = new LibraryWorld($"{{ {remoteValues} }}", preferences, gameplay, economy);
        world.BeginAtNoonOf(new DateTime(2026, 3, 2));
        Orl.AddInterface<ILifetimeScopeProvider>(world.Game.Scopes);
        NoAccount.Install();
        NativePlugins.Register();
        var spawner = new AppDependencySpawner(new Node("screens"), world.Game.Services, new AppDependenciesEventsCache());
        spawner.RegisterPrefab<NativeCallbacksProvider>(provider => provider.Initialize());
        spawner.RegisterSingleton(() => new CommonHelper_Android());
        spawner.RegisterService<ComponentsViewService>();
        spawner.RegisterService<ContentBucketProviderService>();
        Orl.AddInterface<IOfflineContentModeHelper>(new OfflineContentModeHelper());
        Orl.AddInterface<IInternetChecker>(new Node("checker").Add<InternetCheckerAndReporter>());
        Orvane.Library.Components.Register();
        Controllers.Register();
        PopupViews.Register();
        Host.Network.Answer("featured_gallery", """{ "gallery_id": null }""");
    }

    public HeadlessHost Host => world.Host;
    public TestCatalogue Catalogue => world.Catalogue;
    public TestBackButton BackButton { get; } = new();

    public static IPlayableContent Pictures => Get<IUserState>().PlayableContent;
    public static IDataAccess Player => Get<IDataAccess>();
    public static int Coins => Get<IPremiumCurrencyTransactions>().CurrencyAmount;

    public static T Get<T>() where T : class => LibraryWorld.Get<T>();

    public static T Use<T>() where T : class => Get<IUseCaseProvider>().CreateInstance<T>();

    public static IPlayableContentItem Art(string id) => Pictures.AllItems.Concat(Pictures.HiddenContent.AllItems).Find(id)!;

    public static IUnlockableContentCollection Collection(string id) =>
        Pictures.MainContent.Collections.Concat(Pictures.HiddenContent.Collections).Concat(Pictures.Daily.Collections).Find(id)!;

    public static void Finish(string artId) => Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(Art(artId), 1);

    public static void Refresh() => Get<IContentUnlockStateManager>().OnMainSceneBuild();

    public static bool Shows(string nodeName) => Node.FindByName(nodeName) is { IsActive: true };

    public static void Press(string nodeName) => Node.FindByName(nodeName)!.Get<Button>()!.Click();

    public static List<string> TextsOf(string nodeName) =>
        [.. Node.FindByName(nodeName)!.GetAllInChildren<Text>().Select(text => text.Content).Where(text => text.Length > 0)];

    /// <summary>Collections with the arts "ID1" and "ID2". "*" before an id makes it premium, "?" hidden, ">" one that comes soon.</summary>
    public EconomyWorld With(string collections)
    {
        foreach (var word in collections.Split(' '))
        {
            var id = word.TrimStart('*', '?', '>');
            Catalogue.Publish(
                id, [(id + 1, ArtLockedType.Unlocked, null), (id + 2, ArtLockedType.Unlocked, null)],
                word[0] == '?' ? CollectionType.Hidden : CollectionType.Normal, word[0] == '>' ? new DateTime(2026, 3, 3) : null, word[0] == '*');
        }

        return this;
    }

    /// <summary>Months of 2026 such as "03", or of 2025 from "09" on, each with its first three days.</summary>
    public EconomyWorld WithDailies(string months)
    {
        foreach (var month in months.Split(' ').Select(month => month + (int.Parse(month) >= 9 ? "_2025" : "_2026")))
            Catalogue.Publish(
                $"dly_gal_{month}", [.. Enumerable.Range(1, 3).Select(day => ($"dly_pic_0{day}_{month}", ArtLockedType.Unlocked, (int?)null))],
                CollectionType.Daily);
        return this;
    }

    /// <summary>Does for a new player what the start of the program does.</summary>
    public EconomyWorld Start()
    {
        Host.Run(world.Game.Services.Find(typeof(INewUserContentUnlocker))!.Preload());
        Get<INewUserContentUnlocker>();
        return this;
    }

    public void Dispose() => world.Dispose();
}

/// <summary>The stack of the back button, without the button.</summary>
public sealed class TestBackButton : IStackedBackButton
{
    public List<Action> Actions { get; } = [];
    public bool IsShown { get; private set; } = true;

    public void AddAction(Action action) => Actions.Add(action);

    public void OnButton()
    {
        var action = Actions[^1];
        RemoveLastActionWithoutInvoking();
        action();
    }

    public void RemoveLastActionWithoutInvoking() => Actions.RemoveAt(Actions.Count - 1);
    public void RemoveAction(Action action) => Actions.Remove(action);
    public void ShowButton() => IsShown = true;
    public void HideButton() => IsShown = false;
    public void AddTransparentAction(Action action) => throw new NotSupportedException();
    public void RemoveTransparentAction(Action action) => throw new NotSupportedException();
    public void SwitchBackButtonState(bool isActive) => throw new NotSupportedException();
}
