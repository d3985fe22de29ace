namespace Orvane.BusinessLogic;

public interface IGalleriesUnlockedOnStart : IDisposable
{
    /// <summary>The ids of the collections that are open from the start.</summary>
    List<string> GetUnlockedGalleriesOnStart();
}

/// <inheritdoc cref="IGalleriesUnlockedOnStart"/>
[AutoRegisterUseCase]
public class GalleriesUnlockedOnStart : OrvaneUseCase, IGalleriesUnlockedOnStart
{
    [Inject] private readonly EconomyConfig _config;

    public List<string> GetUnlockedGalleriesOnStart() => EconomyExperimentVariantDB.GetCurrent(_config.EconomyVariantType).unlockedGalleriesOnStart;
}
