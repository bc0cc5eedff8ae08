/*
 * Offers a single stage whose action is empty and builds nothing.
 */
namespace Stages;

[Stages]
public static class TweenStages
{
    public static Stage Nothing => new(() => { });
}
