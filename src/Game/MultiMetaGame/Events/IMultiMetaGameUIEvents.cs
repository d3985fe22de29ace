namespace Orvane.MultiMetaGame;

/// <summary>Hears what the player sees and does on the screens of the journey. Each screen has a listener of its own.</summary>
public interface IMultiMetaGameUIEvents;
