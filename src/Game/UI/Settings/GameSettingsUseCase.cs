using Orvane.Toolkit;

namespace Orvane.UI;

public interface IGameSettingsUseCase : IDisposable
{
    void ShowGameSettings();
}

[AutoRegisterUseCase]
public sealed class GameSettingsUseCase : OrvaneUseCase, IGameSettingsUseCase
{
    [Inject] private readonly IGameSettingsLogic _gameSettingsLogic = null!;

    public void ShowGameSettings() => _gameSettingsLogic.ShowGameSettings();
}
