namespace Orvane.Backend;

/// <summary>One service of the backend. A class that implements this is found and mapped by itself.</summary>
public interface IEndpoint
{
    void Map(WebApplication app, LocalBackendOptions options);
}

internal static class Endpoints
{
    public static IEnumerable<IEndpoint> All() =>
        from type in typeof(IEndpoint).Assembly.GetTypes()
        where type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IEndpoint))
        select (IEndpoint)Activator.CreateInstance(type)!;
}
