using Orvane.Configuration;
using Orvane.Toolkit;


namespace Orvane.Gameplays.Coloring;

/// <summary>Tells once what a pen can do.</summary>
public sealed class ApplePencilTutorialPopupController : OrvaneSceneObject
{
    [Inject] private readonly IChangeApplePencilSettings _changeApplePencilSettings = null!;
    private PenInputIntercept? _penInputIntercept;

    public void Initialize(PenInputIntercept penInputIntercept)
    {
        _penInputIntercept = penInputIntercept;
        penInputIntercept.OnApplePenDown.Add(OnApplePenDown);
        TryDisplayPopup(PopupMomentType.OnArtSceneOpened);
    }

    protected override void OnDestroyed()
    {
        _penInputIntercept?.OnApplePenDown.Remove(OnApplePenDown);
        base.OnDestroyed();
    }

    private void OnApplePenDown() => TryDisplayPopup(null);

    private void TryDisplayPopup(PopupMomentType? moment)
    {
        if (!_changeApplePencilSettings.WasApplePencilEverConnected || DeviceData.ApplePencilTutorialWasShown) return;

        GetDependency<IPopupsSpawn>().PopupSystem.TryDisplayPopupInMomentOrOnDemand(PopupType.ApplePencilTutorialPopup_SKU_Coloring, moment, null, null, null);
    }
}
