using Orvane.Bootstrap;
using Orvane.Toolkit;

namespace Orvane.Game.Tests.Bootstrap;

public class LoadingProgressTests
{
    private sealed class Screen : ILoadingScreenManager
    {
        public List<string> Shown { get; } = [];
        public OrvaneEventSource OnUserClick { get; set; } = new();
        public OrvaneEventSource OnHideAnimationFinished { get; set; } = new();
        public bool IsActive => true;

        public void ShowRegularLoadingScreen() => Shown.Add("regular");
        public void UpdateInitializationPercentage(int percentage) => Shown.Add($"{percentage}");
        public void HideWithAnimation(bool withUpdatePercentageProgress, LoadingScreenPriority priority) => Shown.Add("hide");
        public void ShowWithAnimation(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority) => throw new NotSupportedException();
        public void ShowInstant(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority) => throw new NotSupportedException();
        public void ShowAsSplashScreen(IReadOnlyList<VisualElement> skin) => throw new NotSupportedException();
    }

    [Theory]
    [InlineData(0, "25 50 85 hide")]
    [InlineData(20, "25 50 51 53 55 57 58 60 62 64 65 67 69 71 regular 72 74 76 78 79 81 83 85 85 hide")]
    public void The_percentage_rises_with_each_service(int services, string shown)
    {
        using var game = new TestGame();
        var screen = new Screen();
        Orl.AddInterface<ILoadingScreenManager>(screen);
        for (var i = 0; i < services; i++) game.Services.Register(new Numbered(i));

        using var progress = new LoadingProgressUpdateUseCase();
        game.Host.Run(game.Services.StartAll(() => { }, progress, _ => { }));
        progress.FinishLoading();
        Assert.Equal(shown, string.Join(' ', screen.Shown));
    }

    /// <summary>Publishes a type that no other number has.</summary>
    private sealed class Numbered(int number) : OrvaneService
    {
        private readonly Type published = Enumerable.Range(0, number).Aggregate(typeof(int), (type, _) => typeof(List<>).MakeGenericType(type));

        public override Type[] Interfaces => [typeof(List<>).MakeGenericType(published)];
        public override bool ShouldAutoStart { get => true; set { } }

        protected override void OnStart() { }

        protected override void AddInterfaces() => Orl.AddAppDependency(Activator.CreateInstance(Interfaces[0]), Interfaces[0]);

        protected override void OnStop() { }
    }
}
