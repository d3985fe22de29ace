namespace Orvane.Engine.Interface;

/// <summary>Fades and switches everything below its node together. Groups in groups multiply.</summary>
public sealed class Group : Behaviour
{
    [Field] public float Alpha { get; set; } = 1;

    /// <summary>Whether buttons and other controls below react.</summary>
    [Field] public bool IsInteractable { get; set; } = true;

    /// <summary>Whether what is below can be hit at all; else the pointer goes through.</summary>
    [Field] public bool BlocksInput { get; set; } = true;

    /// <summary>Starts afresh, whatever the groups above say.</summary>
    [Field] public bool IgnoresParents { get; set; }

    /// <summary>Whether every group from the node upwards lets controls react.</summary>
    public static bool AllowsInteraction(Node node)
    {
        for (var above = node; above is not null; above = above.Parent)
        {
            if (above.Get<Group>() is not { Enabled: true } group) continue;
            if (!group.IsInteractable) return false;
            if (group.IgnoresParents) return true;
        }

        return true;
    }
}
