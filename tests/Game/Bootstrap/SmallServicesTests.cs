using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Services;
using Orvane.Toolkit;
using Orvane.Toolkit.AssetSwapper;

namespace Orvane.Game.Tests.Bootstrap;

public class SmallServicesTests
{
    [Theory]
    [InlineData(4000, 1080, 0, 1080)]
    [InlineData(4000, 1080, 1, 720)]
    [InlineData(4000, 1200, 0, 1080)]
    [InlineData(4000, 1400, 0, 1440)]
    [InlineData(4000, 2000, 0, 1440)]
    [InlineData(4000, 2000, 1, 1080)]
    [InlineData(4000, 600, 0, 720)]
    [InlineData(1500, 2000, 0, 720)]
    public void Previews_have_the_size_that_suits_the_device(int memory, int width, int offset, int resolution) =>
        Assert.Equal(resolution, TextureResolutionChooserUseCase.Choose(memory, width, offset));

    [Theory]
    [InlineData(typeof(ITokenSaver))]
    [InlineData(typeof(IFacebookTransactionOccur))]
    public void A_service_that_nobody_asks_for_starts_by_its_mark(Type service)
    {
        using var world = new LibraryWorld();
        Assert.True(world.Game.Services.Find(service)!.ShouldAutoStart);
    }

    [Fact]
    public void A_cover_has_its_path_in_the_bucket()
    {
        using var world = new LibraryWorld();
        var paths = LibraryWorld.Get<IUseCaseProvider>().CreateInstance<ICollectionPreviewPathProvider>();
        Assert.Equal("cat_5/previews/gallery_preview_1080", paths.Get("5", 1080));
    }

    [Fact]
    public void A_preview_on_its_way_is_released_once()
    {
        var handler = new AsyncLoadingResourceHandler();
        List<ResourceProvisionTaskState> states = [handler.StateHandler.State];
        handler.StateHandler.OnStateChanged += states.Add;
        handler.Release();
        handler.Release();
        Assert.True(handler.StateHandler.IsEnded);
        handler.SetFinished();
        Assert.Equal([ResourceProvisionTaskState.Downloading, ResourceProvisionTaskState.Cancelled, ResourceProvisionTaskState.Finished], states);
    }

    [Fact]
    public void The_frame_rate_of_a_phase_is_reported_at_its_end()
    {
        using var world = new LibraryWorld();
        List<string> reports = [];
        var monitor = LibraryWorld.Get<IFpsMonitorInfo>();
        monitor.LogMenuFps += new EventSink<float, float, float>((average, min, max) => reports.Add($"menu {average:0} {min:0} {max:0}"));
        monitor.LogGameplayFps += new EventSink<float, float, float>((average, min, max) => reports.Add($"gameplay {average:0} {min:0} {max:0}"));
        var start = LibraryWorld.Get<IStartFpsMonitoring>();
        start.StartMonitoringInMenu();
        world.Host.Seconds(2);
        start.StartMonitoringInGameplay();
        for (var frame = 0; frame < 60; frame++) world.Host.Frame(1 / 30d);
        LibraryWorld.Get<IStopFpsMonitoring>().StopMonitoring();
        start.StartMonitoringInMenu();
        world.Host.Frames(5);
        LibraryWorld.Get<IStopFpsMonitoring>().StopMonitoring();
        Assert.Equal("menu 60 60 60", reports[0]);
        Assert.StartsWith("gameplay ", reports[1]);
        Assert.EndsWith(" 30 60", reports[1]);
        Assert.Equal(2, reports.Count);
    }

    [Fact]
    public void The_first_art_that_a_new_player_begins_is_a_present()
    {
        using var world = new LibraryWorld();
        world.Catalogue.Add("first", "a b");
        using var onboarding = new MetaOnboardingProgressConnect(onboardingIsAvailable: true);
        Assert.True(onboarding.IsOnboardingActive());
        onboarding.Run();
        var items = LibraryWorld.Get<IUserState>().PlayableContent.AllItems.ToList();
        LibraryWorld.Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(items[0], 0);
        Assert.True(onboarding.IsOnboardingActive());
        foreach (var item in items) LibraryWorld.Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(item, 0.1f);
        Assert.False(onboarding.IsOnboardingActive());
        Assert.Equal([true, false], items.Select(item => item.WasAcquired()));
    }

    [Fact]
    public void Players_are_asked_for_a_rating_and_reminded_later()
    {
        using var world = new LibraryWorld();
        world.Catalogue.Add("first", string.Join(' ', Enumerable.Range(0, 40)));
        var installTime = LibraryWorld.Get<IInstallTimeProvider>();
        LibraryWorld.Get<IInstallTimeSetter>().SetInstallTime(world.Host.UtcNow.AddDays(-21));
        var arts = new Queue<IPlayableContentItem>(LibraryWorld.Get<IUserState>().PlayableContent.AllItems.ToList());
        Assert.False(RateMeHelper.RateMeIsReady);
        Finish(1);
        Assert.True(RateMeHelper.RateMeIsReady);
        Assert.False(RateMeHelper.RateMeReminderIsReady(installTime));

        RateMeHelper.WasRateMeSubmitted = true;
        Finish(14);
        Assert.False(RateMeHelper.RateMeOrRateMeReminderIsReady(installTime));
        Finish(1);
        Assert.True(RateMeHelper.RateMeReminderIsReady(installTime));

        RateMeHelper.RateMeReminderDisplayedCount = 1;
        RateMeHelper.RememberDisplay();
        Assert.False(RateMeHelper.RateMeReminderIsReady(installTime));
        RateMeHelper.LastDisplayTime = world.Host.UtcNow.AddDays(-14);
        Finish(9);
        Assert.False(RateMeHelper.RateMeReminderIsReady(installTime));
        Finish(1);
        Assert.True(RateMeHelper.RateMeReminderIsReady(installTime));
        RateMeHelper.RateMeReminderDisplayedCount = 2;
        Assert.False(RateMeHelper.RateMeReminderIsReady(installTime));

        void Finish(int count)
        {
            for (var i = 0; i < count; i++) LibraryWorld.Get<ICoreTransactionsManager>().ChangePlayableItemCompletion(arts.Dequeue(), 1);
        }
    }

    [Fact]
    public void The_processing_screen_hides_when_its_feature_never_comes_back()
    {
        using var world = new LibraryWorld();
        var screen = new Screen();
        Orl.AddInterface<IProcessingScreen>(screen);
        using var useCase = new ProcessingScreenUseCase();
        useCase.Show("coupon", allowClose: false);
        world.Host.Seconds(10);
        useCase.Hide("coupon");
        useCase.Show("ad", allowClose: true);
        world.Host.Seconds(14.9);
        Assert.Equal("+coupon -coupon +ad", screen.Calls);
        world.Host.Seconds(0.2);
        Assert.Equal("+coupon -coupon +ad -ad", screen.Calls);
    }

    private sealed class Screen : IProcessingScreen
    {
        public string Calls { get; private set; } = "";
        public void OnDisplay(string source, bool allowClose) => Calls = $"{Calls} +{source}".Trim();
        public void OnHide(string source) => Calls += $" -{source}";
        public bool IsDisplayed() => throw new NotSupportedException();
    }

    [Fact]
    public void Words_of_templates_are_unambiguous()
    {
        using var game = new TestGame();
        PersistentData.MadeAssets = PersistentData.Folder;
        File.WriteAllText(Path.Combine(PersistentData.Folder, "Keys.json"), """{"type":"SwapperTemplateKeys","keys":[{"key":"a"},{"key":"b"},{"key":"a"}]}""");
        var failure = Assert.ThrowsAny<Exception>(() => Assets.Load<SwapperTemplateKeys>("Keys"));
        Assert.Equal("Duplicate keys are not allowed in SwapperTemplateKeys.", failure.Message);
    }
}
