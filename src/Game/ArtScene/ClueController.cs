using Orvane.Engine;

namespace Orvane.ArtScene;

/// <summary>Whether the clue button is there or about to come; offers keep out of its way.</summary>
public interface IClueStatus
{
    bool IsAvailableSoon { get; }
    bool IsAvailable { get; }
}

/// <summary>The button that asks the gameplay for a clue, shown while the gameplay has one.</summary>
public sealed class ClueController : OrvaneSceneObject, IClueStatus
{
    private static readonly int _isShownHash = Animator.Hash("IsShown");

    [Field] private Node holder = null!;
    [Field] private Animator promptAnimator = null!;
    private IClueUsage _clueUsage = null!;

    public OrvaneEventSource<bool> OnIsAvailableChangedEvent { get; set; } = new();
    public bool IsAvailableSoon { get; private set; }
    public bool IsAvailable { get; private set; }

    public void Initialize(IClueUsage clueUsage, IClueAvailabilityProvider clueAvailabilityProvider)
    {
        _clueUsage = clueUsage;
        clueAvailabilityProvider.OnIsAvailableChanged += CreateHandler<bool>(OnIsAvailableChanged);
        clueAvailabilityProvider.OnIsSoonAvailableChanged += CreateHandler<bool>(isSoon => IsAvailableSoon = isSoon);
    }

    public void OnClueButton() => _clueUsage.UseClue();

    private void OnIsAvailableChanged(bool isAvailable)
    {
        if (isAvailable == IsAvailable) return;

        IsAvailable = isAvailable;
        OnIsAvailableChangedEvent.Invoke(isAvailable);
        promptAnimator.SetSwitch(_isShownHash, isAvailable);
        holder.SetActive(isAvailable);
    }
}
