/*
 * Moves itself in each late frame to the midpoint of the two transforms given to Init, and stays
 * put until then.
 */
namespace Orlexia.Shared.ToolTips;

/// <summary>A plus sign that stays half way between two things.</summary>
public sealed class PlusIcon : Component
{
    private Transform? item1;
    private Transform? item2;

    internal static PlusIcon Build()
    {
        var plus = new PlusIcon();
        Ui.Picture("icon-plus", 40).Off().Owner.Add(plus);
        return plus;
    }

    public void Init(Transform item1, Transform item2)
    {
        this.item1 = item1;
        this.item2 = item2;
    }

    protected override void OnLateFrame()
    {
        // Items at (100, 40) and (300, 40) put it at (200, 40).
        if (item1 != null && item2 != null) Transform.Position = (item1.Position + item2.Position) / 2;
    }
}
