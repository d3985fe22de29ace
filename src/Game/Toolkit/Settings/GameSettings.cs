/*
 * Passes requests to open or close the settings on to the panel last given to Initialize.
 * GameSettingsService creates a single GameSettings for both interfaces, so the scene that hands
 * in a panel and the code that shows it work on the same object.
 */
namespace Orvane.Toolkit;

/// <summary>Is given the panel of each scene that opens.</summary>
public interface IGameSettings
{
    void Initialize(ISettings settings);
}

public interface IGameSettingsLogic
{
    void ShowGameSettings();
    void HideGameSettings();
}

/// <summary>Opens the settings of whatever scene is there.</summary>
public sealed class GameSettings(IUserIdProvider userIdProvider) : OrvaneObject, IGameSettings, IGameSettingsLogic
{
    private ISettings? _settings;

    public void Initialize(ISettings settings)
    {
        // A later panel replaces the earlier one.
        _settings = settings;
        settings.Initialize(userIdProvider.GetUserId());
    }

    /// <summary>
    /// Does nothing until a panel has been given.
    /// </summary>
    public void ShowGameSettings() => _settings?.OnShowSettingsButton();

    public void HideGameSettings() => _settings?.OnCloseButton();
}

[AutoRegister]
public sealed class GameSettingsService : OrvaneService<GameSettings>
{
    public override Type[] Interfaces { get; } = [typeof(IGameSettings), typeof(IGameSettingsLogic)];

    protected override void OnStart() => Service = new GameSettings(GetDependency<IUserIdProvider>());
}
