using Orvane.Engine.Drawing;

namespace Orvane.BusinessLogic;

public enum GameEventButtonAction
{
    ClosePopup = 0,
    OpenCategory = 1,
    OpenPremiumShop = 2,
}

public enum ContentImageType
{
    Background = 0,
    TopImage = 1,
    CenterIcon = 2,
}

/// <summary>The pictures of an event; any of them may be missing. Each is read when it is asked for: the banner needs none.</summary>
public sealed class GameEventContentImageData(Func<ContentImageType, Sprite?> images)
{
    public Sprite? GetBackgroundImage() => images(ContentImageType.Background);

    public Sprite? GetTopImage() => images(ContentImageType.TopImage);

    public Sprite? GetCenterIcon() => images(ContentImageType.CenterIcon);
}

/// <summary>What the popup and the banner of a seasonal event show. Keys are terms, dates are local.</summary>
public sealed class GameEventData
{
    public GameEventData(string buttonTextKey, string buttonColor)
    {
        if (Color.TryParse(buttonColor, out var color)) ButtonData = (buttonTextKey, color);
        else OVL.Warning("Can't parse color " + buttonColor);
    }

    public required string GameEventName { get; init; }
    public required string GameEventNameKey { get; init; }
    public required string GameEventDescriptionKey { get; init; }
    public required string GameEventBoldDescriptionKey { get; init; }
    public required GameEventContentImageData ContentImage { get; init; }
    public required DateTime StartDate { get; init; }
    public required DateTime EndDate { get; init; }
    public required string TimerTextDuringEventKey { get; init; }
    public required string TimerTextBeforeEventKey { get; init; }
    public int DaysBeforeEventReminder { get; init; }

    /// <summary>The event's collection, "OpenPremiumShop", or nothing.</summary>
    public string? StartButtonCategoryName { get; init; }

    /// <summary>None when the colour could not be read.</summary>
    public (string TextKey, Color Color)? ButtonData { get; }

    public GameEventButtonAction ButtonAction => StartButtonCategoryName switch
    {
        null or "" => GameEventButtonAction.ClosePopup,
        "OpenPremiumShop" => GameEventButtonAction.OpenPremiumShop,
        _ => GameEventButtonAction.OpenCategory,
    };

    public string? GetButtonTextKey() => ButtonData?.TextKey;

    public Color? GetButtonColor() => ButtonData?.Color;
}
