namespace Orvane.Toolkit;

/// <summary>A screen that was shown with high priority is only hidden with high priority.</summary>
public enum LoadingScreenPriority
{
    Default = 0,
    High = 1,
}

/// <summary>The parts of the loading screen that can be shown.</summary>
public enum VisualElement
{
    LoadingTextWithProgressBar = 0,
    LoadingTextWithMovingIndicator = 1,
    Tooltip = 2,
    UserData = 3,
    Picture = 4,
    Tutorial = 5,
}

/// <summary>Covers the whole application while it starts and while scenes change.</summary>
public interface ILoadingScreenManager
{
    /// <summary>
    /// From the next show on, the screen is the one in the colours of the theme. Whoever looks at the plain one of the start keeps
    /// it until the menu is there.
    /// </summary>
    void ShowRegularLoadingScreen();

    /// <param name="loadAction">Called when the screen covers everything.</param>
    /// <param name="skin">The parts to show.</param>
    /// <param name="priority">The least priority of a call that may hide it.</param>
    void ShowWithAnimation(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority);

    /// <summary>Covers everything for a moment and goes by itself.</summary>
    void ShowAsSplashScreen(IReadOnlyList<VisualElement> skin);

    /// <inheritdoc cref="ShowWithAnimation"/>
    void ShowInstant(Action? loadAction, IReadOnlyList<VisualElement> skin, LoadingScreenPriority priority);

    void UpdateInitializationPercentage(int percentage);

    /// <param name="withUpdatePercentageProgress">Whether the percentage first runs up to 100.</param>
    /// <param name="priority">Too low, and nothing happens.</param>
    void HideWithAnimation(bool withUpdatePercentageProgress, LoadingScreenPriority priority);

    OrvaneEventSource OnUserClick { get; set; }
    OrvaneEventSource OnHideAnimationFinished { get; set; }
    bool IsActive { get; }
}
