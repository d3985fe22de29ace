using Orvane.Engine.Json;

namespace Orvane.BusinessLogic;

/// <summary>One seasonal event. Dates that cannot be read are the first possible one.</summary>
public readonly record struct SingleGameEventConfig(
    string ContentName,
    DateTime StartDate,
    DateTime EndDate,
    int DaysBeforeEventReminder,
    int ExpMultiplier,
    InAppDiscount KindOfDiscount,
    GameEventLocalizationConfig LocalizationConfig,
    GameEventButtonConfig ButtonConfig,
    GameEventImagePopupConfig ImagePopupConfig,
    JsonNode ThemesConfig)
{
    public const string DATE_FORMAT = "dd/MM/yyyy HH:mm";

    public bool IsEmpty => string.IsNullOrEmpty(ContentName) || StartDate == DateTime.MinValue || EndDate == DateTime.MinValue;

    public bool IsAnnouncedAt(DateTime localTime) => (StartDate - localTime).TotalDays is > 0 and var days && days <= DaysBeforeEventReminder;
}

/// <summary>What the shop takes off its prices during an event.</summary>
public enum InAppDiscount
{
    NONE = 0,
    FIFTY_PERCENT = 1,
    TWENTY_FIVE_PERCENT = 2,
    TEN_PERCENT = 3,
}

/// <summary>The terms of an event's texts.</summary>
public readonly record struct GameEventLocalizationConfig(
    string EventName,
    string DescriptionKey,
    string TimerTextDuringEventKey,
    string TimerTextBeforeEventKey,
    string BoldDescriptionKey)
{
    private const string TITLE_KEY = "titleKey";
    private const string DESCRIPTION_KEY = "descriptionKey";
    private const string BOLD_DESCRIPTION_KEY = "boldDescriptionKey";
    private const string TIMER_TEXT_DURING_EVENT_KEY = "timerTextDuringEventKey";
    private const string TIMER_TEXT_BEFORE_EVENT_KEY = "timerTextBeforeEventKey";

    public GameEventLocalizationConfig(JsonNode json) : this(
        json[TITLE_KEY].Value,
        json[DESCRIPTION_KEY].Value,
        json[TIMER_TEXT_DURING_EVENT_KEY].Value,
        json[TIMER_TEXT_BEFORE_EVENT_KEY].Value,
        json[BOLD_DESCRIPTION_KEY].Value)
    {
    }
}

/// <param name="CategoryNameID">The collection that the button opens.</param>
public readonly record struct GameEventButtonConfig(string ButtonNameKey, string ButtonColorValue, string CategoryNameID)
{
    private const string BUTTON_NAME_KEY = "buttonNameKey";
    private const string BUTTON_COLOR_VALUE = "buttonColorValue";

    public GameEventButtonConfig(JsonNode json, string categoryNameId)
        : this(json[BUTTON_NAME_KEY].Value, json[BUTTON_COLOR_VALUE].Value, categoryNameId)
    {
    }
}

/// <summary>File names of the popup's pictures within the event's content.</summary>
public readonly record struct GameEventImagePopupConfig(string BackgroundImagePath, string TopImagePath, string CenterIconPath)
{
    private const string BACKGROUND_IMAGE_KEY = "backgroundImage";
    private const string TOP_IMAGE_KEY = "topImage";
    private const string CENTER_ICON_KEY = "centerIcon";

    public GameEventImagePopupConfig(JsonNode json)
        : this(json[BACKGROUND_IMAGE_KEY].Value, json[TOP_IMAGE_KEY].Value, json[CENTER_ICON_KEY].Value)
    {
    }

    public IReadOnlyList<string> GetAllImages() => [BackgroundImagePath, TopImagePath, CenterIconPath];
}
