using Orvane.Content;
using Orvane.Services;
using Orvane.UI;

namespace Orvane.BusinessLogic;

/// <summary>The popup that offers to double the experience of an art.</summary>
public interface IDoublingExperienceUI : IDisposable
{
    Task<DoublingExperienceResult> ShowDoublingExperienceMoment(IPlayableContentItem artID, int exp);
    void CloseMoment();
}

/// <inheritdoc cref="IDoublingExperienceUI"/>
[AutoRegisterUseCase]
public class DoublingExperienceUI : OrvaneUseCase, IDoublingExperienceUI
{
    [AutoDispose] private IDoublingExperienceComponent? _doublingExperienceComponent;

    public Task<DoublingExperienceResult> ShowDoublingExperienceMoment(IPlayableContentItem artID, int exp)
    {
        GetDependency<IBannersDisplay>().HideBanner();
        _doublingExperienceComponent?.Dispose();
        _doublingExperienceComponent = CreateComponent<IDoublingExperienceComponent>();
        return Async.WaitFor(_doublingExperienceComponent.Show(artID, exp, isFree: true));
    }

    public void CloseMoment() => _doublingExperienceComponent?.Hide();
}
