namespace Orvane.Gameplays.GridPainting;

public interface ILessonView
{
    OrvaneEventSource OnOkButtonClicked { get; set; }

    void Close();
}

public interface ISwipeTutorialView : ILessonView;

/// <summary>A lesson that one button ends.</summary>
public abstract class LessonPopup : UIPopupView, ILessonView
{
    public OrvaneEventSource OnOkButtonClicked { get; set; } = new();

    public void OnNextButton() => OnOkButtonClicked.Invoke();

    public void Close()
    {
        if (!IsDestroyed) UIPopup.ClosePopup();
    }

    protected override void OnStart() => UIPopup.OnFullyClosedPopup += CreateHandler(OnNextButton);
}

[AutoRegisterPopupView(nameof(PopupType.SwipeTutorialGridPaintingPopup))]
public sealed class SwipeTutorialGridPaintingPopup : LessonPopup, ISwipeTutorialView;
