using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.Services.Tests;

public sealed class NavigationOptionBarTests : IDisposable
{
    private readonly InterfaceWorld world = new();
    private readonly Gameplay gameplay = new();
    private readonly NavigationOptionListUseCase bar;
    private readonly NavigationOptionListView view;

    public NavigationOptionBarTests()
    {
        Orl.AddInterface<IExtraNavigationOptionsProvider>(gameplay);
        bar = new NavigationOptionListUseCase();
        var spawnPoint = TestGame.Spawn("""<Node size="1080,1920"><Canvas /></Node>""");
        bar.Initialize(spawnPoint, gameplay);
        view = spawnPoint.GetInChildren<NavigationOptionListView>(includeInactive: true)!;
    }

    private string Buttons => string.Join(' ', view.Node.GetAllInChildren<Button>().Where(button => button.Node.IsActive).Select(button => button.Node.Name).Except(["Share"]));

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_bar_waits_for_next_and_comes_back_without_it()
    {
        var shown = bar.ShowOptionList(hideNextButton: false);
        world.Host.Seconds(1);
        view.Node.GetInChildren<ExtraOptionButton>()!.OnButton();
        Assert.Equal(("ExtraOptionButton Next", 1, false), (Buttons, gameplay.Runs, shown.IsCompleted));

        Input.ReportKey(Key.Enter);
        world.Host.Seconds(2);
        Assert.Equal(("", true), (Buttons, shown.IsCompletedSuccessfully));

        var reward = world.Popups.SpawnOnDemand<UIPopup>(PopupType.InfoPopup, null)!;
        world.Host.Seconds(5);
        reward.ClosePopup();
        world.Host.Seconds(2);
        Assert.Equal("", Buttons);

        world.Host.Seconds(2);
        Assert.Equal("ExtraOptionButton", Buttons);
    }

    [Fact]
    public void Whoever_waits_may_close_the_scene_at_once()
    {
        var closed = ShowAndClose();
        world.Host.Seconds(1);
        view.OnNextButton();
        world.Host.Seconds(4);

        Assert.True(closed.IsCompletedSuccessfully && view == null);
        Assert.Empty(world.Errors);

        async Task ShowAndClose()
        {
            await bar.ShowOptionList(hideNextButton: false);
            bar.Dispose();
        }
    }

    [Fact]
    public void A_share_that_fails_gives_the_screen_back()
    {
        Assert.True(bar.ShowOptionList(hideNextButton: true).IsCompleted);
        view.OnShareButtonClicked.Invoke();
        world.Host.Seconds(1);
        Assert.True(Orl.Get<IProcessingScreen>()!.IsDisplayed());

        gameplay.Picture.SetCanceled();
        world.Host.Seconds(2);

        Assert.False(Orl.Get<IProcessingScreen>()!.IsDisplayed());
    }

    private sealed class Gameplay : IExtraNavigationOptionsProvider, IShareTextureProvider
    {
        public int Runs { get; private set; }
        public TaskCompletionSource<Texture> Picture { get; } = new();

        public Task<IReadOnlyList<INavigationOption>> GetOptions() =>
            Task.FromResult<IReadOnlyList<INavigationOption>>([new NavigationOption("pattern", "Common/share_pattern", "Icons/doc", () => Task.FromResult(Runs++))]);

        public void SetupGameplayCamera(Camera gameplayCamera, float renderTextureWidth, float renderTextureHeight) { }

        public Task<Texture> GetTextureToShare() => Picture.Task;
    }
}
