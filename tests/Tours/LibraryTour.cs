using System.Numerics;
using Orvane.Bootstrap;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Social;
using Orvane.Toolkit;
using Orvane.UI;
using static Orvane.Tours.Tests.MenuTour;

namespace Orvane.Tours.Tests;

public class LibraryTour
{
    [Fact]
    public void A_coupon_and_an_invitation_take_their_places_in_the_library()
    {
        using var tour = OpenMenu("--language de");
        var friends = new Friends(tour.UtcNow.AddDays(6.5));
        Orl.Remove(typeof(ICheckActiveCoupons));
        Orl.AddInterface<ICheckActiveCoupons>(friends);
        Orl.Get<IUseCaseProvider>()!.UnregisterUseCase(typeof(IShareCollectionCouponUseCase));
        Orl.Get<IUseCaseProvider>()!.UnregisterUseCase(typeof(ISocialGroupInviteUseCase));
        Orl.Get<IUseCaseProvider>()!.RegisterUseCase(typeof(IShareCollectionCouponUseCase), typeof(FailingShare));
        Orl.Get<IUseCaseProvider>()!.RegisterUseCase(typeof(ISocialGroupInviteUseCase), typeof(Invitation));
        Reload(tour);

        tour.Tap(FirstInView<UICollectionTile>().Node);
        tour.See("Läuft ab in 6\u00A0T.");
        tour.Seconds(1);
        tour.Picture("a coupon");
        tour.Excuse(FailingShare.Failure);
        tour.Tap("Coupon/Share");
        tour.Frames(2);
        Assert.True(Sight.Shows("Coupon/Teilen"));
        tour.DoubleTap("Coupon/Info");
        tour.Seconds(0.5);
        tour.Picture("what it is");
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CollectionsCouponsInfoPopup");

        var tile = FirstInView<UIArtTile>();
        var before = tile.Position.Y;
        tour.Tap("Coupon/Fold");
        tour.See("(Läuft ab in 6\u00A0T.)");
        tour.Picture("folded");
        Assert.Equal(384 - 132, tile.Position.Y - before, 1f);
        tour.Press(Key.Escape);
        tour.WaitUntilGone("CollectionPreview");

        var gift = Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections.First(collection => collection.IsCallToAction());
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(gift);
        tour.Seconds(1);
        tour.Picture("an invitation");
        tour.Tap($"CollectionTile#{gift.Id}/Join");
        Assert.Equal(gift.Id, Invitation.Asked);
        Assert.False(Sight.Shows("CollectionPreview"));

        using (var claim = Orl.Get<IUseCaseProvider>()!.CreateInstance<IClaimCollection>()) claim.Claim(gift, ClaimSource.Coupon);
        tour.Seconds(0.5);
        Assert.False(Sight.Shows($"CollectionTile#{gift.Id}/Join"));
        Assert.Equal($"0/{gift.Items.Count()}", tour.See($"CollectionTile#{gift.Id}/Count").Get<Text>()!.Content);
        tour.Picture("no invitation any more");
        tour.Tap($"CollectionTile#{gift.Id}");
        tour.See("CollectionPreview");
    }

    [Fact]
    public void Nonsense_in_the_preferences_a_held_catalogue_and_a_failing_server_leave_the_menu_usable()
    {
        using var tour = new Tour("--language ru --dark");
        tour.Until(() => Tour.IsUncovered);
        foreach (var key in new[] { "ArtTagsPositionMemoryMainTagPosition", "DailiesViewScrollPosition", "LAST_OPENED_VEZODER_TAB_KEY" })
            Preferences.SetText(key, "NaN");
        var troubles = Path.Combine(tour.DataFolder, "troubles.json");
        Files.Write(troubles, """{ "/content/": { "status": 503 } }""");
        tour.Excuse("503");
        tour.Excuse("previews/");
        tour.Excuse("collection");
        var catalogue = Path.Combine(RemoteDataPaths.RemoteStoragePath, RemoteDataPaths.CONTENT_CONFIG_FILE_WITH_EXT);
        using (new FileStream(catalogue, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            tour.Restart();
            tour.Until(() => OVL.GetCopyCache().Any(log => log.Message.Contains("ContentConfig Download Failed")));
            tour.Seconds(3);
        }

        tour.Until(() => Tour.IsUncovered);
        tour.See("CollectionsTab/NoConnection");
        tour.Seconds(0.5);
        tour.Picture("no covers");
        Assert.Equal(0, Offset("CollectionsTab"), 0.5f);

        tour.Tap("StudioTabButton");
        tour.Until(() => OVL.GetCopyCache().Any(log => log.Message.Contains("download failed for art_")));
        tour.Picture("no previews");
        File.Delete(troubles);
        tour.WaitUntilGone("RecommendedList/Loading");
        tour.Picture("the previews have come");
        tour.Tap("DailyTabButton");
        tour.Seconds(0.5);
        tour.Tap("LibraryTabButton");
        tour.See("CollectionsTab/Loaded");
        tour.WaitUntilGone("CollectionsTab/NoConnection");
        tour.Seconds(0.5);
        tour.Picture("recovered by itself");

        var strip = tour.See("CollectionsTab/Tags");
        Input.ReportPointer(Sight.MiddleOf(strip));
        Input.ReportWheel(new Vector2(1, 0.1f));
        tour.Seconds(0.5);
        Assert.True(strip.Find("Row")!.Rectangle!.AnchoredPosition.X < -100);

        tour.Drag(Tour.Middle, Tour.Middle + new Vector2(0, 200), rest: 0);
        tour.Seconds(1);
        Assert.False(Sight.Shows("CollectionPreview"));
    }

    [Fact]
    public void A_collection_is_kept_for_offline_pulled_away_and_another_is_still_to_come()
    {
        using var tour = OpenMenu("--language de");
        var name = FirstInView<UICollectionTile>().Node.Name;
        tour.Tap(name);
        tour.Tap("CollectionMenuButton");
        tour.Tap("CollectionMenu/Download");
        tour.Until(() => Sight.Find("OfflineMark/Kept").Count() >= 4);
        tour.WaitUntilGone("OfflineMark/Coming");
        tour.Picture("kept for offline");

        tour.Drag(Tour.Middle, Tour.Middle - new Vector2(0, 150));
        tour.Seconds(1);
        Assert.Equal(0, tour.See("CollectionPreview").Rectangle!.AnchoredPosition.Y);
        tour.Drag(Tour.Middle, Tour.Middle - new Vector2(0, 150), seconds: 0.05, rest: 0);
        tour.WaitUntilGone("CollectionPreview");
        Assert.Equal(0, Offset("CollectionsTab"), 0.5f);

        var library = Orl.Get<IUserState>()!.PlayableContent.MainContent.Collections;
        var coming = library.First(collection => collection.IsComingSoon());
        tour.See("CollectionsTab").Get<CollectionTabView>()!.FocusOnCollection(coming);
        tour.Tap($"CollectionTile#{coming.Id}");
        tour.Seconds(1);
        tour.Picture("coming soon");
        Assert.False(Sight.Shows("CollectionPreview"));

        var offset = Offset("CollectionsTab");
        tour.Seconds(1);
        tour.Restart();
        tour.Until(() => Tour.IsUncovered && Sight.Shows("CollectionsTab"));
        Assert.Equal(offset, Offset("CollectionsTab"), 1f);
    }

    [Fact]
    public void The_studio_shows_a_hundred_pictures_with_the_tiles_of_some()
    {
        using var tour = OpenMenu("--language en-GB");
        foreach (var art in Player.Arts.ToList()) Orl.Get<ICoreTransactionsManager>()!.ChangePlayableItemCompletion(art, 1);
        tour.Tap("StudioTabButton");
        tour.Tap("Choices/Done");
        tour.Seconds(1);
        var first = FirstInView<UIArtTile>().ArtInfo;
        tour.Wheel(Tour.Middle, -200);
        tour.Seconds(2);
        tour.Picture("the end of the list");
        Assert.InRange(Node.FindComponents<UIArtTileManager>().Count, 14, 34);
        Assert.True(Sight.Shows($"ArtTile#{Orl.Get<IUserState>()!.PlayableContent.Vezoder.Finished.Items.Last().Id}"));

        tour.Wheel(Tour.Middle, 200);
        tour.Seconds(2);
        Assert.Equal(first, FirstInView<UIArtTile>().ArtInfo);
    }

    [Fact]
    public void What_no_player_meets_today_works_all_the_same()
    {
        using var tour = OpenMenu("--language en-GB");
        var collection = FirstInView<UICollectionTile>().PlayableContentCollection;
        Orl.Get<IPopupsSpawn>()!.PopupSystem.DisplayPopupOnDemand(
            PopupType.BuyingLockedArtsPopup, popup => popup!.Cast<UIBuyingAllLockedArtsPopup>().Initialize(collection), null);
        tour.Seconds(2);
        tour.Picture("all locked pictures at once");
        tour.Press(Key.Escape);

        tour.Tap($"CollectionTile#{collection.Id}");
        var art = collection.Items.ElementAt(1);
        tour.Tap($"ArtTile#{art.Id}");
        var preview = tour.See("ArtPreview").Get<ArtPreviewView>()!;
        preview.ActivateColorTuning(Spawn<ArtColorsTuneUpView>("Prefabs/Developer/ArtColorsTuneUp"));
        tour.Tap("ColorTuning/Coloured");
        tour.Seconds(1);
        tour.Tap(Sight.MiddleOf(tour.See("Hue/Slider")) + new Vector2(150, 0));
        tour.Tap("ColorTuning/Save");
        Spawn<UIArtCooldownPopup>("Prefabs/Menu/CooldownBox").Show();
        tour.Picture("tuning, and the box of a waiting picture");
        Assert.True(art.IsFinished());
        Assert.InRange(Orl.Get<IHSBCEffects>()!.GetHSBCDataForArt(art.Id).hue, 10, 180);

        var isCovered = false;
        Spawn<UILoadingScreen>("Prefabs/Parts/SceneLoadingScreen").Show(() => isCovered = true);
        tour.Until(() => isCovered);
        tour.Picture("a scene's own loading screen");

        T Spawn<T>(string template) where T : class => Assets.Need<Template>(template).Instantiate<T>(preview.Node);
    }

    [Fact]
    public void After_a_kill_a_tile_shows_the_work_of_before_the_last_rest()
    {
        using var tour = new Tour();
        tour.WaitForArt();
        var id = Player.OpenArt;
        Player.Do(40);
        tour.Seconds(4);
        Preferences.Flush();
        tour.KillAndRestart();
        tour.WaitForMenu();
        if (!Sight.Shows($"ArtTile#{id}")) tour.Tap("CollectionTile#first_strokes");
        tour.Seconds(2);
        tour.Picture("begun");

        // Without a saved picture of the work, the tile would be drawn as a blank one.
        var picture = tour.See($"ArtTile#{id}").Get<UIArtTile>()!.Visuals.ArtTexture.LoadedTextureRawImage;
        tour.Until(() => picture.SharedMaterial?.Name == "NotFinishedPreviewMaterial");
    }

    private static void Reload(Tour tour)
    {
        var old = tour.See("CollectionsTab");
        // Somebody may wait for an answer meanwhile.
        Orl.Get<IProcessingScreen>()!.OnDisplay("an answer", allowClose: false);
        Orl.Get<IMainSceneReloader>()!.RequestReload(allowReloadEvenIfPopupOpened: true);
        tour.Until(() => old == null && Tour.IsUncovered);
        Orl.Get<IProcessingScreen>()!.OnHide("an answer");
        tour.See("CollectionsTab");
        tour.Seconds(0.5);
    }

    private sealed class Friends(DateTime expiry) : ICheckActiveCoupons
    {
        public OrvaneEventSource<int> OnCouponSynced { get; set; } = new();

        public Optional<CouponDTO> FindActiveCoupon(CouponType couponType, string rewardId) => new(new(couponType, rewardId, "T4KW9RXM", "", expiry));

        public IReadOnlyList<CouponDTO> GetAllActiveCoupons(CouponType couponType) => [];
    }

    private sealed class FailingShare : OrvaneUseCase, IShareCollectionCouponUseCase
    {
        public const string Failure = "Nobody to share with.";

        public Task Share(CouponDTO coupon) => throw new InvalidOperationException(Failure);
    }

    private sealed class Invitation : OrvaneUseCase, ISocialGroupInviteUseCase
    {
        public static string? Asked { get; private set; }

        public Task ShowInviteScreen(string collectionId) => Task.FromResult(Asked = collectionId);
    }
}
