using Orvane.Engine.Interface;

namespace Orvane.Commons;

public class UiGroupMethods
{
    /// <summary>Shows the group, or hides it and lets input through.</summary>
    public void SetAvailable(Group source, bool available) => source.SetAlphaAndClickable(available ? 1 : 0);
}
