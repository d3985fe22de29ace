namespace Orvane.Services;

/// <summary>Is told when the menu comes and goes, for banners start with it.</summary>
public interface IBannerService
{
    /// <summary>With the eCPM of a banner that has loaded.</summary>
    OrvaneEventSource<float> OnImpression { get; set; }

    void OnMainSceneFullyLoaded();
    void OnMainSceneExiting();
}
