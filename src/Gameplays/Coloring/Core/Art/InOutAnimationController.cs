/*
 * Sets the switches of both animators in each update: near the picture the palette shows, far away
 * the photograph, and near a finished picture neither. The OnDisplay and OnHide methods mark the
 * start and end of the photograph's movements and switch the background and its optimizer along
 * with them. Initialize must run before updates have an effect.
 */
namespace Orvane.Gameplays.Coloring;

/// <summary>Lets palette and photograph come and go with the zoom. Its animator tells it when they have.</summary>
public sealed class InOutAnimationController : OrvaneSceneObject
{
    private static readonly int isShownHash = Animator.Hash("IsShown");

    [Field] private Animator paletteAnimator = null!;
    [Field] private Animator artPreviewAnimator = null!;
    [Field] private WorldSpaceStaticBG worldSpaceStatic = null!;
    [Field] private ArtBGOptimizer artBgOptimizer = null!;
    private ArtVisualController artVisualController = null!;
    private IngameArtProgress artProgress = null!;
    private bool initialized;

    /// <summary>The photograph has come, and the player is still far away.</summary>
    public MutableAction OnDisplayPreviewAnimationEnd { get; } = new();

    public bool Animating { get; private set; }

    public void Initialize(ArtVisualController artVisualController, IngameArtProgress artProgress)
    {
        (this.artVisualController, this.artProgress) = (artVisualController, artProgress);
        (initialized, Animating) = (true, false);
    }

    public void ShowPalette() => paletteAnimator.SetSwitch(isShownHash, true);
    public void HidePallete() => paletteAnimator.SetSwitch(isShownHash, false);

    public void OnDisplayStart()
    {
        Animating = true;
        // Stays visible until OnHideEnd, thus through both movements.
        worldSpaceStatic.SetVisible(true);
        artBgOptimizer.OnInOutStartDisplay();
    }

    public void OnDisplayEnd()
    {
        Animating = false;
        // The animation can end before Initialize has run; the controller asked below is not there
        // yet.
        if (!initialized) return;

        // The zoom may have changed during the animation, so it is asked again before the
        // listeners are told.
        if (!artVisualController.CanShowPalette) OnDisplayPreviewAnimationEnd.Invoke();
        artBgOptimizer.SetVisible(false);
    }

    public void OnHideStart()
    {
        // Only coming counts as animating. Clearing the flag here also covers a coming that was
        // broken off before OnDisplayEnd.
        Animating = false;
        artBgOptimizer.OnInOutStartHide();
    }

    public void OnHideEnd()
    {
        worldSpaceStatic.SetVisible(false);
        artBgOptimizer.OnInOutEndHide();
    }

    protected override void OnUpdate()
    {
        if (!initialized) return;

        // Nobody needs colours to look at a finished picture.
        if (artVisualController.CanShowPalette && !artProgress.IsArtFinished) ShowPalette();
        else HidePallete();
        artPreviewAnimator.SetSwitch(isShownHash, !artVisualController.CanShowPalette);
    }
}
