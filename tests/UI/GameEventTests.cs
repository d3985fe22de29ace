using Orvane.BusinessLogic;
using Orvane.Engine;
using Orvane.Services;

namespace Orvane.UI.Tests;

public sealed class GameEventTests : IDisposable
{
    private readonly InterfaceWorld world = new();

    public GameEventTests()
    {
        Orl.AddInterface<IDateProvider>(new OrvaneDate(new OrvaneDateServiceConfig()));
        Orl.AddInterface<IClock>(new Clock());
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("1.23:59:59", "OK 47:59:59")]
    [InlineData("2.00:00:00", "OK 2 days")]
    [InlineData("5.23:00:00", "OK 5 days")]
    [InlineData("00:04:05", "OK 00:04:05")]
    [InlineData("-00:04:05", "OK 00:00:00")]
    public void The_last_two_days_are_counted_in_seconds(string left, string text) =>
        Assert.Equal(text, GameEventCountdown.GetTimeInfoToEnd("Common/ok", TimeSpan.Parse(left)));

    [Theory]
    [InlineData("button", GameEventButtonAction.OpenCategory)]
    [InlineData("back", GameEventButtonAction.ClosePopup)]
    [InlineData("the end", GameEventButtonAction.ClosePopup)]
    public void The_popup_answers_however_it_is_left(string way, GameEventButtonAction answer)
    {
        using var component = new GameEventComponent();
        var shown = component.ShowGameEventPopupAsync(Event(startsIn: -5, endsIn: 10));
        world.Host.Seconds(1);
        Assert.True(component.ShowGameEventPopupAsync(Event(-5, 10)).IsCompleted);

        if (way == "button") Node.FindComponents<GameEventButtonView>()[0].OnButtonClick();
        if (way == "back") Node.FindComponents<GameEventView>()[0].OnBackButtonClicked();

        Assert.Equal(answer, world.Host.Run(shown));
        world.Host.Seconds(1);
        Assert.Equal(0, InterfaceWorld.Holders);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_banner_takes_presses_only_while_the_event_runs(bool sleeps)
    {
        var view = Assets.Need<Template>("Prefabs/Header/EventBanner").Instantiate<UIGameEventBannerView>();
        using var banner = new GameEventBannerController(view, Event(startsIn: 2, endsIn: 5), Orl.Get<IClock>()!);
        var presses = 0;
        banner.OnBannerClick += banner.CreateHandler(() => presses++);

        view.OnEventBarButton();
        Pass(3);
        view.OnEventBarButton();
        Assert.Equal((1, true), (presses, view.IsActive));

        Pass(5);
        Assert.False(view.IsActive);

        void Pass(int seconds)
        {
            if (sleeps) world.Host.UtcNow += TimeSpan.FromSeconds(seconds);
            world.Host.Seconds(sleeps ? 0.1 : seconds);
        }
    }

    private static GameEventData Event(int startsIn, int endsIn) => new("Common/open", "#3A7B50")
    {
        GameEventName = "winter",
        GameEventNameKey = "Common/ok",
        GameEventDescriptionKey = "Common/ok",
        GameEventBoldDescriptionKey = "Common/ok",
        TimerTextBeforeEventKey = "Common/ok",
        TimerTextDuringEventKey = "Common/ok",
        ContentImage = new(_ => null),
        StartDate = GameTime.LocalNow.AddSeconds(startsIn),
        EndDate = GameTime.LocalNow.AddSeconds(endsIn),
        StartButtonCategoryName = "winter_tales",
    };
}
