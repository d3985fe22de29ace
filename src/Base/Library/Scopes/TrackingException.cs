namespace Orvane.Library;

/// <summary>The books about living objects do not match what the code does.</summary>
public class TrackingException(string message) : Exception(message);

public sealed class FailureAddObjectToTrackException(Type type)
    : TrackingException($"Add object {type} to tracking failed!");

public sealed class FailureRemoveObjectFromTrackException(Type type) : TrackingException(
    $"""
    Remove object {type} from tracking failed!
    We know of couple cases where this happens:
    1. If you are trying to delete the same object more than once, the most common reason is to repeatedly call Dispose or OnDestroy
    2. You are trying to remove an object that you have not added, check that you are sure you are adding an object to track

    """);

/// <summary>A scope closes while objects that were made in it are still in use.</summary>
public sealed class TrackObjectsNotDisposedException(IEnumerable<ITrackable> objects, LifetimeScope scope)
    : Exception(Describe(objects, scope))
{
    private static string Describe(IEnumerable<ITrackable> objects, LifetimeScope scope)
    {
        var classes = objects.GroupBy(trackable => trackable.GetType()).Select(group =>
            group.Count() == 1 ? $"{group.Key.FullName}" : $"{group.Key.FullName} count: {group.Count()}");
        return $"""
            Object not disposed when closing scope {scope}:
            {string.Join("," + Environment.NewLine, classes)}
            Check if Dispose is called correctly or if this object is from the wrong scope whether LifetimeScope was applied.
            """;
    }
}
