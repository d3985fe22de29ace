using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Orvane.Engine;

/// <summary>
/// Where the application finds the classes that a phone's system would provide. Each is a plain object, registered under
/// its full class name, whose public methods answer the calls by name.
/// </summary>
public static class NativeBridge
{
    private static readonly Dictionary<string, object> Classes = [];
    private static readonly ConcurrentDictionary<(Type Type, string Name, int Arguments), MethodInfo?> Methods = [];

    /// <summary>Offers an object as the class of that name; an earlier one is replaced.</summary>
    public static void Register(string className, object plugin) => Classes[className] = plugin;

    /// <exception cref="NativeCallException">No such class is registered.</exception>
    public static NativeObject Class(string className) => Classes.TryGetValue(className, out var plugin)
        ? new NativeObject(plugin, className)
        : throw new NativeCallException($"There is no native class '{className}'.");

    /// <summary>Hands a text to the node "NativeCallbacksProvider", on the main thread and in order. Any thread may call.</summary>
    public static void Send(string message) => MainThread.Run(() => Node.FindByName("NativeCallbacksProvider")?.Send("OnCallbackArrived", message));

    internal static void Reset() => Classes.Clear();

    internal static object? Call(object target, string className, string method, object?[] arguments)
    {
        var found = Methods.GetOrAdd((target.GetType(), method, arguments.Length), FindMethod)
            ?? throw new NativeCallException($"'{className}' has no method '{method}' with {arguments.Length} arguments.");
        try
        {
            return found.Invoke(target, arguments.Zip(found.GetParameters(), (argument, parameter) => Fit(argument, parameter.ParameterType)).ToArray());
        }
        catch (TargetInvocationException exception) when (exception.InnerException is not null)
        {
            throw new NativeCallException($"'{className}.{method}' failed: {exception.InnerException.Message}", exception.InnerException);
        }
    }

    // The names are those of another language's methods, which begin with a small letter.
    private static MethodInfo? FindMethod((Type Type, string Name, int Arguments) wanted) =>
        wanted.Type.GetMember(wanted.Name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase).Cast<MethodInfo>()
            .FirstOrDefault(candidate => candidate.GetParameters().Length == wanted.Arguments);

    private static object? Fit(object? value, Type type)
    {
        if (value is NativeObject native && !type.IsInstanceOfType(value)) return native.Target;
        return value is IConvertible && !type.IsInstanceOfType(value) ? Convert.ChangeType(value, Nullable.GetUnderlyingType(type) ?? type, CultureInfo.InvariantCulture) : value;
    }
}

/// <summary>A class or an object of the system, called by name.</summary>
public sealed class NativeObject : IDisposable
{
    private readonly string className;
    private object? target;

    internal NativeObject(object target, string className) => (this.target, this.className) = (target, className);

    /// <summary>The object itself.</summary>
    public object Target => target ?? throw new NativeCallException($"The object of '{className}' has been released.");

    public void Call(string method, params object?[] arguments) => NativeBridge.Call(Target, className, method, arguments);

    /// <summary>Calls and takes the answer: a bool, float, text, int[], long[] or what else the plug-in gives.</summary>
    public T Call<T>(string method, params object?[] arguments) => NativeBridge.Call(Target, className, method, arguments) switch
    {
        T answer => answer,
        null when default(T) is null => default!,
        var other => throw new NativeCallException($"'{className}.{method}' gives {other?.GetType().Name ?? "nothing"}, not {typeof(T).Name}."),
    };

    /// <summary>Calls a method that makes or finds another object.</summary>
    public NativeObject? CallForObject(string method, params object?[] arguments) =>
        NativeBridge.Call(Target, className, method, arguments) is { } made ? new NativeObject(made, $"{className}.{method}") : null;

    /// <summary>A field or property of the class, such as "SDK_INT".</summary>
    public T Get<T>(string field)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.IgnoreCase;
        var type = Target.GetType();
        var value = type.GetProperty(field, any) is { } property ? property.GetValue(Target)
            : type.GetField(field, any) is { } found ? found.GetValue(Target)
            : throw new NativeCallException($"'{className}' has no field '{field}'.");
        return typeof(T) == typeof(NativeObject) && value is not null ? (T)(object)new NativeObject(value, $"{className}.{field}") : (T)value!;
    }

    /// <summary>Lets go of the object; calling it afterwards is an error.</summary>
    public void Dispose() => target = null;
}

public sealed class NativeCallException(string message, Exception? cause = null) : Exception(message, cause);
