using System.Numerics;
using Orvane.Content;
using Orvane.Engine.Drawing;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMultiMetaGameTutorialComponent : IJourneyPopupComponent<IMultiMetaGameTutorialController>;

public interface IMultiMetaGameTutorialController
{
    Task Start(Action<TabType> openTab, Action handClicked, Func<Vector2> tutorialHandPosition, IReadOnlyList<string> appsToShow);
}

[AutoRegisterComponent]
public sealed class MultiMetaGameTutorialComponent()
    : JourneyPopupComponent<IMultiMetaGameTutorialView, IMultiMetaGameTutorialController>(view => new MultiMetaGameTutorialController(view)),
        IMultiMetaGameTutorialComponent
{
    protected override void OnDispose()
    {
        View.Close();
        base.OnDispose();
    }
}

/// <summary>
/// The course of the tutorial: four cards, with the first lotuses and the first reward between them. Who has closed the game after
/// the first lotuses goes on from there.
/// </summary>
public sealed class MultiMetaGameTutorialController : OrvaneController, IMultiMetaGameTutorialController
{
    private const string STANDARD_BLUE_COLOR = "#3BC3F7FF";
    private const string STANDARD_DARK_BLUE_COLOR = "#29AEE7FF";
    private const string YOU_HAVE_UNLOCKED_TITLE_TERM = "MultiMetaTutorial/you_have_unlocked_title";
    private const string YOU_HAVE_UNLOCKED_DESC_TERM = "MultiMetaTutorial/you_have_unlocked_desc";
    private const string EACH_LEVEL_BRINGS_DESC_TERM = "MultiMetaTutorial/each_level_brings_desc";
    private const string LETS_CHECK_REWARD_TITLE_TERM = "MultiMetaTutorial/lets_check_reward_title";
    private const string LEVEL_ARE_SHARED_TITLE_TERM = "MultiMetaTutorial/levels_are_shared_title";
    private const string LEVEL_ARE_SHARED_DESC_TERM = "MultiMetaTutorial/levels_are_shared_desc";
    private const int FirstPoints = 10;
    private const float LongestWaitForIcons = 2;

    [Inject] private readonly ApplicationInfoConfig _applicationInfoConfig;
    [Inject] private readonly IDataDownload _dataDownload = null!;
    [AutoDispose] private readonly IDownloadTextureUseCase _downloadTextureUseCase;
    private readonly IMultiMetaGameTutorialView _view;
    private readonly PrefsValue<bool> wereFirstPointsTaken = new("MultiMetaGameTutorial_wereFirstPointsTaken", false);

    public MultiMetaGameTutorialController(IMultiMetaGameTutorialView view) =>
        (_view, _downloadTextureUseCase) = (view, CreateUseCase<IDownloadTextureUseCase>());

    public async Task Start(Action<TabType> openTab, Action handClicked, Func<Vector2> tutorialHandPosition, IReadOnlyList<string> appsToShow)
    {
        var icons = DownloadSprites(appsToShow);
        var (light, dark) = (Color.Parse(STANDARD_BLUE_COLOR), Color.Parse(STANDARD_DARK_BLUE_COLOR));
        _view.BlockInput(true);
        openTab(TabType.MarowenJourney);
        if (!wereFirstPointsTaken.Value)
        {
            await Show(new(YOU_HAVE_UNLOCKED_TITLE_TERM, dark, FontSize: 52) { SecondInfo = YOU_HAVE_UNLOCKED_DESC_TERM });
            await Show(new(EACH_LEVEL_BRINGS_DESC_TERM, light, FontSize: 48) { PointsToAdd = FirstPoints });
            using var pointsAdd = CreateUseCase<IEventPointsAdd>();
            pointsAdd.AddPointsWithAnimation(FirstPoints, _view.GetButtonPosition(), useDelay: true);
            wereFirstPointsTaken.Value = true;
            await Hide();
            await Async.Delay(2);
        }

        await Show(new(LETS_CHECK_REWARD_TITLE_TERM, light, FontSize: 48));
        await Hide();
        await PointAt(tutorialHandPosition);
        handClicked();
        await Async.Delay(1.5f);

        // They have had the whole tutorial to come. A silent network would keep the player from the menu for minutes.
        await Async.WaitForAny(icons, Async.Delay(LongestWaitForIcons));
        await Show(new(LEVEL_ARE_SHARED_TITLE_TERM, light, FontSize: 44)
        {
            FirstInfoPartTwo = LEVEL_ARE_SHARED_DESC_TERM, GameIcons = icons.IsCompleted ? await icons : [],
        });
        _view.BlockInput(false);
        await Hide();
    }

    private Task Show(TutorialCard card) => Async.WaitFor(_view.Show(card));

    /// <summary>Until the player clicks. The hand goes along when the window changes its shape.</summary>
    private async Task PointAt(Func<Vector2> place)
    {
        var isPointing = true;
        Engine.Screen.Changed += PointAgain;
        try
        {
            _view.ShowHand(place());
            await Async.WaitFor(_view.WaitForAnyClick());
            _view.HideHand();
        }
        finally
        {
            isPointing = false;
            Engine.Screen.Changed -= PointAgain;
        }

        // What it points at has its new place only after a layout.
        void PointAgain() => Async.RunAfterFrame(() =>
        {
            if (isPointing) _view.ShowHand(place());
        });
    }

    private Task Hide() => Async.WaitFor(_view.HideWithAnimation());

    private async Task<List<Optional<Sprite>>> DownloadSprites(IReadOnlyList<string> appsToShow)
    {
        List<Optional<Sprite>> icons = [];
        foreach (var app in _applicationInfoConfig.ApplicationInfos.Where(app => appsToShow.Contains(app.BundleId)))
            icons.Add(await Async.WaitFor(_downloadTextureUseCase.DownloadSprite(app.IconUrl ?? "", _dataDownload, Async.CancellationToken)));
        return icons;
    }
}
