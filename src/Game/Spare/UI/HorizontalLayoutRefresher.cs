/*
 * Passes a refresh straight on to the inherited Rebuild, without any condition.
 */
namespace Orvane.UI;

public sealed class HorizontalLayoutRefresher : LayoutRefresher
{
    public override void Refresh() => Rebuild();
}
