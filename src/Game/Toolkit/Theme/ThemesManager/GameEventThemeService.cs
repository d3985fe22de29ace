using Orvane.Engine.Json;

namespace Orvane.Toolkit;

/// <summary>Switches the theme of a seasonal event on and off.</summary>
public interface IGameEventThemeSetter
{
    void SetGameEventTheme(JsonNode themeConfig);
    void ResetTheme();
}

/// <inheritdoc cref="IGameEventThemeSetter"/>
public sealed class GameEventThemeSetter(IThemesManager themesManager) : OrvaneObject, IGameEventThemeSetter
{
    public void SetGameEventTheme(JsonNode themeConfig)
    {
        try
        {
            themesManager.SetThemeConfig(new ThemeConfig(themeConfig));
        }
        catch (Exception exception)
        {
            // The theme comes with a download: a broken one leaves the colours as they are.
            OVL.Error(exception);
        }
    }

    public void ResetTheme() => themesManager.ResetThemeConfig();
}

[AutoRegister]
public sealed class GameEventThemeService : OrvaneService<GameEventThemeSetter>
{
    public override Type[] Interfaces { get; } = [typeof(IGameEventThemeSetter)];

    protected override void OnStart() => Service = new GameEventThemeSetter(GetDependency<IThemesManager>());
}
