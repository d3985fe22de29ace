using Orvane.Configuration;
using Orvane.Content;

namespace Orvane.Services;

/// <summary>After each load follows the experiment of the player's record; where this build lacks it, the record gets the current one.</summary>
public interface INormalExperimentCloudConnector : IDisposable
{
    void Connect();
}

/// <inheritdoc cref="INormalExperimentCloudConnector"/>
[AutoRegisterUseCase]
public class NormalExperimentCloudConnector : OrvaneUseCase, INormalExperimentCloudConnector
{
    [Inject] private readonly ICloudManager cloudManager = null!;

    public void Connect()
    {
        cloudManager.OnCloudLoaded += CreateHandler(FollowRecord);
        // The local backend may answer before the session is up.
        if (cloudManager.WasCloudLoaded) FollowRecord();
    }

    private void FollowRecord()
    {
        var (modify, access) = (GetDependency<IDataModify>(), GetDependency<IDataAccess>());
        var overriding = CreateUseCase<IOverrideNormalExperiment>();
        using (overriding as IDisposable)
        {
            var inForce = overriding.Override(NormalExperimentOverrideSource.CloudData, access.ExperimentVariation);
            if (access.ExperimentVariation != inForce) modify.SetExperimentVariation(inForce);
        }
    }
}
