using System.Globalization;
using Orvane.Services;

namespace Orvane.BusinessLogic;

public interface ILauncherParametersProvider;

/// <summary>Reports that the application was started with a tester's values. It is the configuration that obeys them.</summary>
[AutoRegister(AutoStart.Enable)]
public sealed class OrvaneLauncherParameters : OrvaneObject, ILauncherParametersProvider
{
    public OrvaneLauncherParameters()
    {
        if (GetDependency<IIntentMessageProvider>().IntentMessage is not { Length: > 0 } message) return;

        var parameters = new StartingParameters(message);
        AppParameters.AppOpenedWithParameters.LogEvent();
        LauncherParameters.SetParameters(parameters);
    }

    public LauncherParametersManager LauncherParameters { get; } = new();
}

public sealed class LauncherParametersManager
{
    public void SetParameters(StartingParameters parameters)
    {
        foreach (var type in Enum.GetValues<ParameterType>().Where(parameters.HasParameter)) SetParameter(type, parameters.GetParameter(type));
    }

    public void SetParameter(ParameterType type, string value)
    {
        if (!int.TryParse(value, CultureInfo.InvariantCulture, out var number)) return;

        if (type == ParameterType.CountryTier) AppParameters.ParameterUsed.CountryTier.LogEvent(number);
        else if (type == ParameterType.ExperimentNumber) AppParameters.ParameterUsed.ExperimentNumber.LogEvent(number);
    }
}
