using System.Reflection;
using Orvane.Engine;

namespace Orvane.Bootstrap;

/// <summary>Finds what keeps the objects of a closed scope in memory. For the makers: it waits until nothing does.</summary>
public sealed class ReferencesTracker
{
    private const int MillisecondsBetweenRounds = 1000;

    private readonly List<WeakReference> _references = [];

    /// <summary>
    /// Switches the check on for all scopes. It has no limit and empties fields of classes that are in use, so it is a
    /// switch of its own, apart from the identity of an editor.
    /// </summary>
    public static bool IsCheckEnabled { get; set; }

    public void CacheTrackedReferences(
        ILifetimeScopeTracker objectsScopesTracker, IServicesReferencesProvider servicesProvider, params LifetimeScope[] lifetimeScopes)
    {
        _references.AddRange(objectsScopesTracker.GetReferences());
        _references.AddRange(servicesProvider.GetReferences(lifetimeScopes));
    }

    public async Task WaitUntilAllTrackedReferencesReleased()
    {
        for (var isFirstRound = true; HasReferences(); isFirstRound = false)
        {
            Log.Plain(Describe());
            Assets.ReleaseUnused();
            await Waits.Time(TimeSpan.FromMilliseconds(MillisecondsBetweenRounds));
            if (isFirstRound && HasReferences()) _references.ForEach(reference => ReferencesCleaner.SetAllReferencesToNull(reference.Target));
        }

        Log.Plain("All remaining references was released!");
    }

    private bool HasReferences()
    {
        _references.RemoveAll(reference => reference.Target is null);
        return _references.Count > 0;
    }

    private string Describe() => string.Join('\n',
        _references.Select(reference => reference.Target?.GetType().Name).OfType<string>().Prepend($"{_references.Count}").Prepend("Remaining references:"));
}

/// <summary>Empties an object, so that what it still holds can go.</summary>
public static class ReferencesCleaner
{
    private const BindingFlags AnyField = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void SetAllReferencesToNull(object? obj)
    {
        if (obj is null) return;

        foreach (var field in obj.GetType().GetFields(AnyField))
        {
            // The runtime lets nobody change what a class has settled for good.
            var isSettled = field.IsLiteral || (field.IsStatic && field.IsInitOnly);
            if (!field.FieldType.IsValueType && !isSettled && field.GetValue(obj) is not null) field.SetValue(obj, null);
        }
    }
}
