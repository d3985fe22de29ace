namespace Orvane.UI;

/// <summary>The bar at the top of menu and gameplays.</summary>
public interface IHeaderComponent : IDisposable
{
    void InitializeMainSceneHeader();
}

/// <summary>The part of the header that changes with the open tab.</summary>
public interface IHeaderSubBar;
