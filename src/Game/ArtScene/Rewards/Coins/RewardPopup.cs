using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Interface;
using Orvane.Toolkit;

namespace Orvane.ArtScene.Coins;

public enum RewardButtonType
{
    VideoButton = 0,
    CloseButton = 1,
}

/// <param name="CoinsRewardStages">As they stand before the video.</param>
/// <param name="OnClosed">Called when the player backs out.</param>
/// <param name="RewardPopupButtonType">The button that it opens with.</param>
public sealed record RewardPopupShowParams(Stages CoinsRewardStages, Action OnClosed, RewardButtonType RewardPopupButtonType);

/// <summary>The amount of one stage; a stage that is done is drawn in another colour.</summary>
public sealed class StageElement : OrvaneSceneObject
{
    [Field] private Text text = null!;
    [Field] private Node tick = null!;
    [Field] private ColorPlacement completedStageTextColor;
    [Field] private ColorPlacement notCompletedStageTextColor;

    public void Show(int amount, bool isCompleted)
    {
        text.Content = $"{amount}";
        text.Color = GetDependency<IThemesManager>().GetColorByColorPlacement(isCompleted ? completedStageTextColor : notCompletedStageTextColor);
        tick.SetActive(isCompleted);
    }

    public void Bump() => Async.Run(() => UIBump.Instance!.Bump(text.Rectangle, new Vector3(0.9f), new Vector3(1.1f), Async.CancellationToken));
}

/// <summary>Offers coins for a video, on a bar of stages that fills with each one.</summary>
public sealed class RewardPopup : UIPopup
{
    private const float FillSeconds = 0.8f;

    [Field] private Image fill = null!;
    [Field] private StageElement stageTemplate = null!;
    [Field] private LocalisedLabel locPopupFirst = null!;
    [Field] private LocalisedLabel locAdFirst = null!;
    [Field] private Node videoButton = null!;
    [Field] private Node closeButton = null!;
    [Field] private Node coinsSpawnPoint = null!;

    /// <summary>For none to all of four stages; any other number of them is spread evenly.</summary>
    [Field] private float[] stagesFillStages = [0, 0.2f, 0.44f, 0.68f, 1];

    private readonly List<StageElement> stages = [];
    private RewardPopupShowParams? _parameters;
    private AsyncTrigger? _onUpgradeStageEnd;

    public OrvaneEventSource OnRewardPopupVideoButtonClicked { get; set; } = new();
    public OrvaneEventSource OnRewardPopupCloseButtonClicked { get; set; } = new();
    public Vector2 CoinsSpawnPosition => coinsSpawnPoint.Position.AsVector2();

    private Stages Amounts => _parameters!.CoinsRewardStages;

    public void Initialize(RewardPopupShowParams parameters)
    {
        _parameters = parameters;
        for (var stage = 0; stage < Amounts.GetStagesCount(); stage++)
        {
            var element = stageTemplate.Node.Copy(stageTemplate.Node.Parent);
            element.SetActive(true);
            element.Rectangle!.AnchorMin = element.Rectangle.AnchorMax = new Vector2(FillOf(stage + 1), 0.5f);
            stages.Add(element.Get<StageElement>()!);
        }

        RefreshVisuals(parameters.RewardPopupButtonType);
    }

    public void RefreshVisuals(RewardButtonType buttonType)
    {
        var isBeforeVideo = buttonType == RewardButtonType.VideoButton;
        ChooseRewardPopupButton(buttonType);
        GetDependency<LocalizationGlobalParameters>().CoinsAmountForReward = Amounts.GetSuitableCoinsRewardForCurrentStage();
        locPopupFirst.Node.SetActive(isBeforeVideo);
        locAdFirst.Node.SetActive(!isBeforeVideo);
        (isBeforeVideo ? locPopupFirst : locAdFirst).Localise();
        RefreshStages();
    }

    public void ShowRewardAd() => OnRewardPopupVideoButtonClicked.Invoke();
    public void ClosePopupButton() => OnRewardPopupCloseButtonClicked.Invoke();

    /// <param name="onEnd">Invoked when the bar has been filled and seen, or when the popup closes before that.</param>
    public void UpgradeStage(AsyncTrigger onEnd)
    {
        _onUpgradeStageEnd = onEnd;
        Async.Run(AnimateStage);
    }

    public override void ClosePopup()
    {
        _onUpgradeStageEnd?.Invoke();
        base.ClosePopup();
    }

    protected override void Initialize() { }

    protected override void OnFullyClosed() => _onUpgradeStageEnd?.Invoke();

    protected override void OnBackButton() => _parameters?.OnClosed();

    private void ChooseRewardPopupButton(RewardButtonType buttonType)
    {
        videoButton.SetActive(buttonType == RewardButtonType.VideoButton);
        closeButton.SetActive(buttonType == RewardButtonType.CloseButton);
    }

    private void RefreshStages()
    {
        for (var stage = 0; stage < stages.Count; stage++) stages[stage].Show(Amounts.GetSuitableCoinsRewardForStage(stage), stage < Amounts.CurrentStage);
        fill.FillAmount = FillOf(Amounts.CurrentStage);
    }

    private float FillOf(int completedStages) => stagesFillStages.Length == Amounts.GetStagesCount() + 1
        ? stagesFillStages[completedStages]
        : (float)completedStages / Amounts.GetStagesCount();

    private async Task AnimateStage()
    {
        var earned = stages[Amounts.CurrentStage];
        await Async.Delay(0.1f);
        _ = fill.TweenFill(FillOf(Amounts.CurrentStage + 1), FillSeconds).Ease(Easing.Linear);
        await Async.Delay(FillSeconds / 2);
        earned.Show(Amounts.GetSuitableCoinsRewardForCurrentStage(), isCompleted: true);
        earned.Bump();
        await Async.Delay(FillSeconds / 2 + 1.3f);
        _onUpgradeStageEnd?.Invoke();
    }
}
