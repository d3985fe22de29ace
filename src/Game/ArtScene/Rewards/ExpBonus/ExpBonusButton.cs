using System.Numerics;
using Orvane.Engine;
using Orvane.Engine.Drawing;
using Orvane.Engine.Interface;

namespace Orvane.ArtScene.ExpBonus;

/// <summary>A button of the bonus, beside the picture.</summary>
public abstract class ExpBonusButton : OrvaneSceneObject
{
    [Field] protected UIAnimatedButtonFacade animationFacade = null!;
    [Field] private Button button = null!;
    [Field] private ExpBonusIconSetter expBonusIconSetter = null!;

    public bool IsActive { get; private set; }

    public void StartTimeoutAnimation() => animationFacade.BlinkingAnimation();

    public virtual void HideView()
    {
        if (IsActive) animationFacade.FinishAnimation(Hide);
        button.IsInteractable = IsActive = false;
    }

    protected void Prepare(bool isIconInVideoVariant, Action onClick)
    {
        button.Clicked.AddListener(onClick);
        expBonusIconSetter.SetIconVariant(isIconInVideoVariant);
        animationFacade.Initialize();
        Hide();
    }

    protected void Activate()
    {
        button.IsInteractable = IsActive = true;
        button.Node.SetActive(true);
    }

    private void Hide() => button.Node.SetActive(false);
}

/// <summary>The offer of the bonus.</summary>
public sealed class ExpBonusEnabler : ExpBonusButton
{
    public OrvaneEventSource OnClaimed { get; set; } = new();

    public void Initialize(bool isIconInVideoVariant) => Prepare(isIconInVideoVariant, () =>
    {
        OnClaimed.Invoke();
        HideView();
    });

    public void ShowView(Vector2 startPosition)
    {
        Activate();
        animationFacade.ParticleAnimation(startPosition);
    }
}

/// <summary>Counts the running bonus down.</summary>
public sealed class ExpBonusExtender : ExpBonusButton
{
    [Field] private ExpBonusTimer timeCounter = null!;
    private DateTime _endDate;
    private IClock _clock = null!;

    public OrvaneEventSource OnClicked { get; set; } = new();

    public void Initialize(IClock clock)
    {
        _clock = clock;
        Prepare(isIconInVideoVariant: true, () => OnClicked.Invoke());
    }

    public void ShowView()
    {
        Activate();
        timeCounter.Run(_endDate, _clock);
        animationFacade.StartAnimation();
    }

    public override void HideView()
    {
        base.HideView();
        timeCounter.Stop();
    }

    public void RefreshEndDate(DateTime endDate)
    {
        if (IsActive && endDate > _endDate) animationFacade.StopBlinkingAnimation();
        _endDate = endDate;
        timeCounter.RefreshEndDate(endDate);
    }
}

public sealed class ExpBonusIconSetter : OrvaneSceneObject
{
    [Field] private Image icon = null!;
    [Field] private Sprite defaultIcon = null!;
    [Field] private Sprite videoIcon = null!;

    public void SetIconVariant(bool isInVideoVariant) => icon.Sprite = isInVideoVariant ? videoIcon : defaultIcon;
}
