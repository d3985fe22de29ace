namespace Orvane.BusinessLogic;

public interface ICreativeModeProvider : IDisposable
{
    bool IsCreativesModeDisabled();
}

/// <summary>While developers take pictures for advertising, counters and flying stars stay out of them.</summary>
[AutoRegisterUseCase]
public sealed class CreativeModeProviderUseCase : OrvaneUseCase, ICreativeModeProvider
{
    public bool IsCreativesModeDisabled() => new CreativesModeProvider(GetDependency<IPersistence>()).IsCreativesModeDisabled();
}
