/*
 * Shows a strip at the top or bottom of the screen that invites to one sister game at a time.
 * Place must come first, since it stores the click handler and hides the strip. InviteToNextGame
 * then picks a game, and Open sends the player to its store page. While the strip is visible,
 * OnUpdate counts the time and asks the owner for the next invitation through OnRefreshDue.
 */
using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.Platform.Ads;

/// <summary>A game that a banner can invite to.</summary>
public sealed class SisterGame
{
    /// <summary>As on the command line; its terms end with this.</summary>
    [Field] public string Name { get; private set; } = "";
    [Field] public GameplaySkuType Gameplay { get; private set; }
    [Field] public Sprite Icon { get; private set; } = null!;
    [Field] public Sprite Picture { get; private set; } = null!;
}

/// <summary>A strip that quietly invites to one of the other games. All of it is one button.</summary>
public sealed class BannerView : Behaviour
{
    /// <summary>In pixels of the screen.</summary>
    public const float Height = 168;

    private const float RefreshSeconds = 30;
    private const float FadeSeconds = 0.6f;

    [Field] private List<SisterGame> games = [];
    [Field] private Image strip = null!;
    [Field] private Group invitation = null!;
    [Field] private Image icon = null!;
    [Field] private Image picture = null!;
    [Field] private LocalisedLabel title = null!;
    [Field] private LocalisedLabel line = null!;
    private Action? clicked;
    private SisterGame? game;
    /// <summary>
    /// A random start, so that sessions do not all begin with the same game.
    /// </summary>
    private int number = Chance.Shared.Range(0, 100);
    private float shownSeconds;

    public Action? OnRefreshDue { get; set; }

    public void Place(BannerPosition position, Action onClicked)
    {
        clicked = onClicked;
        // 0 is the lower edge and 1 the upper. As anchor and pivot alike, it makes the strip lie
        // against that edge at full width.
        var (edge, rectangle) = (position == BannerPosition.Bottom ? 0 : 1, strip.Rectangle);
        (rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot) = (new Vector2(0, edge), new Vector2(1, edge), new Vector2(0.5f, edge));
        (rectangle.AnchoredPosition, rectangle.SizeDelta) = (Vector2.Zero, new Vector2(0, Height / Get<Canvas>()!.ScaleFactor));
        SetShown(false);
    }

    public void SetBackground(Color color) => strip.Color = color;

    public void SetShown(bool isShown) => strip.Node.SetActive(isShown);

    public void InviteToNextGame()
    {
        var others = games.FindAll(sister => sister.Name != Device.Game);
        // With three other games, a number of 7 gives index 1, then 8 gives 2 and 9 gives 0. At
        // least one other game must be listed, as a remainder by zero throws.
        game = others[number++ % others.Count];
        (icon.Sprite, picture.Sprite) = (game.Icon, game.Picture);
        (title.Term, line.Term) = ($"Games/{game.Name}", $"Games/{game.Name}_line");
        invitation.Alpha = 0;
        invitation.TweenAlpha(1, FadeSeconds).Ease(Easing.Linear);
    }

    public void Open()
    {
        // No game is chosen before the first successful load, so there is nothing to open yet.
        if (game is null) return;

        clicked?.Invoke();
        Orl.Get<IAppOpener>()!.OpenStore(game.Gameplay, "banner");
    }

    protected override void OnUpdate()
    {
        // The sum is skipped while the strip is hidden, but it is kept: 20 seconds shown, a pause,
        // and 10 more make a refresh due.
        if (!strip.Node.IsActiveSelf || (shownSeconds += GameTime.UnscaledDelta) < RefreshSeconds) return;

        shownSeconds = 0;
        OnRefreshDue?.Invoke();
    }
}
