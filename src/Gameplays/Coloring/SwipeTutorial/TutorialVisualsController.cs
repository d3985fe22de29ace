using Orvane.Toolkit;

namespace Orvane.Gameplays.Coloring;

/// <summary>Shows the popup. What the player draws in it lies below this object, far from the picture.</summary>
public sealed class TutorialVisualsController : OrvaneSceneObject
{
    public void ShowPopup(Action onTutorialCompleted) => GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(
        PopupType.SwipeTutorialPopup_SKU_Coloring, popup => ((Popup?)popup)?.Initialize(Node, onTutorialCompleted), null);
}
