using Orvane.Toolkit;

namespace Orvane.BusinessLogic;

public interface IApplePencilSettings : IDisposable
{
    /// <summary>Opens the settings of the stylus, and does not wait for them.</summary>
    Task Run();
}

[AutoRegisterUseCase]
public sealed class ApplePencilSettings : OrvaneUseCase, IApplePencilSettings
{
    public Task Run()
    {
        GetDependency<IPopupsSpawn>().PopupSystem.DisplayPopupOnDemand(PopupType.ApplePencilSettingsPopup_SKU_Coloring, onSpawned: null, onClosed: null);
        return Task.CompletedTask;
    }
}
