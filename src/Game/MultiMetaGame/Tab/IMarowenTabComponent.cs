using Orvane.UI;

namespace Orvane.MultiMetaGame;

public interface IMarowenTabComponent : ITabComponent;

/// <summary>Stands in for the journey's tab until the player is ready for it.</summary>
public interface IMarowenTabComponentInactive : ITabComponent;
