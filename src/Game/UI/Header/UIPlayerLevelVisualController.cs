using System.Numerics;
using Orvane.BusinessLogic;
using Orvane.Content;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Services;

namespace Orvane.UI;

/// <summary>The level in the header, with the experience towards the next one.</summary>
public sealed class UIPlayerLevelVisualController : OrvaneSceneObject, IResourceAnimationSink
{
    [Field] private Text levelText = null!;
    [Field] private Text expText = null!;
    [Field] private Image progressBarFill = null!;

    /// <summary>Beside a picture, how far that picture will bring the player.</summary>
    [Field] private Image fillForArt = null!;

    [Field] private Button multiAppButton = null!;
    [Inject] private readonly LevelAndExpVisualConfig config;
    [Inject] private readonly IUserState userState = null!;
    [Inject] private readonly IAddExpTransaction addExpTransaction = null!;
    [Inject] private readonly ICloudStatus cloudManager = null!;

    [AutoDispose] private ResourceAnimationSink? animationSink;
    private (int Level, int Required) held;

    public OrvaneEventSource OnSkuIconClicked { get; set; } = new();
    public new Vector2 Position => new(expText.Position.X, expText.Position.Y);

    private IPlayerLevel PlayerLevel => userState.ExperienceProgression.PlayerLevel;
    private (int Level, int Required) Reached => (PlayerLevel.Level, PlayerLevel.ExperienceToNextLevel);
    private ResourceAnimationSink Sink => animationSink ?? throw new InvalidOperationException("Exp is not enable for this skus");

    public new void Initialize()
    {
        if (!config.IsExpEnable) return;

        fillForArt.Node.SetActive(false);
        RefreshVisual();
    }

    public void RefreshVisual()
    {
        var (level, required) = Sink.IsAnimating ? held : Reached;
        var current = Sink.IsAnimating ? Sink.CurrentValue : PlayerLevel.Experience;
        levelText.Content = $"{level}";
        expText.Content = $"<b>{current}</b>/<alpha=#AA>{required}";
        progressBarFill.FillAmount = required > 0 ? (float)current / required : 1;
    }

    public void OnCloudLoaded()
    {
        // The loaded experience may be enough for a level.
        addExpTransaction.AddExp(0);
        RefreshVisual();
    }

    public void OnSKUIconClicked() => OnSkuIconClicked.Invoke();

    public void SetClickable(bool isClickable) => multiAppButton.IsInteractable = isClickable;

    /// <summary>A gain may bring a new level; until it has arrived, the ring fills up for the old one.</summary>
    public void StartAnimation(float duration)
    {
        if (!Sink.IsAnimating) held = Reached;
        Sink.StartAnimation(duration);
    }

    public void UpdateAnimationProgress(float progress) =>
        Sink.UpdateAnimationProgress(progress, PlayerLevel.Level > held.Level ? held.Required : PlayerLevel.Experience);

    protected override void OnWake()
    {
        base.OnWake();
        if (!config.IsExpEnable)
        {
            Node.SetActive(false);
            return;
        }

        cloudManager.OnCloudDataChanged += CreateHandler(OnCloudLoaded);
        animationSink = new ResourceAnimationSink(() => PlayerLevel.Experience);
        animationSink.OnChanged += CreateHandler(RefreshVisual);
        Initialize();
    }
}

/// <summary>Draws the level anew whenever the experience changes.</summary>
public sealed class UIExpBarRefresher : OrvaneSceneObject
{
    [Field] private UIPlayerLevelVisualController levelVisualController = null!;
    [Inject] private readonly IUserState userState = null!;

    private EventSink? subscription;

    public void RefreshExpBar() => levelVisualController.RefreshVisual();

    protected override void OnEnabled() => userState.ExperienceProgression.PlayerLevel.OnExperienceChanged += subscription = CreateHandler(RefreshExpBar);

    protected override void OnDisabled() => subscription?.Dispose();
}
