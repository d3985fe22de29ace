namespace Orvane.MultiMetaGame;

/// <summary>Lets a developer choose the backend of the shared game and skip its conditions.</summary>
public sealed class ForceDeveloperBackendConnectionHelper : OrvaneObject
{
    private readonly PrefsValue<bool> isForceConnection = new("EnableBackendConnection_isForceConnection", false);
    private readonly PrefsValue<bool> isForceDummyConnection = new("EnableBackendConnection_isForceDummyConnection", true);
    private readonly PrefsValue<bool> isForceEnabledRollout = new("EnableBackendConnection_isForceEnabledRollout", false);
    private readonly PrefsValue<bool> isForceRolloutState = new("EnableBackendConnection_isForceRolloutState", false);
    private readonly PrefsValue<bool> areForceFtueRequirementsDisabled = new("EnableBackendConnection_areForceFtueRequirementsDisabled", false);

    /// <summary>None: nobody forces the kind of connection.</summary>
    public bool? IsForceDummyConnection => isForceConnection.Value ? isForceDummyConnection.Value : null;

    /// <summary>None: nobody forces the answer.</summary>
    public bool? IsForceEnabledRollout => isForceRolloutState.Value ? isForceEnabledRollout.Value : null;

    public bool AreForceFtueRequirementsDisabled => areForceFtueRequirementsDisabled.Value;

    public void ChangeForceDummyConnectionState(bool? isDummy) => Set(isForceConnection, isForceDummyConnection, isDummy);

    public void SetForceEnableStateRollout(bool? isEnabled) => Set(isForceRolloutState, isForceEnabledRollout, isEnabled);

    public void SetForceFtueRequirements(bool areDisabled) => areForceFtueRequirementsDisabled.Value = areDisabled;

    private static void Set(PrefsValue<bool> isForced, PrefsValue<bool> forcedValue, bool? value)
    {
        isForced.Value = value is not null;
        if (value is { } forced) forcedValue.Value = forced;
    }
}
