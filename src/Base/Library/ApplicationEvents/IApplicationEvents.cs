namespace Orvane.Library;

/// <summary>What the engine tells about frames, focus and pauses. Services hear of these through this interface alone.</summary>
public interface IApplicationEvents
{
    OrvaneEventSource OnUpdated { get; set; }

    /// <summary>Right after <see cref="OnUpdated"/>, with the scaled seconds of the frame.</summary>
    OrvaneEventSource<float> OnUpdatedWithFrameTime { get; set; }

    OrvaneEventSource OnFixedUpdated { get; set; }
    OrvaneEventSource OnLateUpdated { get; set; }

    /// <summary>One frame after the focus came or went.</summary>
    OrvaneEventSource<bool> OnApplicationFocusChanged { get; set; }

    OrvaneEventSource OnApplicationFocused { get; set; }
    OrvaneEventSource OnApplicationUnFocused { get; set; }

    /// <summary>At once, inside the system's notice: what must be saved is saved here.</summary>
    OrvaneEventSource<bool> OnApplicationPauseChanged { get; set; }

    OrvaneEventSource OnApplicationPaused { get; set; }
    OrvaneEventSource OnApplicationUnPaused { get; set; }
}
