using Orvane.Engine;
using Orvane.Framework;
using Orvane.Framework.Library;
using Orvane.Platform.Ads;

namespace Orvane.Tours.Tests;

public class FilmTour
{
    private readonly List<bool> answers = [];

    private static IRewardedVideoDisplay Films => Orl.Get<IRewardedVideoDisplay>()!;

    [Fact]
    public void A_film_pays_once_when_it_is_watched_and_never_otherwise()
    {
        using var tour = new Tour();
        tour.Until(() => Tour.IsUncovered);

        Ask(tour);
        tour.Seconds(2.5);
        tour.Picture("half painted");
        tour.See("Your reward is ready");
        tour.Seconds(1);
        tour.Picture("earned");
        tour.DoubleTap("Film/Footer/Collect");
        Hear(tour, true);

        Ask(tour);
        tour.Seconds(1);
        tour.Picture("the next one");
        tour.Press(Key.Escape);
        Hear(tour, false);
        Assert.True(Scenes.IsLoaded("ArtSceneColoring"));

        var sdk = (LocalMediationSdk)IMediationSdk.Find();
        sdk.DisplayErrorCode = -4205;
        sdk.LoadErrorCode = 204;
        Ask(tour);
        Hear(tour, false);
        Assert.Equal(AdNotReadyReason.NoFill, Orl.Get<IAdsManager>()!.GetRewardedVideoNotReadyReason());

        sdk.LoadErrorCode = null;
        tour.Until(Films.IsRewardedVideoReady, seconds: 61);
        Assert.False(Orl.Get<IInterstitialDisplay>()!.IsInterstitialReady());
    }

    private void Ask(Tour tour)
    {
        tour.Until(Films.IsRewardedVideoReady, seconds: 1);
        answers.Clear();
        Films.ShowRewardedVideo(RewardedVideoAppContext.PremiumShop, 0, answers.Add);
    }

    private void Hear(Tour tour, bool wasWatched)
    {
        tour.Seconds(1);
        Assert.Equal([wasWatched], answers);
        Assert.False(Sight.Shows("Film") || Sight.Shows("ProcessingScreen"));
    }
}
