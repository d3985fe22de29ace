/*
 * Connects marked event properties to the analytics logger. Register looks up the marked
 * properties of an object's class, once per class, and registers a sink on each event source. When
 * an event fires, its sink checks the arguments against the mark and calls IAnalyticsLogger. The
 * sinks hold the mark but not the object, which lets them be shared.
 */
using System.Reflection;

namespace Orvane.Services;

/// <summary>Makes each event property that carries an analytics mark log its invocations, for every object of the application.</summary>
public class AnalyticsRegistration(IAnalyticsLogger analyticsLogger, OrvaneObjectRepository orvaneObjectRepository) : OrvaneObject
{
    /// <summary>
    /// Finds non-public events too, though GetProperty does not return the private properties of a
    /// base class.
    /// </summary>
    private const BindingFlags AnyInstance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    // A generic sink remembers no event, so that one serves all objects of a class.
    private readonly Dictionary<Type, List<(PropertyInfo Property, EventSinkBase Sink)>> _loggedEvents = [];

    // What is logged once is so for all classes that share the declaration.
    private readonly Dictionary<PropertyInfo, EventSinkBase[]> _declarations = [];

    /// <summary>Called for each new object, before its constructor runs.</summary>
    public void Register(Type type, object orvaneObject)
    {
        if (!_loggedEvents.TryGetValue(type, out var events)) _loggedEvents[type] = events = [.. FindEvents(type)];

        foreach (var (property, sink) in events)
            if (property.GetValue(orvaneObject) is OrvaneEventSourceBase source) source.RegisterHandler(sink);
    }

    private IEnumerable<(PropertyInfo, EventSinkBase)> FindEvents(Type type)
    {
        // The repository is asked by the open generic type, so all closed forms of a generic class
        // share one entry. The properties themselves come from the closed type.
        var name = (type.IsGenericType ? type.GetGenericTypeDefinition() : type).FullName!;
        if (orvaneObjectRepository.GetPropertiesAttributes(name) is not { } properties) yield break;

        foreach (var (member, attributes) in properties.ItemsCache)
        {
            if (!attributes.Contains(typeof(LogAttribute)) || type.GetProperty(member, AnyInstance) is not { } own) continue;

            // A mark may stand on the interface that declares the event.
            foreach (var declaration in type.GetInterfaces().Select(contract => contract.GetProperty(member)).Prepend(own).OfType<PropertyInfo>())
                foreach (var sink in GetSinks(declaration)) yield return (own, sink);
        }
    }

    private EventSinkBase[] GetSinks(PropertyInfo declaration)
    {
        // Reflection creates new attribute objects on each request. Keeping the sinks means that
        // WasLogged reaches the same mark that is asked for IsLoggable next time.
        if (!_declarations.TryGetValue(declaration, out var sinks))
            _declarations[declaration] = sinks =
                [.. Attribute.GetCustomAttributes(declaration, typeof(LogEventAttribute), inherit: true).Select(mark => CreateSink((LogEventAttribute)mark))];
        return sinks;
    }

    /// <summary>
    /// A transaction mark is also a LogEventAttribute, so it has to be tested for first.
    /// </summary>
    private EventSinkBase CreateSink(LogEventAttribute mark) => mark is LogTransactionAttribute transaction
        ? CreateGenericHandler(arguments => HandleTransactionEvent(transaction, arguments))
        : CreateGenericHandler(arguments => HandleLogEvent(mark, arguments));

    private void HandleLogEvent(LogEventAttribute mark, IReadOnlyList<object?> arguments)
    {
        // Comes before the argument check, so a mark that is not loggable does not throw on bad
        // arguments either.
        if (!mark.IsLoggable) return;
        if (!TryGetParameters(mark, arguments, out var parameters))
            throw new EventBadParametersException($"Incorrect amount of parameters in event {mark.Category}.{mark.Action}.{mark.Label}");

        analyticsLogger.LogEvent(mark.Category, mark.Action, mark.Label, parameters, mark.AnalyticAdapters);
        mark.WasLogged();
    }

    private void HandleTransactionEvent(LogTransactionAttribute mark, IReadOnlyList<object?> arguments)
    {
        if (!mark.IsLoggable) return;
        // The pattern needs a real float: an int, a double or an empty list fails.
        if (arguments is not [float income, ..])
            throw new TransactionBadParametersException(
                $"First parameters in transaction {mark.Category}.{mark.Action}.{mark.Label} should be income as float value!");
        // Income has no name in the mark, so two parameter names call for three event arguments.
        if (!TryGetParameters(mark, [.. arguments.Skip(1)], out var parameters))
            throw new TransactionBadParametersException($"Incorrect amount of parameters in transaction {mark.Category}.{mark.Action}.{mark.Label}");

        analyticsLogger.LogTransaction(mark.Category, mark.Action, mark.Label, income, mark.TransactionType, parameters, mark.AnalyticAdapters);
        mark.WasLogged();
    }

    private static bool TryGetParameters(LogEventAttribute mark, IReadOnlyList<object?> arguments, out Dictionary<string, object?> parameters)
    {
        parameters = [];
        var names = mark.ParametersName ?? [];
        // No names counts as an empty list, which fits an event without arguments. A mark without
        // a category fails whatever the count.
        if (!mark.HasCategory || names.Length != arguments.Count) return false;

        // Names and arguments are paired by position, and if a name occurs twice the later
        // argument stays.
        for (var i = 0; i < names.Length; i++) parameters[names[i]] = arguments[i];
        return true;
    }
}

public sealed class EventBadParametersException(string message) : ArgumentException(message);

/// <summary>
/// Covers both a missing float income and a wrong number of the remaining arguments.
/// </summary>
public sealed class TransactionBadParametersException(string message) : ArgumentException(message);
