namespace Orvane.Services;

/// <summary>A link that has led into the application, cut after its scheme or its host.</summary>
public interface ILink
{
    string Full { get; }
    string Prefix { get; }
    string? Message { get; }
}

/// <summary>Tells of the links that are meant for this application. Whoever listens also looks at the last one, which may have come before.</summary>
public interface IDeepLinksReporter
{
    OrvaneEventSource<ILink> OnCorrectLinkArrived { get; set; }
    ILink? LastLink { get; }
}
